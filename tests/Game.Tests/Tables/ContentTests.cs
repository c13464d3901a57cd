/*
 * Holds the real content folder to ContentCheck and TableBuild, and then proves that the check
 * notices faults. For that, LookAfterChange copies the content to a temporary folder, changes or
 * removes one table there, runs the check on the copy and returns its lines. The theories supply
 * the damage and the start of the line they expect. The real files are only read, so the cases do
 * not influence one another.
 */
using Petalwheel.ContentTool;

namespace Petalwheel.Tests.Tables;

public class ContentTests
{
    /// <summary>
    /// Found from the root of the repository, so the tests read the content as it stands there and
    /// not a copy beside the test assembly.
    /// </summary>
    static readonly string content = Path.Combine(TestGame.FindRoot(), "content");
    /// <summary>
    /// Folders that go into the copy. Cutscenes and UIs belong to it because tables refer to films,
    /// screens and pictures; without them the check would report those references, and the test
    /// that allows a single line would fail.
    /// </summary>
    static readonly string[] copied = ["TableJsons", "GameData", "Server", "Cutscenes", "UIs"];

    /// <summary>
    /// Asserting on the lines themselves, not on their count, makes a failure print the findings.
    /// </summary>
    [Fact]
    public void The_content_is_sound() => Assert.Empty(ContentCheck.Look(content).Lines);

    [Fact]
    public void The_tables_are_what_their_sources_say() => Assert.Empty(TableBuild.Stale(content));

    /// <summary>
    /// A row gives the table, a piece of its text, the damaged piece and the start of the finding.
    /// Table paths begin at TableJsons, so "../Server/mails" reaches the folder beside it. The
    /// sound piece must occur in the file, or nothing is changed and the row fails. A finding may
    /// name another row than the damaged one: raising a RankStart from 4 to 5 is reported at the
    /// RankEnd of row 3, where the gap opens. Placeholders are filled in before the lookup, so
    /// Event_{type}_Txt is reported as Event_9_Txt.
    /// </summary>
    [Theory]
    [InlineData("MapSkin", "\"ObjId\": \"HallLamp\"", "\"ObjId\": \"HallLump\"", "MapSkin.json, row 1002000, ObjId: MapObj has no row 'HallLump'")]
    [InlineData("Task", "\"Active\": \"10002\"", "\"Active\": \"99999\"", "Task.json, row 10003, Active: Task has no row 99999")]
    [InlineData("ChapterAward", "5:10:0", "77:10:0", "ChapterAward.json, row 0, Award: Goods has no row 77")]
    [InlineData("MapRoom", "\"num\"", "\"nun\"", "MapRoom.json: TableMapRoom has no column nun.")]
    [InlineData("SkinShop", "SkinShop_Locked", "SkinShop_Lokced", "SkinShop.json, row 1002, UnlocKey: there is no text 'SkinShop_Lokced'")]
    [InlineData("Role", "\"RoleTask\": \"\"", "\"RoleTask\": \"a:1\"", "Role.json, row 1, RoleTask: must hold pairs of numbers")]
    [InlineData("AdsReward", "\"102:1:0,", "\"77:1:0,", "AdsReward.json, row 1, Reward: Goods has no row 77")]
    [InlineData("TourMatchRankReward", "\"RankStart\": 4", "\"RankStart\": 5", "TourMatchRankReward.json, row 3, RankEnd: leaves a gap to the next row")]
    [InlineData("RandomName", "\"EN\": \"", "\"EN\": \"AWARD\", \"CHA\": \"", "RandomName.json, row 1, EN: is the key of a text")]
    [InlineData("Film", "\"Film_Bakery\"", "\"Film_Bakry\"", "Film.json, row 1, Title: there is no text 'Film_Bakry'")]
    [InlineData("FestivalLimitGift", "\"BG\": \"rain\"", "\"BG\": \"hail\"", "FestivalLimitGift.json, row 2, BG: there is no picture UIs/ActivityUIs/FestivalLimitGift/hail_bg")]
    [InlineData("Store", "\"IsCoinSale\": 5", "\"IsCoinSale\": 55", "Store.json, row 54, IsCoinSale: Goods has no row 55")]
    [InlineData("Dialog/Dialog_1", "\"Dialog_10001_2\"", "\"Dialog_10001_22\"", "Dialog/Dialog_1.json, row 1000102, Content: there is no text 'Dialog_10001_22'")]
    [InlineData("../Server/mails", "1:100;102:2", "1:100;77:2", "Server/mails.json, welcome: Goods has no row 77")]
    [InlineData("../Server/calendar", "\"LevelSheet\": \"RankLevels\"", "\"LevelSheet\": \"RankLevel\"", "Server/calendar.json, Rank: there are no levels RankLevel")]
    [InlineData("../Server/calendar", "\"Priority\": 420", "\"Priorty\": 420", "Server/calendar.json, KeyChallenge: there is no column Priorty; did you mean 'Priority'?")]
    [InlineData("../Server/calendar", "GameWord/UILevel/UIPalettePlayLayout", "GameWord/UILevel/UIPaletteLayout", "Server/calendar.json, Ball: there is no screen GameWord/UILevel/UIPaletteLayout")]
    [InlineData("../Server/calendar", "Event_{type}_Text", "Event_{type}_Txt", "Server/calendar.json, Ball: there is no text 'Event_9_Txt'")]
    [InlineData("Task", "T_h_task31271", "T_h_task31270", "Task.json, row 31271, EndBuild: there is no such cutscene")]
    [InlineData("../Server/calendar", "\"PreTaskId\": 31251", "\"PreTaskId\": 30021", "Server/calendar.json, Banquet, PreTaskId: task 30021 has no cutscene")]
    [InlineData("../Server/sheets/Banquet", "30013", "30019", "Server/sheets/Banquet.json, row 3, PostCutSceneId: Task has no row 30019")]
    [InlineData("../GameData/LocalActivityData/LocalActivityConfigNew", "32092", "32099", "LocalActivityConfigNew.json, row 9009001, LastTaskId: Task has no row 32099")]
    [InlineData("Guide", "\"arg\": \"UITown\"", "\"arg\": \"UITwon\"", "Guide.json, row 8002, arg: there is no such screen")]
    [InlineData("Guide", "UIWishingTree/Bg/Missions", "UIWishingTree/Bg/Mission", "Guide.json, row 1046, args: there is no such thing")]
    [InlineData("Store", "\"Price\": 199,", "", "Store.json, row 1, Price: costs nothing")]
    [InlineData("../Server/sheets/Trade", "201:1:4004003", "201:1:4", "Server/sheets/Trade.json, row 6, Reward: MapSkin has no row 4")]
    [InlineData("../Server/sheets/Trade", "\"LevelNum\"", "\"LevelNumber\"", "Server/sheets/Trade.json: there is no column LevelNumber.")]
    [InlineData("../Server/sheets/Theme", "201:1:2003003", "201:1:2003001", "Server/sheets/Theme.json, row 6, Award: everybody gets 2003001 with the levels")]
    [InlineData("MonopolyShop/Pebbles", "201:1:1002003", "201:1:1002001", "MonopolyShop/Pebbles.json, row 3, Reward: everybody gets 1002001 with the levels")]
    [InlineData("../Server/sheets/DailySign", "0:0:0,0:0:0", "5:10:0,0:0:0", "Server/sheets/DailySign.json, row 7, RepeatReward: is worth less than 5:25:0, which 500004 brings everywhere else")]
    [InlineData("../Server/sheets/TraffickingSell", "\"5:33:0\"", "\"5:60:0\"", "Server/sheets/TraffickingSell.json, row 2, Price: must be less than 48 emeralds, the original price")]
    public void A_planted_fault_is_named_with_its_place(string table, string sound, string broken, string finding)
    {
        // Replace changes every occurrence, so one case can damage several rows. A missing file is
        // treated as an empty table, which then lacks the expected finding.
        var lines = LookAfterChange(table, text => (text ?? "[]").Replace(sound, broken));

        // Other lines are allowed beside the expected one, since a single change can break several
        // rules. Only the beginning is compared, so a finding may go on with further detail.
        Assert.Contains(lines, line => line.StartsWith(finding, StringComparison.Ordinal));
    }

