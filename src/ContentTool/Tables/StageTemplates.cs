using System.Text;

namespace Petalwheel.ContentTool;

/// <summary>Makes the templates of the areas and their rooms from the sheet that says where everything stands.</summary>
static class StageTemplates
{
    /// <summary>Above everything in the rooms.</summary>
    const int LightOrder = 90;

    /// <summary>Pictures are drawn with 80 units to a world unit, the engine counts 128.</summary>
    const double DrawingUnits = 80, PictureScale = 1.6;

    /// <summary>What covers what, the lowest first. What has the same number is sorted by where it stands.</summary>
    static readonly string[] layers = ["ground", "court", "tower", "shell", "roof-edges", "backdrop", "floor covering", "flat", "wall", "floor", "hangs"];

    /// <summary>Walls of one room cover those of another behind it.</summary>
    static readonly string[] shellOrder = ["Kitchen", "Salon", "Hall", "RoseRoom", "Library", "Boathouse", "Glasshouse", "Terrace"];

    public static void Write(Villa villa, string content, TableFiles files)
    {
        var (footprints, ways) = (SourceSheet.Read(content, "footprints"), SourceSheet.Read(content, "ways"));
        foreach (var (room, rows) in SourceSheet.Read(content, "stage").Rows.GroupBy(row => row["room"]).Select(rows => (villa.RoomCalled(rows.Key), rows)))
        {
            var area = villa.Areas[room.Area];
            var root = area["root"];
            var text = new StringBuilder(room.HasTasks ? $"<Object>\n  <MapViewRoom RoomId=\"{room.Id}\"/>\n" : Head(area));
            foreach (var part in (string[])["Old", "New", ""])
            {
                var things = rows.Where(row => PartOf(row) == part).ToArray();
                if (things.Length == 0)
                    continue;

                if (part != "")
                    text.Append($"  <Object name=\"{part}\">\n");

                foreach (var thing in things)
                    Append(text.Append(part == "" ? "  " : "    "), thing, root, room, content);

                if (part != "")
                    text.Append("  </Object>\n");
            }

            text.Append(Ground.ShapesOf(room, footprints, ways, rows.Select(static row => row["object"])));
            files.Add(room.HasTasks ? $"MapRooms/{root}/{room.Id}/{room.Id}.xml" : $"MapRoots/{root}/{root}.xml", text.Append("</Object>\n").ToString());
        }
    }

    /// <summary>An area is one template with all that lies outdoors. Its view starts in the middle of its first room and stays on the ground that is drawn.</summary>
    static string Head(SourceRow area)
    {
        var ground = area["ground"].Split(' ').Select(static number => double.Parse(number)).ToArray();
        var border = $"{ground[0] - 1} {ground[1] - 1} {ground[2] + 2} {ground[3] + 2}";
        var events = area["events"] is { Length: > 0 } template ? $"  <Use name=\"Events\" template=\"MapActivities/{template}\"/>\n" : "";
        return $"""
            <Object>
              <MapViewRoot/>
              <Object name="Rig" place="{area["view"]}">
                <MapCamera camRange="{area["ground"]}" camBorder="{border}" ZoomRang="4 11" ZoomBorder="4 11.5"/>
                <Object name="Camera" place="0 40 -69.28" turn="30 0 0"><ViewCamera depth="-1" size="8"/><Use name="HalloweenMask" template="MapEffects/HalloweenMask" active="false" place="0 0 1"/></Object>
              </Object>
              <Object name="Actors"/>
            {events}
            """;
    }

    /// <summary>The storm's traces are seen until the first task of a room is done.</summary>
    static string PartOf(SourceRow row) => row["object"] switch
    {
        "shell-old" => "Old",
        _ when row["stands"] == "junk" => "Old",
        "shell" => "New",
        _ => "",
    };

