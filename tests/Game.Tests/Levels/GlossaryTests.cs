/*
 * Checks the rules for glossary lines and the refusal of lines that cannot be read. Each test
 * writes its lines into a temporary content folder of its own, which Read turns into a Glossary
 * and Dispose deletes. Rule breaches are gathered as findings, while a malformed line throws.
 */
using Petalwheel.ContentTool;

namespace Petalwheel.Tests.Levels;

public sealed class GlossaryTests : IDisposable
{
    readonly string content = Directory.CreateTempSubdirectory("petalwheel-words-").FullName;

    public GlossaryTests()
    {
        Directory.CreateDirectory(Path.Combine(content, "Words"));
        // The list of forbidden words is left empty, so it adds no findings to those under test.
        File.WriteAllText(Path.Combine(content, NeverWords.File), "");
    }

    public void Dispose() => Directory.Delete(content, recursive: true);

    [Theory]
    [InlineData("apple\tnoun\tapples\tA crunchy apple", "1: the definition uses 'apple' itself")]
    [InlineData("apple\tnoun\tapples\tA crunchy fruit.", "1: a definition begins with a capital and ends without a full stop")]
    [InlineData("pear\tnoun\t\tA soft green fruit\napple\tnoun\t\tRound and crunchy", "2: 'apple' stands after 'pear'")]
    [InlineData("leaf\tnoun\tleaves\tIt falls in autumn\nleave\tverb\tleaves\tTo go away", "2: 'leaves' is a form of 'leaf' already")]
    [InlineData("hen\tnoun\t\tA brown bird that lays warm eggs\nhero\tnoun\t\tA bird that lays warm brown eggs", "2: 'A bird that lays warm brown eggs' nearly repeats")]
    public void A_weak_line_is_named(string lines, string finding)
    {
        var findings = new Findings();

        GlossaryRules.Check(Read(lines), NeverWords.Read(content), findings);

        // Only the start of one finding is compared, so further findings do not fail the case.
        Assert.Contains(findings.Lines, line => line.StartsWith($"{Glossary.File}:{finding}", StringComparison.Ordinal));
    }

    [Fact]
    public void A_line_without_its_four_columns_is_refused_with_its_place()
    {
        var refusal = Assert.Throws<InvalidDataException>(() => Read("apple\tnoun\t\tRound and crunchy\npear noun"));

        Assert.StartsWith($"{Glossary.File}:2:", refusal.Message);
    }

    Glossary Read(string lines)
    {
        File.WriteAllText(Path.Combine(content, Glossary.File), lines);
        return Glossary.Read(content);
    }
}
