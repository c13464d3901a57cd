/*
 * Fills the page of one day and turns its buttons into calls on the event. Show stores the day and
 * the panel, then sets the date, the riddles, the gift and the price, and last picks the button
 * from the day's state. Row is looked up from the stored day at each use, so the day has to be set
 * before anything else is drawn. After a gift is collected, the panel redraws, which calls Show
 * here again.
 */
namespace Petalwheel.Events;

/// <summary>The page of a day: its riddles, what they bring, and the one thing that can be done.</summary>
public sealed class UIDCItem : Component
{
    [Bind("Sheet/Month")] Text month = null!;
    [Bind("Sheet/Date")] Text dateTxt = null!;
    [Bind("Sheet/Weekday")] Text weekday = null!;
    [Bind("Sheet/Riddles/Riddle")] SceneObject riddle = null!;
    [Bind("Sheet/Gift/Icon")] Picture goodsIcon = null!;
    [Bind("Sheet/Gift/Name")] Text nameDec = null!;
    [Bind("Sheet/Gift/Look")] LookButton look = null!;
    [Bind("Collect")] Button buttonFinish = null!;
    [Bind("Play")] Button buttonChallenge = null!;
    [Bind("Play/Dot")] SceneObject reddotChallenge = null!;
    [Bind("Past")] Button buttonChallengePast = null!;
    [Bind("Past/Price")] Text challengePastCostText = null!;
    [Bind("Wait")] SceneObject buttonWaiting = null!;
    [Bind("Wait/Text")] Text when = null!;
    [Bind("Taken")] SceneObject buttonCollected = null!;

    [NotCopied] int day;
    [NotCopied] UIDailyChallengePanel panel = null!;

    static DailyChallengeInfo Riddles => DataManager.dailyChallengeInfo;

    GMTableDailyChallenge Row => DailyChallengeInfo.Days[day];

    public void Show(int shown, UIDailyChallengePanel shownBy)
    {
        (day, panel) = (shown, shownBy);
        ShowDate(Riddles.DateOfDay(day));
        ShowRiddles(Riddles.ProgressOf(day));
        goodsIcon.Sprite = Row.Reward.Picture;
        look.SetData(Row.Reward);
        nameDec.Value = CommonUtil.IsSkin(Row.Reward) ? CommonUtil.GetSkinName(Row.Reward.Item)! : CommonUtil.Times(Row.Reward.Count);

        // The sign of the stored cost is dropped, so -50 and 50 both read 50; PlayPast does the
        // same for the price it asks.
        challengePastCostText.Value = $"{Math.Abs(Row.Cost.Count)}";
        RefreshButtonFunction();
    }

    /// <summary>There is one thing to do with a day.</summary>
    void RefreshButtonFunction()
    {
        // Each button or sign belongs to one state, so no two of them show together. The dot alone
        // goes by the date and by whether the day was played.
        var state = Riddles.StateOf(day);
        buttonWaiting.Active = state == RiddleState.Ahead;
        buttonChallenge.Object.Active = state == RiddleState.Open;
        reddotChallenge.Active = day == Riddles.Today && !Riddles.Played(day);
        buttonChallengePast.Object.Active = state == RiddleState.Missed;
        buttonFinish.Object.Active = state == RiddleState.Solved;
        buttonCollected.Active = state == RiddleState.Taken;
    }

    protected override void OnCreated()
    {
        buttonFinish.Clicked += Collect;
        // The day is read at the tap and not when the handler is added, so adding it once serves
        // every day shown later.
        buttonChallenge.Clicked += () => Riddles.Play(day);
        buttonChallengePast.Clicked += PlayPast;
    }

    static string Say(string key, params object[] values) => string.Format(LanguageTool.Get(key), values);

    void ShowDate(DateTime date)
    {
        month.Value = LanguageTool.Get($"Daily_Month{date.Month}");
        dateTxt.Value = date.Day.ToString();
        weekday.Value = LanguageTool.Get($"Daily_Weekday{(int)date.DayOfWeek}");
        // Reuses the weekday's name that was just set, so this has to come after it.
        when.Value = Say("Riddle_Opens", weekday.Value);
    }

    void ShowRiddles(int solved)
    {
        // With one of three riddles solved, riddle 0 is marked solved, riddle 1 is next if the day
        // is open, and riddle 2 has neither mark.
        foreach (var (i, one) in riddle.Repeat(Row.LevelNum).Index())
        {
            one.Child("Solved")!.Active = i < solved;
            one.Child("Next")!.Active = i == solved && Riddles.StateOf(day) == RiddleState.Open;
            one.Child<Text>("Number")!.Value = $"{i + 1}";
            one.Child<Text>("Name")!.Value = Say("Riddle_Number", i + 1);
        }

        buttonChallenge.Label!.Value = Say("Riddle_Number", solved + 1);
    }

    void Collect()
    {
        // The event decides whether the gift can be had; if it refuses, no reward window opens and
        // nothing is redrawn.
        if (!Riddles.Collect(day))
            return;

        UIGetReward.Open([Row.Reward]);
        panel.Refresh();
    }

    /// <summary>The day that the player was asked about is played, also when midnight has turned the page meanwhile.</summary>
    void PlayPast()
    {
        // Row follows the day, so the price is copied along with it before the question opens.
        var (missed, cost, price) = (day, Row.Cost.Kind, Math.Abs(Row.Cost.Count));
        UIConfirmTips.Ask(() =>
        {
            // The balance is checked when the player agrees, not when asked, so what was won or
            // spent in between counts.
            if (CommonUtil.IsEnough(cost, price))
                Riddles.PlayPast(missed);
            else
                UIShop.OpenFor(cost, ShopVisit.Shortage);
        }, static () => { }, Say("tiaozhan_8", price), "Button_ok", "Button_No");
    }
}
