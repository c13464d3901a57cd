namespace Petalwheel.DevTools;

// What comes from outside asks nobody whether it suits. It has to be read all the same, and nobody may play on for nothing.
public sealed partial class Robot
{
    const double BetweenNews = 10;

    double lastAsked;

    /// <summary>How often something came from outside.</summary>
    public int News { get; private set; }

    /// <summary>The villa goes on elsewhere, or that is just being found out.</summary>
    static bool IsLeaving => LoginManager.Instance.CurrentStatus is LoginStatus.LOGOUT or LoginStatus.LOGINING;

    /// <summary>Something happens every few seconds, whatever the player is doing.</summary>
    IEnumerator<Wait> Disturb(Random chance)
    {
        (string Name, Action Happens)[] all =
        [
            ("the disk is full", () => loop.Prefs.Problem = WriteProblem.DiskFull),
            ("a day begins", BeginDay),
            ("the server falls silent", () => loop.Web.StandIn = LoginManager.Instance.IsVillaOpen ? static _ => null : null),
            ("the session ends", EndSession),
            ("the villa was played elsewhere", () => PlayElsewhere(isPlayedHereToo: chance.Next(2) == 0)),
            ("the villa is opened elsewhere", static () => LoginManager.Instance.GiveWay(LoginManager.OpenElsewhere)),
        ];
        while (true)
        {
            for (var next = loop.Clocks.Real + 2 * BetweenNews * chance.NextDouble(); loop.Clocks.Real < next;)
            {
                yield return Wait.Frame;
                MindVilla();

                // Who leaves one villa for another could not go on there.
                if (!LoginManager.Instance.IsVillaOpen)
                    loop.Web.StandIn = null;
            }

            loop.Web.StandIn = null;
            var (name, happens) = all[chance.Next(all.Length)];
            Note(name);
            happens();
            News++;
        }
    }

    void BeginDay()
    {
        var (clock, rest) = (loop.Clocks.DeviceSource, TimeSpan.FromDays(1) - loop.Clocks.Device.TimeOfDay);
        loop.Clocks.DeviceSource = () => clock() + rest;
    }

    static void EndSession() => EventDispatcher.TriggerEvent(EventKey.SessionExpiredOrEmpty, null!);

    /// <summary>The server turns out to know more than this computer, which may know something too.</summary>
    static void PlayElsewhere(bool isPlayedHereToo)
    {
        var counts = StorageManager.Account.Played;
        counts[DeviceHelper.GetDeviceName()]--;
        counts["another computer"] += isPlayedHereToo ? 1 : 0;
        EndSession();
    }

    /// <summary>Who plays on in a villa that goes on elsewhere does so for nothing, and is asked about it as soon as an answer is possible.</summary>
    void MindVilla()
    {
        const double soon = 1;
        var isAsked = UIManager.Instance.UIModulesList.Exists(static screen => screen is { IsShown: true } and (UIConfirmTips or UISelectGameData));
        if (isAsked || !IsLeaving || !LoginManager.Instance.IsVillaOpen || HttpRequestTool.IsBusy || loop.InputBlocks.Any)
            lastAsked = loop.Clocks.Real;
        else if (loop.Clocks.Real > lastAsked + soon)
            Log.Error("The villa goes on elsewhere, and nobody asks the player about it.");
    }

    /// <summary>Whatever has to be read stays until the player could do so.</summary>
    IEnumerator<Wait> MindNotice(BaseUI notice)
    {
        for (var turn = notice.Turn; loop.InputBlocks.Any || !UIManager.Instance.IsTopUI(notice);)
        {
            yield return Wait.Frame;
            if (notice.Turn == turn)
                continue;

            Log.Error($"{notice.m_PrefabName} has gone before anybody could read it.");
            yield break;
        }
    }
}
