using Petalwheel.DevTools;

namespace Petalwheel.Tests.Ui;

public class GalleryTests
{
    public static TheoryData<string> Names => [.. Gallery.Names];

    /// <summary>An error line in the log fails it too.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void Every_sample_opens_and_shows_something(string name)
    {
        using var game = new TestGame();
        game.Root = game.Screens.Object;
        StorageManager.Instance.Init();

        Gallery.Open(name);
        game.Run(0.4);

        Assert.Contains(game.Screens.UILayerParent.Values, layer => game.Shows(layer.Name));
    }
}
