namespace Petalwheel.Ui;

/// <summary>Asks the player a question, or tells what has to be read.</summary>
public sealed class UIConfirmTips : BaseUI, IQuestion
{
    const float ContentMaxHeight = 1280;

    [Bind("Bg")] Box rectTrans = null!;
    [Bind("Bg/Content")] Text contentText = null!;
    [Bind("Bg/Buttons")] Box btnsRectTrans = null!;
    [Bind("Bg/Buttons/Ok")] Button okBtn = null!;
    [Bind("Bg/Buttons/Cancel")] Button cancelBtn = null!;
    [Bind("Bg/Lock")] Box lockLine = null!;
    [Bind("Bg/Lock/Text")] Text lockText = null!;

    public float m_ItemSpace = 15, m_NormalWidth = 203, m_SingleBtnWidth = 305, m_ContentMinHeight = 260;

    [NotCopied] Action? okAction, cancelAction;
    [NotCopied] bool isOkHarmless;
    [NotCopied] TopBarType? preTopBar;

    /// <inheritdoc cref="SetData"/>
    public static void Ask(Action? okCallback, Action? cancelCallback, string content, string okBtnKey = "Button_Yse", string cancelBtnKey = "Button_No", string pLockTip = "") =>
        UIManager.Instance?.ShowUI<UIConfirmTips>(UIModuleEnum.UIConfirmTips)?.SetData(okCallback, cancelCallback, content, okBtnKey, cancelBtnKey, pLockTip);

    /// <summary>There is nothing to answer.</summary>
    public static void Tell(string text) => Ask(static () => { }, null, text, "Button_ok");

    /// <summary>A button without an action is not there. Texts of buttons are language keys; the lock line is shown when it has a text.</summary>
    /// <param name="isOkHarmless">OK leaves everything as it is, and the other answer does not. Escape gives the harmless one.</param>
    public void SetData(
        Action? okCallback, Action? cancelCallback, string content, string okBtnKey = "Button_Yse", string cancelBtnKey = "Button_No", string pLockTip = "", bool isOkHarmless = false)
    {
        (okAction, cancelAction, this.isOkHarmless) = (okCallback, cancelCallback, isOkHarmless);
        okBtn.Object.Active = okCallback is not null;
        cancelBtn.Object.Active = cancelCallback is not null;
        okBtn.Box.Width = cancelCallback is null ? m_SingleBtnWidth : m_NormalWidth;
        cancelBtn.Box.Width = okCallback is null ? m_SingleBtnWidth : m_NormalWidth;
        okBtn.Label!.Value = LanguageTool.Get(okBtnKey);
        cancelBtn.Label!.Value = LanguageTool.Get(cancelBtnKey);
        lockText.Value = pLockTip;
        lockLine.Object.Active = pLockTip != "";

        // What leaves no choice has nothing to do with an event whose page happens to lie below.
        Object.Get<ClosesWithEvent>()!.Enabled = cancelCallback is not null;
        setRightGrey(false);
        SetContent(content);
    }

    /// <summary>The top bar shows these counters while the question stands, and others afterwards; after none it follows the screens again.</summary>
    public void ShowCounters(TopBarType meanwhile, TopBarType afterwards = TopBarType.None)
    {
        (IgnoreControlTopBar, preTopBar, m_TopBarType) = (false, afterwards, meanwhile);
        UITopBar.Instance.Show(meanwhile, false);
    }

    public void SetContent(string content)
    {
        contentText.Value = content;
        RefreshLayout();
    }

    /// <summary>Makes the dialog as high as its text needs.</summary>
    public void RefreshLayout()
    {
        var content = contentText.Box;
        var height = Math.Clamp(contentText.MeasureHeight(content.Width), m_ContentMinHeight, ContentMaxHeight);
        content.Height = height;
        rectTrans.Height = height + m_ItemSpace + Math.Abs(content.OffsetMax.Y) + btnsRectTrans.OffsetMin.Y + btnsRectTrans.Height
            + (lockLine.Object.Active ? lockLine.Height + m_ItemSpace : 0);
    }

    /// <summary>A greyed OK answers to nothing until the dialog is filled anew.</summary>
    public void setRightGrey(bool grey) => okBtn.Greyed = grey;

    protected override void OnAwake()
    {
        okBtn.Clicked += OkBtnClick;
        cancelBtn.Clicked += CancelBtnClick;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        (IgnoreControlTopBar, preTopBar) = (true, null);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        if (preTopBar is not { } before)
            return;

        UITopBar.Instance.Show(before, false);
        IgnoreControlTopBar = before != TopBarType.None;
    }

    /// <summary>Escape calls off what is asked about.</summary>
    protected override void OnAndroidExit()
    {
        if (cancelAction is null)
            base.OnAndroidExit();
        else if (!TakesBack())
            return;
        else if (isOkHarmless)
            OkBtnClick();
        else
            CancelBtnClick();
    }

    void OkBtnClick()
    {
        if (okBtn.Greyed)
            return;

        SoundPlay.PlaySFX(Table.Sound.sfx_btn_normal);
        if (okAction is not { } confirmed)
            return;

        // Nothing else is chosen between a yes and what comes of it.
        var hold = Loop.InputBlocks.Hold("what was agreed to is on its way");
        okAction = null;
        Loop.Routines.NextFrame(() =>
        {
            hold.Release();
            confirmed();
        });
        Hide(true);
    }

    void CancelBtnClick()
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_btn_normal);
        var refused = cancelAction;
        cancelAction = null;
        if (refused is null)
            return;

        refused();
        Hide();
    }
}
