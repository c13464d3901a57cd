/*
 * Climbs from the program's own folder through its parents until one of them holds `content`.
 */
namespace Petalwheel.Bench;

static class ContentFolder
{
    public static string Find()
    {
        var folder = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(folder, "content")))
            folder = Path.GetDirectoryName(folder)!;

        return Path.Combine(folder, "content");
    }
}
