/*
 * Tests TextBlock: which tags vanish, where lines break, how text is measured, shrunk, typed out,
 * tapped and drawn. Most tests set Value and Room and ask the block for its figures. Those about
 * drawing run a frame, draw into the loop's DrawList, and count its vertices or have SoftPainter
 * turn it into pixels. The host is made before any block and lives as long as the test. Sizes and
 * breaks depend on the fonts, so a change of font can move the numbers expected here.
 */
using System.Numerics;

namespace Petalwheel.Engine.Tests;

public sealed class TextBlockTests : IDisposable
{
    /// <summary>
    /// Looks like markup in several ways: a size tag, square brackets, a format placeholder and a
    /// closing tag without an opening one.
    /// </summary>
    const string Nickname = "<size=99>[p_0]{0}</a>";

    readonly TestHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void What_a_player_wrote_shows_exactly_so_between_tags()
    {
        var row = new TextBlock { Value = $"<color=#84A600>{Markup.Plain(Nickname)}</color> wrote" };
        var alone = new TextBlock { Value = Nickname, Rich = false };

        Assert.Equal(Nickname + " wrote", row.Shown);
        Assert.Equal(Nickname, alone.Shown);
        Assert.Equal(alone.PreferredWidth, new TextBlock { Value = Markup.Plain(Nickname) }.PreferredWidth);
        // A brace left in place would be read as a placeholder if the text went through
        // string.Format.
        Assert.DoesNotContain('{', Markup.Plain(Nickname));
    }

    [Theory]
    [InlineData("<b>1</b>/<i>2</i>", "1/2")]
    [InlineData("<color=#f00><size=30>both", "both")]
    [InlineData("a < b <3 <> <u>x</u>", "a < b <3 <> <u>x</u>")]
    [InlineData("</b> never opened", "</b> never opened")]
    [InlineData("<a href=https://a.b>here</a>", "here")]
    [InlineData("one\r\ntwo", "one\ntwo")]
    [InlineData("<color=", "<color=")]
    public void Only_tags_that_mean_something_vanish(string written, string shown) =>
        Assert.Equal(shown, new TextBlock { Value = written }.Shown);

    /// <summary>
    /// The bar marks where a line has to end. It is taken out before the text is set and must come
    /// back when the lines are joined, so spaces and line breaks stay with the line they close. In
    /// the last case the final break opens an empty third line.
    /// </summary>
    [Theory]
    [InlineData(218, "It has rained for |nine days, which |leaves time for a |riddle.")]
    [InlineData(121, "客厅已经焕|然一新！|你找到了一|封旧信。")]
    [InlineData(105, "　　客厅|已经焕然|（一新）|的好看。")]
    [InlineData(458, "七天之内，关卡之间不放短片。|有奖励的短片还在，想看才看。")]
    [InlineData(436, "完成关卡来积攒积分。|活动结束时积分越多，奖励越好。")]
    [InlineData(524, "Roll the dice and walk around the |garden again.")]
    [InlineData(109, "Donauda|mpfschiff")]
    [InlineData(1000, "one\n|two\n|")]
    public void Lines_end_where_a_reader_expects_it(float width, string lines)
    {
        var block = new TextBlock { Value = lines.Replace("|", ""), Size = 24, Room = new Vector2(width, 400) };

        Assert.Equal(lines, string.Join('|', Enumerable.Range(0, block.LineCount).Select(line => block.Shown[block.LettersOf(line).From..block.LettersOf(line).To])));
    }

    [Fact]
    public void A_page_breaks_alike_in_every_window()
    {
        var page = new TextBlock
        {
            Value = "<size=50><color=#0CA68FFF>MEADOW</color></size><size=1>\r\n\r\n</size>1. (noun) A field of grass and flowers, "
                + "left to grow tall until the day on which it is mown and dried for the animals' winter.<size=20>\r\n\r\n</size>",
            Room = new Vector2(600, 600),
        };
        var breaks = new List<string>();
        // All three windows have the shape 9:16 and differ in scale alone, so rounding letters to
        // whole pixels must not move a break.
        foreach (var window in new[] { new Vector2(720, 1280), new Vector2(405, 720), new Vector2(1080, 1920) })
        {
            host.Loop.Stage.FitWindow(window);
            host.Frame();
            page.Draw(host.Loop.DrawList, new Brush { Rests = true });
            breaks.Add(string.Join(' ', Enumerable.Range(0, page.LineCount).Select(line => page.LettersOf(line).From)));
        }

        Assert.Equal(7, page.LineCount);
        Assert.Single(breaks.Distinct());
    }

    [Fact]
    public void Measures_are_those_of_the_whole_text()
    {
        // Typed = 3 shows only the beginning. The measures below must still count all the letters.
        var block = new TextBlock { Value = "A short line\nand one that is a good deal longer", Room = new Vector2(150, 40), Typed = 3 };

        var width = block.PreferredWidth;
        Assert.True(width > 300);
        // Comes to 2 when both heights are equal: at its own preferred width the text needs no
        // more lines than with room to spare.
        Assert.Equal(2, block.HeightAt(width) / block.HeightAt(10000) * 2);
        // The room is 150 wide and the text needs over 300, so the preferred height has to include
        // the wrapped lines.
        Assert.True(block.PreferredHeight > 3 * block.Size);
        block.Room = new Vector2(width, 200);
        Assert.Equal(2, block.LineCount);
    }

