namespace Petalwheel.Engine;

/// <summary>Blocks the player's input, by name, until it is released or its owner is gone.</summary>
[NotCopied]
public sealed class InputHold
{
    readonly InputBlocks blocks;
    readonly double since;
    readonly int timesHidden;

    internal InputHold(InputBlocks blocks, string name, EngineObject? owner, double since)
    {
        (this.blocks, Name, Owner, this.since) = (blocks, name, owner, since);
        timesHidden = Thing is { IsActiveInTree: true } thing ? thing.TimesHidden : -1;
    }

    public string Name { get; }
    public EngineObject? Owner { get; }

    /// <summary>Real seconds that it has lasted.</summary>
    public double Age => blocks.Now - since;

    internal bool IsReported { get; set; }

    /// <summary>An owner that is destroyed or out of sight holds nothing, and nothing any more when it comes back, be it in the same frame.</summary>
    internal bool HasLostItsOwner => Owner is { IsAlive: false } || Thing is { } thing && thing.TimesHidden != timesHidden;

    SceneObject? Thing => Tweens.ObjectOf(Owner);

    /// <summary>Doing it twice is harmless.</summary>
    public void Release() => blocks.Release(this);
}

/// <summary>Who blocks the player's input just now. Everyone who does has a name, and nobody can forget it for good.</summary>
public sealed class InputBlocks
{
    const double SuspiciousAge = 10;

    readonly GameLoop loop;
    readonly List<InputHold> holds = [];

    internal InputBlocks(GameLoop owner) => loop = owner;

    /// <summary>Touches, gestures and the back key do nothing. Only a finger that was on the map before goes on, so that a long press can be broken off.</summary>
    public bool Any
    {
        get
        {
            Tidy();
            return holds.Count > 0;
        }
    }

    public IReadOnlyList<InputHold> All
    {
        get
        {
            Tidy();
            return holds;
        }
    }

    internal double Now => loop.Clocks.Real;

    /// <summary>Blocks from now on.</summary>
    /// <param name="owner">With it the hold ends by itself: when it is destroyed, or hidden with its screen.</param>
    public InputHold Hold(string name, EngineObject? owner = null)
    {
        var hold = new InputHold(this, name, owner, Now);
        holds.Add(hold);
        return hold;
    }

    internal void Release(InputHold hold) => holds.Remove(hold);

    /// <summary>Tells of those that last suspiciously long.</summary>
    internal void Watch()
    {
        Tidy();
        foreach (var hold in holds)
        {
            if (hold.IsReported || hold.Age < SuspiciousAge)
                continue;

            hold.IsReported = true;
            Log.Warning($"'{hold.Name}' has blocked the player's input for {SuspiciousAge} seconds.");
        }
    }

    void Tidy()
    {
        for (var i = holds.Count - 1; i >= 0; i--)
        {
            if (holds[i].HasLostItsOwner)
                holds.RemoveAt(i);
        }
    }
}
