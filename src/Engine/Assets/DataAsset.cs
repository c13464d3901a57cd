namespace Petalwheel.Engine;

/// <summary>
/// Values that designers write: a JSON file whose first member "class" names a class derived from this one, its fields by name.
/// Shared by all who ask for it.
/// </summary>
public abstract class DataAsset
{
    /// <summary>The file's own name.</summary>
    [NotSaved, NotCopied] public string Name { get; internal set; } = "";

    /// <summary>Once, when all fields are filled.</summary>
    protected internal virtual void OnLoaded()
    {
    }
}
