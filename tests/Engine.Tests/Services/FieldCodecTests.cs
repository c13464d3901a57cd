/*
 * Pins the JSON that FieldCodec writes for an object and the way it fills an object from a
 * JsonTree. The private classes at the end are the samples: a property is stored with an
 * underscore before its name, a public field under its plain name, and SavedAs sets another name.
 */
namespace Petalwheel.Engine.Tests;

public class FieldCodecTests
{
    /// <summary>
    /// Compared character by character, so members must come in the order Save declares them,
    /// dictionary keys become strings, and null is written out. The scratch field is absent because
    /// of NotSaved, although the test sets it to 9.
    /// </summary>
    const string Written = """{"_Level":7,"_Name":null,"_Goods":{"1":200,"5":3},"_Seen":[3,1],"plain":"a \"花\"","Inner":{"field1":2,"Deep":true}}""";

    [Fact]
    public void Everything_is_written_in_order_under_its_name_and_read_back()
    {
        var save = new Save { Level = 7, plain = "a \"花\"", Inner = new Inner { field1 = 2, Deep = true }, scratch = 9 };
        save.Goods[1] = 200;
        save.Goods[5] = 3;
        save.Seen.AddRange([3, 1]);
        Assert.Equal(Written, FieldCodec.Write(save));

        var read = new Save();
        FieldCodec.Fill(read, JsonTree.Parse(Written));
        Assert.Equal(Written, FieldCodec.Write(read));
    }

    [Fact]
    public void Reading_fills_what_is_there_and_ignores_what_it_does_not_know()
    {
        var save = new Save { Level = 7, Name = "Linnet" };
        save.Goods[1] = 5;
        save.Goods[2] = 6;
        save.Seen.Add(9);

        // Null leaves "Linnet" in place, key 1 goes from 5 to 8 while key 2 keeps its 6, and the
        // list is added to, giving 9 twice. Inner starts as null and is created on the way.
        FieldCodec.Fill(save, JsonTree.Parse("""{"_Name":null,"_Goods":{"1":8},"_Seen":[9],"_Unknown":{"a":[1]},"Inner":{"field1":4}}"""));

        Assert.Equal((7, "Linnet", 8, 6, 4), (save.Level, save.Name, save.Goods[1], save.Goods[2], save.Inner!.field1));
        Assert.Equal([9, 9], save.Seen);
    }

    [Theory]
    [InlineData("""{"_Level":"twelve"}""")]
    [InlineData("""{"_Level":[1]}""")]
    [InlineData("""{"_Goods":[1]}""")]
    [InlineData("""{"_Seen":{"_size":9}}""")]
    [InlineData("""{"Inner":4}""")]
    public void What_has_the_wrong_kind_is_refused(string written)
    {
        var save = new Save { Level = 7, Inner = new Inner() };

        Assert.Throws<FormatException>(() => FieldCodec.Fill(save, JsonTree.Parse(written)));
        // After the refusal the object still holds its old values.
        Assert.Equal((7, 0, 0), (save.Level, save.Goods.Count, save.Seen.Count));
    }

    [Theory]
    [InlineData("""{"_steps":3}""")]
    [InlineData("""{"steps":3}""")]
    public void A_field_that_has_got_another_name_is_found_under_the_old_one(string written) =>
        Assert.Equal(3, FieldCodec.Read<Renamed>(JsonTree.Parse(written))!.steps);

    sealed class Save
    {
        public int Level { get; set; }
        public string? Name { get; set; }
        public Dictionary<int, int> Goods { get; } = [];
        public List<int> Seen { get; } = [];
        public string plain = "";
        public Inner? Inner;
        [NotSaved] public int scratch;
    }

    sealed class Inner
    {
        public int field1;
        [SavedAs("Deep")] public bool Deep { get; set; }
    }

    sealed class Renamed
    {
        /// <summary>
        /// Starts at 1, so the expected 3 can only come from the text, whether stored as _steps or
        /// as steps.
        /// </summary>
        [SavedAs("_steps")] public int steps = 1;
    }
}
