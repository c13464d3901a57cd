/*
 * Widgets are called anew in each pass, between Begin and End: a call writes its text into a
 * block, gets a place in the open group, draws itself and answers from the input gathered since
 * the last pass. No widget is known by a name; texts and fields are told apart by their number in
 * the order of calls, so that order should hold from pass to pass. The claims of a pass stay until
 * the next Begin, so that Covers can tell in between whose the pointer is.
 */
using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// Draws a panel and answers what the player did to it in the same call. Sizes and places are whole window pixels, from the upper left,
/// y down. A size of 0 takes what is fitting.
/// </summary>
public sealed partial class PanelGui
{
    const int TextMargin = 10;

    readonly PanelInput input = new();
    /// <summary>
    /// Grows to the greatest number of texts that a pass has written; textNumber is the next one to
    /// hand out.
    /// </summary>
    readonly List<TextBlock> texts = [];
    /// <summary>
    /// Clipped to the group they were drawn in, so a part that is cut off holds no pointer.
    /// </summary>
    readonly List<PanelRect> claims = [];
    DrawList list = null!;
    Func<int, Sprite> groundOf = static _ => Sprite.Plain;
    Brush brush = new();
    Vector2 window;
    /// <summary>
    /// The focus is the number of the listening field, or -1 for none; the caret is an index into
    /// its text, from 0 to its length.
    /// </summary>
    int textNumber, fieldNumber, focus = -1, caret;
    bool focusSeen;

    public int WindowWidth => (int)window.X;
    public int WindowHeight => (int)window.Y;

    public int FontSize { get; set; }
    public string Font { get; set; } = "";
    public Color TextColor { get; set; }
    public Color ButtonColor { get; set; }
    public Color EdgeColor { get; set; }
    public TextAlign Align { get; set; }

    /// <summary>Of the corners.</summary>
    public int Radius { get; set; }

    /// <summary>How much of a button's darker edge shows below its face.</summary>
    public int Lip { get; set; }

    internal PanelInput Input => input;

    /// <summary>A text field listens: what is typed is not for the game.</summary>
    internal bool IsTyping => focus >= 0;

    public void Label(string text, int width = 0, int height = 0)
    {
        var block = Write(text);
        // In a row a label takes its own width, so that others fit beside it; elsewhere it takes
        // the whole room.
        width = width > 0 ? width : groups[^1].IsRow ? (int)MathF.Ceiling(block.PreferredWidth) : RoomWidth;
        // Write hands blocks out with wrapping off; it goes on before HeightAt is asked, which has
        // to count the wrapped lines.
        block.Wraps = true;
        var place = Place(width, height > 0 ? height : (int)MathF.Ceiling(block.HeightAt(width)));
        Show(block, place, Align, 0);
    }

    /// <summary>True in exactly one pass for each click.</summary>
    public bool Button(string text, int width = 0, int height = 0) => Press(text, width, height, ButtonColor, TextAlign.Center);

    /// <summary>
    /// The value comes back flipped in the pass of the click and the caller has to store it, as
    /// nothing is remembered here.
    /// </summary>
    public bool Toggle(bool value, string text, int width = 0, int height = 0) =>
        Press($"{(value ? "[x]" : "[  ]")}  {text}", width, height, value ? ButtonColor : ButtonColor * new Color(1, 1, 1, 0.5f), TextAlign.Left) ? !value : value;

    /// <summary>The number of the chosen name.</summary>
    public int Choice(int chosen, IReadOnlyList<string> names, int perRow = 3, int width = 0)
    {
        width = width > 0 ? width : RoomWidth;
        // Whole pixels, rounded down: a width of 400 with 3 per row and a spacing of 6 gives (400
        // - 12) / 3 = 129, and one pixel stays free. A perRow of 0 would divide by zero.
        var cell = (width - (perRow - 1) * Spacing) / perRow;
        using var column = Column(width);
        for (var i = 0; i < names.Count; i += perRow)
        {
            using var row = Row();
            for (var j = i; j < Math.Min(names.Count, i + perRow); j++)
            {
                if (Press(names[j], cell, 0, j == chosen ? ButtonColor : ButtonColor * new Color(1, 1, 1, 0.5f), TextAlign.Center))
                    chosen = j;
            }
        }

        return chosen;
    }

