using Petalwheel.Server.Testing;
using Petalwheel.Tests.Net;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Wordplay.Words;

public class DictionaryTests
{
    [Fact]
    public void Words_are_asked_for_once_and_a_report_is_remembered()
    {
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway).Start();
        game.Screens.DestroyAllUI();
        game.Root = game.Screens.Object;

        UIDictionarys.Open(["RAT", "XQZ", "ART"], [], "RAT");
        game.Root = Opened(game);
        Assert.Equal(("1. RAT", "2. ART"), (game.TextOf("Bg/Words/Viewport/Content/Page/Word/Text"), LabelOf(game, 1)));
        Assert.StartsWith("RAT", game.TextOf("Bg/Meaning/Text"), StringComparison.Ordinal);

        game.Press("Bg/Report");
        game.Await(() => game.TextOf("Bg/Report/Text") == LanguageTool.Get("Button_Reported") && !game.Loop.InputBlocks.Any, "the report");
        game.Press("Bg/Close");
        game.Run(1);

        UIDictionarys.Open(["ART", "RAT"], []);
        game.Root = Opened(game);
        Assert.Equal(LanguageTool.Get("Button_Reported"), game.TextOf("Bg/Report/Text"));
        Assert.Single(server.Requests, static request => request.Request == "QWordSearch");
    }

    [Fact]
    public void A_meaning_from_another_dictionary_names_it()
    {
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway).Start();
        game.Screens.DestroyAllUI();
        UIDictionarys.Open(["RAT", "ABETTED"], []);
        game.Root = Opened(game);
        Assert.EndsWith("Princeton University", game.TextOf("Bg/Meaning/Text"), StringComparison.Ordinal);
        game.Find("Bg/Words/Viewport/Content/Page").Children[0].Get<Button>()!.Press();
        Assert.DoesNotContain("Princeton", game.TextOf("Bg/Meaning/Text"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_word_that_nobody_explains_does_not_keep_the_dictionary_closed()
    {
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway).Start();
        game.Screens.DestroyAllUI();
        UIDictionarys.Open(["RAT"], []);
        Opened(game);
        game.Screens.HideUI(UIModuleEnum.UIDictionarys);
        game.Run(1);

        UIDictionarys.Open(["RAT", "XQZ"], ["XQZ"]);
        game.Root = Opened(game);
        Assert.Equal("1. RAT", LabelOf(game, 0));
        game.Screens.HideUI(UIModuleEnum.UIDictionarys);
        game.Run(1);

        game.Expect("The dictionary does not answer");
        server.Faults.Plan("QWordSearch", FaultKind.Http500);
        foreach (var words in (List<string>[])[["RAT", "XQZ"], ["RAT", "ART"]])
        {
            UIDictionarys.Open(words, []);
            Opened(game);
            game.Screens.HideUI(UIModuleEnum.UIDictionarys);
            game.Run(1);
        }

        Assert.Equal(3, server.Requests.Count(static request => request.Request == "QWordSearch"));
    }

    [Fact]
    public void Whoever_does_not_want_to_wait_for_a_meaning_plays_on()
    {
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway).Start();
        game.Screens.DestroyAllUI();
        server.Faults.Plan("QWordSearch", FaultKind.TimeoutAfter, 1);
        UIDictionarys.Open(["RAT"], []);
        game.Run(1);
        Assert.True(game.Loop.InputBlocks.Any);

        game.Press(Key.Escape);
        game.Run(1);
        Assert.Equal((false, 0), (game.Loop.InputBlocks.Any, game.Screens.NetMaskCount));
    }

    static SceneObject Opened(ServedGame game)
    {
        game.Await(() => game.Screens.GetUI(UIModuleEnum.UIDictionarys) is { m_CurrentStage: UILifeCircle.ShowEnd } && !game.Loop.InputBlocks.Any, "the dictionary");
        return game.Screens.GetUI(UIModuleEnum.UIDictionarys)!.Object;
    }

    static string LabelOf(ServedGame game, int word) => game.Find("Bg/Words/Viewport/Content/Page").Children[word].Child<Text>("Text")!.Shown;
}
