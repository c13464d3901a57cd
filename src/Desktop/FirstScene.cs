/*
 * Draws a fixed picture of a level in a space 720 wide and 1280 high, with y growing upwards. Show
 * sets up the camera, the level and an emitter of stars. Paint keeps the DrawList it is given in a
 * field that the drawing methods share, so they work only once Paint has set it. Later calls draw
 * over earlier ones, so their order matters. The finger on the wheel moves with the game clock.
 */
using System.Numerics;
using Petalwheel.Engine;

namespace Petalwheel.Desktop;

/// <summary>A level as it will look, drawn without any rules behind it: board, wheel, falling petals.</summary>
sealed class FirstScene : Visual
{
    const float CellStep = 71;
    static readonly Vector2 room = new(300, 100);
    static readonly Color rose = Color.Parse("#F36C8D"), ink = Color.Parse("#4A2440"), sky = Color.Parse("#8FD0F0"), haze = Color.Parse("#F3F4E8");

    readonly Dictionary<(string, float), TextBlock> texts = [];
    DrawList list = null!;

    public static void Show(GameLoop loop)
    {
        new SceneObject("Camera").Add<ViewCamera>();
        new SceneObject("Level").Add<FirstScene>().SortingOrder = -1;
        var stars = new SceneObject("Stars").Add<Emitter>();
        stars.Place.Position = new Vector3(0, 5.2f, 0);
        stars.Sprite = loop.Pictures.Get("Texture/Ui/star-on");
        (stars.Rate, stars.Life, stars.Speed, stars.Size) = (5, new Vector2(4, 7), new Vector2(0.1f, 0.4f), new Vector2(0.12f, 0.3f));
        (stars.Birthplace, stars.Gravity, stars.Spin, stars.Turn) = (new Vector2(6, 0), 0.5f, new Vector2(-60, 60), new Vector2(0, 360));
        // Pairs of age and opacity, with age as a share of the life: a star that lives 5 fades in
        // until 0.5 and out from 4.
        stars.AlphaOverLife = Curve.Parse("0 0; 0.1 1; 0.8 1; 1 0");

    }

    protected override void Paint(DrawList drawing, in Brush brush)
    {
        list = drawing;
        DrawMeadow();
        Frame("ribbon-rose", 360, 1216, 248, 98);
        Write("Level 12", 360, 1221, 32, Color.White, Color.Parse("#A5375E"));
        Picture("round-plain", 48, 1226, 60);
        Picture("round-plain", 679, 1226, 60);
        Frame("counter-pill-plain", 580, 1226, 124, 52);
        Picture("coin", 523, 1226, 56);
        Write("1,250", 590, 1225, 27, ink);

        DrawBoard();
        DrawWheel();
        Picture("round-honey", 70, 242, 86);
        Picture("round-sky", 70, 114, 86);
        Picture("round-lilac", 650, 242, 86);
        Picture("round-rose", 650, 114, 86);
        Picture("gift-closed", 652, 480, 78);
    }

    void DrawMeadow()
    {
        var ground = new Brush();
        // The corners carry the colours, so sky blends into haze from 1280 down to 560.
        list.Mesh(ground, Texture.White,
            [new(0, 1280, 0, 0, sky.Packed), new(720, 1280, 0, 0, sky.Packed), new(720, 560, 0, 0, haze.Packed), new(0, 560, 0, 0, haze.Packed)], [0, 1, 2, 0, 2, 3]);
        list.Line(ground with { Color = Color.Parse("#7CC46F") }, [new(40, 620)], 500);
        list.Line(ground with { Color = Color.Parse("#86CB72") }, [new(720, 660)], 460);
        list.Line(ground with { Color = Color.Parse("#A5D987") }, [new(330, 180)], 1000);
        // The middle of this line lies far below the screen; half its width, 900, lifts its upper
        // edge to about 490 on the left and 455 on the right.
        list.Line(ground with { Color = Color.Parse("#8ECB68") }, [new(-200, -400), new(1000, -460)], 1800);
    }

