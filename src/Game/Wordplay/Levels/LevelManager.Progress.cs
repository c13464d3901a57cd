namespace Petalwheel.Wordplay;

// What the save keeps of levels: the half solved one, how far the player is in each event, and the special kinds of main level.
public static partial class LevelManager
{
    public const string MainCollect = "MainCollect", SerialLevel = "SerialLevel", UPUP = "UPUP";

    const int MostDraws = 10, LevelsRemembered = 5;

    public static SpaciousLevelStorageData MainCollectStorage => LoadSpacioutLevelData(MainCollect);
    public static SpaciousLevelStorageData MainSerialLevelsStorage => LoadSpacioutLevelData(SerialLevel);
    public static SpaciousLevelStorageData MainUpStepStorage => LoadSpacioutLevelData(UPUP);

    /// <summary>The hints that were given for ads today.</summary>
    public static StorageDictionary<string, Int3> adSkillRecord => Save.LevelAdSkillRecord;

    /// <summary>Once, when the save is loaded. A new day forgets yesterday's hints and puzzle.</summary>
    public static void LoadLevelCfg()
    {
        if (!adSkillRecord.TryGetValue(Const.TimePoint, out var begun) || !SystemClock.Instance.SameDay(begun.field3, SystemClock.Now))
        {
            if (adSkillRecord.Count > 0)
                adSkillRecord.Clear();

            adSkillRecord.Add(Const.TimePoint, new Int3(0, 0, SystemClock.Now));
            PaidWords.Forget(LevelStat.DailyPuzzle);
        }

        LoadBonusWords();
    }

    /// <summary>Where the half solved level that is played lies.</summary>
    public static LevelMemory Memory => IsInEvent ? LevelMemory.OfEvent : LevelMemory.OfStory;

    /// <summary>Of a special kind of main level. Where things are gathered it lies with the ordinary one.</summary>
    public static LevelMemory MemoryOf(string mode) =>
        mode is SerialLevel or UPUP ? new(() => LoadSpacioutLevelData(mode).Progress, text => LoadSpacioutLevelData(mode).Progress = text) : LevelMemory.OfStory;

    /// <summary>The levels passed and the highest one. An event without levels counts as finished.</summary>
    public static Int2 GetActivityLevelProgress(int type, int id)
    {
        var highest = GetMaxLevel(type, id);
        return highest < 0 ? new Int2(1, 0) : new Int2(Math.Max(0, Save.ActivityLevel[GetActyID(type, id)] - 1), highest);
    }

    public static int GetActivityLevel(int type, int id) => GetActivityLevelProgress(type, id).field1;

    /// <summary>The level that the player comes to next, in the story or in an event.</summary>
    public static int GetActivityWillEnterLevel(int type, int id) => type == 0 ? Player.Level : GetActivityLevel(type, id) + 1;

    public static int GetActivityWillEnterLevel(Int2 activity) => GetActivityWillEnterLevel(activity.field1, activity.field2);

    /// <summary>Begins an event at its first level. A tournament draws one each time.</summary>
    public static int LoadLevel(int type, int id)
    {
        var key = GetActyID(type, id);
        if (!Save.ActivityLevel.ContainsKey(key))
            Save.ActivityLevel[key] = type == (int)ActivityId.Tournament ? RandomLevel() : 1;

        return Save.ActivityLevel[key];
    }

    /// <summary>For events that lead the player themselves.</summary>
    public static void SetLevelCount(int type, int id, int level, bool passed)
    {
        if (type == 0)
        {
            Log.Warning("not set common level");
            return;
        }

        var key = GetActyID(type, id);
        Save.ActivityLevel[key] = passed ? level + 1 : level;
        Save.ActivityLevelProgressData[key] = "";
    }

    /// <summary>Draws a level of the cup that is as hard as the player's score allows, and best none that was played lately.</summary>
    public static int RandomLevel()
    {
        if (GetActivityLevelGroup() is not LevelGroupRandom group)
        {
            Log.Error("Random level group not find");
            return 1;
        }

        var band = group.GetThreshold(Utils.RandomByWeight(WeightsOf(CurScore)));
        var (level, draws) = (0, 0);
        do
            level = Utils.Random.Next(band.field1, Math.Max(band.field1 + 1, band.field2));
        while (TournamentActivityLogic.IsLately(level) && ++draws < MostDraws);

        TournamentActivityLogic.AddLevel(level, LevelsRemembered);
        return level;
    }

