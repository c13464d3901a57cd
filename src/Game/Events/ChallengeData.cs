namespace Petalwheel.Events;

/// <summary>The missions that one event has given the player.</summary>
public sealed class ChallengeData
{
    public Dictionary<int, ChallengeNode> _dic = [];

    /// <summary>When the present set of missions began, and how many of it are done.</summary>
    public Int2 _dayTaskCount = new(0, 0), _weekTaskCount = new(0, 0);
}

public sealed class ChallengeNode
{
    public int _id, _startTime, _duration, _progress;
    public bool _isGetAward;
}