    void DrawBoard()
    {
        string[] rows = ["  DEN   ", "  E  .  ", "  A  .  ", "GARDEN  ", ".    .  ", ".    .  ", "....    "];
        for (var row = 0; row < rows.Length; row++)
        {
            for (var column = 0; column < rows[row].Length; column++)
            {
                var letter = rows[row][column];
                if (letter == ' ')
                    continue;

                // Row 0 is the top one, so y falls as rows grow: the G of GARDEN, column 0 in row
                // 3, lands at (182, 893).
                var (x, y) = (182 + column * CellStep, 1106 - row * CellStep);
                Picture(letter == '.' ? "board-cell-empty" : row == 0 ? "board-cell-fresh" : "board-cell-found", x, y, 66);
                if (letter != '.')
                    Write(letter.ToString(), x, y + 1, 44, Color.White, font: "Fredoka");
            }
        }
    }

    void DrawWheel()
    {
        Picture("wheel", 360, 298, 432);
        const string letters = "ANEGDR";
        Span<Vector2> places = stackalloc Vector2[letters.Length];
        for (var i = 0; i < places.Length; i++)
        {
            // Sine goes to x and cosine to y, so place 0 is at the top, (360, 420), and the others
            // follow clockwise in steps of 60 degrees.
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / places.Length);
            places[i] = new Vector2(360 + sine * 122, 298 + cosine * 122);
        }

        var finger = new Vector2(430 + MathF.Sin((float)Clocks.Game * 2) * 12, 206);
        // Places 5, 0, 1 and 3 hold R, A, N and G, the word written above the wheel; isChosen
        // below has to name the same four.
        ReadOnlySpan<Vector2> way = [places[5], places[0], places[1], places[3], finger];
        list.Line(new Brush { Color = Color.Parse("#C93E69") }, way, 22);
        list.Line(new Brush { Color = rose }, way, 16);
        for (var i = 0; i < places.Length; i++)
        {
            var isChosen = i is 5 or 0 or 1 or 3;
            if (isChosen)
                Picture("round-rose", places[i].X, places[i].Y, 84);

            Write(letters[i].ToString(), places[i].X, places[i].Y + 2, 60, isChosen ? Color.White : ink, font: "Fredoka");
        }

        Frame("button-rose-large", 360, 578, 268, 76);
        Write("RANG", 360, 580, 46, Color.White, font: "Fredoka");
    }

    void Picture(string name, float x, float y, float width)
    {
        // The height follows from the width, so proportions stay: a sprite of 120 by 60 drawn 60
        // wide is 30 high. Without a sprite nothing is drawn.
        if (Loop.Pictures.Get($"Texture/Ui/{name}") is { } sprite)
            list.Picture(At(x, y), sprite, Area.Around(sprite.Size * (width / sprite.Size.X)));
    }

    void Frame(string name, float x, float y, float width, float height)
    {
        if (Loop.Pictures.Get($"Texture/Ui/{name}") is { } sprite)
            list.Sliced(At(x, y), sprite, Area.Around(new Vector2(width, height)));
    }

    void Write(string value, float x, float y, float size, Color color, Color? outline = null, string font = "Baloo 2")
    {
        // Blocks are reused by value and size, so both A's on the board share one. Font and
        // outline stay as the first call with that pair set them; colour and place are set at each
        // call.
        if (!texts.TryGetValue((value, size), out var text))
        {
            text = texts[(value, size)] = new TextBlock
            {
                Value = value, Room = room, Size = size, Font = font, Weight = 800, HasOutline = outline is not null, OutlineColor = outline ?? Color.Black,
            };
        }

        text.Color = color;
        text.Draw(list, At(x - room.X / 2, y - room.Y / 2));
    }

    static Brush At(float x, float y) => new() { Place = Matrix3x2.CreateTranslation(x, y), Rests = true };
}
