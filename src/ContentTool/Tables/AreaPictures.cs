/*
 * Writes one line of picture recipe for each area into a single text file. An area's "picture"
 * cell gives the point to look at and the width, and the rows of the stage sheet whose rooms lie
 * in that area become the parts of the pile. All pictures end at 204 by 128, so the frame is cut
 * to that shape.
 */
using System.Text;

namespace Petalwheel.ContentTool;

/// <summary>Shows each area from afar: its ground, its houses and what furnishes them.</summary>
static class AreaPictures
{
    const string Folder = "Texture/Base/Area/";

    public static void Write(Villa villa, string content, TableFiles files)
    {
        var stage = SourceSheet.Read(content, "stage").Rows;
        var text = new StringBuilder("# The areas from afar. Made from the sheets: ContentTool tables.\n");
        foreach (var area in villa.Areas)
        {
            var (middle, frame) = ViewOf(area);
            // Decorations are left out. A thing that lies on "grounds" with a colon is kept even
            // if it stands as junk, floor or water. The order is that of the pile: by how things
            // stand, then from the greatest z down.
            var things = stage.Select(row => (Row: row, Room: villa.RoomCalled(row["room"])))
                .Where(thing => thing.Room.Area == area.Int("id") && IsSeen(thing.Row) && !villa.Decorations.Any(piece => piece.Object == thing.Row["object"]))
                .OrderBy(static thing => StageTemplates.OrderOf(thing.Row["stands"], thing.Room)).ThenByDescending(static thing => thing.Row.Number("z"));
            var parts = things.Select(thing => SuitPictures.Part(thing.Row, frame, middle, 0, content, $"MapStatics/{area["root"]}/{thing.Room.Id}/"));
            text.Append($"{Folder}area_{area["id"]} = pile {frame.Width}x{frame.Height} {string.Join(' ', parts)} size=204x128\n");
        }

        files.Add("Art/Areas.txt", text.ToString());
    }

    /// <summary>Small things of the landscape would only be dots.</summary>
    static bool IsSeen(SourceRow row) => row["object"] != "shell-old" && (row["grounds"].Contains(':') || row["stands"] is not ("junk" or "floor" or "water"));

    /// <summary>"0 -11 700" looks at that point of the ground and shows 700 units to either side.</summary>
    static ((double X, double Z) Middle, Frame Frame) ViewOf(SourceRow area)
    {
        var numbers = area["picture"].Split(' ').Select(int.Parse).ToArray();
        // 102 is half of the picture's 204, because the cell holds the width to one side only: 700
        // gives 700 * 128 / 102 = 878, cut to a whole number.
        var height = numbers[2] * 128 / 102;
        // The second half takes the rest, so an odd height loses nothing: 125 splits into 62 and
        // 63.
        return ((numbers[0], numbers[1]), new Frame(numbers[2], height / 2, height - height / 2));
    }
}
