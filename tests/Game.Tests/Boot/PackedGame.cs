using Petalwheel.Boot;
using Petalwheel.ContentTool;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Boot;

/// <summary>The game as players get it: it reads bundles, and its device remembers what was put there.</summary>
public sealed class PackedGame : TestHost
{
    static readonly string packed;

    // Packing has a game loop of its own, which must be gone before the first game begins.
    static PackedGame() => packed = Pack();

    /// <param name="device">The folder of a device that is used again; without it the device is new.</param>
    /// <param name="packaged">What came with the app, if it is not the present content.</param>
    public PackedGame(string? device = null, string? packaged = null)
    {
        Loop.Files.Packaged = packaged ?? Path.Combine(packed, "content");
        if (device is not null)
            Loop.Files.Persistent = device;

        Loop.Assets.Classes.Add(typeof(Table).Assembly);
        Loop.Assets.AddFolder(Loop.Files.Packaged);
        Res.instance.Init();
        Table.Init();
    }

    public AssetBundleManager Bundles => AssetBundleManager.Instance;

    /// <summary>Runs a routine to its end, while files and servers answer in their own time.</summary>
    public void Finish(IEnumerator<Wait> body)
    {
        var routine = Bundles.Run(body);
        Await(() => routine.IsDone, "the bundles");
    }

    static string Pack()
    {
        var folder = Directory.CreateTempSubdirectory("petalwheel-packed-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
        PackCommand.Pack(Path.Combine(TestGame.FindRoot(), "content"), folder);
        return folder;
    }
}
