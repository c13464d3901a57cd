/*
 * Turns each row of the people sheet into a map point and a small cutscene file that belongs to
 * it. Write groups the rows by character and area, numbers them within the group, lets Standing
 * work out the position from the footprints and the objects in the room, and has Scene make the
 * XML. The number in the id comes from the row's place in its group, so a row put in between
 * renames the points and scene files after it.
 */
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>Makes the places at which the villa's people stop, and the little scenes that they play there.</summary>
static class PeopleTables
{
    public static void Write(Villa villa, string content, TableFiles files)
    {
        var (points, footprints) = (new List<TableCells>(), SourceSheet.Read(content, "footprints"));
        // A lookup gives an empty sequence for a room that the stage sheet doesn't have, where a
        // dictionary would throw.
        var things = SourceSheet.Read(content, "stage").Rows.ToLookup(static row => row["room"], static row => row["object"]);
        foreach (var places in SourceSheet.Read(content, "people").Rows.GroupBy(row => (Character: row["character"], RoomOf(row).Area)))
        {
            foreach (var (index, row) in places.Index())
            {
                var room = RoomOf(row);
                // The third row of a character in area 1 ends in _3. CutsceneId and the file name
                // both add R_ to this id, and must go on matching.
                var id = $"P{room.Area}_{places.Key.Character}_{index + 1}";
                var (x, z) = new Standing(footprints, [.. things[room.Id]]).At(room, row.Number("x"), row.Number("y"));
                points.Add(new TableCells
                {
                    { "Id", id },
                    { "ActorId", places.Key.Character },
                    { "ActiveTaskIds", row["from"] },
                    { "UnActiveTaskIds", row["until"] },
                    { "CutsceneId", "R_" + id },
                    { "PointPos", Text(x) + ",0," + Text(z) },
                    { "PointDirect", row["looks"] == "left" ? "0,-90,0" : "0,90,0" },
                    { "AreaID", room.Area },
                });
                files.Add($"Cutscenes/R/R_{id}.xml", Scene(places.Key.Character, row["lines"]));
            }
        }

        files.Add(typeof(TableMapPoint), points);

        Room RoomOf(SourceRow row) => villa.RoomCalled(row["room"]);
    }

    static string Scene(string character, string groups)
    {
        // Each group becomes a dialogue key: "a b" gives "Dialog_a_1; Dialog_b_1". Without groups
        // the remark is taken out of the base scene.
        var remark = groups == ""
            ? "<Remove of=\"Person/Words/Remark\"/>"
            : $"<Change of=\"Person/Words/Remark\" ActorId=\"{character}\" ContextRange=\"{string.Join("; ", groups.Split(' ').Select(static group => $"Dialog_{group}_1"))}\"/>";
        return $"<Cutscene base=\"Cutscenes/Remark\" MapActors=\"{character}\">\n  {remark}\n</Cutscene>\n";
    }

    static string Text(double number) => Math.Round(number, 2).ToString();
}
