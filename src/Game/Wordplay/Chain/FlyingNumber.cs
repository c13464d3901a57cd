/*
 * Shows a signed change where it came about, lets it rise while it fades in, then carries it to
 * its target, which swells as the number lands and vanishes.
 */
using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>Says by how much a number has changed, where that came from, and then flies to the number.</summary>
public sealed class FlyingNumber : Component
{
    const float Rise = 0.36f, Rising = 0.6f, Flight = 0.5f, Swell = 0.3f;

    [Bind("Text")] Text change = null!;
    [Bind] GroupFade fade = null!;

    public void Show(int by, Vector3 from, IPlaced to, Action? whenThere = null)
    {
        // Without a change nothing is shown and whenThere is not called either, so no caller may
        // wait for it.
        if (by == 0)
            return;

        change.Set($"{by:+#;-#}");
        Object.Active = true;
        (Place.Position, Place.LocalScale, fade.Alpha) = (from, Vector3.One, 0);
        fade.FadeTo(1, Rising / 2).Replacing();
        this.MoveTo(from + new Vector3(0, Rise, 0), Rising).With(Ease.OutCubic).Replacing().Then(() =>
            this.MoveTo(to, Flight).With(Ease.InCubic).Replacing().Then(() =>
            {
                Object.Active = false;
                to.PunchScale(new Vector3(Swell), Swell).Replacing();
                whenThere?.Invoke();
            }));
    }
}
