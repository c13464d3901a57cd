using Petalwheel.Boot;
using Petalwheel.Tables;

namespace Petalwheel.Tests;

/// <summary>A game without a window, with the real content and managers of its own.</summary>
public partial class TestGame : TestHost
{
    static readonly string content = Path.Combine(FindRoot(), "content");

    public TestGame()
    {
        Loop.Assets.Classes.Add(typeof(Table).Assembly);
        Loop.Assets.AddFolder(content);
        Res.instance.Init();
        Table.Init();
        Loop.TextLookup = key => LanguageTool.Get(key);
    }

    public static string FindRoot()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Petalwheel.slnx")))
            folder = Path.GetDirectoryName(folder)!;

        return folder;
    }
}
