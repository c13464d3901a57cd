using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>Leads to the board of scores and shows the player's place. Without a server it shows what was last known.</summary>
public sealed class SideButtonActivity : BaseSideButton
{
    [Bind("Rank/Text")] Text myRankNum = null!;
    [Bind("Time")] SceneObject timeObj = null!;
    [Bind("Time/Text")] UICountDown countDown = null!;

    static RankActivityLogic Board => ActivityManager.Instance.RankActivityLogic;

    /// <summary>Who plays sees it until the results are gone, all others until the end.</summary>
    public override bool IsEnable() => Board.IsOpen || Board.IsEnter;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        EventDispatcher.AddEventListener<ActivityId>(EventKey.OnRankActivityDataBack, SetMyRank);
        timeObj.Active = Board.IsOpen;
        if (Board.TryGetActivity(out var run))
            countDown.SetData(run.activity_end, () => timeObj.Active = false, isServerTime: true);

        SetMyRank(ActivityId.Rank);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        EventDispatcher.RemoveEventListener<ActivityId>(EventKey.OnRankActivityDataBack, SetMyRank);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        if (SystemClock.Instance.CheckNetworkReachability())
            Board.Show();
        else
            UIManager.Instance.ShowUI(UIModuleEnum.UISkinShopItemLockTip, LanguageTool.Get("Rank_No_Network"), false);
    }

    void SetMyRank(ActivityId type)
    {
        var rank = Board.MyRankData?.rank ?? StorageManager.User.RankActivityMyRanks.GetValueOrDefault($"{Board.ID}");
        myRankNum.Value = rank is 0 or > RankActivityLogic.LastRanked ? "–" : $"#{rank}";
        Board.isNeedShowChangeEffect = false;
    }
}