    [Fact]
    public void Typing_counts_letters_and_moves_nothing()
    {
        var block = new TextBlock { Value = "<b>Off</b>ice <color=#f00>fire</color>" };
        Assert.Equal("Office fire".Length, block.Length);
        var place = block.BoundsOf(7);

        // Select runs when the result is compared, so the bounds checked afterwards are those of
        // the fully typed text.
        var drawn = Enumerable.Range(0, block.Length + 1).Select(typed =>
        {
            block.Typed = typed;
            return LettersDrawn(block);
        });

        // The 6 stands twice because the seventh letter typed is the space, which draws nothing.
        // The f and i of both words count singly, so no joined letter appears in their place.
        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 6, 7, 8, 9, 10], drawn);
        Assert.Equal(place, block.BoundsOf(7));
    }

    [Fact]
    public void A_long_label_shrinks_into_its_room_but_stays_readable()
    {
        var label = new TextBlock { Value = "Collect everything at once", Size = 40, Wraps = false, Shrinks = true, Room = new Vector2(400, 60) };

        Assert.InRange(label.DrawnSize, 25, 39);
        Assert.InRange(label.BoundsOf(label.Length).Right, 380, 400);
        label.Room = new Vector2(100, 60);
        // At 400 wide the size was at most 39, so a quarter of the room would call for less than
        // 10. The block stops at 17 instead.
        Assert.Equal(17, label.DrawnSize);
        label.Set("Collect");
        label.Room = new Vector2(400, 60);
        // Shrinking is worked out afresh from Size, so a shorter text returns to the full 40.
        Assert.Equal(40, label.DrawnSize);
    }

    [Fact]
    public void A_link_is_tapped_where_its_letters_stand()
    {
        var block = new TextBlock { Value = "Read the <a href=https://a.b/c>notice</a> first", Room = new Vector2(400, 100), Align = TextAlign.Left };
        var letter = block.Shown.IndexOf("notice", StringComparison.Ordinal);

        Assert.Equal("https://a.b/c", block.LinkAt(block.BoundsOf(letter).Center));
        Assert.Equal("https://a.b/c", block.LinkAt(block.BoundsOf(letter + 5).Center));
        // The letter before the link is a space outside the tag. The point tested next lies inside
        // the room but beyond the words.
        Assert.Null(block.LinkAt(block.BoundsOf(letter - 1).Center));
        Assert.Null(block.LinkAt(new Vector2(399, 50)));
        Assert.Equal(letter, block.LetterNear(block.BoundsOf(letter).Center - Vector2.UnitX));
    }

    [Fact]
    public void A_fading_label_shows_no_outline_through_its_letters()
    {
        var label = new TextBlock { Value = "I", Font = "Baloo 2", Size = 200, HasOutline = true, Room = new Vector2(720, 1280), Color = Color.White.WithAlpha(0.5f) };
        host.Frame();
        label.Draw(host.Loop.DrawList, new Brush { Rests = true });

        using var picture = new SoftPainter().Paint(host.Loop.DrawList, host.Loop.Stage, Color.Parse("#800000"));

        var letter = picture.GetPixel(360, 640);
        // Half white over the red 128 gives (255 + 128) / 2 = 191.5, and over the green 0 it gives
        // 127.5. An outline showing through from beneath would shift both.
        Assert.Equal(191.5, letter.Red, 2.0);
        Assert.Equal(127.5, letter.Green, 2.0);
    }

    [Fact]
    public void Letters_are_made_again_after_many_others()
    {
        var label = new TextBlock { Value = "Petalwheel", Size = 60, Room = new Vector2(720, 1280) };
        var before = Picture();

        var others = new TextBlock { Value = "ABCDEFGHIJKLMNOPQRSTUVWXYZ" };
        // 26 letters in 100 sizes make 2600 different pictures before the label is drawn again. It
        // must then look the same to the byte.
        for (var size = 100; size < 200; size++)
        {
            others.Size = size;
            LettersDrawn(others);
            LettersDrawn(others);
        }

        Assert.Equal(before, Picture());

        byte[] Picture()
        {
            LettersDrawn(label);
            using var picture = new SoftPainter().Paint(host.Loop.DrawList, host.Loop.Stage);
            return picture.Bytes;
        }
    }

    [Fact]
    public void Rolling_counters_leave_memory_flat()
    {
        var counters = Enumerable.Range(0, 1000).Select(_ => new TextBlock { Font = "Baloo 2", HasOutline = true, Room = new Vector2(120, 40) }).ToArray();
        // Lays the counters out in 25 rows of 40.
        var places = Enumerable.Range(0, 1000).Select(i => Matrix3x2.CreateTranslation(i % 40 * 18, i / 40 * 50)).ToArray();
        var frame = 0;

        // The first rounds may allocate, as buffers grow and letters are drawn for the first time.
        // Only what comes after them is counted.
        for (var warmUp = 0; warmUp < 3; warmUp++)
            Roll();

        Assert.Equal(0, Enumerable.Range(0, 60).Sum(_ => Roll()));

        long Roll()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            host.Frame();
            frame++;
            for (var i = 0; i < counters.Length; i++)
            {
                // Numbers change with each frame, so nothing can be reused from the last. A
                // finished string would itself count as memory, so Set has to take the
                // interpolated parts directly.
                counters[i].Set($"<color=#84A600>{1000 + frame * 7 + i}</color>/{12345 + i:N0}");
                counters[i].Draw(host.Loop.DrawList, new Brush { Place = places[i], Rests = true });
            }

            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    /// <summary>
    /// A letter is drawn as four vertices. The frame run first clears away what was drawn before,
    /// and the block must have no outline, or the count would not be that of its letters.
    /// </summary>
    int LettersDrawn(TextBlock block)
    {
        host.Frame();
        block.Draw(host.Loop.DrawList, new Brush());
        return host.Loop.DrawList.Vertices.Length / 4;
    }
}
