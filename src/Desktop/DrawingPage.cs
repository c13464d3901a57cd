/*
 * Fills a page with samples of the engine's drawing: sprites, particles, a ribbon, looks, clips
 * and groups. Show sets it up: it makes scene objects and joins two callbacks to the loop, Draw in
 * the Drawing phase and the comet's movement in the Tweens phase. Draw writes its samples into the
 * loop's DrawList through local helpers, which leave out a picture that cannot be found. What
 * these callbacks move follows Clocks.Game.
 */
using System.Numerics;
using Petalwheel.Engine;

namespace Petalwheel.Desktop;

/// <summary>Everything that can be drawn, on one page.</summary>
static class DrawingPage
{
    public static void Show(GameLoop loop)
    {
        loop.Join(FramePhase.Drawing, () => Draw(loop));
        new SceneObject("Camera").Add<ViewCamera>();
        var meadow = new SceneObject("Meadow").Add<SpriteView>();
        (meadow.Sprite, meadow.Color) = (Sprite.Plain, Color.Parse("#9ED36A"));
        meadow.Place.LocalScale = new Vector3(8, 14, 1);

        var petals = new SceneObject("Petals").Add<Emitter>();
        petals.Place.Position = new Vector3(0, 5.2f, 1);
        petals.Sprite = loop.Pictures.Get("Texture/Ui/star-on");
        (petals.Rate, petals.Life, petals.Speed, petals.Size) = (12, new Vector2(2, 4), new Vector2(0.2f, 0.6f), new Vector2(0.15f, 0.35f));
        (petals.Birthplace, petals.Gravity, petals.Spin, petals.Turn) = (new Vector2(6, 0), 0.6f, new Vector2(-90, 90), new Vector2(0, 360));
        // Pairs of time and alpha: a petal fades in during the first fifth of its life and out
        // during the last.
        petals.AlphaOverLife = Curve.Parse("0 0; 0.2 1; 0.8 1; 1 0");
        petals.SortingLayer = SortingLayer.UI;

        var comet = new SceneObject("Comet");
        var trail = comet.Add<Ribbon>();
        (trail.Width, trail.Life, trail.Color, trail.SortingLayer) = (0.3f, 0.8f, Color.Parse("#FFBE38"), SortingLayer.UI);
        loop.Join(FramePhase.Tweens, () =>
        {
            // The place is worked out from the clock, not added up, so the frame rate does not
            // bend the path. It is an ellipse around (0, -2.7), and one round takes 2π / 3, about
            // 2.1 seconds.
            var (sine, cosine) = MathF.SinCos((float)loop.Clocks.Game * 3);
            comet.Place.Position = new Vector3(cosine * 2.2f, -2.7f + sine * 0.5f, 0);
        });
    }

    static void Draw(GameLoop loop)
    {
        var list = loop.DrawList;
        var time = (float)loop.Clocks.Game;
        Sliced("panel", 360, 760, 620, 760);
        Sliced("ribbon-rose", 360, 1150, 440, 104);
        Picture("close", 660, 1130);
        // The centres lie at 1000, 864 and 728; with a height of 120 that leaves 16 between two
        // cards.
        for (var i = 0; i < 3; i++)
            Sliced(new[] { "card-cream", "card-done", "card-gold" }[i], 360, 1000 - i * 136, 560, 120);

        // Goes to Stretched directly, because Sliced makes a brush without a Look.
        Stretched(new Brush { Place = Matrix3x2.CreateTranslation(210, 470), Look = loop.Looks.Find("FlowLight"), Rests = true }, "button-green-large", new Vector2(220, 88));
        Sliced("button-honey-large", 460, 470, 220, 60);

        Picture("coin", 140, 1000);
        Picture("star-on", 240, 1000);
        Picture("badge", 340, 1000);
        Picture("round-lilac", 440, 1000);

        // The same picture four times, 140 apart, each with a single property of Look changed, so
        // that the effects can be compared.
        Dim(new Look("grey") { Grey = 1 }, "gift-closed", 150);
        Dim(new Look("dark") { Tint = new Color(0.5f, 0.5f, 0.5f) }, "gift-closed", 290);
        Dim(new Look("flash") { Flash = 0.5f }, "gift-closed", 430);
        Dim(new Look("glow") { Glow = 1 }, "gift-closed", 570);

        // The rotation has to come first in the product: the other way round the button would
        // swing about the page's origin. The angle stays between 0.2 and 0.4.
        var turned = new Brush { Place = Matrix3x2.CreateRotation(0.3f + MathF.Sin(time) * 0.1f) * Matrix3x2.CreateTranslation(120, 250) };
        Stretched(turned, "button-rose-small", new Vector2(150, 66));

        list.Line(new Brush { Color = Color.Parse("#F36C8D").WithAlpha(0.7f) }, [new(240, 200), new(330, 300), new(360, 180), new(480, 290)], 26);
        list.ClipIn(new Brush { Place = Matrix3x2.CreateTranslation(600, 250) }, Area.Around(new Vector2(150, 120)), 30);
        // The fill is as large as the page; only the clip around it keeps it small. The ClipOut
        // below must follow, or later samples would be cut too.
        list.Fill(new Brush { Color = Color.Parse("#55B4EA") }, new Area(0, 0, 720, 1280));
        Picture("wheel", 600, 250);
        list.ClipOut();

        // The alpha belongs to the group, not to the two buttons, which overlap from x 120 to 220.
        list.GroupIn(new Brush { Color = Color.White.WithAlpha(0.5f) });
        Sliced("button-green-small", 140, 100, 160, 66);
        Sliced("button-rose-small", 200, 80, 160, 66);
        list.GroupOut();

        list.ClipIn(new Brush { Place = Matrix3x2.CreateTranslation(560, 90) }, Area.Around(new Vector2(200, 80)), 40, hole: true);
        list.Fill(new Brush { Color = new Color(0.54f, 0.56f, 0.66f), Look = new Look("shade") { Multiplies = true } }, new Area(380, 0, 720, 180));
        list.ClipOut();

        void Picture(string name, float x, float y)
        {
            if (loop.Pictures.Get($"Texture/Ui/{name}") is { } sprite)
                list.Picture(new Brush { Place = Matrix3x2.CreateTranslation(x, y), Rests = true }, sprite, Area.Around(sprite.Size));
        }

        void Dim(Look look, string name, float x)
        {
            // Scales to a height of 100 and keeps the proportions: 200 x 250 becomes 80 x 100.
            if (loop.Pictures.Get($"Texture/Ui/{name}") is { } sprite)
                list.Picture(new Brush { Place = Matrix3x2.CreateTranslation(x, 380 + 240), Look = look, Rests = true }, sprite, Area.Around(sprite.Size * (100 / sprite.Size.Y)));
        }

        void Sliced(string name, float x, float y, float width, float height) =>
            Stretched(new Brush { Place = Matrix3x2.CreateTranslation(x, y), Rests = true }, name, new Vector2(width, height));

        void Stretched(in Brush brush, string name, Vector2 size)
        {
            if (loop.Pictures.Get($"Texture/Ui/{name}") is { } sprite)
                list.Sliced(brush, sprite, Area.Around(size));
        }
    }
}
