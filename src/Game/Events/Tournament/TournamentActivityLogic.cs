using System.Diagnostics.CodeAnalysis;

namespace Petalwheel.Events;

/// <summary>
/// The Harbour Cup: season after season, players pay tickets for levels and catch pennants in them. Who catches most stands on the podium, and on the
/// way there are laurels for all. This part knows which season it is; the others keep the tickets, the ranks, and what the villa hears of the cup.
/// </summary>
public sealed partial class TournamentActivityLogic(int typeId) : BaseActivityLogic(typeId)
{
    /// <summary>How the cup stands; its numbers are those of reports.</summary>
    public enum Stage
    {
        /// <summary>No season is known.</summary>
        Invalid = -1,
        InSeason = 1,

        /// <summary>Only results can be seen, or a season that has not begun.</summary>
        OffSeason = 2,
    }

    const string TourIsDelaySeasonConfirmCDTime = "TourIsDelaySeasonConfirmCDTime", FirstSeason = "1";

    public override DataAction BIAction => DataAction.Tournament;

    public static TourMatchActivityStorageData StorageData => StorageManager.Instance.GetStorage<StorageActivityInfo>().TourMatchActivityData;

    /// <summary>When the player last read that the cup rests; 0 for never.</summary>
    public static int IsDelaySeasonConfirmCDTime
    {
        get => StorageManager.User.CDRecord.GetValueOrDefault(TourIsDelaySeasonConfirmCDTime);
        set => StorageManager.User.CDRecord[TourIsDelaySeasonConfirmCDTime] = value;
    }

    /// <summary>What reports say about goods of the cup.</summary>
    public Dictionary<string, string> BITournament => Report;

    public override bool IsListed => IsOpen && IsShowIcon();

    /// <summary>As many as there are tickets.</summary>
    public override int LevelsLeft => IsListed ? tickets : 0;

    static UserInfo Player => DataManager.userInfo;

    static List<ActivityItem> Seasons => ServerDataManager.activityInfo.RunsOf((int)ActivityId.Tournament);

    /// <summary>It listens also between two seasons: the last one may still owe a prize.</summary>
    public override void Init()
    {
        EventDispatcher.AddEventListener(EventKey.OnActivityItemsBack, UpdateActivity);
        EventDispatcher.AddEventListener(EventKey.SceneFinishedLoading, OnSceneFinish);
    }

    /// <summary>Takes on the season that is to be seen, if there is one. Nobody can buy or use a ticket in a season that has not dealt out its own.</summary>
    public override bool TryGetActivity([NotNullWhen(true)] out ActivityItem? run)
    {
        run = GetCurShowActivityEntry();
        if (run is null)
            Leave();
        else if (Run?.activity_id_int != run.activity_id_int)
            ChangeActivityId();

        if (Run is not null && GetRuningActivityEntry() is { } season && CheckIsNewSeason(season.activity_id_int))
            BeginSeason();

        return Run is not null && run is not null;
    }

    /// <summary>Looks whether another season has taken over since.</summary>
    public void UpdateActivity()
    {
        if (Run is not null)
            ChangeActivityId();
    }

    public static ActivityItem? GetRuningActivityEntry() => Seasons.Find(static season => season.activity_start <= SystemClock.ServerTime && SystemClock.ServerTime <= season.activity_end);

    /// <summary>The season that runs; else the one whose results show, else the first one if it is still to come, else the last.</summary>
    public static ActivityItem? GetCurShowActivityEntry()
    {
        var (seasons, now) = (Seasons, SystemClock.ServerTime);
        return GetRuningActivityEntry()
            ?? seasons.Find(season => season.activity_end <= now && now <= season.activity_show_end)
            ?? (seasons.FirstOrDefault() is { } first && now < first.activity_start ? first : seasons.LastOrDefault());
    }

    public static Stage GetCurStage() => Seasons.Count == 0 ? Stage.Invalid : GetRuningActivityEntry() is null ? Stage.OffSeason : Stage.InSeason;

    /// <summary>The number of the first season while it is announced; -1 otherwise.</summary>
    public static int GetWillOpenActivityId() => Seasons.FirstOrDefault() is { } first && IsAnnounced(first) ? first.activity_id_int : -1;

    /// <summary>The cup rests: the results of the last season stay for a year or longer.</summary>
    public bool CheckIsDelaySeason()
    {
        if (Run is not { } season || Now >= season.activity_show_end)
            return false;

        var days = ServerConstManager.Instance.getInt(ServerConstName.SP_TourDelaySeasonSpan) is > 0 and var told ? told : Const.TournamentDelaySeasonTimeSlot;
        return (SystemClock.SecondToDateTime(season.activity_show_end) - SystemClock.SecondToDateTime(season.activity_end)).Days >= days;
    }

    /// <summary>The very first season is announced, and there is nothing to see yet.</summary>
    public bool IsFirstSeasonPreHot() => Config is { ExtraParams: FirstSeason } && Run is { } season && IsAnnounced(season);

    /// <summary>The player has come far enough for the cup, and there is something to see.</summary>
    public bool IsShowIcon() => !IsFirstSeasonPreHot() && Run is not null && Config is GMTableActivityConfig config && IsFor(config);

    /// <summary>Everybody has a record of the season; who has scored plays on.</summary>
    protected override bool HasBegun(int run) => StorageData.GetJoinedSeason(run) > 0;

    /// <summary>During a season the board opens, between two of them the podium.</summary>
    public override void Show() => UIManager.Instance.ShowUI(GetCurStage() == Stage.InSeason ? UIModuleEnum.UITournamentRank : UIModuleEnum.UITournamentRankShow);

    /// <summary>Another account has taken over.</summary>
    public override void Refresh()
    {
        base.Refresh();
        ForgetOwnPlace();
    }

    static bool IsAnnounced(ActivityItem season) => season.activity_show_start < SystemClock.ServerTime && SystemClock.ServerTime < season.activity_start;

    void ChangeActivityId()
    {
        if (GetCurShowActivityEntry() is not { } season || GMTable.ActivityConfig.Get(season.activity_id_int) is not { } config)
            return;

        var record = RecordOf(season, out var isNew);
        if (ID != season.activity_id_int)
            ForgetOwnPlace();

        SetActivityConfig(config, record, season);
        if (isNew)
            DropOldRecords();

        if (config.LevelSheet != "" && record.LevelSheet != config.LevelSheet)
            record.LevelSheet = config.LevelSheet;

        if (!IsJoinActivity)
            record[FirstEnter] = Player.Level;
    }
}
