/*
 * Shows an arrow at intervals while play is on. Update first waits out m_CutDown, then calls Nod
 * once per cycle, and Nod fades the icon in, punches the arrow's position and fades the icon out.
 * BeginPlayArrowAni restarts both timers, while StopPlayArrowAni, which also runs on disabling,
 * halts them and puts the arrow back. The flag forceStopPlay gates all of it.
 */
using System.Numerics;

namespace Petalwheel.Ui;

public enum ArrowDirection { Up, Down, Left, Right }

/// <summary>An arrow that appears from time to time, nods at something, and goes again.</summary>
public sealed class UIArrowUpDownApear : Component
{
    const double FadeIn = 0.1, FadeOut = 0.3;

    public Picture m_ArrowIcon = null!;
    public Box m_Arrow = null!;
    public bool IsAutoPlayInAwake;

    /// <summary>Seconds before the first time, seconds that it nods, and seconds that it stays away.</summary>
    public float m_CutDown = 3, m_PunchDuration = 2, m_HideDuration = 3;
    public int m_Loop = 3;
    public ArrowDirection m_ArrowDirec;
    public float m_Offset = 15;

    [NotCopied] bool forceStopPlay = true;
    [NotCopied] double startTimer, punchTimer;
    [NotCopied] Vector2 start;

    Vector2 Way => m_ArrowDirec switch
    {
        ArrowDirection.Up => Vector2.UnitY,
        ArrowDirection.Down => -Vector2.UnitY,
        ArrowDirection.Left => -Vector2.UnitX,
        _ => Vector2.UnitX,
    };

    public void BeginPlayArrowAni()
    {
        (forceStopPlay, startTimer, punchTimer) = (false, 0, 0);
        m_ArrowIcon.Object.Active = false;
    }

    public void StopPlayArrowAni()
    {
        forceStopPlay = true;
        m_ArrowIcon.Object.Active = false;
        StopNodding();
    }

    protected override void OnCreated() => start = m_Arrow.AnchoredPosition;

    protected override void OnStarted()
    {
        // Play that was begun before this point goes on; hiding the icon here would cut into it.
        if (!forceStopPlay)
            return;

        m_ArrowIcon.Object.Active = false;
        if (IsAutoPlayInAwake)
            BeginPlayArrowAni();
    }

    protected override void OnDisabled() => StopPlayArrowAni();

    protected override void Update()
    {
        if (forceStopPlay)
            return;

        // Nod divides by m_Loop, so anything below 1 ends play before it gets there.
        if (m_Loop < 1)
        {
            Log.Info(" ----------- UIArrowUpDownApear . m_Loop can't be negative , return !!! ");
            StopPlayArrowAni();
            return;
        }

        startTimer += Clocks.GameStep;
        if (startTimer < m_CutDown)
            return;

        punchTimer += Clocks.GameStep;
        if (punchTimer < 0)
            return;

        // Counting up from below zero makes the whole cycle: with 2 and 3 the timer starts at -5,
        // so the next nod comes about five seconds later.
        punchTimer = -(m_PunchDuration + m_HideDuration);
        Nod();
    }

    void Nod()
    {
        StopNodding();
        m_ArrowIcon.Object.Active = true;
        m_ArrowIcon.Alpha = 0;
        m_ArrowIcon.FadeTo(1, FadeIn);
        // The nods share what the fade-out leaves: (2 - 0.3) / 3 is about 0.57 seconds each.
        m_Arrow.PunchPosition(new Vector3(Way * m_Offset, 0), (m_PunchDuration - FadeOut) / m_Loop, vibrato: 1, elasticity: 0)
            .Whole().Repeating(m_Loop).Then(() => m_ArrowIcon.FadeTo(0, FadeOut));
    }

    void StopNodding()
    {
        foreach (var tween in Loop.Tweens.Of(m_Arrow))
            tween.Kill();

        // A punch killed midway leaves the arrow displaced, and the next one would start from
        // there.
        m_Arrow.AnchoredPosition = start;
    }
}