    static void Append(StringBuilder text, SourceRow row, string root, Room room, string content)
    {
        var (name, stands) = (row["object"], row["stands"]);
        var drawing = $"MapStatics/{root}/{room.Id}/{name}";
        var scale = (row.Number("scale") is > 0 and var own ? own : 1) * PictureScale;
        text.Append($"<Object name=\"{name}\" place=\"{row.Number("x")} {HeightOf(row.Number("above"))} {row.Number("z")}\" scale=\"{Math.Round(scale, 3)}\">");
        var order = OrderOf(stands, room);
        var sorting = order == 0 ? "" : $" sortingOrder=\"{order}\"";
        if (row["grounds"].Contains(':'))
            text.Append($"<SpriteView{sorting}/><TouchShape/><MapViewObject ObjId=\"{name}\"{MaterialOf(row)} Grounds=\"{row["grounds"]}\"/>");
        else
            text.Append($"<SpriteView{sorting} sprite=\"{drawing}\"/><GroundedPicture at=\"{row["grounds"]}\"/>");

        if (File.Exists(Path.Combine(content, drawing + "-alive.puppet")))
            text.Append($"<Puppet name=\"Life\"{(row["grounds"].Contains(':') ? " active=\"false\"" : "")} data=\"{drawing}-alive\" start=\"idle\"/>");

        if (row["turns"] != "")
            text.Append($"<Windwheel SecondsPerTurn=\"{row["turns"]}\"/>");

        if (stands == "water")
            text.Append("<Afloat/>");

        if (row["after"] != "" || row["before"] != "")
            text.Append($"<TaskScenery After=\"{row.Int("after")}\" Before=\"{row.Int("before")}\"/>");

        text.Append("</Object>\n");
        if (stands == "ground" && !room.HasTasks)
            AppendBeyond(text, row, $"MapStatics/{root}/{room.Id}", order + 1);

        foreach (var light in row["light"].Split("; ", StringSplitOptions.RemoveEmptyEntries))
            AppendLight(text, row, [.. light.Split(' ').Select(static number => double.Parse(number))]);
    }

    /// <summary>A wide window sees more than the ground: at both sides the country goes on, drawn half as large.</summary>
    static void AppendBeyond(StringBuilder text, SourceRow ground, string folder, int order)
    {
        const double fromMiddle = 1500 + 1400 / 2 - 4;
        foreach (var (name, x) in new[] { ("beyond-left", -fromMiddle), ("beyond-right", fromMiddle) })
        {
            text.Append($"  <Object name=\"{name}\" place=\"{ground.Number("x") + x / DrawingUnits} 0 {ground.Number("z")}\" scale=\"{2 * PictureScale}\">");
            text.Append($"<SpriteView sortingOrder=\"{order}\" sprite=\"{folder}/{name}\"/></Object>\n");
        }
    }

    /// <summary>Most things are of wood.</summary>
    static string MaterialOf(SourceRow row) => row["material"] is { Length: > 0 } material ? $" Material=\"{material}\"" : "";

    /// <summary>What shines at night: how far beside and above the ground point, and how wide, in the units of the drawings.</summary>
    static void AppendLight(StringBuilder text, SourceRow row, double[] light)
    {
        const double lightWidth = 384;
        var (x, y, scale) = (row.Number("x") + light[0] / DrawingUnits, HeightOf(light[1]), light[2] * PictureScale / lightWidth);
        var owner = row["grounds"].Contains(':') ? $" ObjId=\"{row["object"]}\"" : "";
        text.Append($"  <Object name=\"{row["object"]}Light\" place=\"{Math.Round(x, 2)} {y} {row.Number("z")}\" scale=\"{Math.Round(scale, 3)}\">");
        text.Append($"<SpriteView sprite=\"Texture/Ui/lamplight\" look=\"Glow\" color=\"#FFAA4600\" sortingOrder=\"{LightOrder}\"/><NightModeLight{owner}/></Object>\n");
    }

    /// <summary>In the world, of something that is so far up in the drawings.</summary>
    static double HeightOf(double above)
    {
        const double foreshortened = 0.866;
        return Math.Round(above / DrawingUnits / foreshortened, 2);
    }

    public static int OrderOf(string stands, Room room)
    {
        var layer = Array.IndexOf(layers, stands switch { "ground" when room.HasTasks => "floor covering", "junk" or "water" => "floor", _ => stands });
        if (layer < 0)
            throw new InvalidDataException($"stage.tsv: nothing stands '{stands}'.");

        return (layer - Array.IndexOf(layers, "floor")) * 10 + (stands == "shell" ? Array.IndexOf(shellOrder, room.Id) : 0);
    }
}
