namespace Petalwheel.Sdk;

/// <summary>The platform that knows players by themselves and not by their device. Here that is the pass of the game's own server.</summary>
public static class FBTool
{
    /// <summary>Answers with an access token and the user's id, or with nothing when the player gives up.</summary>
    public static void login(Action<string?, string?> result) => UIVillaPass.Ask(result);

    /// <summary>The game's own server keeps no statistics for others: such an event stands in the log only.</summary>
    public static void logFbEvent(string name, Dictionary<string, string> values) => DebugUtil.LogWarning($"fb ready and log event:{name} {JsonBody.Write(values)}");
}
