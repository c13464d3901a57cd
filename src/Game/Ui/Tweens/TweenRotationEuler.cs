/*
 * Turns an object to given angles, in the world or relative to its parent; one flag decides both
 * which angles are read and written and which kind of turn is begun.
 */
using System.Numerics;

namespace Petalwheel.Ui;

public sealed class TweenRotationEuler : ValueTweener<Vector3>
{
    public bool IsWorldSpace;

    protected override Vector3 Current
    {
        get => IsWorldSpace ? Place.Turn : Place.LocalTurn;
        set
        {
            if (IsWorldSpace)
                Place.Turn = value;
            else
                Place.LocalTurn = value;
        }
    }

    public static TweenRotationEuler BeginTween(SceneObject target, Vector3 to, float duration, bool isWorldSpace) =>
        Start<TweenRotationEuler>(target, to, duration, tweener => tweener.IsWorldSpace = isWorldSpace);

    /// <summary>In the world by the shortest way, otherwise as often round as the numbers say.</summary>
    protected override Tween Begin() => IsWorldSpace ? this.TurnTo(To, Duration) : this.SpinTo(To, Duration);
}