    /// <summary>A number with a button for less and one for more.</summary>
    public T Stepper<T>(T value, T step, int width = 0) where T : struct, System.Numerics.INumber<T>
    {
        width = width > 0 ? width : RoomWidth;
        using var row = Row(width);
        var side = LineHeight;
        // Less is applied before the label is written, so the new number shows at once; more is
        // applied after it and shows in the next pass.
        if (Button("-", side))
            value -= step;

        var align = Align;
        Align = TextAlign.Center;
        // The label gets what the two square buttons and two gaps leave: of 200, with sides of 34
        // and a spacing of 6, that is 120.
        Label(value.ToString(null, null), width - 2 * (side + Spacing), side);
        Align = align;
        return Button("+", side) ? value + step : value;
    }

    /// <summary>A line to type in; it listens from a click on it until a click elsewhere, Enter or Escape.</summary>
    public string Field(string text, int width = 0, int height = 0)
    {
        // Counted even when the field is not in focus. A field that appears before the listening
        // one shifts the numbers, and the focus with them.
        var number = fieldNumber++;
        var place = Place(width > 0 ? width : RoomWidth, height > 0 ? height : LineHeight);
        var block = Write(text);
        var clicked = input.Click is { } click && Hits(place, click.Pressed);
        // The caret goes to the end for now, so that letters typed in the same pass are appended;
        // its place under the click is found below, when the block has its final text.
        if (clicked)
            (focus, caret) = (number, block.Length);
        else if (input.Click is not null && focus == number)
            focus = -1;

        if (focus == number)
        {
            focusSeen = true;
            text = Type(text);
            block.Set(text);
        }

        Claim(place);
        Fill(place, new Color(1, 1, 1, 0.92f), rounded: true);
        block.Color = new Color(0.2f, 0.1f, 0.2f);
        if (clicked)
        {
            // LetterNear needs the room and alignment of this pass, which Show would set only
            // afterwards. The click is then counted from the left edge of the text.
            Arrange(block, place, TextAlign.Left, TextMargin);
            caret = block.LetterNear(new Vector2(input.Click!.Value.Released.X - place.X - TextMargin, place.Height / 2f));
        }

        Show(block, place, TextAlign.Left, TextMargin);
        // Asked again, because Enter or Escape in Type may have ended the focus.
        if (focus == number)
        {
            // A text longer than the field would push the caret out, so it stops 4 pixels before
            // the right edge.
            var at = place.X + TextMargin + (int)block.BoundsOf(caret).Left;
            Fill(new PanelRect(Math.Min(at, place.Right - 4), place.Y + 5, 2, place.Height - 10), new Color(0.2f, 0.1f, 0.2f), rounded: false);
        }

        return text;
    }

    /// <summary>Plain colour behind whatever follows; clicks on it do not reach the game.</summary>
    public void Ground(PanelRect place, Color color, bool rounded = false)
    {
        Claim(place);
        Fill(place, color, rounded);
    }

    /// <summary>
    /// Settings go back to their defaults here, so what a panel changes lasts for one pass only.
    /// </summary>
    internal void Begin(DrawList drawList, Stage stage, Func<int, Sprite> findGround)
    {
        (list, window, groundOf, brush.Place) = (drawList, stage.WindowSize, findGround, stage.FromPixels);
        (FontSize, Spacing, Font, Align, Radius, Lip) = (17, 6, "Nunito", TextAlign.Left, 7, 0);
        (TextColor, ButtonColor, EdgeColor) = (Color.White, new(0.46f, 0.33f, 0.6f, 0.96f), new(1, 1, 1, 0.45f));
        (textNumber, fieldNumber, groupNumber, focusSeen) = (0, 0, 0, false);
        claims.Clear();
        groups.Clear();
        // Widgets read the innermost group for their room and clip, so one as large as the window
        // has to be open before the first of them.
        Begin(new Group { Width = WindowWidth, Clip = new PanelRect(0, 0, WindowWidth, WindowHeight), Floats = true });
    }

    internal void End()
    {
        Close(0);
        // The listening field was not drawn in this pass. Without this, IsTyping would stay true
        // and keys would go on being kept from the game.
        if (!focusSeen)
            focus = -1;

        // Comes last, as it drops the click and the typed notes that the widgets have just read.
        input.EndPass();
    }

    /// <summary>Whether the last pass drew something there that pointers cannot pass.</summary>
    internal bool Covers(Vector2 point) => claims.Exists(place => place.Contains(point));

    internal void LoseFocus() => focus = -1;

    int LineHeight => FontSize * 2;

