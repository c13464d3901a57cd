using Petalwheel.Core;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Tables;

public class TemplateContentTests
{
    /// <summary>Whatever is wrong in any of them stands in the log, and fails the test.</summary>
    [Fact]
    public void All_templates_are_free_of_mistakes()
    {
        using var game = new TestGame();
        var assets = game.Loop.Assets;

        foreach (var path in assets.PathsOf(AssetKind.Template).Where(path => path != "Theme"))
            assets.Get<Template>(path)?.Prepare();
    }

    [Fact]
    public void All_goods_have_a_picture()
    {
        using var game = new TestGame();

        var lacking = Table.Goods.GetAll().Where(goods => !game.Loop.Assets.Has(AssetKind.Sprite, Const.ItemIconPath + goods.Icon)).Select(goods => goods.Icon);

        Assert.Empty(lacking);
    }

    [Fact]
    public void All_roles_have_a_figure_with_every_mood()
    {
        using var game = new TestGame();
        game.Loop.Assets.AddFolder(Path.Combine(TestGame.FindRoot(), "content"));
        var puppet = Canvas.Make().Object.Add<Puppet>();

        foreach (var role in Table.Role.GetAll())
        {
            puppet.Data = game.Loop.Assets.Get<PuppetData>("DialogHeadSpine/" + role.HeadSpineName);
            Assert.All(["calm", "happy", "laughing", "sad", "surprised", "cross", "thoughtful", "idle", "walk"], mood => Assert.True(puppet.Has(mood), $"{role.HeadSpineName} cannot {mood}"));
        }
    }
}
