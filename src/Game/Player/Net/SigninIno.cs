namespace Petalwheel.Player;

/// <summary>The daily sign-in, which the server counts.</summary>
public sealed class SigninIno
{
    public bool canSign() => ServerDataManager.heartBeatInfo.SignStatus == HeartBeatInfo.Open;

    /// <summary>Claims today. The answer holds the days claimed so far, whether this one counted, and the days of the run.</summary>
    public void Signin(Action<int, bool, int> answered)
    {
        HttpRequestTool.SendMessage(new SigninBody(), Read, error => Refuse(error));

        void Read(string text)
        {
            var reply = JsonTree.Parse(text);
            if (reply["code"].Int == 0)
                answered(reply["days"].Int, reply["status"].Int == 1, reply["total"].Int);
            else
                Refuse(":" + text);
        }

        void Refuse(string reason)
        {
            DebugUtil.Log("dailySign Fail" + reason);
            answered(0, false, 0);
        }
    }
}
