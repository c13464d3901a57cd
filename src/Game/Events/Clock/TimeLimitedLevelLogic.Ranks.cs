namespace Petalwheel.Events;

// How long a level took, and who was faster.
public sealed partial class TimeLimitedLevelLogic
{
    /// <summary>In milliseconds. Nobody is faster.</summary>
    internal const int ShortestRecord = 100;

    const int Begun = 1, Left = 2, Won = 3, Lost = 4;

    double? LevelChallegeBeginPlayTimeTick { get; set; }

    /// <summary>The level that was won last, and in how many milliseconds; zeros after a lost one.</summary>
    (int Level, int Time) CurLevelChallengeRecord { get; set; }

    /// <summary>The time of the last win and its place, if that is one of the three fastest that are known.</summary>
    public (int Time, int Place)? LastRecord
    {
        get
        {
            var (level, time) = CurLevelChallengeRecord;
            var place = time > 0 ? BestOf(TLLAllLevelsRankData[level]).FindIndex(row => row.PID == StorageManager.Account.Uid && row.RecordTime == time) : -1;
            return place < 0 ? null : (time, place + 1);
        }
    }

    /// <summary>The best times of this run, as the save keeps them.</summary>
    public TimeLimitedLevelRankData TLLAllLevelsRankData
    {
        get
        {
            var runs = StorageManager.User.TimeLimitedLevel_Data;
            if (!runs.ContainsKey(ID))
                runs.Add(ID, new TimeLimitedLevelRankData { ActivityId = ID });

            return runs[ID];
        }
    }

    /// <summary>The clock of a try runs from now on.</summary>
    public void SetBeginLevelChanllege(int level)
    {
        ActivityData?.RemoveKey(TicketPaid);
        LevelChallegeBeginPlayTimeTick = GameLoop.Current.Clocks.Real;
        TableBI.PlayAction(BITimeLimitedLevel(TryBegun, level, RecordOf(level)), 1, Begun);
    }

    /// <summary>A try is over. When it was won, its time may be the player's best.</summary>
    public void SetEndLevelChanllege(int level, bool isWon, bool isLeft)
    {
        if (LevelChallegeBeginPlayTimeTick is not { } begin)
            return;

        LevelChallegeBeginPlayTimeTick = null;
        var time = (int)((GameLoop.Current.Clocks.Real - begin) * 1000);
        CurLevelChallengeRecord = isWon ? (level, time) : default;
        if (isWon)
            TrySendMineRankRecord(level, time);

        TableBI.PlayAction(BITimeLimitedLevel(TryEnded, level, time), 1, isWon ? Won : isLeft ? Left : Lost);
    }

    /// <summary>Keeps a time that is the player's best, and tells the server.</summary>
    public void TrySendMineRankRecord(int level, int time)
    {
        if (time < ShortestRecord || (RecordOf(level) is > 0 and var best && time >= best))
            return;

        UpdateLocalMineRankData(level, time);
        ServerDataManager.TimeLimitedCS.SendMineRankRecord(ID, level, time);
    }

    /// <summary>
    /// Compares the player's best time with what the server holds for them. The better one is kept; when that is the player's own, the server hears of it again.
    /// </summary>
    public bool CheckMyLocalRecordTimeIsNewOfServer(int level, int onServer)
    {
        var own = RecordOf(level);
        if (onServer < ShortestRecord || own < 1 || own == onServer)
            return false;

        if (onServer < own)
        {
            UpdateLocalMineRankData(level, onServer);
            return false;
        }

        ServerDataManager.TimeLimitedCS.SendMineRankRecord(ID, level, own);
        return true;
    }

    /// <summary>The three best times of a level as far as they are known, the player's own among them.</summary>
    public List<TimeLimitedLevelRankDataPlayer> GetBestOf(int level)
    {
        var known = TLLAllLevelsRankData[level];
        if (known.Top3DataList.Find(static row => row.PID == StorageManager.Account.Uid) is { } listed)
            CheckMyLocalRecordTimeIsNewOfServer(level, listed.RecordTime);

        return BestOf(known);
    }

    static List<TimeLimitedLevelRankDataPlayer> BestOf(TimeLimitedLevelRankDataLevel known)
    {
        var uid = StorageManager.Account.Uid;
        var others = known.Top3DataList.Where(row => row.PID != uid);
        var own = known.MineData.RecordTime > 0 ? known.MineData : known.Top3DataList.Find(row => row.PID == uid);
        return [.. others.Prepend(own).OfType<TimeLimitedLevelRankDataPlayer>().OrderBy(static row => row.RecordTime).Take(3)];
    }

    /// <summary>Asks the server who was fastest. Levels of which it says nothing keep what is known.</summary>
    public void SyncStorageTop3RankData(Action? callback = null)
    {
        if (!IsOpen)
            return;

        var run = ID;
        TimeLimitedLevelCSInfo.GetAllLevelsRankData(run, (isGood, reply) =>
        {
            if (!isGood || run != ID)
                return;

            foreach (var (level, rows) in JsonTree.Parse(RankList.Unpack(reply, "rank_lists")).Select(static level => (level["level"].Int, ParseSCRankListData(level["rank_list"]))).ToList())
                TLLAllLevelsRankData.AddTop3Data(level, rows);

            callback?.Invoke();
        });
    }

    protected override void Forget(int run) => StorageManager.User.TimeLimitedLevel_Data.Remove(run);

    /// <summary>Looking at a level that was never played leaves the save as it is.</summary>
    int RecordOf(int level) => TLLAllLevelsRankData.ContainsKeyLevel(level) ? TLLAllLevelsRankData[level].MineData.RecordTime : 0;

    void UpdateLocalMineRankData(int level, int time) => TLLAllLevelsRankData.AddMineData(level, ParseRankPlayerDataMine(time));

    static TimeLimitedLevelRankDataPlayer ParseRankPlayerDataMine(int time) => new() { PID = StorageManager.Account.Uid, RecordTime = time };

    static List<TimeLimitedLevelRankDataPlayer> ParseSCRankListData(JsonTree rows) => [.. rows.Select(ParseSCRankPlayerData)];

    static TimeLimitedLevelRankDataPlayer ParseSCRankPlayerData(JsonTree row)
    {
        var card = RankList.GetRankUserInfo(row["userinfo"].Text) ?? new RankUserInfo();
        return new TimeLimitedLevelRankDataPlayer { PID = card.pid, Rank = row["rank"].Int, RecordTime = row["score"].Int, NickName = card._NickName, HeadIcon = card._HeadIconID };
    }
}
