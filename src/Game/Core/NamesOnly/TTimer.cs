// The game itself calls nothing in this folder: it stays for its names. Each summary tells what to use instead.

namespace Petalwheel.Core;

/// <summary>
/// A repeating timer that its owner advances. Timers compare by their interval, the shorter one being the greater.
/// <c>Loop.Routines.After</c> and a component's <c>Run</c> end with whoever asked for them.
/// </summary>
[Record]
public sealed class TTimer(float interval, uint loops, Action? action)
{
    public const uint INFINITE = uint.MaxValue;

    const float LongerThanAnyGame = 4294967296;
    const float Nearly = 0.0001f;

    public float m_Interval = interval;
    public bool m_InfiniteLoops;
    public uint m_LoopsCount = Math.Max(loops, 1);
    public Signal m_Event = new();

    Action? handler = action;
    uint currentLoopsCount;
    float elapsedTime, currentCycleElapsedTime;
    bool isPaused;

    public TTimer() : this(0, 1, null)
    {
    }

    public static bool operator >(TTimer? a, TTimer? b) => a is null || b is null || a.m_Interval < b.m_Interval;
    public static bool operator <(TTimer? a, TTimer? b) => a is null || b is null || a.m_Interval > b.m_Interval;
    public static bool operator >=(TTimer? a, TTimer? b) => a is null || b is null || a.m_Interval <= b.m_Interval;
    public static bool operator <=(TTimer? a, TTimer? b) => a is null || b is null || a.m_Interval >= b.m_Interval;

    public bool IsPaused() => isPaused;
    public void SetPaused(bool bPause) => isPaused = bPause;
    public float Interval() => m_Interval;
    public uint LoopsCount() => m_LoopsCount;
    public uint CurrentLoopsCount() => currentLoopsCount;
    public uint RemainingLoopsCount() => m_LoopsCount - currentLoopsCount;
    public Action? Delegate() => handler;
    public float ElapsedTime() => elapsedTime;
    public float CurrentCycleElapsedTime() => currentCycleElapsedTime;
    public float CurrentCycleRemainingTime() => Math.Max(m_Interval - currentCycleElapsedTime, 0);
    public float Duration() => m_LoopsCount == INFINITE ? LongerThanAnyGame : m_Interval * m_LoopsCount;
    public float RemainingTime() => m_LoopsCount == INFINITE && m_Interval > 0 ? LongerThanAnyGame : Math.Max(m_Interval * m_LoopsCount - elapsedTime, 0);
    public bool ShouldClear() => handler is null || Math.Abs(RemainingTime()) < Nearly;

    /// <summary>Takes the settings that a template has given.</summary>
    public void UpdateActionFromEvent()
    {
        if (m_InfiniteLoops)
            m_LoopsCount = INFINITE;

        if (m_Event.HasHandlers)
            handler = m_Event.Raise;
    }

    /// <summary>Its owner calls this every frame; it runs its action at most once in each.</summary>
    public void UpdateTimer(float seconds)
    {
        if (isPaused)
            return;

        if (handler is null || m_Interval < 0)
        {
            m_Interval = 0;
            return;
        }

        if (m_LoopsCount != INFINITE && currentLoopsCount >= m_LoopsCount)
        {
            (elapsedTime, currentCycleElapsedTime) = (m_Interval * m_LoopsCount, m_Interval);
            return;
        }

        elapsedTime += seconds;
        currentCycleElapsedTime = elapsedTime - m_Interval * currentLoopsCount;
        if (currentCycleElapsedTime <= m_Interval)
            return;

        currentCycleElapsedTime -= m_Interval;
        currentLoopsCount++;
        handler();
    }
}
