namespace Petalwheel.Player;

/// <summary>The daily sign-in, which the server counts.</summary>
public sealed class SigninIno
{
    const int DoneToday = -7;

    /// <summary>Where the number of a claim is kept that was never answered; "" when there is none.</summary>
    const string Unanswered = "SigninNumber";

    public bool canSign() => ServerDataManager.heartBeatInfo.SignStatus == HeartBeatInfo.Open;

    /// <summary>Claims today. The answer holds the days claimed so far, whether this one counted, and the days of the run.</summary>
    public void Signin(Action<int, bool, int> answered)
    {
        var request = new SigninBody { once = long.TryParse(CPlayerPrefs.GetString(Unanswered), out var number) ? number : Body.NewNumber() };
        CPlayerPrefs.SetString(Unanswered, $"{request.once}");
        HttpRequestTool.SendMessage(request, Read, error => Refuse(error));

        void Read(string text)
        {
            var reply = JsonTree.Parse(text);
            if (reply["code"].Is(0) || reply["code"].Is(DoneToday))
                CPlayerPrefs.SetString(Unanswered, "");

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
