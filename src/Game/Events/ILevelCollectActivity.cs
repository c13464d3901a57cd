namespace Petalwheel.Events;

/// <summary>
/// An event whose goods lie on the boards of the story, under letters that are still hidden. It stands in <see cref="ActivityManager.CollectActivities"/>
/// and keeps its own counts; the level lays its goods out, gives them to the player and shows them.
/// </summary>
public interface ILevelCollectActivity
{
    int ID { get; }

    /// <summary>The player takes part, and has not got everything yet.</summary>
    bool IsOpen { get; }

    /// <summary>What is found, by its goods.</summary>
    int CurrencyType { get; }
    Sprite? CurrencyIcon { get; }

    /// <summary>What reports of found goods say about the event, and where it comes from.</summary>
    Dictionary<string, string> BIAction { get; }
    int Source { get; }

    /// <summary>How many are still to be laid on the board of this level, and how many were found in it.</summary>
    int ToCollectNum { get; }
    int CurLevelCollectNum { get; }

    /// <summary>The player has been told what lies on the boards.</summary>
    bool IsFinishTip { get; }
    void SetEnterLevelFinishTip();

    /// <summary>So many were just found.</summary>
    void AddCollectCount(int count);

    /// <summary>The level is left: what was found flies to the event's button in the villa.</summary>
    void SetFly();
}
