namespace Petalwheel.Events;

/// <summary>The page of a day: its riddles, what they bring, and the one thing that can be done.</summary>
public sealed class UIDCItem : Component
{
    [Bind("Sheet/Month")] Text month = null!;
    [Bind("Sheet/Date")] Text DateTxt = null!;
    [Bind("Sheet/Weekday")] Text weekday = null!;
    [Bind("Sheet/Riddles/Riddle")] SceneObject riddle = null!;
    [Bind("Sheet/Gift/Icon")] Picture GoodsIcon = null!;
    [Bind("Sheet/Gift/Name")] Text Name_Dec = null!;
    [Bind("Sheet/Gift/Look")] LookButton look = null!;
    [Bind("Collect")] Button ButtonFinish = null!;
    [Bind("Play")] Button ButtonChallenge = null!;
    [Bind("Play/Dot")] SceneObject Reddot_Challenge = null!;
    [Bind("Past")] Button ButtonChallengePast = null!;
    [Bind("Past/Price")] Text ChallengePast_cost_Text = null!;
    [Bind("Wait")] SceneObject ButtonWaiting = null!;
    [Bind("Wait/Text")] Text when = null!;
    [Bind("Taken")] SceneObject ButtonCollected = null!;

    [NotCopied] int day;
    [NotCopied] UIDailyChallengePanel panel = null!;

    static DailyChallengeInfo Riddles => DataManager.dailyChallengeInfo;

    GMTableDailyChallenge Row => DailyChallengeInfo.Days[day];

    public void Show(int shown, UIDailyChallengePanel shownBy)
    {
        (day, panel) = (shown, shownBy);
        ShowDate(Riddles.DateOfDay(day));
        ShowRiddles(Riddles.ProgressOf(day));
        GoodsIcon.Sprite = Row.Reward.Picture;
        look.SetData(Row.Reward);
        Name_Dec.Value = CommonUtil.IsSkin(Row.Reward) ? CommonUtil.GetSkinName(Row.Reward.Item)! : CommonUtil.Times(Row.Reward.Count);

        ChallengePast_cost_Text.Value = $"{Math.Abs(Row.Cost.Count)}";
        RefreshButtonFunction();
    }

    /// <summary>There is one thing to do with a day.</summary>
    void RefreshButtonFunction()
    {
        var state = Riddles.StateOf(day);
        ButtonWaiting.Active = state == RiddleState.Ahead;
        ButtonChallenge.Object.Active = state == RiddleState.Open && Riddles.IsOpen;
        Reddot_Challenge.Active = day == Riddles.Today && !Riddles.Played(day);
        ButtonChallengePast.Object.Active = state == RiddleState.Missed && Riddles.IsOpen;
        ButtonFinish.Object.Active = state == RiddleState.Solved;
        ButtonCollected.Active = state == RiddleState.Taken;
    }

    protected override void OnCreated()
    {
        ButtonFinish.Clicked += Collect;
        ButtonChallenge.Clicked += () => Riddles.Play(day);
        ButtonChallengePast.Clicked += PlayPast;
    }

    static string Say(string key, params object[] values) => string.Format(LanguageTool.Get(key), values);

    void ShowDate(DateTime date)
    {
        month.Value = LanguageTool.Get($"Daily_Month{date.Month}");
        DateTxt.Value = date.Day.ToString();
        weekday.Value = LanguageTool.Get($"Daily_Weekday{(int)date.DayOfWeek}");
        when.Value = Say("Riddle_Opens", weekday.Value);
    }

    void ShowRiddles(int solved)
    {
        foreach (var (i, one) in riddle.Repeat(Row.LevelNum).Index())
        {
            one.Child("Solved")!.Active = i < solved;
            one.Child("Next")!.Active = i == solved && Riddles.StateOf(day) == RiddleState.Open;
            one.Child<Text>("Number")!.Value = $"{i + 1}";
            one.Child<Text>("Name")!.Value = Say("Riddle_Number", i + 1);
        }

        ButtonChallenge.Label!.Value = Say("Riddle_Number", solved + 1);
    }

    void Collect()
    {
        if (!Riddles.Collect(day))
            return;

        UIGetReward.Open([Row.Reward]);
        panel.Refresh();
    }

    void PlayPast()
    {
        var price = Math.Abs(Row.Cost.Count);
        UIConfirmTips.Ask(() =>
        {
            if (CommonUtil.IsEnough(Row.Cost.Kind, price))
                Riddles.PlayPast(day);
            else
                UIShop.OpenFor(Row.Cost.Kind, ShopVisit.Shortage);
        }, static () => { }, Say("tiaozhan_8", price), "Button_ok", "Button_No");
    }
}
