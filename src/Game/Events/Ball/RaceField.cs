namespace Petalwheel.Events;

/// <summary>
/// Where the runners of a race are; the player is the first. The others draw level with the player at most and never reach the end, so that nobody is
/// beaten by chance. Only who has hardly played on the first day finds them ahead on the second.
/// </summary>
static class RaceField
{
    /// <summary>The player has come to a new place, and some of the others take a step too.</summary>
    public static List<int> Step(List<int> places, int own, int runners, int mostForOthers, Random chance)
    {
        List<int> next = [own, .. Enumerable.Range(1, runners - 1).Select(runner => places.ElementAtOrDefault(runner))];
        int[] free = [.. Enumerable.Range(1, runners - 1).Where(runner => next[runner] < mostForOthers)];
        chance.Shuffle(free);
        foreach (var runner in free.Take(chance.Next(free.Length + 1)))
            next[runner]++;

        return next;
    }

    /// <summary>Lets the others run ahead of who has fallen behind.</summary>
    public static void Hurry(List<int> places, int most, Random chance)
    {
        for (var runner = 1; runner < places.Count; runner++)
            places[runner] += chance.Next(Math.Max(1, most - places[runner] - 2));
    }
}
