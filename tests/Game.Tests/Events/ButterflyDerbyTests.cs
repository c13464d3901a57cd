/*
 * Checks that butterflies caught in the derby's levels are counted once, also when a level is left
 * and entered again. Enter goes from the activity page into the level, Catch spells a word once a
 * butterfly is there, and the player's goods and the counter on the status bar are compared.
 */
using Petalwheel.DevTools;
using Petalwheel.Events;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Events;

public sealed class ButterflyDerbyTests : IDisposable
{
    readonly TestGame game = new();

    public ButterflyDerbyTests()
    {
        StorageManager.Instance.Init();
        // A main scene with nothing but Map is enough here; it is added before Screens is read and
        // the derby's page opened.
        game.Loop.Assets.Add("Scenes/Main.xml", """<Scene><Object name="Map"/></Scene>""");
        _ = game.Screens;
        Gallery.Open("Activity/Championship/UIChampionshipActivity");
    }

    static RankChampionshipLogic Derby => ActivityManager.Instance.RankChampionshipLogic;
    static int Butterflies => DataManager.userInfo.GetGoodsCount(161);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_butterfly_is_a_point_and_none_is_caught_twice_when_the_level_is_left()
    {
        Enter();
        game.TurnTo("UIEnterLevelTip");
        game.Press("Bg/Go");
        Catch();
        Catch();
        Assert.Equal((2, "2/5"), (Butterflies, Counter));

        game.Play.ExitLevel();
        game.Arrive();
        Enter();
        Assert.Equal("2/5", Counter);
        for (var i = 0; i < 3; i++)
            Catch();

        // The two from before the exit and three new ones make five. Finishing the level adds
        // none, and the next level to enter is 2.
        Assert.Equal((5, "5/5"), (Butterflies, Counter));
        game.SpellEveryAnswer();
        game.Run(1);
        Assert.Equal((5, 2), (Butterflies, LevelManager.GetActivityWillEnterLevel(Derby.TypeID, Derby.ID)));
    }

    string Counter => game.Play.Object.Child<Text>("UILayer/StatusBar (1)/Content/AwardInfo/Text")!.Value;

    void Enter()
    {
        // On the second visit a page left open is closed first, so that Show has to bring it up
        // anew.
        game.Screens.HideUI(nameof(UIActivityEntry), immediately: true);
        Derby.Show();
        game.Run(1);
        game.TurnTo(nameof(UIActivityEntry));
        game.Press("Pages/Viewport/Content/UIChampionshipActivity/Ranking/Play");
        game.RunUntil(static () => LevelManager.CurBasePlay is UIActivityChampionshipPlay, "the level");
        game.Arrive();
        game.Run(1);
    }

    void Catch()
    {
        game.RunUntil(() => game.Play.GetAllWords().Exists(static word => word.isFire), "a butterfly");
        game.Spell(game.Play.NextWord()!.answer);
        game.Run(4);
    }
}
