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
        var screen = game.Screens.ShowUIFrom<UIGamePlayHelp>("UIGamePlayHelp", Const.LevelUIPath, GamePlayHelpType.HardLevel, wanted)!;
        game.Run(1);

        var pages = screen.Object.Child("Bg/Pages/Viewport/Content")!.Children;
        var dots = screen.Object.GetAllBelow<Toggle>(inactiveToo: false).Where(static dot => dot.Object.Name == "Dot").ToList();
        Assert.Equal(shown, pages[dots.FindIndex(static dot => dot.IsOn)].Template?.Name);
        Assert.Equal(titles, screen.Object.Child("Titles")!.Children.Count(static title => title.Active));
    }
}
