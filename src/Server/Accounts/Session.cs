namespace Petalwheel.Server.Accounts;

/// <summary>What a device got at its login.</summary>
sealed class Session
{
    public required Digest Token { get; init; }
    public required int Account { get; init; }
    public required Digest Device { get; init; }

    /// <summary>A developer looks at someone's account: nothing may be changed.</summary>
    public required bool IsReadOnly { get; init; }

    /// <summary>The account was opened on another device since.</summary>
    public required bool IsReplaced { get; init; }

    /// <summary>When it was last used, to the hour.</summary>
    public long Used { get; set; }

    /// <summary>When the database was last asked whether it still stands.</summary>
    public long Checked { get; set; }

    /// <summary>None until it has been looked up.</summary>
    public Attendance? Attendance { get; set; }
}
