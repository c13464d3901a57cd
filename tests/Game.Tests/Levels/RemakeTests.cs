/*
 * Checks that one level can be remade without touching its neighbours, and that faults in
 * hand-drawn boards are reported by line. The constructor copies the word files, the bonus data
 * and one level sheet into a temporary folder, so that tests can write there and leave the real
 * content as it is. Dispose deletes the folder.
 */
using Petalwheel.ContentTool;

namespace Petalwheel.Tests.Levels;

public sealed class RemakeTests : IDisposable
{
    const string Sheet = "ThemeLevels";

    readonly string content = Directory.CreateTempSubdirectory("petalwheel-levels-").FullName;

    public RemakeTests()
    {
        var original = Path.Combine(TestGame.FindRoot(), "content");
        var words = Directory.GetFiles(Path.Combine(original, "Words")).Select(file => Path.GetRelativePath(original, file));
        foreach (var file in words.Append("GameData/BonusData/Bonus.json").Append(LevelSheet.PathOf(Sheet)))
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(content, file))!);
            File.Copy(Path.Combine(original, file), Path.Combine(content, file));
        }
    }

    public void Dispose() => Directory.Delete(content, recursive: true);

    [Fact]
    public void A_level_made_anew_leaves_the_others_alone_and_is_remembered()
    {
        var before = File.ReadAllLines(Path.Combine(content, LevelSheet.PathOf(Sheet)));
        var factory = new LevelFactory(content);

        factory.Remake(LevelSheets.Find(Sheet), 7);

        var remade = factory.Files[LevelSheet.PathOf(Sheet)];
        // Except leaves the lines that were not there before, and exactly one may remain, that of
        // level 7. The final line break is trimmed first, or the split would yield an extra empty
        // line.
        Assert.StartsWith("{\"_id\": 7,", Assert.Single(remade.TrimEnd('\n').Split('\n').Except(before)));
        // Making the full sheet afterwards must keep the remade level instead of bringing the
        // earlier one back.
        Assert.Equal(remade, factory.MakeSheet(LevelSheets.Find(Sheet)));
    }

    [Theory]
    [InlineData("four PLMA\nLAMP", "1: 'four PLMA' must be a level and its wheel")]
    [InlineData("4 PLMA\nLAMP\nA..X", "3: 'A..X' holds a letter that the wheel PLMA lacks")]
    [InlineData("4 PLMA\nLAMP\n\n4 PLMA\nPALM", "4: level 4 is drawn twice")]
    public void A_fault_in_a_drawn_board_is_named_with_its_line(string text, string fault)
    {
        File.WriteAllText(Path.Combine(content, HandmadeBoards.File), text);

        var refusal = Assert.Throws<InvalidDataException>(() => HandmadeBoards.Read(content));

        Assert.StartsWith($"{HandmadeBoards.File}:{fault}", refusal.Message);
    }
}
