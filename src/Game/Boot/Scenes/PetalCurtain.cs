using System.Numerics;

namespace Petalwheel.Boot;

/// <summary>A curtain of blossoms that opens over the whole screen and folds up again. Its colour tells what comes.</summary>
public sealed class PetalCurtain : Component
{
    const float Spacing = 168, Row = 150;
    const double Bloom = 0.45, Spread = 0.6, LogoUntil = 2.3;

    static readonly Dictionary<string, (string Light, string Deep)> skins = new()
    {
        ["interludeUsual_normal"] = ("#FFB3C6", "#F78DA8"),
        ["interludeUsual_hard"] = ("#C9B0F2", "#A98BE0"),
        ["interludeUsual_expert"] = ("#FFD98A", "#FFBE38"),
        ["xingxing"] = ("#9AD4F6", "#55B4EA"),
        ["yunti"] = ("#A8E08C", "#63BF4B"),
        ["PaidCutscene_1"] = ("#F2A0B4", "#D9607F"),
        ["PaidCutscene_501"] = ("#7C84D6", "#4A52A8"),
    };

    [Bind("Blossom")] Picture model = null!;
    [Bind("Logo")] SceneObject logo = null!;

    [NotCopied] readonly List<Picture> blossoms = [];

    public bool IsMoving { get; private set; }

    /// <summary>"begin" covers the screen, "end" uncovers it, "logo_open" does both and shows the game's name meanwhile.</summary>
    public void Play(string animation, string skin, Action done)
    {
        Object.Active = true;
        IsMoving = true;
        Plant();
        Colour(skin);
        logo.Active = animation == "logo_open";
        if (animation == "end")
        {
            Fold(0, done);
            return;
        }

        Open();
        if (animation == "logo_open")
        {
            logo.Place.LocalScale = Vector3.Zero;
            logo.ScaleTo(1, Bloom).After(Spread).With(Ease.OutBack).Replacing();
            logo.ScaleTo(0, Bloom / 2).After(LogoUntil - Bloom / 2);
            Fold(LogoUntil, done);
        }
        else
        {
            Loop.Routines.After(Spread + Bloom, () => End(done), Object);
        }
    }

    void Open()
    {
        foreach (var blossom in blossoms)
        {
            blossom.Place.LocalScale = Vector3.Zero;
            blossom.Object.ScaleTo(1, Bloom).After(DelayOf(blossom)).With(Ease.OutBack);
        }
    }

    void Fold(double after, Action done)
    {
        foreach (var blossom in blossoms)
            blossom.Object.ScaleTo(0, Bloom).After(after + DelayOf(blossom)).With(Ease.InCubic);

        Loop.Routines.After(after + Spread + Bloom, () => End(done), Object);
    }

    void End(Action done)
    {
        IsMoving = false;
        done();
    }

    /// <summary>As many as the stage needs, in rows that stand in the gaps of those below.</summary>
    void Plant()
    {
        model.Object.Active = false;
        var size = Loop.Stage.Size;
        var (columns, rows) = ((int)(size.X / Spacing) + 2, (int)(size.Y / Row) + 2);
        while (blossoms.Count < columns * rows)
            blossoms.Add(model.Object.Copy(Object).Get<Picture>()!);

        for (var i = 0; i < blossoms.Count; i++)
        {
            var (row, column) = (i / columns, i % columns);
            blossoms[i].Object.Active = true;
            blossoms[i].Box.AnchoredPosition = new Vector2((column + row % 2 * 0.5f - (columns - 0.5f) / 2 + 0.25f) * Spacing, (row - (rows - 1) / 2f) * Row);
            blossoms[i].Place.LocalTurn = new Vector3(0, 0, i * 47 % 72);
        }

        logo.MoveToFront();
    }

    void Colour(string skin)
    {
        var (light, deep) = skins.GetValueOrDefault(skin, skins["interludeUsual_normal"]);
        for (var i = 0; i < blossoms.Count; i++)
            blossoms[i].Color = Color.Parse(i % 3 == 0 ? deep : light);
    }

    /// <summary>It opens from the lower left corner to the upper right one.</summary>
    double DelayOf(Picture blossom)
    {
        var place = blossom.Box.AnchoredPosition / Loop.Stage.Size + new Vector2(0.5f);
        return Math.Clamp((place.X + place.Y) / 2, 0, 1) * Spread;
    }
}
