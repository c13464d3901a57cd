/*
 * Uploads a save document and reports through the callback whether it was taken; account changes
 * wait for that answer before leaving this villa.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Player;

/// <summary>Brings the save to the server.</summary>
static class SaveSync
{
    /// <summary>Tells whether the server has taken it.</summary>
    public static void Send(string document, Action<bool> answered)
    {
        if (SROptions.Current.GetUId == "")
        {
            HttpRequestTool.SendMessage(new SyncPlayDataBody(document), Read, Fail);
            return;
        }

        // With a GetUId set nothing is uploaded, and the immediate false stops an account change.
        DebugUtil.Log("setuid data not syndata");
        answered(false);

        void Read(string reply)
        {
            DebugUtil.Log("SaveToRemote Sucess :" + reply);
            // An answered request can still be a refusal: only code 0 counts.
            answered(JsonTree.Parse(reply)["code"].Int == 0);
        }

        void Fail(string error)
        {
            DebugUtil.LogError("SaveToRemote Fail :" + error);
            answered(false);
        }
    }
}
