namespace Petalwheel.Core;

/// <summary>The game's own log lines. On a player's device they are switched off and cost nothing but the test.</summary>
public static class DebugUtil
{
    public static void Log(string str, params ReadOnlySpan<object?> args)
    {
        if (GameConfig.CanLog)
            Engine.Log.Info("[I]> " + GetLogString(str, args));
    }

    public static void LogWarning(string str, params ReadOnlySpan<object?> args)
    {
        if (GameConfig.CanLog)
            Engine.Log.Warning("[W]> " + GetLogString(str, args));
    }

    public static void LogError(string str, params ReadOnlySpan<object?> args)
    {
        if (GameConfig.CanLog)
            Engine.Log.Error("[E]> " + GetLogString(str, args));
    }

    /// <summary>Fills in the arguments. A text that is no format, or lacks one of them, is taken as it stands.</summary>
    public static string GetLogString(string str, params ReadOnlySpan<object?> args)
    {
        if (args.IsEmpty)
            return str;

        try
        {
            return string.Format(str, args);
        }
        catch (FormatException)
        {
            return str;
        }
    }
}
