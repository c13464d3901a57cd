namespace Petalwheel.Events;

/// <summary>Where levels lead from one reward to the next, emeralds can take their place.</summary>
static class Shortcut
{
    /// <summary>What they buy: the next step on which the player finds something new. Those on the way come with it, and cost too. Null when there is none.</summary>
    public static (TStep? Goal, int Price) ToNew<TStep>(IEnumerable<TStep> ahead, Predicate<TStep> isNew, Func<TStep, int> price) where TStep : class
    {
        var steps = ahead.ToList();
        var goal = steps.FindIndex(isNew);
        return (steps.ElementAtOrDefault(goal), steps.Take(goal + 1).Sum(price));
    }
}
