/*
 * Times a canvas of 125 rows in four ways: laid out after all its texts changed, with one text
 * changed, written to the draw list, and searched for what lies under a touch. `Take` builds the
 * rows once, and the measures share them. Only the layout has a rival, `AddUp`, which sets the
 * same strings on bare text blocks. Both read the counter `turn`, which `LayOut` moves on, so ours
 * has to run before the rival in each pair, as `Pace.Of` does.
 */
using System.Numerics;
using Petalwheel.Engine;

namespace Petalwheel.Bench;

/// <summary>A screen of a thousand widgets. The rival of its layout is a loop that measures the same texts and adds up the same numbers.</summary>
static class CanvasMeasures
{
    /// <summary>
    /// A row makes eight objects: itself, four pictures, the box of words and two texts, and 125 *
    /// 8 = 1000.
    /// </summary>
    const int RowCount = 125, PicturesInRow = 4;
    const float Gap = 4;

    static int turn;

    public static IEnumerable<Measure> Take()
    {
        using var host = new TestHost();
        var screen = new SceneObject("Screen", host.Root).Add<Column>();
        screen.Gap = Gap;
        var texts = new List<Text>();
        for (var i = 0; i < RowCount; i++)
            AddRow(screen.Object, texts);

        Pace.WarmUp(() =>
        {
            ChangeOne(screen, texts);
            host.Frame();
        });

        var bare = texts.ConvertAll(_ => new TextBlock());
        var (ours, rival) = Pace.Of(() => LayOut(texts), () => AddUp(bare));
        yield return new Measure("1000 widgets laid out", ours, rival, "ms", 0.7);
        yield return new Measure("one text changed among them", Pace.Of(() => ChangeOne(screen, texts)), null, "ms", 0.02);
        yield return new Measure("1000 widgets written to the draw list", Pace.Of(host.Frame), null, "ms", 0.3);
        yield return new Measure("a touch finds its way among them", Pace.Of(() => host.Loop.Canvases.Top(new Vector2(360, 640))), null, "ms", 0.06);
    }

    /// <summary>A row, four pictures, and two texts in a box of their own.</summary>
    static void AddRow(SceneObject screen, List<Text> texts)
    {
        var row = new SceneObject("Row", screen).Add<Row>();
        row.Gap = Gap;
        for (var i = 0; i < PicturesInRow; i++)
            new SceneObject("Picture", row.Object).Add<Picture>().Sprite = Sprite.Plain;

        var words = new SceneObject("Words", row.Object).Add<Column>();
        texts.Add(new SceneObject("Title", words.Object).Add<Text>());
        texts.Add(new SceneObject("Line", words.Object).Add<Text>());
    }

    /// <summary>Every text is another one than before.</summary>
    static void LayOut(List<Text> texts)
    {
        turn++;
        for (var i = 0; i < texts.Count; i++)
            texts[i].Set($"{turn + i} letters");

        // The centre is thrown away. It is read so that the work of placing the texts falls into
        // the timed turn.
        _ = texts[^1].Box.StageCenter;
    }

    static void AddUp(List<TextBlock> texts)
    {
        var (height, widest) = (0f, 0f);
        for (var i = 0; i < texts.Count; i++)
        {
            // The same string that `LayOut` has just set, since this loop leaves `turn` as it is.
            texts[i].Set($"{turn + i} letters");
            height += texts[i].PreferredHeight + Gap;
            widest = MathF.Max(widest, texts[i].PreferredWidth + PicturesInRow * (100 + Gap));
        }
    }

    static void ChangeOne(Column screen, List<Text> texts)
    {
        texts[0].Set($"{turn++} letters");
        _ = texts[^1].Box.StageCenter + screen.Box.Size;
    }
}
