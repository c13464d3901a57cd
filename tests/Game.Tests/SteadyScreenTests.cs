using Petalwheel.DevTools;

namespace Petalwheel.Tests;

public class SteadyScreenTests
{
    /// <summary>Shorter than a second: what tells the time may take a new text each second.</summary>
    const int Frames = 25;

    public static TheoryData<string> Names => [.. Gallery.Names];

    [Theory]
    [MemberData(nameof(Names))]
    public void An_open_screen_takes_no_memory(string name)
    {
        using var game = new TestGame();
        game.Root = game.Screens.Object;
        StorageManager.Instance.Init();
        Gallery.Open(name);
        game.Run(3);

        game.RunSteadily(Frames);
    }
}
