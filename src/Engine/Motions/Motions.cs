namespace Petalwheel.Engine;

/// <summary>Every player that can be seen, in the order in which they appeared.</summary>
sealed class Motions
{
    readonly List<MotionPlayer> players = [];
    int next;

    public void Add(MotionPlayer player) => players.Add(player);

    public void Remove(MotionPlayer player)
    {
        if (players.IndexOf(player) is not (>= 0 and var at))
            return;

        players.RemoveAt(at);
        if (at < next)
            next--;
    }

    public void Advance()
    {
        var seconds = GameLoop.Current.Clocks.GameStep;
        for (next = 0; next < players.Count;)
            players[next++].Advance(seconds);
    }
}
