namespace Petalwheel.Sdk;

/// <summary>The platform that knows players by themselves and not by their device. Here that is the pass of the game's own server.</summary>
public static class FBTool
{
    /// <summary>Answers with an access token and the user's id, or with nothing when the player gives up.</summary>
    public static void login(Action<string?, string?> result) => UIVillaPass.Ask(result);

    /// <summary>Hands the player an invitation for their friends, and answers whether they have it.</summary>
    public static void Share(Action<bool>? result)
    {
        // An address of this computer leads no friend anywhere.
        if (Uri.TryCreate(FBFansLogic.Page, UriKind.Absolute, out var page) && !page.IsLoopback)
            NativeTool.Share(LanguageTool.Get("Town_Invitation"), page.AbsoluteUri, result);
        else
            NativeTool.Share(LanguageTool.Get("Town_Invitation_Name"), "", result);
    }

    /// <summary>Reports how far a favour for the town has come.</summary>
    public static void LogTaskParams(FBTaskParamType type) => TableBI.FaceBookAction((int)type);

    /// <summary>The game's own server keeps no statistics for others: such an event stands in the log only.</summary>
    public static void logFbEvent(string name, Dictionary<string, string> values) => DebugUtil.LogWarning($"fb ready and log event:{name} {JsonBody.Write(values)}");

    /// <summary>The same of something that was bought.</summary>
    public static void logFbPurchase(float amount, string currency, Dictionary<string, string> values) =>
        DebugUtil.LogWarning($"fb ready and log purchase:{amount} {currency} {JsonBody.Write(values)}");
}

/// <summary>To read the town's news, as a task and as a screen that offers it, and to invite friends.</summary>
public enum FBTaskParamType
{
    FollowTaskShow = 101, FollowTaskClick, FollowPopShow, FollowPopClick, FollowGetReward,
    InviteTaskShow = 201, InviteTaskClick, InviteGetReward = 205,
}
