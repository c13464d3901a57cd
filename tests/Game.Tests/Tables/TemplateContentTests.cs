using Petalwheel.Story;

namespace Petalwheel.Tests.Tables;

public class TemplateContentTests
{
    /// <summary>Whatever is wrong in any of them stands in the log, and fails the test.</summary>
    [Fact]
    public void All_templates_are_free_of_mistakes()
    {
        using var game = new TestGame();
        var assets = game.Loop.Assets;
        assets.Classes.Add(typeof(Cutscene).Assembly);
        assets.AddFolder(Path.Combine(TestGame.FindRoot(), "content"));

        foreach (var path in assets.PathsOf(AssetKind.Template).Where(path => path != "Theme"))
            assets.Get<Template>(path)?.Prepare();
    }
}
