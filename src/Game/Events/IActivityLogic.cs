using System.Diagnostics.CodeAnalysis;

namespace Petalwheel.Events;

/// <summary>A live event, whether the server schedules it or the game itself. It is made once and takes on one run after another.</summary>
public interface IActivityLogic
{
    bool IsLocal { get; }

    /// <summary>Of a group the game itself runs one event at a time; 0 for the server's.</summary>
    int GroupId { get; }

    /// <summary>Its kind, an <see cref="ActivityId"/>, and the number of the present run.</summary>
    int TypeID { get; }
    int ID { get; }

    /// <summary>What reports say when it changes goods.</summary>
    DataAction BIAction { get; }

    /// <summary>The entry of an event that the game itself runs.</summary>
    ActivityConfigData? ActyConfig { get; }

    /// <summary>The player takes part.</summary>
    bool IsEnter { get; }
    bool IsAssetDown { get; }

    /// <summary>Something there waits for the player.</summary>
    bool CallsPlayer { get; }

    /// <summary>Nothing is left to do in it.</summary>
    bool IsFinish { get; }

    /// <summary>The player could take part if its pictures were on the device.</summary>
    bool IsEnterNotAsset { get; }
    Sprite? EnterEnterIcon { get; }

    /// <summary>It can be played.</summary>
    bool IsOpen { get; }

    /// <summary>It can be seen; after its end only its results.</summary>
    bool IsShow { get; }
    bool IsShowEndOpen { get; }

    /// <summary>Until nothing of it can be seen any more.</summary>
    int SecondsLeft { get; }

    /// <summary>True when it can't be played any more; then the player reads so.</summary>
    bool TellIfOver();

    void Init();

    /// <summary>The player opens it.</summary>
    void Show();

    /// <summary>Another account has taken over.</summary>
    void Refresh();

    bool TryGetActivity([NotNullWhen(true)] out ActivityItem? run);
}
