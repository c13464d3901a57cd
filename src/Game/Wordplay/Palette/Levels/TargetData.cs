namespace Petalwheel.Wordplay;

/// <summary>What one colour of a mosaic has to come to: the places that belong to it, and how many cells are still missing.</summary>
public sealed class TargetData
{
    /// <summary>The lengths of its places that are free, and of those that are filled.</summary>
    readonly List<int> list = [], finishList = [];

    /// <summary>How many places there are of each length, in the order in which they came.</summary>
    public Dictionary<int, int> Dic { get; } = [];

    public int Target { get; private set; }

    /// <summary>Below 0 when more was painted than belongs there.</summary>
    public int Remain { get; private set; }

    public bool IsFinish => Remain < 1;
    public bool IsFailed => Remain < 0;

    public void Add(int length)
    {
        list.Add(length);
        Dic[length] = Dic.GetValueOrDefault(length) + 1;
        Target += length;
        Remain += length;
    }

    /// <summary>A word was painted in this colour, wherever it lies.</summary>
    public void Remove(int length)
    {
        if (list.Remove(length))
            finishList.Add(length);

        Remain -= length;
    }

    /// <summary>It was taken back.</summary>
    public void Back(int length)
    {
        if (finishList.Remove(length))
            list.Add(length);

        Remain += length;
    }

    public bool Contains(int length) => list.Contains(length);
}
