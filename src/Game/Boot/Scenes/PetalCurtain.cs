using System.Numerics;

namespace Petalwheel.Boot;

/// <summary>A curtain of blossoms that opens over the whole screen and folds up again. Its colours tell what comes, and so does its ribbon.</summary>
public sealed class PetalCurtain : Component
{
    const float Spacing = 170, Row = 156;
    const double Bloom = 0.24, Spread = 0.16;

    /// <summary>Every so manyth blossom is near.</summary>
    const int Near = 7;

    /// <summary>How large the blossoms are, the far ones first.</summary>
    static readonly float[] sizes = [1.06f, 0.84f, 0.6f];

    /// <summary>Light, middle and deep.</summary>
    static readonly Dictionary<string, Color[]> skins = new Dictionary<string, string>
    {
        ["interludeUsual_normal"] = "#FFDCE6 #FFB3C6 #F48CA9",
        ["interludeUsual_hard"] = "#E6DAFB #C9B0F2 #A487DD",
        ["interludeUsual_expert"] = "#FFEFC4 #FFD57A #F7B23A",
        ["xingxing"] = "#D3EEFD #97D2F5 #55ADE2",
        ["yunti"] = "#DDF3C9 #A9DE8D #6BBE55",
        ["PaidCutscene_1"] = "#FBD3DC #F0A0B3 #D05F7F",
        ["PaidCutscene_501"] = "#C3C8F3 #7F87D8 #4A52A8",
        ["ActyHarbour_1"] = "#FFF6E0 #8ED3E6 #3C8FBE",
        ["ActyClock_1"] = "#FFE9CC #EBB98A #B9794F",
        ["ActyButterfly_1"] = "#FFE3B8 #FFB27A #EE7F5C",
        ["ActyPalette_1"] = "#FFE08F #F79AB8 #8FCBEF",
    }.ToDictionary(static skin => skin.Key, static skin => skin.Value.Split(' ').Select(static tone => Color.Parse(tone)).ToArray());

    [Bind("Ground")] Picture ground = null!;
    [Bind("Blossom")] Picture far = null!;
    [Bind("Near")] Picture near = null!;
    [Bind("Ribbon")] SceneObject ribbon = null!;
    [Bind("Ribbon/Text")] Text title = null!;

    [NotCopied] readonly List<Picture> blossoms = [];

    public bool IsMoving { get; private set; }

    /// <summary>What the ribbon says when it comes.</summary>
    public string Title { set => title.Value = value; }

    /// <summary>"begin" covers the screen, "logo_open" too and says what comes, "end" uncovers it.</summary>
    public void Play(string animation, string skin, Action done)
    {
        Object.Active = true;
        IsMoving = true;
        Plant();
        Colour(skin);
        if (animation == "end")
            Fold();
        else
            Open(withRibbon: animation == "logo_open" && title.Value != "");

        Loop.Routines.After(Spread + Bloom, () =>
        {
            IsMoving = false;
            done();
        }, Object);
    }

    void Open(bool withRibbon)
    {
        foreach (var blossom in blossoms)
        {
            blossom.Place.LocalScale = Vector3.Zero;
            blossom.Object.ScaleTo(1, Bloom).After(DelayOf(blossom)).With(Ease.OutBack).Replacing();
        }

        ground.Alpha = 0;
        ground.FadeTo(1, Bloom / 2).After(Spread + Bloom / 2).Replacing();
        ribbon.Active = withRibbon;
        ribbon.Place.LocalScale = Vector3.Zero;
        ribbon.ScaleTo(1, Bloom).After(Spread).With(Ease.OutBack).Replacing();
    }

    void Fold()
    {
        foreach (var blossom in blossoms)
            blossom.Object.ScaleTo(0, Bloom).After(DelayOf(blossom)).With(Ease.InCubic).Replacing();

        ground.FadeTo(0, Bloom / 2).Replacing();
        ribbon.ScaleTo(0, Bloom).With(Ease.InBack).Replacing();
    }

    /// <summary>As many as the window needs, in rows that stand in the gaps of those below. Far ones lie below near ones.</summary>
    void Plant()
    {
        var size = Loop.Stage.Window.Size;
        var (columns, rows) = ((int)(size.X / Spacing) + 2, (int)(size.Y / Row) + 2);
        if (blossoms.Count == columns * rows)
            return;

        blossoms.ForEach(static blossom => blossom.Object.Destroy());
        blossoms.Clear();
        foreach (var i in Enumerable.Range(0, columns * rows).OrderBy(DepthOf))
        {
            var (row, column) = (i / columns, i % columns);
            var blossom = (IsNear(i) ? near : far).Object.Copy(Object).Get<Picture>()!;
            blossom.Object.Active = true;
            blossom.Box.Size *= sizes[DepthOf(i)] * (IsNear(i) ? 1.5f : 1);
            blossom.Box.AnchoredPosition = new Vector2((column + row % 2 * 0.5f - (columns - 0.5f) / 2 + 0.25f) * Spacing, (row - (rows - 1) / 2f) * Row);
            blossom.Place.LocalTurn = new Vector3(0, 0, i * 47 % 72);
            blossoms.Add(blossom);
        }

        (far.Object.Active, near.Object.Active) = (false, false);
        ribbon.MoveToFront();
    }

    void Colour(string skin)
    {
        var tones = skins.GetValueOrDefault(skin, skins["interludeUsual_normal"]);
        ground.Color = tones[^1].WithAlpha(ground.Alpha);
        for (var i = 0; i < blossoms.Count; i++)
            blossoms[i].Color = tones[^(1 + i * tones.Length / blossoms.Count)];
    }

    /// <summary>Scattered, but the same each time.</summary>
    static int DepthOf(int number) => IsNear(number) ? sizes.Length - 1 : (int)((uint)number * 2654435761 >> 20) % sizes.Length;

    static bool IsNear(int number) => number % Near == Near / 2;

    /// <summary>It opens from the lower left corner to the upper right one.</summary>
    double DelayOf(Picture blossom)
    {
        var place = blossom.Box.AnchoredPosition / Loop.Stage.Window.Size + new Vector2(0.5f);
        return Math.Clamp((place.X + place.Y) / 2, 0, 1) * Spread;
    }
}
