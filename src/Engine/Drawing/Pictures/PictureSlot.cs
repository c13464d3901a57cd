namespace Petalwheel.Engine;

/// <summary>What a sprite needs to fetch its pixels, now and again.</summary>
sealed class PictureSlot(Pictures owner, PictureFile file)
{
    AlphaMap? alpha;

    public PictureFile File => file;
    public Sprite Sprite { get; set; } = null!;

    /// <summary>The scale that its pixels have or will have; 0 while it has none.</summary>
    public float Scale { get; set; }
    public bool IsWaiting { get; set; }
    public bool IsBroken { get; set; }

    /// <summary>Its path leads to another sprite now, so its pixels go as soon as nobody draws them.</summary>
    public bool IsForgotten { get; set; }

    /// <summary>The frame in which it was drawn last.</summary>
    public long DrawnIn { get; private set; }

    /// <summary>Drawn when it is first asked for, unless its pixels have brought it along.</summary>
    public AlphaMap Alpha
    {
        get => alpha ??= owner.ReadAlpha(this);
        set => alpha = value;
    }

    public bool HasAlpha => alpha is not null;

    /// <summary>The most pixels that one of its units has covered, if a camera can come near to it.</summary>
    public float Nearest { get; set; }

    /// <summary>Before anybody sees it, unless somebody did already.</summary>
    public void FetchFirst()
    {
        if (Scale == 0)
            owner.Fetch(this);
    }

    public void MarkDrawn(float pixelsPerUnit = 0)
    {
        DrawnIn = owner.FrameNumber;
        Nearest = MathF.Max(Nearest, pixelsPerUnit);
        if (Scale == 0 || (pixelsPerUnit > 0 && owner.IsTooSoft(this)))
            owner.Fetch(this);
    }
}
