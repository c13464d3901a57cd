namespace Petalwheel.Boot;

/// <summary>How the loader lets go of a bundle.</summary>
public enum ReleaseMode
{
    None,
    Common,

    /// <summary>Keeps no copies for the next time.</summary>
    Immediate,

    /// <summary>Stays open until everything is unloaded.</summary>
    Persistent,
}

/// <summary>One bundle of a version file.</summary>
public struct AssetBundleInfo : IEquatable<AssetBundleInfo>
{
    public static readonly AssetBundleInfo Empty;

    public ReleaseMode releaseMode;

    /// <summary>A relative path in lower case: the bundle's file on the device and on the server.</summary>
    public string? AssetBundleName;
    public string? FileType;

    /// <summary>The key under which it is downloaded.</summary>
    public string? AssetTag;
    public string[]? DependenciesBundleNames;
    public string? HashString;

    /// <summary>In kilobytes.</summary>
    public int Size;
    public bool BaseBundle;

    public readonly bool isEmpty => Equals(Empty);

    public readonly bool Equals(AssetBundleInfo other) =>
        releaseMode == other.releaseMode && AssetBundleName == other.AssetBundleName && HashString == other.HashString
        && (DependenciesBundleNames ?? []).SequenceEqual(other.DependenciesBundleNames ?? []);

    public override readonly bool Equals(object? obj) => obj is AssetBundleInfo other && Equals(other);

    public override readonly int GetHashCode() => HashCode.Combine(releaseMode, AssetBundleName, HashString);
}

/// <summary>Bundles that a chapter of the story needs.</summary>
public sealed class DownloadConditionItem
{
    public int chapterCondition;
    public List<string>? bundles;
}
