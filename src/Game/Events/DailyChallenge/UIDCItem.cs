using System.Globalization;

namespace Petalwheel.Events;

/// <summary>A day of the riddles, with the one thing that can be done with it.</summary>
public sealed class UIDCItem : ListCell
{
    [Bind("Date")] Text DateTxt = null!;
    [Bind("Today")] SceneObject status_today = null!;
    [Bind("Bar")] Slider ProgressSlider = null!;
    [Bind("Bar/Text")] Text ProgressText = null!;
    [Bind("Reward")] Picture GoodsIcon = null!;
    [Bind("Reward/Num")] Text CoinCount = null!;
    [Bind("Reward/Name")] Text Name_Dec = null!;
    [Bind("Taken")] SceneObject ButtonCollected = null!;
    [Bind("Collect")] Button ButtonFinish = null!;
    [Bind("Play")] Button ButtonChallenge = null!;
    [Bind("Play/Dot")] SceneObject Reddot_Challenge = null!;
    [Bind("Past")] Button ButtonChallengePast = null!;
    [Bind("Past/Price")] Text ChallengePast_cost_Text = null!;
    [Bind("Wait")] SceneObject ButtonWaiting = null!;

    [NotCopied] int day;
    [NotCopied] UIDailyChallengePanel panel = null!;

    static DailyChallengeActivityLogic Riddles => DataManager.dailyChallengeInfo;

    GMTableDailyChallenge Row => DailyChallengeActivityLogic.Days[day];

    public void SetData(int shown, UIDailyChallengePanel shownBy)
    {
        (day, panel) = (shown, shownBy);
        RefreshCellView();
    }

    public override void RefreshCellView()
    {
        var (state, progress) = (Riddles.StateOf(day), Riddles.ProgressOf(day));
        DateTxt.Value = Riddles.DateOfDay(day).Day.ToString(CultureInfo.InvariantCulture);
        status_today.Active = day == Riddles.Today;
        ProgressSlider.Value = (float)progress / Row.LevelNum;
        ProgressText.Value = $"{progress}/{Row.LevelNum}";
        GoodsIcon.Sprite = Row.Reward.Picture;
        CoinCount.Value = CommonUtil.GetGoodsCountStr(Row.Reward, "×");
        Name_Dec.Value = CommonUtil.IsSkin(Row.Reward) ? CommonUtil.GetSkinName(Row.Reward.Item)! : "";
        ChallengePast_cost_Text.Value = $"{Math.Abs(Row.Cost.Count)}";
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
        ButtonChallenge.Clicked += () =>
        {
            CommonUtil.PlayCommonBtnSound();
            Riddles.Play(day);
        };
        ButtonChallengePast.Clicked += PlayPast;
    }

    void Collect()
    {
        CommonUtil.PlayCommonBtnSound();
        if (!Riddles.Collect(day))
            return;

        UIManager.Instance.ShowUI(UIModuleEnum.UIGetReward, new List<Goods> { Row.Reward }, LanguageTool.Get("AWARD"));
        panel.Refresh();
    }

    void PlayPast()
    {
        CommonUtil.PlayCommonBtnSound();
        var price = Math.Abs(Row.Cost.Count);
        var question = string.Format(CultureInfo.InvariantCulture, LanguageTool.Get("tiaozhan_8"), price);
        UIManager.Instance.ShowUI<UIConfirmTips>(UIModuleEnum.UIConfirmTips)?.SetData(() =>
        {
            if (CommonUtil.IsEnough(Row.Cost.Kind, price))
                Riddles.PlayPast(day);
            else
                UIManager.Instance.ShowUI(UIModuleEnum.UIShop, 3, 2);
        }, static () => { }, question, "Button_ok", "Button_No");
    }
}
