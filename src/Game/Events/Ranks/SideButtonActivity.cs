namespace Petalwheel.Events;

/// <summary>Leads to the board of scores and shows the player's place. Without a server it shows what was last known.</summary>
public sealed class SideButtonActivity : BaseSideButton
{
    const double RiseSeconds = 1.5;

    [Bind("Rank")] SceneObject plate = null!;
    [Bind("Rank/Text")] Text myRankNum = null!;
    [Bind("Time")] SceneObject timeObj = null!;
    [Bind("Time/Text")] UICountDown countDown = null!;
    [Bind("NoNet")] SceneObject noNetObj = null!;

    /// <summary>A prize waits there.</summary>
    [Bind("Badge")] SceneObject badge = null!;

    [NotCopied] ScheduledCall? nextEnd;
    [NotCopied] Tween rise;

    static RankActivityLogic Board => ActivityManager.Instance.RankActivityLogic;
    static bool IsOnline => SystemClock.Instance.CheckNetworkReachability();

    /// <summary>Who plays sees it until the results are gone, all others until the end.</summary>
    public override bool IsEnable() => Board.IsShowMainEntryIcon || (!IsOnline && Board.LastSeen is var (run, end) && end > SystemClock.Now
        && StorageManager.User.JoinActivity.Contains(run));

    public override bool GetRedPointState() => badge.Active;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        EventDispatcher.AddEventListener(EventKey.OnRankActivityDataBack, SetMyRank);
        noNetObj.Active = !IsOnline;
        timeObj.Active = true;
        countDown.SetData(Board.TryGetActivity(out var run) ? run.activity_end : Board.LastSeen.End, () => timeObj.Active = false, isServerTime: true);
        WaitForEnd();
        SetMyRank(ActivityId.Rank);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        EventDispatcher.RemoveEventListener(EventKey.OnRankActivityDataBack, SetMyRank);
        nextEnd?.Stop();
        rise.Kill();
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        noNetObj.Active = !IsOnline;
        if (IsOnline)
        {
            Board.Show();
            return;
        }

        ServerDataManager.Rejoin();
        UISkinShopItemLockTip.Say(LanguageTool.Get("Rank_No_Network"), isLocked: false);
    }

    /// <summary>It may go with the last level or with the results, also while the player looks on.</summary>
    void WaitForEnd()
    {
        if (Board.TryGetActivity(out var run))
            nextEnd = Loop.Routines.After(Board.IsOpen ? run.activity_end - Board.Now + 1 : Board.SecondsLeft, Leave, this, realTime: true);
    }

    void Leave()
    {
        WaitForEnd();
        EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnEventEnd);
    }

    void SetMyRank(ActivityId type)
    {
        badge.Active = Board.CallsPlayer;
        if (!Board.isNeedShowChangeEffect)
            Show(GetMyRankNum());
        else if (!rise.IsAlive)
            ChangeRankNum();
    }

    /// <summary>Lets the player see the way up, once: as long as the button is folded away, that waits.</summary>
    void ChangeRankNum() => rise = Loop.Tweens.Number(Board.lastRankNum, GetMyRankNum(), RiseSeconds, place => Show((int)place), this).Then(() =>
    {
        Board.isNeedShowChangeEffect = false;
        Show(GetMyRankNum());
    });

    static int GetMyRankNum() => Board.MyRankData?.rank ?? StorageManager.User.RankActivityMyRanks.GetValueOrDefault(Board.LastSeen.Run);

    void Show(int rank) => (plate.Active, myRankNum.Value) = (rank is > 0 and <= RankActivityLogic.LastRanked, $"#{rank}");
}
