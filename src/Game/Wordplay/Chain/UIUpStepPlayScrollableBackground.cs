using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>Sinks behind a chain of words while the view climbs. What is nearer sinks faster.</summary>
public sealed class UIUpStepPlayScrollableBackground : Component
{
    public WordWindow Board { get; set; } = null!;

    /// <summary>This part of the climb is seen here.</summary>
    public float Nearness { get; set; }

    [NotCopied] float height;

    protected override void UpdateLate()
    {
        if (Board.Climb != height)
            UpdatePos(Board.Climb);
    }

    void UpdatePos(float climb)
    {
        Box.AnchoredPosition += new Vector2(0, (height - climb) * Nearness);
        height = climb;
    }
}
