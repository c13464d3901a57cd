using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>Lets the bone on its object swing behind when the figure moves, as hair and skirts do: one damped pendulum, which always comes to rest.</summary>
public sealed class SpringBone : Component
{
    const float FurthestSwing = 30, DegreesPerUnit = 40;

    [NotCopied] Vector3 last;
    [NotCopied] float angle, speed;
    [NotCopied] bool hasPlace;

    /// <summary>0 swings on for long, 1 not at all.</summary>
    public float Damping { get; set; } = 0.1f;

    /// <summary>How strongly it comes back.</summary>
    public float Elasticity { get; set; } = 0.1f;

    /// <summary>How much of the way back is taken at once.</summary>
    public float Stiffness { get; set; } = 0.1f;

    /// <summary>How much of the body's movement it shares: 1 stays with it.</summary>
    public float Inertia { get; set; }

    /// <summary>Pulls to one side all the time.</summary>
    public Vector3 Gravity { get; set; }
    public Vector3 Force { get; set; }

    /// <summary>Kept for whoever asks; a flat figure has nothing to bump into.</summary>
    public float Radius { get; set; }

    protected internal override void UpdateFixed()
    {
        if (Get<Bone>() is not { } bone)
            return;

        var place = Place.Position;
        var moved = hasPlace ? place - last : default;
        (last, hasPlace) = (place, true);
        var pull = Gravity.X + Force.X - moved.X * (1 - Math.Clamp(Inertia, 0, 1));
        speed = (speed + pull * DegreesPerUnit - angle * Math.Clamp(Elasticity, 0.01f, 1)) * (1 - Math.Clamp(Damping, 0.02f, 1));
        angle = Math.Clamp((angle + speed) * (1 - Math.Clamp(Stiffness, 0, 1) / 2), -FurthestSwing, FurthestSwing);
        bone.Swing = angle;
    }

    protected internal override void OnDisabled()
    {
        (angle, speed, hasPlace) = (0, 0, false);
        Get<Bone>()?.Swing = 0;
    }
}
