namespace Petalwheel.Ui;

/// <summary>The layers of the canvas, the lowest first. Only screens in COMMON take part in the stack.</summary>
public enum UILayer { MAP, COMMON, TIPS, TOAST, GUIDE }

/// <summary>What becomes of a screen that has closed: given back, or kept for the next time.</summary>
public enum HideType { DESTROY, HIDE }

/// <summary>The stages of a screen's life, in their order.</summary>
public enum UILifeCircle { InitData, ShowBegin, ShowEnd, HideBegin, HideEnd }

/// <summary>What Escape does on the topmost screen.</summary>
public enum ESCOperation { None, Hide, Quit }

public enum UIWindowMode { WINDOWED, FULLSCREEN }

/// <summary>How a screen behaves among the others. Its template says so.</summary>
[Record]
public sealed class UIDetail
{
    /// <summary>Each opening makes one more.</summary>
    public bool m_EnableMuti;

    /// <summary>Nothing is dimmed behind it.</summary>
    public bool m_HideMaskBg;

    /// <summary>A tap beside it closes it.</summary>
    public bool m_ClickMaskBgHide;
    public bool m_PlayDefaultEntrySound, m_PlayDefaultExitSound;
    public ESCOperation EscOpType = ESCOperation.Hide;
    public UILayer LayerType = UILayer.COMMON;
    public HideType HideType = HideType.DESTROY;
}
