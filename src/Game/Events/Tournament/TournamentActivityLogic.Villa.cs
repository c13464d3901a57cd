namespace Petalwheel.Events;

// What happens when the player comes into the villa: a season is announced or begins, its board comes back after a level, and old prizes arrive by mail.
public sealed partial class TournamentActivityLogic
{
    const string SeasonAnnounced = "Tournament_isShowActShow_", FirstSeasonAnnounced = "Tournament_isShowPre_";
    const int LastLevelWithoutNews = 5, NoBand = -1, FromQueue = 1;

    /// <summary>Key of the record: the podium of the season has opened by itself.</summary>
    const int PodiumShown = -100;

    /// <summary>What a final rank wins. Whoever stands below all bands wins what the last one says.</summary>
    public static TableTourMatchRankReward? GetBand(int rank)
    {
        var bands = Table.TourMatchRankReward.GetAll();
        return bands.Find(band => band.RankStart <= rank && rank <= band.RankEnd) is { Id: not NoBand } own ? own : bands.LastOrDefault();
    }

    /// <summary>The prize of the player's place, while the results show and until it is given.</summary>
    public List<Goods> SeasonReward =>
        GetCurStage() == Stage.OffSeason && MyRank > 0 && StorageData.JoinedSeasonRecords.ContainsKey(ID) && !StorageData.IsRankGetReward(ID) ? GetBand(MyRank)?.Reward ?? [] : [];

    /// <summary>The place of the last season is still to be paid, or a step of the honour ladder to be taken.</summary>
    public override bool CallsPlayer => HasHonorReward || (HasResults && !StorageData.IsRankGetReward(ID));

    /// <summary>The season is over in which the player took part.</summary>
    bool HasResults => IsShowEndOpen && StorageData.GetJoinedSeason(ID) > 0;

    /// <summary>Gives it, once. Empty when there is none to give.</summary>
    public List<Goods> GetSeasonReward()
    {
        var prize = SeasonReward;
        if (prize.Count == 0)
            return [];

        StorageData.SetRankGetReward(ID);
        Player.Give(prize, BITournament);
        return prize;
    }

    protected override void OnSceneFinish(string scene)
    {
        if (!SystemClock.Instance.CheckNetworkReachability())
            return;

        RefreshTourFreeTicketsCount();
        if (scene != SceneName.MapScene)
            return;

        EnterMainScene();
        var comesFromCup = SceneLoadManager.Instance is { LastSceneName: SceneName.GamePlayScene } && (int)LevelManager.LastActivityId.Kind == TypeID;
        if (IsShowIcon() && (comesFromCup || (HasResults && !Has(PodiumShown))))
            PushUI();

        ReIssuePreSeasonReward();
        StorageData.ClearRepeatData();
    }

    void EnterMainScene()
    {
        if (Run is null)
            return;

        if (GetRuningActivityEntry() is not { } season)
        {
            if (IsShowPreHotUI())
                OpenPreHotUI();

            return;
        }

        if (IsShowIcon() && !CheckIsDelaySeason())
            Announce(season);
    }

    /// <summary>True once for each season that the player has not joined.</summary>
    static bool CheckIsNewSeason(int activityId)
    {
        if (StorageData.JoinedSeasonRecords.ContainsKey(activityId) || StorageData.LastOpenedActivityID == activityId)
            return false;

        StorageData.LastOpenedActivityID = activityId;
        return true;
    }

    /// <summary>All begin a season with the same tickets.</summary>
    void BeginSeason()
    {
        Player.ChangeGoodsCount(Ticket, Table.GameConst.TourFreeTicketNumOneDay - tickets, -1, BITournament);
        UpdateUsedTicketState(0);
        ResetBuyTicketBoughtValue();
    }

    /// <summary>Each day or once a season, as the season's row says.</summary>
    void Announce(ActivityItem season)
    {
        if (Config!.PopAnnouncementType == DailyAnnouncement)
        {
            if (!SystemClock.Instance.SameDay(ActivityData![PopEveryday], Now))
                Tell(Config.AnnouncementText, new Int2(season.activity_start, season.activity_end), () => ActivityData[PopEveryday] = Now, Show);
        }
        else if (CPlayerPrefs.GetInt($"{SeasonAnnounced}{season.activity_id_int}") == 0)
        {
            Tell(Config.AnnouncementText, new Int2(season.activity_start, season.activity_end), () => Note($"{SeasonAnnounced}{season.activity_id_int}"), Show);
        }
    }

    /// <summary>The first season is coming, and this account has not heard of it.</summary>
    static bool IsShowPreHotUI() =>
        Player.Level > LastLevelWithoutNews && GMTable.ActivityConfig.Get(GetWillOpenActivityId()) is not null && CPlayerPrefs.GetInt($"{FirstSeasonAnnounced}{StorageManager.Account.Uid}") == 0;

    void OpenPreHotUI() => Tell("TourMatch_GD01", Seasons[0].activity_start, SetPreUIOpened);

    static void SetPreUIOpened() => Note($"{FirstSeasonAnnounced}{StorageManager.Account.Uid}");

    void Tell(string text, object when, Action whenRead, Action? look = null) => PopStackManager.Instance.EnActivityQueue(
        AnnouncementUI, EventNews.RankOf(Config!.Title, Config.Rank), UITipActivity.About(Config.Title, text, when, whenRead, Config.AnnouncementPicture, look is null ? null : ("Event_Look", look)));

    static void Note(string key)
    {
        CPlayerPrefs.SetInt(key, 1);
        GameLoop.Current.Prefs.Hurry();
    }

    /// <summary>The board or the podium opens as soon as the player is free for it.</summary>
    void PushUI()
    {
        if (HasResults)
            ActivityData![PodiumShown] = Now;

        if (IsShow)
            PopStackManager.Instance.EnQueue(IsOpen ? UIModuleEnum.UITournamentRank : UIModuleEnum.UITournamentRankShow, FromQueue);
    }

    /// <summary>Who has not come while the results showed gets the prize by mail.</summary>
    void ReIssuePreSeasonReward()
    {
        foreach (var (season, end) in StorageData.JoinedSeasonRecords.Where(static season => season.Value <= SystemClock.ServerTime && !StorageData.IsRankGetReward(season.Key)))
            TourMatchInfo.GetTourMatchAllData(TypeID, season, 1, (isGood, reply) => Settle(season, isGood ? JsonTree.Parse(reply)["ownrank"]["rank"].Int : 0));
    }

    /// <summary>The player may have come twice before the first answer. Without a rank the server is asked again another time.</summary>
    static void Settle(int season, int rank)
    {
        if (rank < 1 || StorageData.IsRankGetReward(season) || GetBand(rank) is not { } band)
            return;

        StorageData.SetRankGetReward(season);
        if (band.Reward.Count > 0)
            ActivityManager.Instance.MailLogic.AddNewMail(new MailData(season, "Rank_Mail_Title", "TourMatch_mail", "Rank_Mail_Sender", band.Reward) { Values = [$"{rank}"] });
    }
}
