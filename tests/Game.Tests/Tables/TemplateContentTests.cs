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
}
