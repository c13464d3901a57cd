using System.Numerics;
using System.Text;

namespace Petalwheel.Engine;

/// <summary>
/// A line that the player types. It has the keyboard from a tap on it until Enter, Escape, or a tap elsewhere. Control with A chooses all of it, with V it
/// takes what was copied. What an input method puts together stands underlined where it will be. A screen can give it the keyboard too; Escape is for the
/// screen then, until the player has done something with the line.
/// </summary>
public sealed class Input : Control, IPointerClick, ISelect, IDeselect, IDrawn
{
    const char Dot = '•';
    const float PlaceholderAlpha = 0.5f, CaretWidth = 2.5f, LineWidth = 2, LineHeight = 0.18f;
    const double BlinkSeconds = 1;
    static readonly Color chosenGround = new(0.55f, 0.72f, 0.95f, 0.55f);

    [NotCopied] int caret;

    /// <summary>What is typed takes the place of everything.</summary>
    [NotCopied] bool isAllChosen;

    /// <summary>It has got the keyboard, and the player has not done anything with it yet.</summary>
    [NotCopied] bool isEntered;
    [NotCopied] double caretMovedAt;
    string value = "";

    /// <summary>Not typed yet, but shown.</summary>
    [NotCopied] string composed = "";

    /// <summary>Every real change, by the player or by code.</summary>
    public Signal<string> Changed = new();

    /// <summary>The player has finished.</summary>
    public Signal<string> Ended = new();

    /// <summary>With Enter: the player wants to go on with what is typed.</summary>
    public Signal Entered = new();

    public Text? Label { get; set; }

    /// <summary>Shown while nothing is typed.</summary>
    public string Placeholder
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = "";

    /// <summary>How many letters there may be; 0 is no limit.</summary>
    public int Limit { get; set; }

    /// <summary>Shows dots instead of letters.</summary>
    public bool Masked { get; set; }

    /// <summary>What stands there is a suggestion: the first tap chooses all of it, so that typing replaces it.</summary>
    public bool ChoosesAllFirst { get; set; }

    public string Value
    {
        get => value;
        set
        {
            var wanted = Cut(value ?? "");
            if (wanted == this.value)
                return;

            this.value = wanted;
            (caret, isAllChosen) = (Math.Min(caret, wanted.Length), false);
            Show();
            Changed.Raise(wanted);
        }
    }

    /// <summary>Takes its keys before a screen takes Escape.</summary>
    public override int Order => -1;

    bool HasKeyboard => IsRunning && Loop.Pointer.Selected == Object;

