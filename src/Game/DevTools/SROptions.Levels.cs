namespace Petalwheel.DevTools;

public sealed partial class SROptions
{
    const string SkipsLimit = "tmp_skip_level";

    /// <summary>Boards solve themselves, one level after the other.</summary>
    public bool AutoRunLevel { get => LevelManager.autoRunLevel; set => LevelManager.autoRunLevel = value; }

    /// <summary>The server does not hold the player at a level.</summary>
    public bool SkipLevel { get => CPlayerPrefs.GetBool(SkipsLimit); set => CPlayerPrefs.SetBool(SkipsLimit, value); }
}
