namespace Petalwheel.Core;

public static partial class Utils
{
    /// <summary>Layouts leave room for a chin below.</summary>
    public static bool IsChinScreen() => DataManager.Instance.SimulateChinScreen;
}
