using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>Where on the main view a button stands, and so from where it slides in.</summary>
public enum SideButtonDirType
{
    Left_Top, Left_Bottom, Right,

    /// <summary>In the bag at the right.</summary>
    Right_Tool,
    Bottom,
}

/// <summary>The order in the bag.</summary>
public enum SideButtonRightSortType { ABDownload, Mail, LimitGifts, ActivityOnLine, ActivityLocal, IsNotRightTool }

/// <summary>
/// The button of a feature on the main view. It stands in an object of its own, which is switched off while the feature does not want it, so that
/// the others close the gap.
/// </summary>
public abstract class BaseSideButton : Component
{
    const double SlideSeconds = 0.5, SlideInterval = 0.1;
    const float AwayAtRight = 1.2f;

    public SideButtonDirType m_DirType;
    public SideButtonRightSortType m_rightToolSortType = SideButtonRightSortType.IsNotRightTool;

    [NotCopied] Vector2 startAnchorePos;
    [NotCopied] bool isInit;
    [NotCopied] Tween currentTweener;

    /// <summary>Its place among those that slide in from the same side.</summary>
    [NotCopied] public int m_Priority { get; internal set; }

    /// <summary>What is shown and hidden: the object around the button.</summary>
    public SceneObject m_ContentRect => Object.Parent!;

    public bool IsShown => m_ContentRect.Active;

    /// <summary>The feature wants its button now.</summary>
    public abstract bool IsEnable();

    /// <summary>The button comes when the player has passed this level.</summary>
    public virtual int UnLockLevel() => 0;

    /// <summary>It belongs on the main view now.</summary>
    internal bool IsWanted => UnLockLevel() < DataManager.userInfo.Level && IsEnable();

    /// <summary>In the bag the older event stands first.</summary>
    public virtual float ActivityOnLineBeginTime() => 0;

    public virtual int ActivityConfigRank() => 0;

    /// <summary>Something waits for the player there.</summary>
    public virtual bool GetRedPointState() => false;

    public float RectHeight() => m_ContentRect.Box.Height;

    /// <summary>Lets the button come or go; at once, or sliding.</summary>
    public void SetVisible(bool isVis, bool immediately)
    {
        Init();
        if (isVis)
        {
            m_ContentRect.Active = true;
            OnShowBegin();
        }
        else
        {
            OnHideBegin();
        }

        if (immediately)
        {
            StopSliding();
            End(isVis);
        }
        else
        {
            PlayAnimation(isVis, () => End(isVis));
        }
    }

    /// <summary>Puts the button before its neighbours and lets it slide in.</summary>
    public void ReActive()
    {
        m_ContentRect.MoveToBack();
        SetVisible(true, false);
    }

    /// <summary>Writes anew what its template does not say, after the player has chosen another language.</summary>
    internal virtual void Translate()
    {
    }

    /// <summary>The main view comes or goes. Meanwhile a button can wait for its time, though it has never been shown.</summary>
    internal virtual void Watch(bool isOpen)
    {
    }

    protected virtual void OnShowBegin()
    {
    }

    protected virtual void OnShowEnd()
    {
    }

    protected virtual void OnHideBegin()
    {
    }

    protected virtual void OnHideEnd()
    {
    }

    protected virtual void OnPointerClick(SceneObject clicked) => SoundPlay.PlaySFX(Table.Sound.sfx_btn_normal);

    protected virtual void OnPointerDown(SceneObject pressed)
    {
    }

    protected virtual void OnPointerUp(SceneObject released)
    {
    }

    void Init()
    {
        if (isInit)
            return;

        isInit = true;
        startAnchorePos = Box.AnchoredPosition;
        var listener = UIEventListener.Get(Object);
        listener.onClick += OnPointerClick;
        listener.onDown += OnPointerDown;
        listener.onUp += OnPointerUp;
    }

    void PlayAnimation(bool isEnter, Action callback)
    {
        StopSliding();
        if (m_DirType == SideButtonDirType.Right_Tool)
        {
            callback();
            return;
        }

        Box.AnchoredPosition = isEnter ? Away : startAnchorePos;
        currentTweener = Object.AnchorTo(isEnter ? startAnchorePos : Away, SlideSeconds)
            .After(isEnter ? m_Priority * SlideInterval : 0).With(isEnter ? Ease.OutBack : Ease.OutCubic).Then(callback);
    }

    Vector2 Away => m_DirType switch
    {
        SideButtonDirType.Left_Top or SideButtonDirType.Left_Bottom => startAnchorePos with { X = -m_ContentRect.Box.AnchoredPosition.X - Box.Width },
        SideButtonDirType.Right => startAnchorePos + new Vector2(m_ContentRect.Box.Width * AwayAtRight, 0),
        _ => startAnchorePos - new Vector2(0, m_ContentRect.Box.Width * AwayAtRight),
    };

    void StopSliding()
    {
        currentTweener.Kill();
        Box.AnchoredPosition = startAnchorePos;
    }

    void End(bool isShown)
    {
        if (isShown)
        {
            OnShowEnd();
            return;
        }

        m_ContentRect.Active = false;
        OnHideEnd();
    }
}
