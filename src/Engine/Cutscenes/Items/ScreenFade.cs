using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// Covers the world with a colour, or uncovers it: <c>from="0" to="1"</c> closes, the other way round opens. What lies on the canvas stays in sight.
/// It never outlasts the cutscene.
/// </summary>
public sealed class ScreenFade : Passage
{
    public Color color = Color.Black;
    public float from;
    public float to = 1;

    [NotCopied] Cover? cover;

    protected override void Begin()
    {
        cover = Loop.Visuals.MainCamera?.Object.GetOrAdd<Cover>();
        Show(0);
    }

    protected override void Show(float share)
    {
        if (cover.Exists())
            cover.Color = color.WithAlpha(from + (to - from) * share);
    }

    protected internal override void Stop() => cover?.Destroy();

    /// <summary>Fills all that the camera sees, in front of the world.</summary>
    sealed class Cover : Visual
    {
        public Cover() => (SortingLayer, SortingOrder) = (SortingLayer.UI, int.MaxValue);

        protected override void Paint(DrawList list, in Brush brush)
        {
            if (brush.Camera is not { } camera || camera.Object != Object)
                return;

            var own = brush;
            own.Place = Matrix3x2.Identity;
            list.Fill(own, camera.SeenArea);
        }
    }
}
