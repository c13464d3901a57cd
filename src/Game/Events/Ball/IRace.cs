using System.Diagnostics.CodeAnalysis;

namespace Petalwheel.Events;

/// <summary>A gift beside the way of a race.</summary>
public interface IRaceGift
{
    int Id { get; }

    /// <summary>So many steps lead there.</summary>
    int ProcessNum { get; }
    List<Goods> Reward { get; }
}

/// <summary>The rules of a race, the server's and the game's own: every level that is won is a step, and nobody is ever beaten by chance.</summary>
public interface IRace
{
    private const int SecondDay = 2, SecondsBetweenHurries = 800;

    IReadOnlyList<IRaceGift> Rows { get; }

    /// <summary>The pictures of the runners, in the order of the event.</summary>
    string[] Runners { get; }

    /// <summary>How many steps lead to the end, and how many the player has earned.</summary>
    int GetEndPointLevelNum { get; }
    int Won { get; }

    /// <summary>What the save keeps: who runs for the player, where all are, which gifts were given, and what was won on the first day.</summary>
    string? Chosen { get; set; }
    string? Places { get; set; }
    string? Given { get; set; }
    int FirstDayLevels { get; set; }

    /// <summary>When the race last went on in this run of the game.</summary>
    int LastStep { get; set; }

    /// <summary>Where the player has last seen the own runner in this run of the game.</summary>
    int? Seen { get; set; }

    /// <summary>The player has not chosen a runner yet.</summary>
    bool ShouldShowBallNotifyTip { get; }

    string HelpDesc { get; }
    bool IsLocal { get; }
    bool IsOpen { get; }
    int Now { get; }
    Dictionary<string, string> Report { get; }
    int Source { get; }

    private int GetActivityDay => DaysUntil(Now);
    private int GetTotalDay => TryGetActivity(out var run) ? DaysUntil(run.activity_end) : 1;

    /// <summary>The player has hardly played on the first day.</summary>
    private bool IsInSpecialState => GetActivityDay == SecondDay && FirstDayLevels < GetEndPointLevelNum / GetTotalDay && Now - LastStep > SecondsBetweenHurries;

    bool TryGetActivity([NotNullWhen(true)] out ActivityItem? run);

    /// <summary>The player has chosen a runner for this race.</summary>
    void SetSelectBallTipShowState();

    void ConfirmSelectBallTexture(string name)
    {
        Chosen = name;
        SetSelectBallTipShowState();
    }

    /// <summary>Goes to a level that counts as a step.</summary>
    void EnterLevel();

    /// <summary>The player has got everything.</summary>
    void Finish();

    /// <summary>Whether the others may leap ahead of who has fallen behind. Asked each time that they would.</summary>
    bool MayLeap() => true;

    /// <summary>The runners, the player's own first.</summary>
    List<string> GetBallTextureList() => [.. Runners.OrderBy(name => name == Chosen ? 0 : 1)];

    /// <summary>Where they are.</summary>
    List<int> GetProcessList() => [.. Table.string2ArrayInt(Places)];

    /// <summary>A level was won. Tells whether it has led to a gift.</summary>
    bool UpdateLevel()
    {
        if (GetActivityDay == 1)
            FirstDayLevels++;

        UpdPlayerProcess(completeLevel: true);
        var place = GetProcessList().FirstOrDefault();
        return Rows.Any(row => row.ProcessNum == place && !IsGetReward(row));
    }

    /// <summary>Brings the race up to date: after a level, be it the one that was under way when the time was up, or when it is looked at.</summary>
    void UpdPlayerProcess(bool completeLevel)
    {
        var (end, places) = (GetEndPointLevelNum, GetProcessList());
        if (!(IsOpen || completeLevel) || Runners.Length == 0 || places.FirstOrDefault() >= end)
            return;

        var own = Math.Min(end, Won);
        var most = GetRobotNowCanReachMaxLevel(own, completeLevel);
        AddExtraProcessForRobotInSpecialState(places, most);
        LastStep = Now;
        Places = string.Join(',', RaceField.Step(places, own, Runners.Length, most, GameLoop.Current.Random));
    }

    /// <summary>How far the others may come now; never to the end.</summary>
    private int GetRobotNowCanReachMaxLevel(int own, bool isCompleteLevel) =>
        Math.Min(GetEndPointLevelNum - 1, IsInSpecialState ? 2 * (GetEndPointLevelNum / GetTotalDay) : isCompleteLevel ? own : 0);

    private void AddExtraProcessForRobotInSpecialState(List<int> places, int most)
    {
        if (IsInSpecialState && MayLeap())
            RaceField.Hurry(places, most, GameLoop.Current.Random);
    }

    bool IsGetReward(IRaceGift row) => Table.string2ArrayInt(Given).Contains(row.Id);

    /// <summary>The player has come past it, and it waits to be given.</summary>
    bool IsCanGet(IRaceGift row) => !IsGetReward(row) && GetProcessList().FirstOrDefault() >= row.ProcessNum;

    IEnumerable<IRaceGift> Waiting => Rows.Where(IsCanGet);

    /// <summary>Marks the gifts that the player has come past as given, and tells what is in them.</summary>
    List<Goods> TakeReached()
    {
        var reached = Waiting.ToList();
        if (reached.Count > 0)
            Given = string.Join(',', Table.string2ArrayInt(Given).Concat(reached.Select(static row => row.Id)));

        return [.. reached.SelectMany(static row => row.Reward)];
    }

    /// <summary>Gives them to the player.</summary>
    List<Goods> GetRewards()
    {
        var rewards = TakeReached();
        if (rewards.Count == 0)
            return rewards;

        DataManager.userInfo.Give(rewards, Report, Source);
        WonFurniture.ChooseAndShow(rewards);
        if (Rows.All(IsGetReward))
            Finish();

        return rewards;
    }

    /// <summary>The day of the event on which a moment lies, counted from 1.</summary>
    private int DaysUntil(int time) => TryGetActivity(out var run) ? (SystemClock.SecondToDateTime(time).Date - SystemClock.SecondToDateTime(run.activity_start).Date).Days + 1 : 0;
}
