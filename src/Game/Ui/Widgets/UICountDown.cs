namespace Petalwheel.Ui;

/// <summary>Shows how much time is left, and calls back when it is up.</summary>
public sealed class UICountDown : Component
{
    const int FramesBetween = 15, FirstTimeKnown = 100, SecondsOfMinute = 60, SecondsOfHour = 3600;

    public Text? m_TimeText;

    /// <summary>What moves while the time runs.</summary>
    public MotionPlayer? anim;

    [NotCopied] Action? callback, closeAction;
    [NotCopied] bool isServerTime, isEnable, isClose;
    [NotCopied] int endTime, closeTime, shown;
    [NotCopied] LangType spoken;

    /// <summary>The moment has passed.</summary>
    public bool IsOver => !isEnable;

    int Now => CommonUtil.GetTimeStamp(isServerTime) is > FirstTimeKnown and var time ? time : SystemClock.Now;

    /// <summary>Counts down to a moment. When that has passed already, it calls back at once.</summary>
    public void SetData(int endTime, Action? callback, bool isServerTime)
    {
        (this.endTime, this.callback, this.isServerTime) = (endTime, callback, isServerTime);
        isEnable = Now < endTime;
        if (isEnable)
            SetText(endTime - Now);
        else
            End();
    }

    /// <summary>Calls back once at another moment, whatever the count shows.</summary>
    public void SetCloseTime(int closeTime, Action callback) => (this.closeTime, closeAction, isClose) = (closeTime, callback, true);

    public void SetEndText(string key) => m_TimeText?.Value = LanguageTool.Get(key);

    public void SetText(int seconds) => m_TimeText?.Value = TextOf(seconds);

    /// <summary>How long it is, as players read it.</summary>
    public static string TextOf(int seconds) => IsWholeDays(seconds)
        ? string.Format(LanguageTool.Get(seconds < 2 * SystemClock.secondsOfDay ? "Time_OneDay" : "Time_Days"), seconds / SystemClock.secondsOfDay)
        : CommonUtil.SecondToTimeFormatActivity(seconds);

    /// <summary>"5 days" reads better than "5d 0h".</summary>
    static bool IsWholeDays(int seconds) => seconds >= SystemClock.secondsOfDay && seconds % SystemClock.secondsOfDay < SecondsOfHour;

    /// <summary>Two units are told, so that from a day on the text changes once an hour, and from an hour on once a minute.</summary>
    static int UnitOf(int seconds) => seconds >= SystemClock.secondsOfDay ? SecondsOfHour : seconds >= SecondsOfHour ? SecondsOfMinute : 1;

    protected override void OnCreated() => m_TimeText ??= Object.Get<Text>();

    protected override void Update()
    {
        if (Clocks.FrameNumber % FramesBetween != 0)
            return;

        if (isEnable)
            Count();

        if (!isClose || closeTime > Now)
            return;

        isClose = false;
        closeAction?.Invoke();
    }

    void Count()
    {
        var left = endTime - Now;
        var isSame = left / UnitOf(left) == shown / UnitOf(left) && spoken == LanguageTool.GetLangType();
        (shown, spoken) = (left, LanguageTool.GetLangType());
        if (!isSame)
            SetText(Math.Max(0, left));

        if (left >= 1)
            return;

        isEnable = false;
        End();
    }

    void End()
    {
        anim?.Enabled = false;
        callback?.Invoke();
    }
}
