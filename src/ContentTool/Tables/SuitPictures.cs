using System.Text;
using System.Text.RegularExpressions;

namespace Petalwheel.ContentTool;

/// <summary>Shows every room in every suit: the drawings of the villa, put together as they stand there.</summary>
static class SuitPictures
{
    const string Suits = "Texture/Base/HandBook/SecondTabMap/", Shop = "Texture/Base/SkinShopSuit/", Pages = "Texture/Base/HandBook/FirstTabMap/";

    /// <summary>The units of a drawing in one unit of the ground, across and upwards.</summary>
    const double Across = 80, Up = 40;

    /// <summary>What is seen around the middle of the floor: all of the room.</summary>
    static readonly Frame whole = new(352, 470, 214);

    public static void Write(Villa villa, string content, TableFiles files)
    {
        var stage = SourceSheet.Read(content, "stage").Rows.ToLookup(static row => row["room"]);
        var text = new StringBuilder("# Rooms in their suits of furniture. Made from the sheets: ContentTool tables.\n");
        foreach (var room in villa.RoomsToMend)
        {
            var folder = $"{villa.Areas.First(area => area.Int("id") == room.Area)["root"]}/{room.Id}/";
            var things = stage[room.Id].Where(row => row["object"] != "shell-old" && row["stands"] != "junk" && !villa.Decorations.Any(piece => piece.Object == row["object"]))
                .OrderBy(row => StageTemplates.OrderOf(row["stands"], room)).ThenByDescending(static row => row.Number("z")).ToArray();
            foreach (var theme in villa.Themes)
            {
                var index = theme.Int("index");
                var picture = Picture(index);
                var name = $"suit_{room.Number * 1000 + index}";
                text.Append($"{Suits}{name} = {picture}\n{Shop}{name} = own {Suits}{name}\n");
            }

            text.Append($"{Pages}page_{room.Id} = own {Suits}suit_{room.Number * 1000}\n");

            string Picture(int index) => things.Length == 0
                ? $"own Texture/SkinIcons/{folder}{villa.Furniture.Last(piece => piece.Room == room && piece.Size == 2).Object}_{(index < 4 ? index : 0)} size=160"
                : $"pile {whole.Width}x{whole.Height} {string.Join(' ', things.Select(row => Part(row, whole, (room.Camera[0], room.Camera[2]), index, content, $"MapStatics/{folder}")))} size=352x342";
        }

        files.Add("Art/Suits.txt", text.ToString());
    }

    /// <summary>One drawing and where its upper left corner lies. A piece that has no variant of a suit is shown in the first one.</summary>
    public static string Part(SourceRow row, Frame frame, (double X, double Z) middle, int index, string content, string path)
    {
        var drawings = Path.Combine(content, path);
        var isFurniture = row["grounds"].Contains(':');
        var variant = File.Exists($"{drawings}{row["object"]}_{index}.svg") ? index : 0;
        var name = isFurniture ? $"{row["object"]}_{variant}" : row["object"];
        var ground = (isFurniture ? GroundOf(row["grounds"], $"{variant}") : row["grounds"]).Split(' ').Select(static number => double.Parse(number)).ToArray();
        if (!double.TryParse(Regex.Match(File.ReadAllText($"{drawings}{name}.svg"), " height=\"([\\d.]+)\"").Groups[1].Value, out var height))
            throw new InvalidDataException($"{drawings}{name}.svg: its first tag needs a width and a height in pixels.");

        var x = frame.Side + (row.Number("x") - middle.X) * Across - ground[0];
        var y = frame.Above - (row.Number("z") - middle.Z) * Up - height + ground[1];
        return $"{path}{name}@{Math.Round(x, 1)},{Math.Round(y, 1)}";
    }

    static string GroundOf(string grounds, string variant) =>
        grounds.Split("; ").Select(static entry => entry.Split(": ")).First(entry => entry[0].Split(',').Contains(variant))[1];
}

/// <summary>How much is seen around the middle of a picture.</summary>
readonly record struct Frame(int Side, int Above, int Below)
{
    public int Width => Side * 2;
    public int Height => Above + Below;
}