    protected internal override void OnCreated() => Show();

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        if (Loop.Pointer.Selected == Object)
            Loop.Pointer.Select(null);
    }

    protected internal override void Update()
    {
        foreach (var note in Loop.Keys.Typed)
        {
            if (!HasKeyboard)
                return;

            if (note.Kind == InputKind.Character)
                Type(note.Character);
            else if (note.Kind == InputKind.Composed)
                Compose(note.Text ?? "");
            else if (composed == "") // While a word is put together, keys are about that word.
                Press(note);

            isEntered = false;
        }
    }

    /// <summary>What is typed next replaces everything.</summary>
    public void ChooseAll()
    {
        MoveCaret(value.Length);
        isAllChosen = value != "";
    }

    /// <summary>The mark at which letters appear, or the ground of those that are chosen.</summary>
    void IDrawn.Draw(DrawList list, Brush brush)
    {
        if (!HasKeyboard || !Label.Exists())
            return;

        var labelAt = Box.FromStage(Label.Box.ToStage(Vector2.Zero));
        var (place, end) = (PlaceOf(caret).Moved(labelAt), PlaceOf(caret + composed.Length).Moved(labelAt).Left);
        Loop.Keys.TypingAt = (place with { Right = end }).Through(brush.Place);
        brush.Source = this;
        brush.Color = isAllChosen ? chosenGround : Label.Color.WithAlpha(1);
        if (composed != "")
        {
            var line = place.Bottom + place.Height * LineHeight;
            list.Fill(brush, new Area(place.Left, line - LineWidth, end, line));
        }

        if (isAllChosen)
            list.Fill(brush, place with { Left = PlaceOf(0).Moved(labelAt).Left, Right = end });
        else if ((Clocks.Real - caretMovedAt) % BlinkSeconds <= BlinkSeconds / 2)
            list.Fill(brush, new Area(end - CaretWidth / 2, place.Bottom, end + CaretWidth / 2, place.Top));
    }

    void ISelect.OnSelect(Touch touch)
    {
        isEntered = IsUsable;
        if (isEntered)
            MoveCaret(value.Length);
        else
            Loop.Pointer.Select(null);
    }

    void IDeselect.OnDeselect(Touch touch)
    {
        Compose("");
        Ended.Raise(value);
    }

    void IPointerClick.OnPointerClick(Touch touch)
    {
        var isFirst = isEntered;
        isEntered = false;
        if (isFirst && ChoosesAllFirst)
            ChooseAll();
        else if (Label.Exists() && value != "")
            MoveCaret(Masked ? value.Length : Label.LetterNear(Label.Box.FromStage(touch.Position)));
    }

    void Press(InputNote note)
    {
        switch (note.Key)
        {
            case Key.A when note.IsCommand:
                ChooseAll();
                break;
            case Key.V when note.IsCommand:
                foreach (var letter in Loop.Device.Clipboard.Text.EnumerateRunes())
                    Type(letter);

                break;
            case Key.Backspace when !RemoveChosen():
                Remove(Before(caret), caret);
                break;
            case Key.Delete when !RemoveChosen():
                Remove(caret, After(caret));
                break;
            case Key.Left:
                MoveCaret(Before(caret));
                break;
            case Key.Right:
                MoveCaret(After(caret));
                break;
            case Key.Home:
                MoveCaret(0);
                break;
            case Key.End:
                MoveCaret(value.Length);
                break;
            case Key.Enter when !note.IsRepeated:
                Loop.Pointer.Select(null);
                Entered.Raise();
                break;
            case Key.Escape when !isEntered && Loop.Keys.TakeBack():
                Loop.Pointer.Select(null);
                break;
        }
    }

    void Compose(string text)
    {
        if (text == composed)
            return;

        if (text != "")
            RemoveChosen();

        (composed, caretMovedAt) = (text, Clocks.Real);
        Show();
    }

    bool RemoveChosen()
    {
        if (!isAllChosen)
            return false;

        Remove(0, value.Length);
        return true;
    }

    void Type(Rune letter)
    {
        if (Rune.IsControl(letter))
            return;

        RemoveChosen();
        if (Limit > 0 && value.EnumerateRunes().Count() >= Limit)
            return;

        var next = caret + letter.Utf16SequenceLength;
        Value = value.Insert(caret, letter.ToString());
        MoveCaret(next);
    }

    void Remove(int from, int to)
    {
        caret = from;
        Value = value.Remove(from, to - from);
        MoveCaret(from);
    }

    void MoveCaret(int to) => (caret, caretMovedAt, isAllChosen) = (Math.Clamp(to, 0, value.Length), Clocks.Real, false);

    int Before(int at) => at > 1 && char.IsSurrogatePair(value, at - 2) ? at - 2 : Math.Max(0, at - 1);

    int After(int at) => at + 1 < value.Length && char.IsSurrogatePair(value, at) ? at + 2 : Math.Min(value.Length, at + 1);

    string Shown => Masked ? new string(Dot, value.EnumerateRunes().Count()) : value.Insert(caret, composed);

    /// <summary>Of a letter that is typed or being composed, in the label's own space.</summary>
    Area PlaceOf(int letter) => Label!.BoundsOf(Masked ? value[..Math.Min(letter, value.Length)].EnumerateRunes().Count() : Shown == "" ? 0 : letter);

    string Cut(string text)
    {
        if (Limit <= 0 || text.Length <= Limit)
            return text;

        var end = 0;
        for (var letters = 0; letters < Limit && end < text.Length; letters++)
            end += char.IsHighSurrogate(text[end]) && end + 1 < text.Length ? 2 : 1;

        return text[..end];
    }

    void Show()
    {
        if (!Label.Exists())
            return;

        Label.Rich = false;
        var shown = Shown;
        Label.Value = shown == "" ? Placeholder : shown;
        Label.Alpha = shown == "" ? PlaceholderAlpha : 1;
    }
}
