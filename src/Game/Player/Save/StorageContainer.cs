namespace Petalwheel.Player;

/// <summary>What a section of the save holds beside plain values. Its changes are stored, and announced under the name of its property.</summary>
public abstract class StorageContainer
{
    /// <summary>A change is worth a save at once.</summary>
    [NotSaved] public bool SyncForce { get; set; } = true;

    [NotSaved] bool isPlayed;

    [NotSaved] internal string EventName { get; private set; } = "";

    /// <summary>The section tells under which name changes are announced, and whether they count as played.</summary>
    internal void Belong(string eventName, bool isPlayed) => (EventName, this.isPlayed) = (eventName, isPlayed);

    private protected void Changed() => StorageManager.OnStorageChanged(SyncForce, isPlayed);
}

/// <summary>
/// A collection in the save. Whoever has it can only change it in ways that are stored; what is written into the plain collection inside counts as
/// no change, and is meant for reading a save.
/// </summary>
public abstract class StorageCollection : StorageContainer, IStoredAs
{
    private protected const string Deleting = "You are deleting some of the contents of the storage, please double check if you really want to do this";

    object IStoredAs.Stored => Inside;

    private protected abstract object Inside { get; }

    public abstract void Clear();
}
