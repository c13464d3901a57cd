using System.Numerics;

namespace Petalwheel.DevTools;

// What a player can do by chance must never lead to an error, nor to a place without a way home.
public sealed partial class Robot
{
    const int StepsBetweenHomes = 200, LongestWayHome = 500, StepsOfARun = 1000;

    /// <summary>Nobody gets further in the story without these lessons.</summary>
    const int FirstLesson = 10001, LastOfFirstLessons = 10004;

    /// <summary>The names of buttons by which one leaves.</summary>
    static readonly string[] waysOut = ["Close", "Leave", "Back", "BackHome", "BtnBack", "Exit", "btclose", "bt_close", "Skip"];

    /// <summary>The steps done by chance.</summary>
    public int Steps { get; private set; }

    static bool IsHome => UICommonLogic.IsOnMap && !SceneLoadManager.Instance.IsChanging && !CutsceneManager.isInMain && !GuideMananger.Instance.IsGuiding
        && UIManager.Instance is { UIStack.Count: 0 } screens && screens.GetUI(UIModuleEnum.UIMainGameView) is { m_CurrentStage: UILifeCircle.ShowEnd };

    /// <summary>Taps, drags, spells words, buys, looks away, and in the end closes the game. Now and then it goes home to the villa.</summary>
    public IEnumerator<Wait> PlayByChance(Random chance, int steps)
    {
        loop.Purchases.Decide = _ => chance.Next(2) == 0;
        yield return Wait.Until(static () => GameController.Instance is { Inited: true });
        if (DataManager.userInfo.Level == 1)
            BeginAnywhere(chance);

        while (Problem is null && Steps < steps && !loop.App.IsClosing)
        {
            Steps++;
            yield return Wait.RealSeconds(chance.NextDouble());
            foreach (var wait in DoAnything(chance))
                yield return wait;

            if (Steps % StepsBetweenHomes == 0 && !loop.App.IsClosing)
            {
                foreach (var wait in GoHome(chance))
                    yield return wait;
            }
        }
    }

    /// <summary>Somewhere in the story, with something to spend.</summary>
    static void BeginAnywhere(Random chance)
    {
        const int levelsATask = 3, coins = 3000, emeralds = 300;
        var tasks = Table.Task.GetAll().FindAll(static task => task.Type == TaskInfo.MainTask);
        var place = chance.Next(tasks.Count);
        DataManager.taskInfo.CheatToSkipToTask(tasks[place].Id);
        DataManager.userInfo.Level = 1 + place * levelsATask;
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Coin, coins);
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.ACoin, emeralds);
        if (place == 0)
            return;

        // The scenes before the rooms that are open by now have been seen too.
        foreach (var step in Table.Guide.GetAll().Where(static step => step.Group is >= FirstLesson and <= LastOfFirstLessons || step.GuideType == "cut"))
            GuideMananger.Instance.AddGuideId(step.Group);
    }

    IEnumerable<Wait> DoAnything(Random chance)
    {
        if (chance.Next(StepsOfARun) == 0)
        {
            Note("closes the game");
            loop.App.Quit();
            return [];
        }

        return chance.Next(20) switch
        {
            0 => GoBack(),
            1 => LookAway(chance),
            2 or 3 => Draw([Anywhere(chance), Anywhere(chance)]),
            4 or 5 => Draw([Anywhere(chance)]),
            < 12 when WayOfNextWord() is { } word => Draw(word),
            _ => Press(Buttons(), chance),
        };
    }

    Vector2 Anywhere(Random chance) => loop.Stage.Size * new Vector2(chance.NextSingle(), chance.NextSingle());

    IEnumerable<Wait> Press(SceneObject[] buttons, Random chance)
    {
        if (buttons.Length == 0)
            return [];

        var button = buttons[chance.Next(buttons.Length)];
        Note(new Choice(button, button.GetAbove<BaseUI>()).Name);
        return Draw([button.Box.StageCenter]);
    }

    IEnumerable<Wait> GoBack()
    {
        Note("Escape");
        loop.Input.Report(new InputNote(InputKind.KeyDown, Key: Key.Escape));
        yield return Wait.Frame;
        loop.Input.Report(new InputNote(InputKind.KeyUp, Key: Key.Escape));
    }

    IEnumerable<Wait> LookAway(Random chance)
    {
        Note("looks away");
        loop.App.ReportFocus(false);
        yield return Wait.RealSeconds(chance.NextDouble());
        loop.App.ReportFocus(true);
    }

    /// <summary>As players do who have had enough: they do what a lesson asks for, close what can be closed, and else try what there is.</summary>
    IEnumerable<Wait> GoHome(Random chance)
    {
        for (var tries = 0; !IsHome && Problem is null; tries++)
        {
            if (tries == LongestWayHome)
            {
                var screens = UIManager.Instance.UIModulesList.Where(UIManager.Instance.IsUIVisible).Select(static screen => screen.m_PrefabName);
                Log.Error($"There is no way home from {string.Join(", ", screens)}. The input is held by: {string.Join(", ", loop.InputBlocks.All.Select(static hold => hold.Name))}.");
            }

            yield return Wait.RealSeconds(ThinkSeconds);
            var buttons = Buttons();
            var exits = Array.FindAll(buttons, static button => waysOut.Contains(button.Name));
            foreach (var wait in GuideMananger.Instance.IsGuiding && WayOfNextWord() is { } word ? Draw(word) : chance.Next(4) == 0 ? GoBack() : Press(exits.Length > 0 && chance.Next(8) > 0 ? exits : buttons, chance))
                yield return wait;
        }
    }
}
