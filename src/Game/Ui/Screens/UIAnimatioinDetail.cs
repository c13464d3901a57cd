/*
 * Holds what a template says about a screen's movement and boils it down to one ScreenMovement for
 * one direction. UIAnimationControl.PlayAnimation asks MovementOf anew at each coming or going, so
 * a changed field counts from the next movement on. m_AnimationType decides first whether the
 * built-in pair or the custom fields apply.
 */
namespace Petalwheel.Ui;

public enum UIAnimationType { Custom, Built_In }

public enum UIBuildInAnimationStyle { NONE, SCALE }

public enum UIAnimationStyle { NONE, SCALE, MOVE_FROM_LEFT, MOVE_FROM_RIGHT, MOVE_FROM_TOP, MOVE_FROM_B0TTOM, FADE }

public enum EaseType { Ease, Curve }

/// <summary>How a screen comes and goes. Its template says so.</summary>
[Record]
public sealed class UIAnimatioinDetail
{
    const float BuiltInSeconds = 0.5f;

    public UIAnimationType m_AnimationType = UIAnimationType.Built_In;
    public UIBuildInAnimationStyle m_BuildInAnimation = UIBuildInAnimationStyle.SCALE;
    /// <summary>
    /// Both start as NONE, so a screen given only an enter style moves in but leaves without
    /// movement.
    /// </summary>
    public UIAnimationStyle m_ShowAnimationStyle, m_HideAnimationStyle;
    public float m_EnterTime = 0.5f, m_ExitTime = 0.5f;
    public EaseType m_EaseType;
    public Ease m_EnterEaseType, m_ExitEaseType;
    public Curve? m_EnterCurve, m_ExitCurve;

    /// <summary>The movement that all this comes to, in or out.</summary>
    internal ScreenMovement MovementOf(bool isEnter)
    {
        if (m_AnimationType == UIAnimationType.Built_In)
        {
            var style = m_BuildInAnimation == UIBuildInAnimationStyle.SCALE ? UIAnimationStyle.SCALE : UIAnimationStyle.NONE;
            return new ScreenMovement(style, BuiltInSeconds, isEnter ? Ease.OutBack : Ease.InBack);
        }

        var movement = isEnter
            ? new ScreenMovement(m_ShowAnimationStyle, m_EnterTime, m_EnterEaseType, m_EnterCurve)
            : new ScreenMovement(m_HideAnimationStyle, m_ExitTime, m_ExitEaseType, m_ExitCurve);
        // PlayAnimation takes a curve before the ease whenever there is one, so outside the Curve
        // mode it is removed here to let the named ease count.
        return m_EaseType == EaseType.Curve ? movement with { Ease = Ease.Linear } : movement with { Curve = null };
    }
}

/// <param name="Curve">Counts before the ease.</param>
readonly record struct ScreenMovement(UIAnimationStyle Style, float Seconds, Ease Ease, Curve? Curve = null);
