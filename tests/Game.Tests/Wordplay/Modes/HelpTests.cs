/*
 * Checks which page the help opens on and how many topics it lists. The first test opens it
 * directly with a wanted page that the story level may not have reached; the second opens it from
 * within an event level and then without one. Both read the visible page through PageOf. Each test
 * makes and disposes its own game.
 */
using Petalwheel.DevTools;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Wordplay.Modes;

public sealed class HelpTests
{
    /// <summary>Chains come at level 12, ladybirds at 16.</summary>
    [Theory]
    [InlineData(1, "ui_help_8", "ui_help_1", 2)]
    [InlineData(14, "ui_help_8", "ui_help_6", 3)]
    [InlineData(24, "ui_help_8", "ui_help_8", 3)]
    public void Players_read_only_of_what_they_have_met(int level, string wanted, string shown, int titles)
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        StorageManager.User.Level = level;
        _ = game.Screens;
        var screen = UIGamePlayHelp.Open(GamePlayHelpType.HardLevel, wanted)!;
        game.Run(1);

        Assert.Equal(shown, PageOf(screen));
        Assert.Equal(titles, screen.Object.Child("Titles")!.Children.Count(static title => title.Active));
    }

    [Fact]
    public void A_level_in_which_something_is_gathered_leads_to_the_page_about_it_and_the_help_stays_with_its_topic()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        _ = game.Screens;
        Gallery.Open("UIActivityTourMatchPlay");
        game.Run(1);
        game.Play.OpenHelp();
        game.Run(1);
        var help = game.Screens.GetUI<UIGamePlayHelp>(UIModuleEnum.UIGamePlayHelp)!;
        Assert.Equal("ui_help_8", PageOf(help));

        help.Hide(immediately: true);
        // Opened without a topic after the event's help was closed, it must show its own page and
        // not keep the one from before.
        UIGamePlayHelp.Open();
        game.Run(1);
        Assert.Equal("ui_help_6", PageOf(game.Screens.GetUI<UIGamePlayHelp>(UIModuleEnum.UIGamePlayHelp)!));
    }

    /// <summary>
    /// The page has no mark of its own, so it is found through the dots: the position of the lit
    /// one among the active dots is the position of the page. At least one dot has to be lit, or
    /// the index is -1 and the lookup throws.
    /// </summary>
    static string? PageOf(UIGamePlayHelp screen)
    {
        var pages = screen.Object.Child("Bg/Pages/Viewport/Content")!.Children;
        var dots = screen.Object.GetAllBelow<Toggle>(inactiveToo: false).Where(static dot => dot.Object.Name == "Dot").ToList();
        return pages[dots.FindIndex(static dot => dot.IsOn)].Template?.Name;
    }
}
