namespace Petalwheel.Engine;

/// <summary>What a rectangle takes its size from while nobody has set it.</summary>
public interface IFilling
{
    float MeasureWidth();

    /// <param name="width">That the rectangle has.</param>
    float MeasureHeight(float width);
}
