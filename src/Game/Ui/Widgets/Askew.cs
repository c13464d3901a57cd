using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>Hangs a little askew, each of its neighbours differently.</summary>
public sealed class Askew : Component
{
    const int Ways = 5, Stride = 3;

    /// <summary>Degrees.</summary>
    public float most = 1.8f;

    protected override void OnEnabled()
    {
        var place = Object.Parent!.Children.TakeWhile(other => other != Object).Count();
        Place.LocalTurn = new Vector3(0, 0, (place * Stride % Ways / (Ways - 1f) * 2 - 1) * most);
    }
}
