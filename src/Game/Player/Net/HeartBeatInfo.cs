namespace Petalwheel.Player;

/// <summary>What the server says every minute: the time, and whether today's sign-in is open.</summary>
public sealed class HeartBeatInfo
{
    internal const int Open = 1;

    /// <summary>At the last answer, in Unix seconds.</summary>
    public int ServerTime
    {
        get;
        internal set
        {
            field = value;
            if (StorageManager.IsReady)
                CommonUtil.LastLeaveGameServerTime = value;
        }
    }

    public int SignStatus { get; internal set; }

    /// <summary>Days claimed in this run; -1 until the server has told.</summary>
    public int signDays { get; internal set; } = -1;

    public void HeartBeat()
    {
        if (LoginManager.Instance.Session != "")
            HttpRequestTool.SendMessage(new HeartBeatBody(), Read, error => DebugUtil.LogError("HeartBeat Fail :" + error));
    }

    void Read(string text)
    {
        var reply = JsonTree.Parse(text);
        if (!reply["code"].Is(0))
            return;

        SystemClock.SetServerTime(reply["time"].Int);
        SignStatus = reply["signin_status"].Int;
        signDays = reply["signin_days"].Int;
        if (SignStatus == Open && CounterManager.Instance.IsExistCountId(CounterManager.SignWatchAdSymbol))
            CounterManager.Instance.UnRegisterCounterId(CounterManager.SignWatchAdSymbol);

        EventDispatcher.TriggerEvent(EventKey.HeartBeat);
    }
}
