namespace Petalwheel.Ui;

/// <summary>Asks the player a question. Whoever opens it fills it with <see cref="SetData"/> at once.</summary>
public sealed class UIConfirmTips : BaseUI
{
    const float ContentMaxHeight = 1280;

    [Bind("Bg")] Box m_RectTrans = null!;
    [Bind("Bg/Content")] Text m_ContentText = null!;
    [Bind("Bg/Buttons")] Box m_BtnsRectTrans = null!;
    [Bind("Bg/Buttons/Ok")] Button m_OkBtn = null!;
    [Bind("Bg/Buttons/Cancel")] Button m_CancelBtn = null!;
    [Bind("Bg/Lock")] Box lockLine = null!;
    [Bind("Bg/Lock/Text")] Text lockText = null!;

    public float m_ItemSpace = 15, m_NormalWidth = 203, m_SingleBtnWidth = 305, m_ContentMinHeight = 260;

    [NotCopied] Action? m_OkAction, m_CancelAction;
    [NotCopied] TopBarType? preTopBar;

    /// <summary>A button without an action is not there. Texts of buttons are language keys; the lock line is shown when it has a text.</summary>
    public void SetData(Action? okCallback, Action? cancelCallback, string content, string okBtnKey = "Button_Yse", string cancelBtnKey = "Button_No", string pLockTip = "")
    {
        (m_OkAction, m_CancelAction) = (okCallback, cancelCallback);
        m_OkBtn.Object.Active = okCallback is not null;
        m_CancelBtn.Object.Active = cancelCallback is not null;
        m_OkBtn.Box.Width = cancelCallback is null ? m_SingleBtnWidth : m_NormalWidth;
        m_CancelBtn.Box.Width = okCallback is null ? m_SingleBtnWidth : m_NormalWidth;
        m_OkBtn.Label!.Value = LanguageTool.Get(okBtnKey);
        m_CancelBtn.Label!.Value = LanguageTool.Get(cancelBtnKey);
        lockText.Value = pLockTip;
        lockLine.Object.Active = pLockTip != "";
        setRightGrey(false);
        SetContent(content);
    }

    public void SetContent(string content)
    {
        m_ContentText.Value = content;
        RefreshLayout();
    }

    /// <summary>Makes the dialog as high as its text needs.</summary>
    public void RefreshLayout()
    {
        var content = m_ContentText.Box;
        var height = Math.Clamp(m_ContentText.MeasureHeight(content.Width), m_ContentMinHeight, ContentMaxHeight);
        content.Height = height;
        m_RectTrans.Height = height + m_ItemSpace + Math.Abs(content.OffsetMax.Y) + m_BtnsRectTrans.OffsetMin.Y + m_BtnsRectTrans.Height
            + (lockLine.Object.Active ? lockLine.Height + m_ItemSpace : 0);
    }

    /// <summary>A greyed OK answers to nothing until the dialog is filled anew.</summary>
    public void setRightGrey(bool grey) => m_OkBtn.Greyed = grey;

    protected override void OnAwake()
    {
        m_OkBtn.Clicked += OkBtnClick;
        m_CancelBtn.Clicked += CancelBtnClick;
    }

    /// <summary>
    /// With two sets of counters the top bar shows the second while the question stands, and the first afterwards; after none it follows the screens again.
    /// </summary>
    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        IgnoreControlTopBar = objs.Length < 2;
        preTopBar = null;
        if (IgnoreControlTopBar)
            return;

        preTopBar = objs[0] as TopBarType? ?? TopBarType.None;
        m_TopBarType = objs[1] as TopBarType? ?? TopBarType.None;
        UITopBar.Instance.Show(m_TopBarType, false);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        if (preTopBar is not { } before)
            return;

        UITopBar.Instance.Show(before, false);
        IgnoreControlTopBar = before != TopBarType.None;
    }

    void OkBtnClick()
    {
        if (m_OkBtn.Greyed)
            return;

        SoundPlay.PlaySFX(Table.Sound.sfx_btn_normal);
        if (m_OkAction is not { } confirmed)
            return;

        m_OkAction = null;
        Loop.Routines.NextFrame(confirmed);
        Hide(true);
    }

    void CancelBtnClick()
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_btn_normal);
        var refused = m_CancelAction;
        m_CancelAction = null;
        if (refused is null)
            return;

        refused();
        Hide();
    }
}
