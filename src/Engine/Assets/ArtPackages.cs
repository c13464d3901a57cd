namespace Petalwheel.Engine;

/// <summary>The packages with fonts, pictures and piano tones, restored at build into art/node_modules beside or above the program.</summary>
public static class ArtPackages
{
    const string Folder = "art/node_modules";

    /// <summary>The folder of a package, or where it should be.</summary>
    public static string Find(string name)
    {
        for (var place = new DirectoryInfo(AppContext.BaseDirectory); place is not null; place = place.Parent)
        {
            if (Path.Combine(place.FullName, Folder, name) is var found && Directory.Exists(found))
                return found;
        }

        return Path.Combine(Folder, name);
    }
}
