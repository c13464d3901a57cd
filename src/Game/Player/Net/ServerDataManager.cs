namespace Petalwheel.Player;

/// <summary>Holds what the game knows from its server, and asks it for the time once a minute.</summary>
public sealed class ServerDataManager : D_MonoSingleton<ServerDataManager>
{
    const double m_UpdateInterval = 60;

    bool _inited;
    double m_LastUpdateTime;

    public static ServerMailInfo serverMailInfo => Instance.Mails;
    public static SigninIno signinInfo => Instance.Signin;
    public static HeartBeatInfo heartBeatInfo => Instance.Beat;

    ServerMailInfo Mails { get; } = new();
    SigninIno Signin { get; } = new();
    HeartBeatInfo Beat { get; } = new();

    /// <summary>Begins, after the login.</summary>
    public static void Init()
    {
        Instance._inited = true;
        heartBeatInfo.HeartBeat();
    }

    /// <summary>Asks again for everything, after another account has taken over.</summary>
    public static void Refresh() => heartBeatInfo.HeartBeat();

    protected override void Update()
    {
        if (!_inited || Clocks.Real - m_LastUpdateTime < m_UpdateInterval)
            return;

        m_LastUpdateTime = Clocks.Real;
        heartBeatInfo.HeartBeat();
    }
}
