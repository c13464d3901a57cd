using System.Numerics;
using Petalwheel.Boot;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests;

/// <summary>Levels as a player plays them: by drawing words on the wheel.</summary>
public partial class TestGame
{
    public BasePlay Play => LevelManager.CurBasePlay as BasePlay ?? throw new InvalidOperationException("No level is played.");

    /// <summary>Goes from a villa without a view into a level of the story.</summary>
    public BasePlay EnterLevel(int level)
    {
        EnterLevelScene(level);
        return Play;
    }

    /// <summary>The same for levels of any kind.</summary>
    public void EnterLevelScene(int level)
    {
        if (!StorageManager.IsReady)
            StorageManager.Instance.Init();

        StorageManager.User.Level = level;
        Loop.Assets.Add("Scenes/Main.xml", """<Scene><Object name="Map"/></Scene>""");
        _ = Screens;
        SceneLoadManager.Instance.ChangeScene(SceneName.MapScene);
        Arrive();
        LevelManager.EnterGamePlay();
        Arrive();
        Run(0.5);
    }

    /// <summary>Waits until the next scene is there.</summary>
    public void Arrive() => RunUntil(() => !SceneLoadManager.Instance.IsChanging, "the scene");

    /// <summary>Draws a word over the letters of the wheel and lifts the finger.</summary>
    public void Spell(string word) => Drag(WayOf(word));

    /// <summary>The same so quickly that the next frame hears of all of it.</summary>
    public void SpellAtOnce(string word)
    {
        var way = WayOf(word);
        Down(way[0]);
        foreach (var letter in way)
            MoveTo(letter);

        Up();
    }

    /// <summary>Where the letters of a word stand on the stage.</summary>
    public Vector2[] WayOf(string word)
    {
        var free = (LevelManager.CurBasePlay as BaseUI)!.Object.GetBelow<Pan>()!.panLetterList.ToList();
        return [.. word.Select(sign => Take(free, sign))];
    }

    public void SpellEveryAnswer()
    {
        foreach (var word in Play.GetAllWords().ToList())
        {
            if (!word.hasFind)
                Spell(word.answer);
        }
    }

    Vector2 Take(List<PanLetter> free, char sign)
    {
        var letter = free.Find(letter => letter.letter[0] == sign) ?? throw new InvalidOperationException($"There is no {sign} left on the wheel.");
        free.Remove(letter);
        return Loop.Stage.FromWorld(letter.Place.Position);
    }
}
