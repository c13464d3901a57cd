/*
 * Passes the words of a template on to m_UIDetail, m_AnimationDetail, m_MainObj and IsNeverReused,
 * where the rest of the UI reads them; the properties hold no state of their own. The plain ones
 * copy a single value. The word dim is turned round, pool covers two settings, and enter, exit and
 * an ease given as a curve also switch a mode that UIAnimatioinDetail.MovementOf goes by.
 */
namespace Petalwheel.Ui;

// The short words of a template's root: <Screen layer="TIPS" tapOutside="true" enter="MOVE_FROM_TOP">.
public partial class BaseUI
{
    enum Pool { Park, Fresh, Keep }

    [WrittenAs("layer")] UILayer Layer { get => m_UIDetail.LayerType; set => m_UIDetail.LayerType = value; }
    [WrittenAs("back")] ESCOperation Back { get => m_UIDetail.EscOpType; set => m_UIDetail.EscOpType = value; }
    [WrittenAs("many")] bool Many { get => m_UIDetail.m_EnableMuti; set => m_UIDetail.m_EnableMuti = value; }
    [WrittenAs("tapOutside")] bool TapOutside { get => m_UIDetail.m_ClickMaskBgHide; set => m_UIDetail.m_ClickMaskBgHide = value; }
    [WrittenAs("openSound")] bool OpenSound { get => m_UIDetail.m_PlayDefaultEntrySound; set => m_UIDetail.m_PlayDefaultEntrySound = value; }
    [WrittenAs("closeSound")] bool CloseSound { get => m_UIDetail.m_PlayDefaultExitSound; set => m_UIDetail.m_PlayDefaultExitSound = value; }
    /// <summary>
    /// Turned round, because the flag says that nothing is dimmed: with the flag at its initial
    /// false, this reads true.
    /// </summary>
    [WrittenAs("dim")] bool Dim { get => !m_UIDetail.m_HideMaskBg; set => m_UIDetail.m_HideMaskBg = !value; }
    [WrittenAs("main")] SceneObject Main { get => m_MainObj; set => m_MainObj = value; }

    [WrittenAs("pool")]
    Pool Keeping
    {
        get => m_UIDetail.HideType == HideType.HIDE ? Pool.Keep : IsNeverReused ? Pool.Fresh : Pool.Park;
        // Two settings make one word: Park gives DESTROY and false, Fresh gives DESTROY and true,
        // Keep gives HIDE and false. The getter asks for HIDE first, so IsNeverReused only tells
        // Fresh from Park.
        set => (m_UIDetail.HideType, IsNeverReused) = (value == Pool.Keep ? HideType.HIDE : HideType.DESTROY, value == Pool.Fresh);
    }

    [WrittenAs("animation")] UIBuildInAnimationStyle Animation { get => m_AnimationDetail.m_BuildInAnimation; set => m_AnimationDetail.m_BuildInAnimation = value; }

    [WrittenAs("enter")]
    UIAnimationStyle EnterStyle
    {
        get => m_AnimationDetail.m_ShowAnimationStyle;
        // Custom is set along with the style, since MovementOf ignores the style under Built_In.
        // From then on the animation word no longer shapes the movement, whichever of the two is
        // written first.
        set => (m_AnimationDetail.m_ShowAnimationStyle, m_AnimationDetail.m_AnimationType) = (value, UIAnimationType.Custom);
    }

    [WrittenAs("exit")]
    UIAnimationStyle ExitStyle
    {
        get => m_AnimationDetail.m_HideAnimationStyle;
        set => (m_AnimationDetail.m_HideAnimationStyle, m_AnimationDetail.m_AnimationType) = (value, UIAnimationType.Custom);
    }

    [WrittenAs("enterTime")] float EnterTime { get => m_AnimationDetail.m_EnterTime; set => m_AnimationDetail.m_EnterTime = value; }
    [WrittenAs("exitTime")] float ExitTime { get => m_AnimationDetail.m_ExitTime; set => m_AnimationDetail.m_ExitTime = value; }

    /// <summary>An ease by its name, or a curve by its keys.</summary>
    [WrittenAs("enterEase")]
    string EnterEase
    {
        get => $"{m_AnimationDetail.m_EnterEaseType}";
        set => m_AnimationDetail.m_EnterCurve = ReadEase(value, out m_AnimationDetail.m_EnterEaseType);
    }

    [WrittenAs("exitEase")]
    string ExitEase
    {
        get => $"{m_AnimationDetail.m_ExitEaseType}";
        set => m_AnimationDetail.m_ExitCurve = ReadEase(value, out m_AnimationDetail.m_ExitEaseType);
    }

    Curve? ReadEase(string text, out Ease ease)
    {
        if (Enum.TryParse(text, ignoreCase: true, out ease))
            return null;

        // Reached by text that is no Ease, for which TryParse leaves the default in ease. Without
        // this mode MovementOf would drop the curve.
        m_AnimationDetail.m_EaseType = EaseType.Curve;
        return Curve.Parse(text);
    }
}
