namespace Petalwheel.Player;

/// <summary>What a section of the save holds beside plain values. Its changes are stored, and announced under the name of its property.</summary>
public abstract class StorageContainer
{
    /// <summary>A change is worth a save at once.</summary>
    [NotSaved] public bool SyncForce { get; set; } = true;

    /// <summary>The section gives it.</summary>
    [NotSaved] internal string EventName { get; set; } = "";

    private protected void Changed() => StorageManager.OnStorageChanged(SyncForce);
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
