namespace Petalwheel.DevTools;

/// <summary>What developers can change while the game runs.</summary>
public sealed partial class SROptions
{
    const string VisitedAccount = "Setuid", SkipsGuide = "tmp_skip_guide";

    public static SROptions Current { get; } = new();

    /// <summary>Opens this account of the server to look at it. Nothing is saved there meanwhile.</summary>
    public string GetUId
    {
        get => CPlayerPrefs.GetString(VisitedAccount);
        set => CPlayerPrefs.SetString(VisitedAccount, value);
    }

    /// <summary>No tutorial comes.</summary>
    public bool SkipGuide { get => CPlayerPrefs.GetBool(SkipsGuide); set => CPlayerPrefs.SetBool(SkipsGuide, value); }
}
