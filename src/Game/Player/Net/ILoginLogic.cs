namespace Petalwheel.Player;

/// <summary>One way to log in.</summary>
public interface ILoginLogic
{
    /// <summary>What the server calls accounts of this kind.</summary>
    string LoginType { get; }

    /// <summary>The player's id on the platform, kept in the save; empty for none.</summary>
    string StoragePlatformID { get; set; }

    /// <summary>The request that belongs to a signed header.</summary>
    Body GetBody(IReadOnlyDictionary<string, string> header);
}
