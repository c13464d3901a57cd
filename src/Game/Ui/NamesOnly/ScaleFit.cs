using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>Stretches its object from the usual proportions of the stage to the present ones.</summary>
public sealed class ScaleFit : Component
{
    const float TallFrom = 2;

    protected override void OnStarted()
    {
        var stretch = Loop.Stage.Size / Stage.UsualSize;
        Place.LocalScale = Loop.Stage.Size.Y / Loop.Stage.Size.X < TallFrom
            ? new Vector3(stretch.X / stretch.Y, 1, 1)
            : new Vector3(1, stretch.Y / stretch.X, 1);
    }
}
