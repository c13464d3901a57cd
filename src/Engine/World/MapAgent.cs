using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// Walks its object to a destination, around furniture and softly around others. A destination that is given while it is off or hidden is kept
/// until it comes on.
/// </summary>
public sealed class MapAgent : Component
{
    const float KeepsApart = 1.1f;
    const double StuckAfter = 0.7, GivesWayAfter = 1.2, PassesThroughFor = 1.5;

    [NotCopied] readonly List<Vector3> way = [];
    [NotCopied] int next;
    [NotCopied] bool hasGoal;
    [NotCopied] double stalledFor, passesThrough;

    /// <summary>Units a second.</summary>
    public float Speed { get; set; } = 1.5f;

    /// <summary>So near to its end the way is done.</summary>
    public float StoppingDistance { get; set; } = 0.05f;

    /// <summary>How high the object stands above the ground.</summary>
    public float BaseOffset { get; set; }

    /// <summary>Whether it moves its object, or only tells where that should be.</summary>
    public bool UpdatesPosition { get; set; } = true;

    /// <summary>Whether it turns its object to where it goes.</summary>
    public bool UpdatesRotation { get; set; } = true;

    /// <summary>Stands still, and goes on when this is taken back.</summary>
    [NotCopied] public bool IsStopped { get; set; }

    [NotCopied] public Vector3 Destination { get; private set; }

    /// <summary>There is ground under its feet.</summary>
    public bool IsOnGround => Loop.Ground.IsFree(NextPosition);

    [NotCopied] public Vector3 Velocity { get; private set; }

    /// <summary>Where it would go if nobody stood in its way.</summary>
    [NotCopied] public Vector3 DesiredVelocity { get; private set; }

    /// <summary>What it heads for now.</summary>
    public Vector3 NextCorner => next < way.Count ? way[next] : NextPosition;

    /// <summary>Where it is, on the ground. Its object is there too, unless that moves by itself: then write here where that went.</summary>
    [NotCopied] public Vector3 NextPosition { get; set; }

    /// <summary>The way that is left, or the straight one as long as it is not known.</summary>
    public float RemainingDistance
    {
        get
        {
            if (way.Count == 0)
                return hasGoal ? Vector3.Distance(Place.Position, Destination) : 0;

            var distance = 0f;
            var from = NextPosition;
            for (var i = next; i < way.Count; i++)
            {
                distance += Vector3.Distance(from, way[i]);
                from = way[i];
            }

            return distance;
        }
    }

    /// <summary>Its way is done.</summary>
    public Signal Arrived = new();

    /// <summary>Sends it somewhere. When the place cannot be reached it goes as near as possible.</summary>
    /// <returns>False for a place that is none.</returns>
    public bool SetDestination(Vector3 point)
    {
        if (!IsAlive || !float.IsFinite(point.LengthSquared()))
            return false;

        // A scene may have put the object somewhere else since the last walk.
        if (UpdatesPosition)
            NextPosition = Place.Position - new Vector3(0, BaseOffset, 0);

        (Destination, hasGoal, IsStopped) = (point, true, false);
        way.Clear();
        if (IsRunning)
            Plan();

        return true;
    }

    /// <summary>Forgets where it was going.</summary>
    public void StopMoving()
    {
        hasGoal = false;
        way.Clear();
        Velocity = DesiredVelocity = default;
    }

    /// <summary>Puts it somewhere else at once.</summary>
    public void SetPositionImmediate(Vector3 point)
    {
        NextPosition = point;
        Place.Position = point + new Vector3(0, BaseOffset, 0);
        if (hasGoal && IsRunning)
            Plan();
    }

    protected internal override void OnEnabled()
    {
        Loop.Ground.Agents.Add(this);
        NextPosition = Place.Position - new Vector3(0, BaseOffset, 0);
        if (hasGoal)
            Plan();
    }

    protected internal override void OnDisabled()
    {
        Loop.Ground.Agents.Remove(this);
        Velocity = DesiredVelocity = default;
        way.Clear();
    }

    protected internal override void UpdateFixed()
    {
        Velocity = DesiredVelocity = default;
        if (!hasGoal || IsStopped)
            return;

        var seconds = (float)Clocks.FixedStep;
        if (RemainingDistance <= StoppingDistance)
        {
            StopMoving();
            Arrived.Raise();
            return;
        }

        while (next < way.Count - 1 && Vector3.Distance(NextPosition, way[next]) < Speed * seconds)
            next++;

        var toCorner = (NextCorner - NextPosition) with { Y = 0 };
        var left = toCorner.Length();
        DesiredVelocity = left > 0 ? toCorner / left * MathF.Min(Speed, left / seconds) : default;
        var before = NextPosition;
        Velocity = Step(DesiredVelocity + MakeRoom(toCorner / MathF.Max(left, 1e-6f)), seconds);
        WatchProgress(left - Vector3.Distance(NextPosition, NextCorner), seconds);
        if (UpdatesPosition)
            Place.Position = NextPosition + new Vector3(0, BaseOffset, 0);

        var heading = UpdatesRotation ? NextPosition - before : default;
        if (heading.LengthSquared() > 1e-8f)
            Place.Turn = new Vector3(0, MathF.Atan2(heading.X, heading.Z) * 180 / MathF.PI, 0);
    }

    void Plan()
    {
        Loop.Ground.FindWay(NextPosition, Destination, way);
        (next, stalledFor) = (0, 0);
    }

    /// <summary>Leads it past others on the right.</summary>
    Vector3 MakeRoom(Vector3 ahead)
    {
        var push = Vector3.Zero;
        if (Clocks.Game < passesThrough)
            return push;

        foreach (var other in Loop.Ground.Agents)
        {
            var away = (NextPosition - other.NextPosition) with { Y = 0 };
            var distance = away.Length();
            if (other == this || distance >= KeepsApart)
                continue;

            var nearness = 1 - distance / KeepsApart;
            var aside = new Vector3(ahead.Z, 0, -ahead.X);
            push += (distance > 0.01f ? away / distance : aside) * nearness + (Vector3.Dot(away, ahead) < 0 ? aside * nearness : default);
        }

        return push * Speed;
    }

    /// <summary>Goes on, along what is in the way if need be.</summary>
    Vector3 Step(Vector3 velocity, float seconds)
    {
        var speed = velocity.Length();
        if (speed > Speed)
            velocity *= Speed / speed;

        var ground = Loop.Ground;
        var step = velocity * seconds;
        var isLost = !ground.IsFree(NextPosition);
        foreach (var way in (ReadOnlySpan<Vector3>)[step, step with { X = 0 }, step with { Z = 0 }, DesiredVelocity * seconds])
        {
            if (!isLost && !ground.IsFree(NextPosition + way))
                continue;

            NextPosition += way;
            return way / seconds;
        }

        return default;
    }

    /// <summary>Whoever gets nowhere looks for another way, and at last squeezes past the others.</summary>
    void WatchProgress(float gained, float seconds)
    {
        const float least = 0.2f;
        if (gained > Speed * seconds * least)
        {
            stalledFor = 0;
            return;
        }

        var before = stalledFor;
        stalledFor += seconds;
        if (stalledFor >= GivesWayAfter)
        {
            (stalledFor, passesThrough) = (0, Clocks.Game + PassesThroughFor);
            Plan();
        }
        else if (before < StuckAfter && stalledFor >= StuckAfter)
        {
            var since = stalledFor;
            Plan();
            stalledFor = since;
        }
    }
}
