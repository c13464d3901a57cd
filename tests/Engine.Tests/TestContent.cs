/*
 * Finds the real content folder by climbing from the test's output folder to the nearest one that
 * holds Petalwheel.slnx.
 */
namespace Petalwheel.Engine.Tests;

/// <summary>The game's real content.</summary>
static class TestContent
{
    public static readonly string Folder = Path.Combine(FindRoot(), "content");

    static string FindRoot()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Petalwheel.slnx")))
            folder = Path.GetDirectoryName(folder)!;

        return folder;
    }
}
