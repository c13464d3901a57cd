using System.Text;

namespace Petalwheel.Engine;

/// <summary>The keyboard, as it is in this frame.</summary>
public sealed class Keys
{
    readonly GameLoop loop;
    readonly HashSet<Key> held = [], wentDown = [], typed = [];
    readonly List<Rune> characters = [];
    bool isBackUsed;

    internal Keys(GameLoop owner) => loop = owner;

    /// <summary>Any key went down in this frame.</summary>
    public bool AnyWentDown => wentDown.Count > 0;

    /// <summary>What was typed in this frame.</summary>
    public IReadOnlyList<Rune> Characters => characters;

    /// <summary>What an input method puts together, as Chinese is typed. It is shown, but belongs to no text yet.</summary>
    public string Composed { get; private set; } = "";

    /// <summary>Where the player types, on the stage. Whoever wants characters says so in every frame; suggestions are shown beside it.</summary>
    public Area? TypingAt { get; set; }

    public bool IsDown(Key key) => held.Contains(key);

    public bool WentDown(Key key) => wentDown.Contains(key);

    /// <summary>It went down, or repeats because it is held: for moving through a text.</summary>
    public bool WasTyped(Key key) => typed.Contains(key);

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
        characters.Clear();
        for (var i = 0; i < notes.Count; i++)
            Take(notes[i]);
    }

    void Take(InputNote note)
    {
        switch (note.Kind)
        {
            case InputKind.KeyDown:
                typed.Add(note.Key);
                if (!note.IsRepeated && held.Add(note.Key))
                    wentDown.Add(note.Key);
                break;
            case InputKind.KeyUp:
                held.Remove(note.Key);
                break;
            case InputKind.Character:
                characters.Add(note.Character);
                break;
            case InputKind.Composed:
                Composed = note.Text ?? "";
                break;
            case InputKind.Cancelled:
                held.Clear();
                break;
        }
    }
}
