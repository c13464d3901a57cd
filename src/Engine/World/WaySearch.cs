namespace Petalwheel.Engine;

/// <summary>Finds the shortest way over a grid, and keeps its memory for the next time.</summary>
sealed class WaySearch
{
    const float Diagonal = 1.41421356f;

    readonly PriorityQueue<int, float> open = new();
    float[] costs = [];
    int[] cameFrom = [];
    int width;

    /// <summary>The cells of the last way, from its start on.</summary>
    public List<int> Way { get; } = [];

    /// <param name="room">How much room there is around each cell; the rim has none.</param>
    /// <returns>False when the goal is out of reach: then the way ends as near to it as possible.</returns>
    public bool Run(byte[] room, int columns, int rows, int leastRoom, int start, int goal)
    {
        width = columns;
        var count = columns * rows;
        if (costs.Length < count)
            (costs, cameFrom) = (new float[count], new int[count]);

        costs.AsSpan(0, count).Fill(float.PositiveInfinity);
        open.Clear();
        costs[start] = 0;
        cameFrom[start] = start;
        open.Enqueue(start, Estimate(start, goal));
        var (nearest, least) = (start, Estimate(start, goal));
        while (open.TryDequeue(out var cell, out var priority) && cell != goal)
        {
            if (priority > costs[cell] + Estimate(cell, goal) + 1e-3f)
                continue;

            for (var side = 0; side < 9; side++)
            {
                var (dx, dz) = (side % 3 - 1, side / 3 - 1);
                var next = cell + dz * width + dx;
                if (side == 4 || next < 0 || next >= count || room[next] < leastRoom)
                    continue;

                var cost = costs[cell] + (dx != 0 && dz != 0 ? Diagonal : 1);
                if (cost >= costs[next])
                    continue;

                costs[next] = cost;
                cameFrom[next] = cell;
                var left = Estimate(next, goal);
                open.Enqueue(next, cost + left);
                if (left < least)
                    (nearest, least) = (next, left);
            }
        }

        Way.Clear();
        for (var cell = nearest; ; cell = cameFrom[cell])
        {
            Way.Add(cell);
            if (cell == start)
                break;
        }

        Way.Reverse();
        return nearest == goal;
    }

    /// <summary>The way if nothing stood on it.</summary>
    float Estimate(int from, int to)
    {
        var (dx, dz) = (Math.Abs(from % width - to % width), Math.Abs(from / width - to / width));
        return Math.Max(dx, dz) + (Diagonal - 1) * Math.Min(dx, dz);
    }
}
