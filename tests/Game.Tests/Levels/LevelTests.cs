/*
 * Holds the real content to its rules and tries the rules themselves on small boards made to break
 * them. The content folder is found from the repository root and only read here. The word book is
 * loaded on first use and shared by the board cases.
 */
using Petalwheel.ContentTool;

namespace Petalwheel.Tests.Levels;

public class LevelTests
{
    static readonly string content = Path.Combine(TestGame.FindRoot(), "content");
    static readonly Lazy<WordBook> words = new(() => WordBook.Read(content));

    [Fact]
    public void Every_word_and_every_level_keeps_its_rules() => Assert.Empty(LevelCheck.Look(content).Lines);

    [Fact]
    public void A_sheet_made_anew_is_the_same_to_the_letter()
    {
        var sheet = LevelSheets.Find("Pack1Levels");

        // The whole text is compared, so making a sheet must give the same result on each run,
        // down to spaces and line ends.
        Assert.Equal(File.ReadAllText(Path.Combine(content, LevelSheet.PathOf(sheet.Name))), new LevelFactory(content).MakeSheet(sheet));
    }

    /// <summary>
    /// A placement reads row, column, direction and word, on a board of 3 by 3. RAT at 1|1|V would
    /// need rows 1 to 3, but the last row is 2, so it leaves the board.
    /// </summary>
    [Theory]
    [InlineData("ART", "0|0|H|ART 0|1|V|RAT", "")]
    [InlineData("ARTE", "0|0|H|ART 0|1|V|RAT", "no answer uses every E of the wheel")]
    [InlineData("ART", "0|0|H|ART 0|0|V|RAT", "RAT crosses A with R")]
    [InlineData("ART", "0|0|H|ART 1|0|H|RAT", "the board also reads 0|0|V|AR")]
    [InlineData("ART", "0|0|H|ART 0|0|V|ART", "ART stands there twice")]
    [InlineData("ART", "0|0|H|ART 2|0|H|RAT", "the board falls apart")]
    [InlineData("ART", "0|0|H|ART 1|1|V|RAT", "RAT leaves the board")]
    [InlineData("ART", "0|0|H|ART 0|1|V|ROT", "the wheel ART does not spell ROT")]
    [InlineData("ART", "0|0|H|ART 0|2|V|TRA", "TRA has no definition")]
    public void The_proof_finds_what_is_wrong_with_a_board(string wheel, string answers, string fault)
    {
        var faults = BoardRules.Faults(new(wheel, 3, 3, [.. answers.Split(' ').Select(Placement.Parse)]), words.Value);

        // An empty fault marks the sound board; otherwise the expected fault may stand among
        // others.
        if (fault == "")
            Assert.Empty(faults);
        else
            Assert.Contains(faults, found => found.StartsWith(fault, StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("TONE", "TOES", "NOTES", 600)]
    [InlineData("NOTE", "NET", "TONE", 450)]
    public void A_chain_climbs_from_joint_to_joint(string first, string second, string third, int height) =>
        Assert.Equal(height, ChainClimb.BestHeights([first, second, third], startLength: 4)[^1]);
}
