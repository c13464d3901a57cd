namespace Petalwheel.Wordplay;

/// <summary>
/// Counts what happens in the level that is played: mistakes, time, and which hint an ad offers. It survives leaving the level and ends with the win.
/// </summary>
public static class LevelStat
{
    public const string StartTime = "StartTimeL", EETime = "EETimeL", TryWordNum = "tryWordNum", Timespan = "timeSpan";
    public const string Skill101 = "skill101", Skill102 = "skill102", Skill103 = "skill103", CurLevelAdId = "CurLevelAdId";
    public const string ConerrorAnswer = "ContinuerrorAnswer", TotalError = "TotalError", TotalTime = "TotalTime", WaitCombo = "WaitCombo";

    const int MultiHint = 101, RandomHint = 102, AppointedHint = 103;

    static readonly (string Key, int First, int Second)[] beginnings =
    [
        (Timespan, -1, -1), (TryWordNum, 0, -1), (ConerrorAnswer, 0, -1), (Skill101, -1, -1), (Skill102, -1, -1), (Skill103, -1, -1),
        (CurLevelAdId, -1, -1), (TotalError, 0, -1), (TotalTime, -1, 0), (WaitCombo, -1, 0),
    ];

    static readonly LoopLocal<Dictionary<string, Int2>> dic = new(static () => []);

    /// <summary>When the clock of the next word began, and what an earlier visit has left to be added; -1 for none.</summary>
    static readonly LoopLocal<int> timePoint = new(static () => -1), timeSpan = new(static () => -1);
    static readonly LoopLocal<bool> flag = new();
    static readonly LoopLocal<int> curleveltype = new(static () => -1);

    public static IReadOnlyDictionary<string, Int2> Stat => dic.Value;

    /// <summary>Seconds of play up to the last word found.</summary>
    public static int GetTotalTime => GetValue(TotalTime).field2;

    static string StoredAs => "Activity_" + curleveltype.Value;

    /// <summary>The daily puzzle keeps its count apart from the story.</summary>
    public const int DailyPuzzle = -2;

    /// <summary>Goes on with what is known of this event's level; 0 is the villa's own story.</summary>
    public static void LoadStatData(int activityId)
    {
        (curleveltype.Value, flag.Value, timePoint.Value) = (activityId, false, SystemClock.Now);
        dic.Value = Utils.DeserializeObjectFromPrefs<Dictionary<string, Int2>>(StoredAs) ?? [];
        foreach (var (key, first, second) in beginnings)
            dic.Value.TryAdd(key, new Int2(first, second));

        timeSpan.Value = dic.Value[Timespan].field2;
        SetStart(SystemClock.Now);
    }

    public static void SaveStatData() => Utils.SerializeObjectToPrefs(StoredAs, dic.Value);

    /// <summary>The level is won, or begins anew.</summary>
    public static void ClearStatData()
    {
        foreach (var key in (string[])[StoredAs, StartTime, EETime])
            CPlayerPrefs.DeleteKey(key);

        LoadStatData(curleveltype.Value);
    }

    public static Int2 GetValue(string key)
    {
        if (dic.Value.TryGetValue(key, out var value))
            return value;

        Log.Error(key + " not find");
        return new Int2(0, 0);
    }

    public static void SetValue(string key, int first, int second = -1)
    {
        if (!dic.Value.ContainsKey(key))
            return;

        dic.Value[key] = new Int2(first, second);
        if (key == WaitCombo)
            SaveStatData();
    }

    public static void PlusValue(string key, int first)
    {
        if (dic.Value.TryGetValue(key, out var value))
            dic.Value[key] = new Int2(value.field1 + first, value.field2);
    }

    public static bool IsWaitCombo() => dic.Value.TryGetValue(WaitCombo, out var value) && value.field1 != -1;

    public static int TotalErrorAnswer() => GetValue(TotalError).field1;

    /// <summary>A word was found. Its time counts if that is wanted, and what is known of the level is saved.</summary>
    public static void StatLevelWord(string answer, int timePoint, bool isStatTime, int count, int continuousTimes)
    {
        if (isStatTime)
        {
            var seconds = Math.Max(timeSpan.Value, 0) + timePoint - LevelStat.timePoint.Value;
            SetValue(TotalTime, GetValue(TotalTime).field1, GetValue(TotalTime).field2 + seconds);
            SetValue(Timespan, -1);
            (timeSpan.Value, LevelStat.timePoint.Value, flag.Value) = (-1, timePoint, true);
            TableBI.LevelRightWordByActivity(curleveltype.Value, answer, LevelManager.curLevel, seconds, count, continuousTimes, GetValue(ConerrorAnswer).field1);
        }

        SaveStatData();
    }

    /// <summary>The player leaves without a win: the time since the last word belongs to the next one.</summary>
    public static void QuitLevelStat()
    {
        if (flag.Value)
        {
            timeSpan.Value = SystemClock.Now - timePoint.Value;
            dic.Value[Timespan] = new Int2(-1, timeSpan.Value);
        }

        SaveStatData();
    }

    public static void SetStart(int now) => CPlayerPrefs.SetInt(StartTime, now);

    /// <summary>The player has done something.</summary>
    public static void SetShi(int now) => CPlayerPrefs.SetInt(EETime, now);

    /// <summary>From the start of the level to the last thing done in it.</summary>
    public static int GetCurLevelTotalTime() => Math.Max(0, CPlayerPrefs.GetInt(EETime) - CPlayerPrefs.GetInt(StartTime));

    /// <summary>The hint that an ad would give for nothing; -1 for none.</summary>
    public static int GetSkillAd() => Array.Find([MultiHint, RandomHint, AppointedHint], static hint => GetValue(KeyOf(hint)).field1 != -1) is > 0 and var offered ? offered : -1;

    /// <summary>Draws the hint that this row offers. One that the player has not got yet becomes another.</summary>
    public static void RecordAdSkill(TableLevelAdSkill item)
    {
        var hint = MultiHint + Utils.RandomByWeight(item.Skills);
        var (opened, level) = (Table.UnlockConfig, DataManager.userInfo.Level);
        if (hint > AppointedHint)
        {
            Log.Error("ad skill error");
            return;
        }

        if (opened.MultiHint_Open_Level >= level)
        {
            hint = hint switch
            {
                MultiHint => opened.DirectHint_Open_Level < level ? AppointedHint : RandomHint,
                AppointedHint when opened.Hint_Open_Level >= level => RandomHint,
                _ => hint,
            };
        }

        SetValue(KeyOf(hint), 1);
        SetValue(CurLevelAdId, item.Id, SystemClock.Now);
        SaveStatData();
    }

    public static void ResetSkillAd(int hint)
    {
        SetValue(KeyOf(hint), -1);
        SaveStatData();
    }

    static string KeyOf(int hint) => "skill" + hint;
}
