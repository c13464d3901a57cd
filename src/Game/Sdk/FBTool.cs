namespace Petalwheel.Sdk;

/// <summary>The platform that knows players by themselves and not by their device. Here that is the pass of the game's own server.</summary>
public static class FBTool
{
    /// <summary>Answers with an access token and the user's id, or with nothing when the player gives up.</summary>
    public static void login(Action<string?, string?> result) => UIVillaPass.Ask(result);
}
