namespace Petalwheel.DevTools;

/// <summary>
/// Plays the game as a player does: it sees what can be pressed now, and presses what leads on. It touches nothing but the pointer, and stops at
/// the first error in the log. Getting no further is one too.
/// </summary>
public sealed partial class Robot
{
    const double ThinkSeconds = 0.3, Patience = 120;

    readonly GameLoop loop;
    readonly Dictionary<string, int> presses = [];
    string? problem, lastStep;

    public Robot(GameLoop loop)
    {
        this.loop = loop;
        loop.Log.Written += line =>
        {
            if (line.Kind >= LogKind.Error)
                Interlocked.CompareExchange(ref problem, $"{line.Message}\n{line.Stack}", null);
        };
    }

    /// <summary>Tells each step as it is done, and repeated ones once.</summary>
    public Signal<string> Did = new();

    /// <summary>It plays on whatever the log says.</summary>
    public bool MindsNoErrors { get; init; }

    /// <summary>The error that stopped it, and from where it came.</summary>
    public string? Problem => MindsNoErrors ? null : problem;

    public IEnumerator<Wait> PlayFirstChapter() => Play(static () => StorageManager.IsReady && DataManager.taskInfo.ChapterId > 0);

    /// <summary>Plays until something holds.</summary>
    public IEnumerator<Wait> Play(Func<bool> goal)
    {
        loop.Purchases.Decide ??= static _ => false;
        var (gained, since) = ("", loop.Clocks.Real);
        while (Problem is null && !goal())
        {
            yield return Wait.RealSeconds(ThinkSeconds);
            if (Gains() is var now && now != gained)
                (gained, since) = (now, loop.Clocks.Real);

            if (loop.Clocks.Real > since + Patience)
            {
                since = loop.Clocks.Real;
                Log.Error($"The robot has gained nothing for {Patience} seconds; its last step was {lastStep}.");
            }
            else if (WayOfNextWord() is { } word)
            {
                Note("a word of level " + LevelManager.curLevel);
                foreach (var wait in Draw(word))
                    yield return wait;
            }
            else if (Choose() is { } choice)
            {
                Note(choice.Name);
                foreach (var wait in Draw([choice.Button.Box.StageCenter]))
                    yield return wait;
            }
        }
    }

    void Note(string step)
    {
        presses[step] = presses.GetValueOrDefault(step) + 1;
        if (step != lastStep)
            Did.Raise($"{loop.Clocks.Real,7:0.0} s  {step}");

        lastStep = step;
    }

    /// <summary>What changes whenever the player gets on.</summary>
    static string Gains() => StorageManager.IsReady && Table.Inited
        ? $"{DataManager.userInfo.Level} {DataManager.userInfo.Stars} {DataManager.taskInfo.GetFinishedTasks().Count} {DataManager.taskInfo.GetBuildingTasks().Count} {StorageManager.User.ActivityLevel.Values.Sum()}"
        : "";

    /// <summary>Habits come in their order. On a screen that knows none, each button has its turn, the large ones first.</summary>
    Choice? Choose() => Buttons()
        .Select(static button => new Choice(button, button.GetAbove<BaseUI>())).Where(static choice => choice.Rank != Habit.Never)
        .OrderBy(static choice => choice.Rank).ThenBy(choice => presses.GetValueOrDefault(choice.Name))
        .ThenByDescending(static choice => choice.Button.Box.Width * choice.Button.Box.Height).FirstOrDefault();

    /// <summary>All that can be pressed now.</summary>
    SceneObject[] Buttons() => loop.InputBlocks.Any || UIManager.Instance is not { } screens
        ? []
        : [.. screens.Object.GetAllBelow<IPointerClick>(inactiveToo: false).Select(static taker => ((Component)taker).Object).Distinct().Where(CanPress)];

    /// <summary>Whether a press in its middle would reach it.</summary>
    bool CanPress(SceneObject button)
    {
        var point = button.Box.StageCenter;
        return button.Get<Control>() is not { IsUsable: false } && loop.Stage.Window.Contains(point) && Pointer.FindTaker<IPointerClick>(loop.Canvases.Top(point)) == button;
    }

    sealed record Choice(SceneObject Button, BaseUI? Screen)
    {
        public string Name { get; } = Screen is null ? Button.Path : Screen.m_PrefabName + Button.Path[Screen.Object.Path.Length..];
        public int Rank { get; } = Habit.RankOf(Button, Screen);
    }
}
