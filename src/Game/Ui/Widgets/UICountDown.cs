namespace Petalwheel.Ui;

/// <summary>Shows how much time is left, and calls back when it is up.</summary>
public sealed class UICountDown : Component
{
    const int FramesBetween = 15, FirstTimeKnown = 100;

    public Text? m_TimeText;

    /// <summary>What moves while the time runs.</summary>
    public MotionPlayer? anim;

    [NotCopied] Action? m_Callback, _closeAction;
    [NotCopied] bool m_IsServerTime, m_IsEnable, _isClose;
    [NotCopied] int m_EndTime, _closeTime, shown;

    int Now => CommonUtil.GetTimeStamp(m_IsServerTime) is > FirstTimeKnown and var time ? time : SystemClock.Now;

    /// <summary>Counts down to a moment. When that has passed already, it calls back at once.</summary>
    public void SetData(int endTime, Action? callback, bool isServerTime)
    {
        (m_EndTime, m_Callback, m_IsServerTime) = (endTime, callback, isServerTime);
        m_IsEnable = Now < endTime;
        if (m_IsEnable)
            SetText(endTime - Now);
        else
            End();
    }

    /// <summary>Calls back once at another moment, whatever the count shows.</summary>
    public void SetCloseTime(int closeTime, Action callback) => (_closeTime, _closeAction, _isClose) = (closeTime, callback, true);

    public void SetEndText(string key) => m_TimeText?.Value = LanguageTool.Get(key);

    public void SetText(int seconds) => m_TimeText?.Value = CommonUtil.SecondToTimeFormatActivity(seconds);

    protected override void OnCreated() => m_TimeText ??= Object.Get<Text>();

    protected override void Update()
    {
        if (Clocks.FrameNumber % FramesBetween != 0)
            return;

        if (m_IsEnable)
            Count();

        if (!_isClose || _closeTime > Now)
            return;

        _isClose = false;
        _closeAction?.Invoke();
    }

    void Count()
    {
        var left = m_EndTime - Now;
        if (left != shown)
            SetText(Math.Max(0, shown = left));

        if (left >= 1)
            return;

        m_IsEnable = false;
        End();
    }

    void End()
    {
        anim?.Enabled = false;
        m_Callback?.Invoke();
    }
}
