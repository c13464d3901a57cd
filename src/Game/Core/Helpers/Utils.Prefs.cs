/*
 * Stores objects in CPlayerPrefs as JSON text by way of FieldCodec, and reads them back by the
 * same key.
 */
using System.Text.Json;

namespace Petalwheel.Core;

public static partial class Utils
{
    /// <summary>Keeps an object on this device.</summary>
    public static void SerializeObjectToPrefs(string key, object data)
    {
        try
        {
            // The text is made before anything is stored, so an object that cannot be written
            // leaves the earlier value in place.
            CPlayerPrefs.SetString(key, FieldCodec.Write(data));
        }
        catch (NotSupportedException error)
        {
            DebugUtil.LogError("SerializeObjectToPrefs:" + error.Message);
        }
    }

    /// <summary>None when there is nothing, or nothing that can be read.</summary>
    public static T? DeserializeObjectFromPrefs<T>(string key) where T : class
    {
        var text = CPlayerPrefs.GetString(key);
        if (text == "")
            return null;

        try
        {
            return FieldCodec.Read<T>(JsonTree.Parse(text));
        }
        catch (Exception error) when (error is JsonException or FormatException)
        {
            // The unreadable text stays stored, so each later read fails and logs again.
            DebugUtil.LogError("DeserializeObjectFromPrefs:" + error.Message);
            return null;
        }
    }
}