    /// <summary>
    /// Here the whole text is replaced, and null means that the file is gone. Exactly one line may
    /// come back: tables that refer to the broken one must not add findings of their own.
    /// </summary>
    [Theory]
    [InlineData("Task", "[{]", "Task.json, line 1: is not JSON")]
    [InlineData("MonopolyShop", null, "MonopolyShop.json is missing.")]
    public void A_table_that_is_broken_or_missing_is_one_clear_fault(string table, string? text, string finding) =>
        Assert.StartsWith(finding, Assert.Single(LookAfterChange(table, _ => text)), StringComparison.Ordinal);

    /// <summary>What the check says of a copy of all tables in which one has another text, or is gone.</summary>
    static IReadOnlyList<string> LookAfterChange(string table, Func<string?, string?> change)
    {
        // A new folder with a unique name for each call, so no case meets the remains of another.
        var copy = Directory.CreateTempSubdirectory("petalwheel-content-").FullName;
        try
        {
            foreach (var file in copied.SelectMany(folder => Directory.GetFiles(Path.Combine(content, folder), "*", SearchOption.AllDirectories)))
            {
                // The path relative to the content folder keeps subfolders such as Server/sheets
                // in place, and the check needs them there. Creating a folder that already exists
                // does nothing.
                var target = Path.Combine(copy, Path.GetRelativePath(content, file));
                Directory.CreateDirectory(Path.GetDirectoryName(target)!);
                File.Copy(file, target);
            }

            var path = Path.Combine(copy, "TableJsons", table + ".json");
            // The change receives null if there is no such file. Deleting comes before writing, so
            // a null result simply leaves the table missing; File.Delete does not object to a file
            // that is not there.
            var changed = change(File.Exists(path) ? File.ReadAllText(path) : null);
            File.Delete(path);
            if (changed is not null)
                File.WriteAllText(path, changed);

            // The lines are fetched before the finally block removes the copy, so they must not
            // need the files any more.
            return ContentCheck.Look(copy).Lines;
        }
        finally
        {
            // Runs also when the check or the change throws, so a failing case leaves no folder
            // behind.
            Directory.Delete(copy, recursive: true);
        }
    }
}
