namespace Petalwheel.Ui;

/// <summary>
/// Lamps around a wheel or a slot machine: a light that runs round, every other lamp in turn, or all at once.
/// The first sprite is a lit lamp, the last a dark one, and those between fade.
/// </summary>
public sealed class Blink : Component
{
    public Sprite[] sprites = [];
    public float duration = 0.1f, flashDuration = 0.2f;

    [NotCopied] Picture[] array = [];
    [NotCopied] int startIndex;
    [NotCopied] double t;
    [NotCopied] bool flag;
    [NotCopied] Routine? running;

    /// <summary>Finds the lamps: all pictures below.</summary>
    public void Init() => array = sprites.Length < 2 ? [] : [.. Object.GetAllBelow<Picture>()];

    /// <summary>A light runs round and fades behind itself.</summary>
    public void Idle() => Start(duration, Chase);

    public void Blink_() => Start(flashDuration, Alternate);

    /// <summary>All flash together.</summary>
    public void Finish() => Start(flashDuration, Flash);

    /// <summary>All go dark.</summary>
    public void Close()
    {
        CloseCor();
        foreach (var lamp in array)
            lamp.Sprite = sprites[^1];
    }

    /// <summary>Leaves them as they are.</summary>
    public void CloseCor()
    {
        running?.Stop();
        running = null;
    }

    void Start(double seconds, Action step)
    {
        CloseCor();
        if (array.Length > 0)
            running = Run(Repeat(seconds, step));
    }

    IEnumerator<Wait> Repeat(double seconds, Action step)
    {
        while (true)
        {
            yield return Wait.Frame;
            t -= Clocks.GameStep;
            if (t >= 0)
                continue;

            t = seconds;
            step();
        }
    }

    void Chase()
    {
        startIndex = (startIndex + 1) % array.Length;
        for (var i = 0; i < Math.Min(sprites.Length, array.Length); i++)
            array[(startIndex - i + array.Length) % array.Length].Sprite = sprites[i];
    }

    void Alternate()
    {
        foreach (var lamp in array)
        {
            lamp.Sprite = sprites[flag ? 0 : 1];
            flag = !flag;
        }
    }

    void Flash()
    {
        foreach (var lamp in array)
            lamp.Sprite = flag ? sprites[0] : sprites[^1];

        flag = !flag;
    }
}
