using System.Globalization;
using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>The cards on their line, the last and best one below.</summary>
public sealed class UIDailySignActivity : BaseActivityEntry
{
    const int HelpCorner = 1;

    [Bind("Title/Text")] Text title = null!;
    [Bind("Time/Text")] UICountDown time = null!;
    [Bind("Help")] Button help = null!;
    [Bind("Days")] SceneObject Container_Top_7 = null!;
    [Bind("Days/Day")] DailySignActivityItem tmpTopItem = null!;
    [Bind("Last")] DailySignActivityItem last = null!;
    [Bind("Claim")] SceneObject btnClaim = null!;
    [Bind("Tomorrow")] SceneObject textTips = null!;

    [NotCopied] readonly List<DailySignActivityItem> dailySignActivityItemList = [];
    [NotCopied] DailySignActivityLogic mDailySignActivityLogic = null!;

    public override void InitData(object?[] objs)
    {
        base.InitData(objs);
        mDailySignActivityLogic = (DailySignActivityLogic)objs[0]!;
        title.Value = LanguageTool.Get(mDailySignActivityLogic.Title);
        if (mDailySignActivityLogic.TryGetActivity(out var run))
            time.SetData(run.activity_end, () => time.SetEndText("EventEnded"), isServerTime: true);

        var days = GMTable.DailySign.GetAll();
        tmpTopItem.Object.Active = false;
        foreach (var day in days.SkipLast(1))
        {
            var card = tmpTopItem.Object.Copy(Container_Top_7);
            card.Active = true;
            Add(card.Get<DailySignActivityItem>()!, day);
        }

        if (days.Count > 0)
            Add(last, days[^1]);

        Refresh();
    }

    void Add(DailySignActivityItem card, GMTableDailySign day)
    {
        card.SetData(mDailySignActivityLogic, day);
        dailySignActivityItemList.Add(card);
    }

    void Refresh()
    {
        dailySignActivityItemList.ForEach(static card => card.Refresh());
        var today = DailySignActivityLogic.Today;
        btnClaim.Active = mDailySignActivityLogic.IsOpen && today is not null && !mDailySignActivityLogic.IsClaimed(today);
        textTips.Active = !btnClaim.Active && mDailySignActivityLogic.IsOpen;
    }

    void OnBtnClaimClick()
    {
        var (rewards, replaced) = mDailySignActivityLogic.Claim();
        if (rewards.Count == 0)
            return;

        Refresh();
        UIManager.Instance.ShowUI<UIGetReward>(UIModuleEnum.UIGetReward, rewards, LanguageTool.Get("AWARD"), replaced)?.StopQueue();
    }

    void OnClickHelp() => UIManager.Instance.ShowUI("UIUnlockTip", LanguageTool.Get(mDailySignActivityLogic.HelpDesc), help.Place.Position, HelpCorner);
}

/// <summary>The card of a day: what is on it, and whether it was taken.</summary>
public sealed class DailySignActivityItem : Component
{
    [Bind("Day")] Text textDay = null!;
    [Bind("Icon")] Picture Icon = null!;
    [Bind("Icon/Count")] Text textNum = null!;
    [Bind("Today")] SceneObject today = null!;
    [Bind("Have")] SceneObject imgHave = null!;

    [NotCopied] DailySignActivityLogic mLogic = null!;
    [NotCopied] GMTableDailySign mDailySignData = null!;

    public void SetData(DailySignActivityLogic logic, GMTableDailySign day)
    {
        (mLogic, mDailySignData) = (logic, day);
        textDay.Value = string.Format(CultureInfo.InvariantCulture, LanguageTool.Get("Daily_Day"), day.Id);
        Icon.Sprite = CommonUtil.GetItemSprite(day.Reward[0]);
        textNum.Value = day.Reward[0].V2 > 1 ? $"×{day.Reward[0].V2}" : "";
    }

    public void Refresh()
    {
        imgHave.Active = mLogic.IsClaimed(mDailySignData);
        today.Active = !imgHave.Active && DailySignActivityLogic.Today == mDailySignData;
        CommonUtil.SetImgGray(Icon, !imgHave.Active && !today.Active && mDailySignData.ServerTime < SystemClock.ServerTime);
    }

    void Look() => UIManager.Instance.ShowUI(UIModuleEnum.UIReward, mDailySignData.Reward, Icon.Place.Position, 60f);
}
