using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// Gives pictures of the art packages, and other versions of our own, a path in the game. Each line of the files in "Art" names one:
/// <code>
/// Texture/Base/ItemIcon/coin = fluent 1fa99 size=128
/// MapSkin/1001_2 = own MapSkin/1001_1 tint=#F2808F
/// </code>
/// Several of our own can lie on each other: see <see cref="PicturePile"/>.
/// Package pictures get the soft shadow that suits their size, unless the line says another one.
/// </summary>
static class ArtCatalog
{
    const float ShadowShare = 0.05f, ShadowStrength = 0.33f, PackageSize = 256;

    static readonly string fluent = Path.Combine(ArtPackages.Find("@lobehub/fluent-emoji-3d"), "assets");

    /// <param name="findOwn">Finds our own picture at a path.</param>
    public static IEnumerable<AssetFile> Read(AssetFile list, Func<string, PictureFile?> findOwn, Action<string> report)
    {
        foreach (var (number, line) in list.ReadText().Split('\n').Index())
        {
            if (line.Trim() is not { Length: > 0 } text || text[0] == '#')
                continue;

            AssetFile picture;
            try
            {
                picture = ReadLine(text, findOwn);
            }
            catch (FormatException error)
            {
                report($"{list.Place}, line {number + 1}: {error.Message}");
                continue;
            }

            yield return picture;
        }
    }

    static AssetFile ReadLine(string line, Func<string, PictureFile?> findOwn)
    {
        if (line.Split(" = ", StringSplitOptions.TrimEntries) is not [var path, var words] || words.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var source, var name, .. var notes])
            throw new FormatException("expected: path = source picture, then perhaps size=, crop=, tint=, shadow=");

        var picture = source switch
        {
            "fluent" => FindPackagePicture(name),
            "own" => findOwn(name) ?? throw new FormatException($"there is no picture {name}"),
            "pile" => PicturePile.Read(name, notes.Where(PicturePile.IsPart), findOwn),
            _ => throw new FormatException($"there is no source '{source}': write fluent, own or pile"),
        };
        picture = PictureWords.Read(picture, notes.Where(static note => !PicturePile.IsPart(note)));
        if (source == "fluent" && !Array.Exists(notes, static note => note.StartsWith("shadow=", StringComparison.Ordinal)))
        {
            var reach = (picture.Size ?? new Vector2(PackageSize)).Y * ShadowShare;
            picture = picture with { Shadow = new SoftShadow(reach, reach, ShadowStrength) };
        }

        return new AssetFile(path, picture.Place, picture.Open) { PictureNotes = PictureWords.Write(picture), MeasuredBy = picture.MeasuredBy };
    }

    static PictureFile FindPackagePicture(string code)
    {
        var file = Path.Combine(fluent, code + ".webp");
        return File.Exists(file)
            ? PictureFile.At(file)
            : throw new FormatException(Directory.Exists(fluent) ? $"the package has no picture {code}" : "the art packages are missing: ./play fetches them");
    }
}
