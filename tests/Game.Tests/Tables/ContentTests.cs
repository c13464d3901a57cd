using Petalwheel.ContentTool;

namespace Petalwheel.Tests.Tables;

public class ContentTests
{
    static readonly string content = Path.Combine(TestGame.FindRoot(), "content");

    [Fact]
    public void The_content_is_sound() => Assert.Empty(ContentCheck.Look(content).Lines);

    [Fact]
    public void The_tables_are_what_their_sources_say()
    {
        var stale = TableBuild.Make(content).Files.Where(file => File.ReadAllText(Path.Combine(content, file.Key)) != file.Value).Select(file => file.Key);

        Assert.Empty(stale);
    }

    [Theory]
    [InlineData("MapSkin", "\"ObjId\": \"HallLamp\"", "\"ObjId\": \"HallLump\"", "MapSkin.json, row 1002000, ObjId: MapObj has no row 'HallLump'")]
    [InlineData("Task", "\"Active\": \"10002\"", "\"Active\": \"99999\"", "Task.json, row 10003, Active: Task has no row 99999")]
    [InlineData("ChapterAward", "5:10:0", "77:10:0", "ChapterAward.json, row 0, Award: Goods has no row 77")]
    [InlineData("MapRoom", "\"num\"", "\"nun\"", "MapRoom.json: TableMapRoom has no column nun.")]
    [InlineData("Area", "},", "}", "Area.json, line 3: is not JSON")]
    [InlineData("SkinShop", "SkinShop_Locked", "SkinShop_Lokced", "SkinShop.json, row 1002, UnlocKey: there is no text 'SkinShop_Lokced'")]
    public void A_planted_fault_is_named_with_its_place(string table, string sound, string broken, string finding)
    {
        var copy = Directory.CreateTempSubdirectory("petalwheel-content-").FullName;
        try
        {
            foreach (var file in Directory.GetFiles(Path.Combine(content, "TableJsons"), "*", SearchOption.AllDirectories))
            {
                var target = Path.Combine(copy, Path.GetRelativePath(content, file));
                Directory.CreateDirectory(Path.GetDirectoryName(target)!);
                File.Copy(file, target);
            }

            var path = Path.Combine(copy, "TableJsons", table + ".json");
            File.WriteAllText(path, File.ReadAllText(path).Replace(sound, broken));

            Assert.Contains(ContentCheck.Look(copy).Lines, line => line.StartsWith(finding, StringComparison.Ordinal));
        }
        finally
        {
            Directory.Delete(copy, recursive: true);
        }
    }
}