    /// <summary>Logs how often each sheet of words would be drawn for players with this score.</summary>
    public static void Gailv(int count, int score)
    {
        const int firstSheet = 6;
        var weights = WeightsOf(score);
        foreach (var sheet in Enumerable.Range(0, count).CountBy(_ => firstSheet + Utils.RandomByWeight(weights)).OrderBy(static sheet => sheet.Key))
            DebugUtil.Log($"词库{sheet.Key} 频率{(float)sheet.Value / count}");
    }

    /// <summary>How likely each band of levels is for a score in the cup.</summary>
    static int[] WeightsOf(int score) => Table.TourMatchWeight.GetAll().Find(row => row.Conditon <= score)?.Weight ?? [];

    /// <summary>
    /// Draws the level in which things are gathered, once for each main level. Who has failed too often gets an easier one, but not in the middle of it.
    /// </summary>
    public static void LoadSpaciousLevel(TableLevelDegree row)
    {
        playType = PlayType.COMMON;
        var special = MainCollectStorage;
        var isNew = special.BindMainLevel != curLevel;
        if (isNew)
            special.Reset();

        if (row.IsRandom)
            DrawCollectLevel(row, special, isNew);
        else
            LoadBaseLevelData(special.CurLevelID = curLevel);

        special.BindMainLevel = curLevel;
    }

    /// <summary>The puzzle of a day is solved.</summary>
    public static void SaveDailyPuzzleProgress(int year, int month, int day, int stars)
    {
        CPlayerPrefs.SetBool("DailyComplete" + DayKey(year, month, day), true);
        CPlayerPrefs.SetInt("Daily_DayStar" + DayKey(year, month, day), stars);
        CPlayerPrefs.SetInt("Daily_OldCrowns", DailyStars);
        Player.Crowns += stars;
    }

    /// <summary>How far the puzzles of the days have led along their track. Stars that are spent on a story lead nowhere back.</summary>
    public static int DailyStars => Math.Max(Player.Crowns, CounterManager.Instance.GetCounterIdValue(CounterManager.DailyStarsSymbol));

    /// <summary>So far the track leads whatever the player spends.</summary>
    public static void KeepDailyStars(int stars)
    {
        _ = CounterManager.Instance.GetCounterIdValueAndRegister(CounterManager.DailyStarsSymbol, 0);
        CounterManager.Instance.SetCounterValue(CounterManager.DailyStarsSymbol, stars);
    }

    public static bool DailyPuzzleEveryDayComplete(int year, int month, int day) => CPlayerPrefs.GetBool("DailyComplete" + DayKey(year, month, day));

    public static int DailyPuzzleEveryDayStar(int year, int month, int day) => CPlayerPrefs.GetInt("Daily_DayStar" + DayKey(year, month, day));

    public static bool DailyTodayComplete()
    {
        var today = GameLoop.Current.Clocks.Device.LocalDateTime;
        return DailyPuzzleEveryDayComplete(today.Year, today.Month, today.Day);
    }

    public static bool DailyOpen() => CPlayerPrefs.GetInt("DailyOpen") == 0;

    static void DrawCollectLevel(TableLevelDegree row, SpaciousLevelStorageData special, bool isNew)
    {
        var sheet = row.WordSheet;
        if (isNew)
            special.GetRandomLevel(Math.Max(1, Config!.GetMaxLevel(sheet)));

        if (special.Repeat >= Table.GameConst.HardLimitCount)
        {
            if (string.IsNullOrWhiteSpace(special.LevelSheet) && string.IsNullOrEmpty(Save.LevelProgressData))
                special.LevelSheet = row.WordSheetEasy;

            if (!string.IsNullOrWhiteSpace(special.LevelSheet) && special.LevelSheet == row.WordSheetEasy)
                sheet = row.WordSheetEasy;
        }

        special.CurLevelID = Math.Clamp(special.CurLevelID, 1, Math.Max(1, Config!.GetMaxLevel(sheet)));
        if (Config.GetLevelDetail(sheet, special.CurLevelID) is { } detail)
            SetCurLevelAward(detail);
    }

    /// <summary>What the save keeps of a special kind of main level; an empty record for whoever has not met it yet.</summary>
    static SpaciousLevelStorageData LoadSpacioutLevelData(string mode)
    {
        if (!Save.SpaciousLevelData.ContainsKey(mode))
            Save.SpaciousLevelData.Add(mode, new SpaciousLevelStorageData(mode));

        return Save.SpaciousLevelData[mode];
    }

    static string DayKey(int year, int month, int day) => $"{year}:{month:00}:{day:00}";
}
