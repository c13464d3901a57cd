namespace Petalwheel.Events;

/// <summary>Leads to the Harbour Cup: to its board while a season runs, to the podium between two of them. The time tells when that changes.</summary>
public sealed class SideButtonTourMatch : BaseSideButton
{
    const int FromSideButton = 2, Cup = 9;

    [Bind("Icon")] Picture icon = null!;
    [Bind("Time/Text")] UICountDown cutdown = null!;
    [Bind("Badge")] SceneObject redPoint = null!;

    /// <summary>Of a running season, and of its results.</summary>
    public Sprite? season, results;

    static TournamentActivityLogic Logic => ActivityManager.Instance.TournamentActivityLogic;

    public override bool IsEnable()
    {
        redPoint.Active = Logic.CallsPlayer;
        return IsThere;
    }

    public override bool GetRedPointState() => redPoint.Active;

    static bool IsThere => Logic.IsAssetDown && Logic.IsShow && Logic.IsShowIcon() && !Logic.CheckIsDelaySeason();

    public override float ActivityOnLineBeginTime() => Logic.TryGetActivity(out var run) ? run.activity_show_start : 0;

    public override int ActivityConfigRank() => Logic.Config?.Rank ?? 0;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        RefreshSeason();
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        var isInSeason = TournamentActivityLogic.GetCurStage() == TournamentActivityLogic.Stage.InSeason;
        if (!SystemClock.Instance.CheckNetworkReachability())
        {
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Download_Conten02"));
            return;
        }

        TableBI.UIAction(1, 1, Cup, isInSeason ? 1 : 0);
        UIManager.Instance.ShowUI(isInSeason ? UIModuleEnum.UITournamentRank : UIModuleEnum.UITournamentRankShow, FromSideButton);
    }

    /// <summary>Shows the season that is to be seen now, or its results, until either is over; then it looks again.</summary>
    void RefreshSeason()
    {
        if (!Logic.TryGetActivity(out var run) || !IsEnable())
        {
            EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnEventEnd);
            return;
        }

        var isInSeason = TournamentActivityLogic.GetCurStage() == TournamentActivityLogic.Stage.InSeason;
        icon.Sprite = isInSeason ? season : results;
        cutdown.SetData(isInSeason ? run.activity_end : run.activity_show_end, RefreshTimer, isServerTime: true);
    }

    void RefreshTimer() => Loop.Routines.After(1, RefreshSeason, this, realTime: true);
}