    bool Press(string text, int width, int height, Color color, TextAlign align)
    {
        var block = Write(text);
        width = width > 0 ? width : groups[^1].IsRow ? (int)MathF.Ceiling(block.PreferredWidth) + 2 * TextMargin : RoomWidth;
        var place = Place(width, height > 0 ? height : LineHeight);
        // Only for the look: a button rises again when the pointer slides off it, and sinks when
        // it comes back.
        var isDown = input.IsPressed && Hits(place, input.PressedAt) && Hits(place, input.Pointer);
        Claim(place);
        var dark = color * new Color(0.7f, 0.7f, 0.7f);
        if (Lip > 0)
            Fill(place, dark, rounded: true);

        // The face is shorter by the lip and moves down by it when pressed. With a height of 76
        // and a lip of 7 it is 69 high and sinks from 0 to 7, where it ends level with the dark
        // edge. Without a lip the colour darkens instead.
        var face = place with { Y = place.Y + (isDown ? Lip : 0), Height = place.Height - Lip };
        Fill(face, isDown && Lip == 0 ? dark : color, rounded: true);
        block.Shrinks = true;
        Show(block, face, align, TextMargin);
        // Press and release must both lie on the button, so sliding off before letting go takes
        // the press back.
        return input.Click is { } click && Hits(place, click.Pressed) && Hits(place, click.Released);
    }

    string Type(string text)
    {
        // The caller may have passed a shorter text than in the last pass.
        caret = Math.Clamp(caret, 0, text.Length);
        foreach (var note in input.Typed)
        {
            switch (note.Kind, note.Key)
            {
                case (InputKind.Character, _):
                    var typed = note.Character.ToString();
                    text = text.Insert(caret, typed);
                    // Moved by the length of the string, as one character may take more than one
                    // char.
                    caret += typed.Length;
                    break;
                case (InputKind.KeyDown, Key.Backspace) when caret > 0:
                    text = text.Remove(caret - 1, 1);
                    caret--;
                    break;
                case (InputKind.KeyDown, Key.Delete) when caret < text.Length:
                    text = text.Remove(caret, 1);
                    break;
                case (InputKind.KeyDown, Key.Left): caret = Math.Max(0, caret - 1); break;
                case (InputKind.KeyDown, Key.Right): caret = Math.Min(text.Length, caret + 1); break;
                case (InputKind.KeyDown, Key.Home): caret = 0; break;
                case (InputKind.KeyDown, Key.End): caret = text.Length; break;
                // Notes that follow in the same pass are left out.
                case (InputKind.KeyDown, Key.Enter or Key.Escape): focus = -1; return text;
            }
        }

        return text;
    }

    /// <summary>The next text of this pass; blocks are used again, so that a panel at rest shapes nothing anew.</summary>
    TextBlock Write(string text)
    {
        if (textNumber == texts.Count)
            texts.Add(new TextBlock { Rich = false, Weight = 700 });

        // Every setting is written again below, since the block may have served another kind of
        // widget in the last pass.
        var block = texts[textNumber++];
        block.Set(text);
        (block.Font, block.Size, block.Color, block.Wraps, block.Shrinks, block.SmallestSize) = (Font, FontSize, TextColor, false, false, 8);
        return block;
    }

    /// <summary>
    /// The room is never less than 1: a width of 15 with margins of 10 would give -5.
    /// </summary>
    static void Arrange(TextBlock block, PanelRect place, TextAlign align, int margin) =>
        (block.Room, block.Align, block.Rise) = (new Vector2(Math.Max(1, place.Width - 2 * margin), Math.Max(1, place.Height)), align, TextRise.Middle);

    void Show(TextBlock block, PanelRect place, TextAlign align, int margin)
    {
        Arrange(block, place, align, margin);
        if (IsSeen(place))
            block.Draw(list, brush.Moved(new Vector2(place.X + margin, window.Y - place.Bottom)));
    }

    void Fill(PanelRect place, Color color, bool rounded)
    {
        if (!IsSeen(place))
            return;

        var filling = brush with { Color = color };
        // The white ground is tinted by the brush, and slicing keeps its corners at their size
        // whatever the place measures.
        if (rounded)
            list.Sliced(filling, groundOf(Radius), AreaOf(place));
        else
            list.Fill(filling, AreaOf(place));
    }

    /// <summary>Keeps pointers away from the game there.</summary>
    void Claim(PanelRect place) => claims.Add(place.Overlap(groups[^1].Clip));

    bool IsSeen(PanelRect place) => place.Overlap(groups[^1].Clip) is { Width: > 0, Height: > 0 };

    /// <summary>
    /// Drawing counts y upwards from the lower edge. In a window 720 high, a place at y 100 with a
    /// height of 34 reaches from 586 to 620.
    /// </summary>
    Area AreaOf(PanelRect place) => new(place.X, window.Y - place.Bottom, place.Right, window.Y - place.Y);
}
