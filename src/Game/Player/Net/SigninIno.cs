namespace Petalwheel.Player;

/// <summary>The daily sign-in, which the server counts.</summary>
public sealed class SigninIno
{
    const int DoneToday = -7;

    /// <summary>Where the number of a claim is kept that was never answered; "" when there is none.</summary>
    const string Unanswered = "SigninNumber";

    /// <summary>The game broke off between a claim and what it brings.</summary>
    public static bool IsUnanswered => CPlayerPrefs.GetString(Unanswered) != "";

    public bool canSign() => ServerDataManager.heartBeatInfo.SignStatus == HeartBeatInfo.Open;

    /// <summary>
    /// Claims today. Its number is on the disk before the server hears of it, and goes with the same write that keeps what the answer brings. The answer holds the days claimed so far, whether this one counted, and the days of the run.
    /// </summary>
    public void Signin(Action<int, bool, int> answered)
    {
        var request = new SigninBody { once = long.TryParse(CPlayerPrefs.GetString(Unanswered), out var number) ? number : Body.NewNumber() };
        CPlayerPrefs.SetString(Unanswered, $"{request.once}");
        GameLoop.Current.Prefs.Flush();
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

            StorageManager.Instance.SaveToLocal(null);
        }

        void Refuse(string reason)
        {
            DebugUtil.Log("dailySign Fail" + reason);
            answered(0, false, 0);
        }
    }
}
