namespace Petalwheel.Engine;

/// <summary>
/// Tracks that are played together, for the scene or for one actor. A step from one time to another fires what lies after the first and
/// up to the second, in the order of time, then of the tracks, where what ends comes before what begins; the first step after a fresh start also what lies at 0.
/// </summary>
[MakesObject("Group")]
public sealed class TrackGroup : Component, ISerializeObjectField
{
    const float BeforeTheStart = -1;

    public SceneObject? actor;

    Edge[] edges = [];

    /// <summary>In track order.</summary>
    TimelineItem[] items = [];
    float playedTo = BeforeTheStart;
    int stops;
    bool isPrepared, hasComplained;

    string[] ISerializeObjectField.ScenePaths { get; set; } = [];
    SceneObject? ISerializeObjectField.Target { get => actor; set => actor = value; }

    /// <summary>Collects the items and lets each store what it needs. Does nothing the second time.</summary>
    public void Prepare()
    {
        if (isPrepared)
            return;

        isPrepared = true;
        items = [.. Object.GetAllBelow<TimelineItem>()];
        edges = [.. items.SelectMany(EdgesOf).OrderBy(edge => edge.Time).ThenBy(edge => edge.IsEnd && edge.Time > edge.Item.at ? 0 : 1)];
        foreach (var item in items)
        {
            if (CanAct(item))
                GameLoop.Guard(item, item.Initialize);
        }
    }

    /// <summary>Plays on to a time.</summary>
    public void StepTo(float time, float delta)
    {
        Prepare();
        var stopsBefore = stops;
        var from = playedTo;
        playedTo = time;
        foreach (var edge in edges)
        {
            if (edge.Time > from && edge.Time <= time)
                Cross(edge);

            if (stops != stopsBefore)
                return;
        }

        foreach (var item in items)
        {
            if (item is TimelineSpan { IsUnderWay: true } span)
                Step(span, time - span.at, delta);

            if (stops != stopsBefore)
                return;
        }
    }

    /// <summary>Puts the play head somewhere else. What is skippable is left out.</summary>
    public void SetTime(float time)
    {
        Prepare();
        var stopsBefore = stops;
        var from = playedTo;
        playedTo = time;
        var isForward = time >= from;
        for (var i = 0; i < edges.Length && stops == stopsBefore; i++)
        {
            var edge = edges[isForward ? i : edges.Length - 1 - i];
            if (edge.Item.skippable)
                continue;

            if (isForward && edge.Time > from && edge.Time <= time)
                Cross(edge);
            else if (!isForward && edge.Time > time && edge.Time <= from)
                CrossBack(edge);
        }

        for (var i = 0; i < items.Length && stops == stopsBefore; i++)
        {
            if (items[i] is TimelineSpan { IsUnderWay: true, skippable: false } span)
                GameLoop.Guard(span, () => span.SetTime(time - span.at));
        }
    }

    /// <summary>Applies the outcome of every replayable item once, in track order.</summary>
    public void Replay()
    {
        Prepare();
        foreach (var item in items)
        {
            if (!item.replayable || item.skippable || !CanAct(item))
                continue;

            GameLoop.Guard(item, item.Trigger);
            if (item is TimelineSpan span)
                GameLoop.Guard(span, span.End);
        }
    }

    /// <summary>Whoever has left during the scene has nothing to stop.</summary>
    public void Stop()
    {
        stops++;
        playedTo = BeforeTheStart;
        foreach (var item in items)
        {
            if (HasActor(item) && item.IsAlive)
                GameLoop.Guard(item, item.Stop);

            if (item is TimelineSpan span)
                span.IsUnderWay = false;
        }
    }

    /// <summary>The times between two others at which something that is not skippable begins or ends.</summary>
    public IEnumerable<float> MilestonesBetween(float one, float other)
    {
        Prepare();
        var (from, to) = (Math.Min(one, other), Math.Max(one, other));
        return edges.Where(edge => !edge.Item.skippable && edge.Time > from && edge.Time < to).Select(edge => edge.Time);
    }

    static IEnumerable<Edge> EdgesOf(TimelineItem item)
    {
        yield return new Edge(item, item.at, false);
        if (item is TimelineSpan span)
            yield return new Edge(span, span.EndsAt, true);
    }

    static void Step(TimelineSpan span, float time, float delta)
    {
        try
        {
            span.Step(time, delta);
        }
        catch (Exception error)
        {
            Log.Exception(error, span);
        }
    }

    void Cross(Edge edge)
    {
        if (!CanAct(edge.Item))
            return;

        if (edge.Item is not TimelineSpan span)
        {
            GameLoop.Guard(edge.Item, edge.Item.Trigger);
            return;
        }

        if (edge.IsEnd && !span.IsUnderWay)
            return;

        span.IsUnderWay = !edge.IsEnd;
        GameLoop.Guard(span, edge.IsEnd ? span.End : span.Trigger);
    }

    void CrossBack(Edge edge)
    {
        if (!CanAct(edge.Item))
            return;

        if (edge.Item is TimelineSpan span)
        {
            span.IsUnderWay = edge.IsEnd;
            GameLoop.Guard(span, edge.IsEnd ? span.Resume : span.Reverse);
        }
        else
            GameLoop.Guard(edge.Item, edge.Item.Reverse);
    }

    bool HasActor(TimelineItem item) => item is not IActorItem || actor.Exists();

    bool CanAct(TimelineItem item)
    {
        if (HasActor(item))
            return item.IsAlive;

        if (!hasComplained)
            Log.Warning($"{this} has no actor: what acts on one does nothing.");

        hasComplained = true;
        return false;
    }

    readonly record struct Edge(TimelineItem Item, float Time, bool IsEnd);
}
