namespace Petalwheel.Events;

// Who stands where in the season, and what the first three wear on the podium.
public sealed partial class TournamentActivityLogic
{
    /// <summary>What somebody wears on the podium who has shown nothing.</summary>
    public const string EnterDefaultDressplayStr = "10000,110000,120000,200000,1001,1002,40000,50000,70000,";

    /// <summary>Rows of the season's board as far as they were asked for, and the podium by itself.</summary>
    public List<RankData> RankDataList { get; private set; } = [];
    public List<RankData> Top3RankDataList { get; private set; } = [];

    /// <summary>The player's own row: one of them, or as the server last told it. Until it has, the pennants are known from here.</summary>
    public RankData OwnRow => FindOwn(Top3RankDataList) ?? FindOwn(RankDataList) ?? new RankData
    {
        rank = MyScore > 0 ? MyRank : 0, score = MyScore > 0 ? MyScore : StorageData.GetButterfly(ID), userinfo = RankList.CreateRankUserInfo(),
    };

    /// <summary>How many players have scored.</summary>
    public int rankTotal { get; private set; }

    /// <summary>The player's own score and rank as the server last told them for this season; 0 for none.</summary>
    public int MyScore { get; private set; }
    public int MyRank { get; private set; }

    /// <summary>What the first three wear.</summary>
    public List<RankPlayData2> topThreeDressDataList { get; private set; } = [];

    /// <summary>False while the server shows another outfit of the player than the one chosen last.</summary>
    public bool isNewestDressDataMatchToServer { get; set; } = true;

    /// <summary>Adds a page of the board to the rows, from a place on. One that was asked for twice counts once.</summary>
    /// <param name="action">Called when it is here; never when it does not come.</param>
    public void GetRankList(int startIndex, Action? action)
    {
        var rows = RankDataList;
        TourMatchInfo.GetTourMatchAllData(TypeID, ID, startIndex, (isGood, reply) =>
        {
            if (!isGood || rows != RankDataList || startIndex != rows.Count + 1)
                return;

            rows.AddRange(Rows(reply, "rank_list"));
            rankTotal = JsonTree.Parse(reply)["rank_total"].Int;
            action?.Invoke();
        });
    }

    /// <summary>Fetches the podium, and the board below it anew. A score that the server has missed is sent again.</summary>
    /// <inheritdoc cref="GetRankList"/>
    /// <param name="failed">Called in its place when the server does not tell.</param>
    public void GetRankList2(Action? action, Action? failed = null)
    {
        CleanRank();
        var rows = RankDataList;
        TourMatchInfo.GetTourMatchAllData2(TypeID, ID, (isGood, reply) =>
        {
            if (rows != RankDataList)
                return;

            if (!isGood)
            {
                failed?.Invoke();
                return;
            }

            rows.AddRange(Rows(reply, "rank_list"));
            MyScore = 0;
            if (FindOwn(rows) is { } own)
            {
                MyScore = own.score;
                if (StorageData.GetButterfly(ID) - MyScore is > 0 and var gap)
                    ServerDataManager.TourMatchInfo.Verify(gap, ID, TypeID, tickets);
            }

            Top3RankDataList.AddRange(Rows(reply, "top3_list"));
            MyScore = FindOwn(Top3RankDataList)?.score ?? MyScore;
            action?.Invoke();
        });
    }

    /// <summary>Whoever showed the board has closed. Pages that are still on their way are dropped.</summary>
    public void CleanRank() => (RankDataList, Top3RankDataList) = ([], []);

    /// <summary>Asks what the first three wear, and where the player stands.</summary>
    public void GetThreePlayerDatas(Action<bool, RankPlayDatasServer?>? action)
    {
        var season = ID;
        topThreeDressDataList = [];
        TourMatchInfo.GetDressUpData(TypeID, season, (isGood, text) =>
        {
            if (!isGood || season != ID)
            {
                action?.Invoke(false, null);
                return;
            }

            var podium = FieldCodec.Read<RankPlayDatasServer>(JsonTree.Parse(text))!;
            podium.Parse();
            (MyScore, MyRank, topThreeDressDataList) = (podium.own.score, podium.own.rank, podium.dressup_list);
            UpdateLocalTopThreeMyPlayData(MyRank);
            action?.Invoke(true, podium);
        });
    }

    /// <summary>Sends an outfit to the podium: the text of a <see cref="PlayPlayerData"/>.</summary>
    public void UpLoadThreePlayerDatas(string data, Action<bool>? action) => TourMatchInfo.UploadDressUpData(TypeID, ID, data, isGood => action?.Invoke(isGood));

    /// <summary>The player sees the outfit that was chosen last, even if the server does not show it yet.</summary>
    public void UpdateLocalTopThreeMyPlayData(int myrank)
    {
        if (GetSeltDressupData() is not [var mine, ..] || topThreeDressDataList.Count == 0)
            return;

        isNewestDressDataMatchToServer = true;
        if (topThreeDressDataList.Find(row => row.rank == myrank) is not { } own
            || (own.Dressups is [var shown, ..] && shown.imageName == mine.imageName && shown.playJson == mine.playJson))
            return;

        own.Show(mine);
        isNewestDressDataMatchToServer = false;
    }

    /// <summary>The player's own outfit for the podium; empty when none was chosen.</summary>
    public static List<PlayPlayerData> GetSeltDressupData() => StorageData.GetRankShowDressupData();

    public static void UpdateSeltDressupData(PlayPlayerData playData) => StorageData.AddRankShowDressupData(playData);

    public PlayPlayerData? GetDressDataByRank(int rank) => topThreeDressDataList.Find(row => row.rank == rank)?.Dressups?.FirstOrDefault();

    /// <summary>The podium has closed.</summary>
    public void ClearRankShowDressData() => topThreeDressDataList = [];

    /// <summary>A prize hangs on the place: that of another season or account must not be left.</summary>
    void ForgetOwnPlace() => (MyScore, MyRank) = (0, 0);

    static RankData? FindOwn(List<RankData> rows) => RankList.FindOwnRow(rows, StorageManager.Account.Uid);

    static List<RankData> Rows(string reply, string key) => RankList.DecodeRankList(reply, key) ?? [];
}
