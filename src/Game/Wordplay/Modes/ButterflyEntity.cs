using System.Numerics;

namespace Petalwheel.Wordplay;

public enum ButterflyState
{
    /// <summary>Just made.</summary>
    Null,

    /// <summary>On its way to a cell, or resting there.</summary>
    Feed,

    /// <summary>On its way to the counter.</summary>
    Collect,
}

/// <summary>A small winged thing that visits a cell of the board and is gathered there.</summary>
public sealed class ButterflyEntity : Component
{
    const string FlyClip = "fly", IdleClip = "idle";
    const float Beside = 600, BendIn = 1.5f, BendOut = -1;

    [Bind("Puppet")] Puppet puppet = null!;

    Vector3 scale;
    bool isRight;
    Tween tween;

    /// <summary>How the way to the cell is spread over its time.</summary>
    public Ease ease = Ease.InOutSine;

    [NotCopied] public ButterflyState _state { get; private set; }

    /// <summary>Waits beside the board. It grows to its size while it flies in.</summary>
    public void Init(Vector3 scale, SceneObject parent, bool isRight)
    {
        Object.SetParent(parent, keepWorldPlace: false);
        Object.Active = true;
        (Place.LocalScale, Place.LocalTurn) = (Vector3.One, Vector3.Zero);
        Object.Box.AnchoredPosition = new Vector2(isRight ? Beside : -Beside, 0);
        (this.scale, this.isRight, _state) = (scale, isRight, ButterflyState.Null);
    }

    /// <summary>Flies to a cell first, then to the counter. Any other order is ignored.</summary>
    public void Fly(Vector3 targetPos, float duration, float delay, ButterflyState state, Action? callback)
    {
        if (state == ButterflyState.Feed && _state == ButterflyState.Null)
        {
            puppet.Play(0, FlyClip, loop: true);
            Loop.Routines.After(delay + duration, Rest, this);
            this.ScaleTo(scale, duration).With(Ease.Linear);
            tween = this.MoveAlong(Bent(targetPos, isRight ? BendIn : -BendIn), duration).After(delay).With(ease).Then(() => callback?.Invoke());
        }
        else if (state == ButterflyState.Collect && _state == ButterflyState.Feed)
        {
            puppet.Play(0, FlyClip, loop: true);
            var way = tween.IsAlive ? Course.Straight(targetPos) : Bent(targetPos, BendOut);
            tween.Kill();
            this.MoveAlong(way, duration).After(delay).With(ease).Then(() =>
            {
                callback?.Invoke();
                Res.Recycle(Object);
            });
        }
        else
        {
            return;
        }

        _state = state;
    }

    public void Pause() => puppet.Play(0, IdleClip);

    public void Resume() => puppet.Play(0, IdleClip, loop: true);

    void Rest()
    {
        if (_state == ButterflyState.Feed)
            Resume();
    }

    /// <summary>A way that swings out to one side.</summary>
    Course Bent(Vector3 target, float by)
    {
        var way = target - Place.Position;
        var aside = way == Vector3.Zero ? Vector3.Zero : Vector3.Normalize(new Vector3(-way.Y, way.X, 0)) * by;
        return Course.Smooth(Place.Position + way / 2 + aside, target);
    }
}
