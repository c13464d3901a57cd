/*
 * Describes how JsonTree is read: Parse builds a tree whose values convert on demand to a number,
 * flag or text, and a path that leads nowhere reads as nothing instead of throwing. Malformed text
 * is treated more strictly: Parse throws a JsonException and TryParse returns false.
 */
using System.Text.Json;

namespace Petalwheel.Engine.Tests;

public class JsonTreeTests
{
    /// <summary>
    /// Fractions are cut towards zero (-2.9 gives -2), and 9000000000 stops at int.MaxValue. Quoted
    /// numbers are read despite blanks around them. As a flag, even the number 0 is true; in these
    /// rows only false, null, empty text and the word false in any quoted form shown here are not.
    /// </summary>
    [Theory]
    [InlineData("7", 7, 7f, true, "7")]
    [InlineData("0", 0, 0f, true, "0")]
    [InlineData("-2.9", -2, -2.9f, true, "-2.9")]
    [InlineData("9000000000", int.MaxValue, 9e9f, true, "9000000000")]
    [InlineData("\" 12.7 \"", 12, 12.7f, true, " 12.7 ")]
    [InlineData("\"twelve\"", 0, 0f, true, "twelve")]
    [InlineData("\"NaN\"", 0, 0f, true, "NaN")]
    [InlineData("\"\"", 0, 0f, false, "")]
    [InlineData("\" False \"", 0, 0f, false, " False ")]
    [InlineData("true", 0, 0f, true, "true")]
    [InlineData("false", 0, 0f, false, "false")]
    [InlineData("null", 0, 0f, false, "")]
    [InlineData("[1, \"a\"]", 0, 0f, true, "[1,\"a\"]")]
    public void Every_value_reads_as_whatever_is_asked_for(string json, int number, float fraction, bool flag, string text)
    {
        var value = JsonTree.Parse($$"""{"value": {{json}}}""")["value"];

        Assert.Equal((number, fraction, flag, text), (value.Int, value.Float, value.Bool, value.Text));
    }

    [Fact]
    public void What_is_missing_reads_as_nothing_however_deep_one_asks()
    {
        // "b" is already missing, and each further step on nothing gives nothing again, so callers
        // need no check in between.
        var missing = JsonTree.Parse("""{"a": 1}""")["b"]["c"][3];

        Assert.True(missing.IsNone);
        Assert.Equal((0, false, "", null), (missing.Int, missing.Bool, missing.Text, missing.TextOrNull));
        Assert.Empty(missing);
    }

    [Fact]
    public void A_code_counts_only_as_a_number()
    {
        var reply = JsonTree.Parse("""{"code": 0, "quoted": "0"}""");

        // Int would give 0 for all three values, so Is is what tells a real 0 from a quoted or
        // missing one.
        Assert.Equal((true, false, false), (reply["code"].Is(0), reply["quoted"].Is(0), reply["missing"].Is(0)));
    }

    [Fact]
    public void Printing_keeps_order_and_numbers_and_drops_blanks()
    {
        // Numbers must keep their written digits: passing through a double would turn 1.50 into
        // 1.5 and change the last digit of the long one.
        const string Json = """{ "z": 1.50, "a": [ 9007199254740993, null ], "名": "½ 🌸 \"/\" \n \u0001" }""";

        Assert.Equal("""{"z":1.50,"a":[9007199254740993,null],"名":"½ 🌸 \"/\" \n \u0001"}""", JsonTree.Parse(Json).ToString());
        Assert.Equal(9007199254740993, JsonTree.Parse(Json)["a"][0].Long);
    }

    [Fact]
    public void The_values_of_an_object_are_walked_like_a_list() =>
        Assert.Equal([3, 1, 2], JsonTree.Parse("""{"c": 3, "a": 1, "b": 2}""").Select(value => value.Int));

    [Fact]
    public void A_list_of_numbers_becomes_bytes()
    {
        // The quoted "8" counts as 8, and 257 keeps its low byte, 257 - 256 = 1.
        Assert.Equal([31, 139, 8, 1], JsonTree.Parse("""[31, 139, "8", 257]""").Bytes!);
        Assert.Null(JsonTree.Parse("{}").Bytes);
    }

    [Theory]
    [InlineData(null)]
    [InlineData(" ")]
    [InlineData("null")]
    [InlineData("5")]
    public void Nothing_comes_of_a_text_without_object_or_list(string? text)
    {
        Assert.True(JsonTree.Parse(text).IsNone);
        Assert.False(JsonTree.TryParse(text, out _));
    }

    [Theory]
    [InlineData("hello")]
    [InlineData("{\"a\":1")]
    [InlineData("{} {}")]
    public void What_is_not_json_is_refused(string text)
    {
        Assert.ThrowsAny<JsonException>(() => JsonTree.Parse(text));
        Assert.False(JsonTree.TryParse(text, out _));
    }
}
