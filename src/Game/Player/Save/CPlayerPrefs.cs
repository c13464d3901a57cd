/*
 * Passes each call on to the Prefs of the current game loop and keeps nothing itself; booleans are
 * stored as the integers 1 and 0.
 */
namespace Petalwheel.Player;

/// <summary>The small values of this device that are no part of the save.</summary>
public static class CPlayerPrefs
{
    static Prefs Store => GameLoop.Current.Prefs;

    public static void SetInt(string key, int value) => Store.SetInt(key, value);
    public static void SetString(string key, string value) => Store.SetText(key, value);
    public static void SetBool(string key, bool value) => Store.SetInt(key, value ? 1 : 0);
    public static int GetInt(string key, int defaultValue = 0) => Store.GetInt(key, defaultValue);
    public static string GetString(string key, string defaultValue = "") => Store.GetText(key, defaultValue);
    /// <summary>
    /// The default counts only while the key is missing; a stored integer other than 1, such as 2,
    /// reads as false.
    /// </summary>
    public static bool GetBool(string key, bool defaultValue = false) => Store.Has(key) ? Store.GetInt(key) == 1 : defaultValue;
    public static bool HasKey(string key) => Store.Has(key);
    public static void DeleteKey(string key) => Store.Delete(key);
}
