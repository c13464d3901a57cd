using System.Numerics;
using System.Text;

namespace Petalwheel.Engine;

public enum InputKind
{
    Moved,
    Pressed,
    Released,

    /// <summary>The window lost the player's attention: whatever is pressed counts as let go elsewhere.</summary>
    Cancelled,
    Wheel,
    KeyDown,
    KeyUp,
    Character,

    /// <summary>An input method puts a word together: <see cref="InputNote.Text"/> is what it has so far, nothing once it is done.</summary>
    Composed,
}

/// <summary>One thing that the player did, in the raw: what it means is found out by the canvas and the map.</summary>
/// <param name="Place">Where the pointer was, in stage units; it can lie outside the stage.</param>
/// <param name="Pointer">0 is the mouse or the first finger.</param>
/// <param name="Button">0 left, 1 right, 2 middle.</param>
/// <param name="Wheel">Notches, upwards positive.</param>
/// <param name="IsRepeated">The key is held down and repeats by itself.</param>
/// <param name="IsCommand">Control is held down with the key; <see cref="Keys"/> adds it.</param>
/// <param name="At">When it happened, on the real clock; usually at the beginning of the frame that hears of it.</param>
public readonly record struct InputNote(
    InputKind Kind, Vector2 Place = default, int Pointer = 0, int Button = 0, float Wheel = 0, Key Key = Key.None, Rune Character = default, string? Text = null,
    bool IsRepeated = false, bool IsCommand = false, double? At = null);

/// <summary>What the player did since the last frame, in the order in which it happened. The window or a test reports it; it is wiped after the input step of the frame.</summary>
public sealed class InputNotes
{
    /// <summary>Stage units. Some mice tell their way a thousand times in a second; points so far apart are enough of it.</summary>
    const float BetweenPoints = 8;

    readonly List<InputNote> notes = [], later = [];

    public IReadOnlyList<InputNote> All => notes;

    public void Report(InputNote note)
    {
        if (note.Kind == InputKind.Moved && notes is [.., { Kind: InputKind.Moved } former, { Kind: InputKind.Moved } last]
            && (former.Pointer, last.Pointer) == (note.Pointer, note.Pointer) && Vector2.Distance(former.Place, last.Place) < BetweenPoints)
            notes[^1] = note;
        else
            notes.Add(note);
    }

    /// <summary>Takes out what is meant for somebody else.</summary>
    internal void Take(Predicate<InputNote> isTheirs) => notes.RemoveAll(isTheirs);

    /// <summary>
    /// After a long frame a double tap comes as a whole. Nobody has seen yet what the first tap does, which may be a purchase: the second waits for the next frame.
    /// </summary>
    internal void PutOffSecondTap()
    {
        var first = notes.FindIndex(static note => note is { Kind: InputKind.Released, Button: 0 });
        var second = first < 0 ? -1 : notes.FindIndex(first, static note => note is { Kind: InputKind.Pressed, Button: 0 });
        if (second < 0)
            return;

        later.AddRange(notes.Skip(second));
        notes.RemoveRange(second, notes.Count - second);
    }

    internal void Clear()
    {
        notes.Clear();
        notes.AddRange(later);
        later.Clear();
    }
}
