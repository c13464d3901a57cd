namespace Petalwheel.Engine;

/// <summary>The keyboard, as it is in this frame.</summary>
public sealed class Keys
{
    readonly GameLoop loop;
    readonly HashSet<Key> held = [], wentDown = [];
    readonly List<InputNote> typed = [];
    bool isBackUsed;

    internal Keys(GameLoop owner) => loop = owner;

    /// <summary>Any key went down in this frame.</summary>
    public bool AnyWentDown => wentDown.Count > 0;

    /// <summary>What was typed in this frame, in its order: keys, characters, and what an input method puts together. A long frame brings many of them.</summary>
    public IReadOnlyList<InputNote> Typed => typed;

    /// <summary>Where the player types, on the stage. Whoever wants characters says so in every frame; suggestions are shown beside it.</summary>
    public Area? TypingAt { get; set; }

    public bool IsDown(Key key) => held.Contains(key);

    public bool WentDown(Key key) => wentDown.Contains(key);

    /// <summary>
    /// True when the player wants to go back by Escape, for the first one who asks: the press is used up then. Never while input is blocked.
    /// </summary>
    public bool TakeBack()
    {
        if (isBackUsed || !WentDown(Key.Escape) || loop.InputBlocks.Any)
            return false;

        return isBackUsed = true;
    }

    internal void Take(IReadOnlyList<InputNote> notes)
    {
        isBackUsed = false;
        TypingAt = null;
        wentDown.Clear();
        typed.Clear();
        for (var i = 0; i < notes.Count; i++)
            Take(notes[i]);
    }

    void Take(InputNote note)
    {
        switch (note.Kind)
        {
            case InputKind.KeyDown:
                typed.Add(note with { IsCommand = IsDown(Key.LeftControl) || IsDown(Key.RightControl) });
                if (!note.IsRepeated && held.Add(note.Key))
                    wentDown.Add(note.Key);
                break;
            case InputKind.KeyUp:
                held.Remove(note.Key);
                break;
            case InputKind.Character or InputKind.Composed:
                typed.Add(note);
                break;
            case InputKind.Cancelled:
                held.Clear();
                break;
        }
    }
}
