namespace Petalwheel.Engine;

/// <summary>Shows a number between two ends as a bar.</summary>
public sealed class Slider : Component
{
    public Signal<float> Changed = new();

    public Picture? Fill { get; set; }
    public float Least { get; set; }
    public float Most { get; set; } = 1;
    public float Value { get; set; }
}
