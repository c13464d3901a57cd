using System.Numerics;

namespace Petalwheel.DevTools;

// What a player can do by chance must never lead to an error, nor to a place without a way home.
public sealed partial class Robot
{
    const int StepsBetweenHomes = 200, LongestWayHome = 500, StepsOfARun = 1000;

    /// <summary>From the opening to the first task, and the one about the choice that comes with it.</summary>
    const int FirstLesson = 10001, LastBeforeChoice = 10003, LessonOfChoice = 10004;

    /// <summary>The names of buttons by which one leaves.</summary>
    static readonly string[] waysOut = ["Close", "Leave", "Back", "BackHome", "BtnBack", "Exit", "btclose", "bt_close", "Skip"];

    /// <summary>The steps done by chance.</summary>
    public int Steps { get; private set; }

    static bool IsHome => UICommonLogic.IsOnMap && !SceneLoadManager.Instance.IsChanging && !GuideMananger.Instance.IsGuiding
        && UIManager.Instance is { } screens && screens.GetUI(UIModuleEnum.UIMainGameView) is { m_CurrentStage: UILifeCircle.ShowEnd } view && screens.IsTopUI(view);

    /// <summary>Taps, drags, spells words, buys, looks away, and in the end closes the game. Now and then it goes home to the villa.</summary>
    public IEnumerator<Wait> PlayByChance(Random chance, int steps)
    {
        loop.Purchases.Decide = _ => chance.Next(2) == 0;
        while (GameController.Instance is not { Inited: true })
        {
            // Even the start may ask where the villa goes on.
            yield return Wait.RealSeconds(ThinkSeconds);
            if (Buttons() is { Length: > 0 } answers)
            {
                foreach (var wait in Draw([answers[chance.Next(answers.Length)].Box.StageCenter]))
                    yield return wait;
            }
        }

        EventDispatcher.AddEventListener(EventKey.UIShowBegine, MindCover);
        if (DataManager.userInfo.Level == 1 && chance.Next(3) > 0)
            BeginAnywhere(chance);

        var news = loop.Routines.Start(Disturb(new Random(chance.Next())));
        while (Problem is null && Steps < steps && !loop.App.IsClosing)
        {
            Steps++;
            foreach (var wait in chance.Next(3) > 0 ? AwaitChange(chance) : [Wait.RealSeconds(chance.NextDouble())])
                yield return wait;

            foreach (var wait in DoAnything(chance))
                yield return wait;

            if (Steps % StepsBetweenHomes == 0 && !loop.App.IsClosing)
            {
                foreach (var wait in GoHome(chance))
                    yield return wait;
            }
        }

        news.Stop();
    }

    /// <summary>Somewhere in the story, rather early, where most is new, with something to spend.</summary>
    static void BeginAnywhere(Random chance)
    {
        const int levelsATask = 3, coins = 3000, emeralds = 300;
        var tasks = Table.Task.GetAll().FindAll(static task => task.Type == TaskInfo.MainTask);
        var place = chance.Next(1 + chance.Next(tasks.Count));
        DataManager.taskInfo.CheatToSkipToTask(tasks[place].Id);
        DataManager.userInfo.Level = 2 + place * levelsATask;
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Coin, coins);
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.ACoin, emeralds);

        // The scenes before the rooms that are open by now have been seen too.
        var lastLesson = place == 0 ? LastBeforeChoice : LessonOfChoice;
        foreach (var step in Table.Guide.GetAll().Where(step => step.Group >= FirstLesson && step.Group <= lastLesson || step.GuideType == "cut"))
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
            < 12 when WayOfNextWord() is { } word => Spell(word),
            < 16 when Choose() is { } choice => Press([choice.Button], chance),
            _ => Press(Buttons(), chance),
        };
    }

    Vector2 Anywhere(Random chance) => loop.Stage.Size * new Vector2(chance.NextSingle(), chance.NextSingle());

    IEnumerable<Wait> Press(SceneObject[] buttons, Random chance)
    {
        if (buttons.Length == 0)
            return [];

        var button = buttons[chance.Next(buttons.Length)];
        var choice = new Choice(button, button.GetAbove<BaseUI>());
        Note(choice.Name);

        // What a question is about is paid when it has closed, so a second tap there would be blamed for the first.
        return chance.Next(4) == 0 && !choice.Name.Contains("Confirm") ? TapTwice(button.Box.StageCenter, chance) : Draw([button.Box.StageCenter]);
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
        for (var tries = 0; !IsHome && Problem is null && !loop.App.IsClosing; tries++)
        {
            if (tries == LongestWayHome)
            {
                var screens = UIManager.Instance.UIModulesList.Where(UIManager.Instance.IsUIVisible).Select(static screen => screen.m_PrefabName);
                Log.Error($"There is no way home from {string.Join(", ", screens)}. The input is held by: {string.Join(", ", loop.InputBlocks.All.Select(static hold => hold.Name))}.");
            }

            yield return Wait.RealSeconds(ThinkSeconds);
            var buttons = Buttons();
            var exits = Array.FindAll(buttons, static button => waysOut.Contains(button.Name));
            foreach (var wait in GuideMananger.Instance.IsGuiding && WayOfNextWord() is { } word ? Spell(word) : chance.Next(4) == 0 ? GoBack() : Press(exits.Length > 0 && chance.Next(8) > 0 ? exits : buttons, chance))
                yield return wait;
        }
    }
}
