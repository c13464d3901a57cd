namespace Petalwheel.Events;

/// <summary>What can be done with a day of the riddles.</summary>
public enum RiddleState { Ahead, Open, Missed, Solved, Taken }

/// <summary>
/// Two weeks of riddles: each day has a few levels and a present for who wins them. A day that has passed can still be played, for a price.
/// </summary>
public sealed class DailyChallengeInfo(int typeId) : BaseActivityLogic(typeId)
{
    const string ShownKey = "dc_shown_key";
    const int None = -1;

    /// <summary>The day whose riddles are played, from 0.</summary>
    int dayIndex = None;

    /// <summary>Who has come to the riddle by another way than the calendar solves one of today's.</summary>
    int DayPlayed => dayIndex == None ? Today : dayIndex;

    /// <summary>The player is at a riddle. Back in the villa they see what has become of its day.</summary>
    bool enterDailyChallengeLevel;

    public override DataAction BIAction => DataAction.ActDailyChallenge;

    /// <summary>Today's.</summary>
    public override int LevelsLeft => IsOpen && Today < Days.Count && StateOf(Today) == RiddleState.Open ? Days[Today].LevelNum - ProgressOf(Today) : 0;

    public static List<GMTableDailyChallenge> Days => GMTable.DailyChallenge.GetAll();

    /// <summary>The day that it is now, from 0.</summary>
    public int Today => (DateOf(Now) - DateOf(Run?.activity_start ?? Now)).Days;

    /// <summary>A present waits, or today's riddles do and the player has not looked at them today.</summary>
    public override bool CallsPlayer => IsOpen && (hasRewartToCollect() || (Today < Days.Count && StateOf(Today) == RiddleState.Open && !shown(Now)));

    public DateTime DateOfDay(int day) => DateOf(Run?.activity_start ?? Now).AddDays(day);

    public int ProgressOf(int day) => Math.Min(RecordOf(day)?.progress ?? 0, Days[day].LevelNum);

    /// <summary>A level as its day counts it.</summary>
    public int NumberOf(int level) => level - Enumerable.Range(0, Days.Count).Where(day => day != DayPlayed).Sum(day => RecordOf(day)?.progress ?? 0);

    public RiddleState StateOf(int day) => RecordOf(day) switch
    {
        { gain: true } => RiddleState.Taken,
        { } record when record.progress >= Days[day].LevelNum => RiddleState.Solved,
        _ when day > Today => RiddleState.Ahead,
        { pay: true } => RiddleState.Open,
        _ => day == Today ? RiddleState.Open : RiddleState.Missed,
    };

    public bool hasRewartToCollect() => Enumerable.Range(0, Days.Count).Any(day => StateOf(day) == RiddleState.Solved);

    /// <summary>The player has opened the calendar from its button on that day.</summary>
    public bool shown(int time) => CPlayerPrefs.GetInt(ShownKey + SystemClock.TimeFormate(DateOf(time))) == 1;

    public void showDCPanel(int time) => CPlayerPrefs.SetInt(ShownKey + SystemClock.TimeFormate(DateOf(time)), 1);

    /// <summary>The player has begun the levels of a day.</summary>
    public bool Played(int day) => CPlayerPrefs.GetInt(getKey(day)) > 0;

    string getKey(int day) => "DCItem" + SystemClock.TimeFormate(DateOfDay(day));

    /// <summary>Gives the present of a solved day, once.</summary>
    public bool Collect(int day)
    {
        if (StateOf(day) != RiddleState.Solved)
            return false;

        Change(day, static record => record.gain = true);
        List<Goods> reward = [Days[day].Reward];
        DataManager.userInfo.Give(reward, new Dictionary<string, string>
        {
            ["Action"] = $"{(int)BIAction}", ["day"] = $"{day + 1}", ["levelId"] = $"{LevelManager.GetActivityLevelProgress(TypeID, ID).field1}",
        });
        ActivityManager.Instance.SkinShopLogic.TellWon(reward);
        return true;
    }

    public void Play(int day)
    {
        if (StateOf(day) != RiddleState.Open || TellIfOver())
            return;

        EnterLevel(day);
        CPlayerPrefs.SetInt(getKey(day), 1);
        LevelManager.EnterActivityPlay(TypeID, ID, 0, PlayType.ACTIVITY);
    }

    /// <summary>Pays for a day that has passed, and leads into its level.</summary>
    public void PlayPast(int day)
    {
        if (StateOf(day) != RiddleState.Missed || TellIfOver())
            return;

        var levels = LevelManager.GetActivityLevelProgress(TypeID, ID);
        if (levels.field1 >= levels.field2)
        {
            LevelManager.Refuse();
            return;
        }

        var price = Days[day].Cost;
        DataManager.userInfo.ChangeGoodsCount(price.Kind, -Math.Abs(price.Count), price.Item, Const.FormatAction(BIAction, $"{day + 1}"), Const.GMSource, isPaid =>
        {
            if (!isPaid)
                return;

            Change(day, static record => record.pay = true);
            Play(day);
        });
    }

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        Hear(EventKey.ActyLevelChange, onLevelfinish);
    }

    protected override void OnSceneFinish(string scene)
    {
        base.OnSceneFinish(scene);
        if (scene != SceneName.MapScene || !enterDailyChallengeLevel)
            return;

        (dayIndex, enterDailyChallengeLevel) = (None, false);
        if (IsShow)
            PopStackManager.Instance.Push(Config!.UIName);
    }

    protected override List<Goods> TakeLeftovers()
    {
        var solved = Enumerable.Range(0, Days.Count).Where(day => StateOf(day) == RiddleState.Solved).ToList();
        solved.ForEach(day => Change(day, static record => record.gain = true));
        return solved.ConvertAll(static day => Days[day].Reward);
    }

    static StorageDictionary<string, Acty_DailyChallengeItemInfo> Records => StorageManager.Instance.GetStorage<StorageActivityInfo>().DC_Data;

    static DateTime DateOf(int time) => SystemClock.SecondToDateTime(time).Date;

    Acty_DailyChallengeItemInfo? RecordOf(int day) => Records.GetValueOrDefault(SystemClock.TimeFormate(DateOfDay(day)));

    /// <summary>A record that is written anew is stored.</summary>
    void Change(int day, Action<Acty_DailyChallengeItemInfo> change)
    {
        var record = RecordOf(day) ?? new Acty_DailyChallengeItemInfo();
        record.total = Days[day].LevelNum;
        change(record);
        Records[SystemClock.TimeFormate(DateOfDay(day))] = record;
        StorageManager.UpdateLocalVersion();
    }

    void EnterLevel(int day) => (dayIndex, enterDailyChallengeLevel) = (day, true);

    void onLevelfinish(int activity, int won, int next, List<Goods> reward)
    {
        if (activity != ID)
            return;

        enterDailyChallengeLevel = true;
        Change(DayPlayed, static record => record.progress++);
    }
}
