namespace Petalwheel.Avatar;

/// <summary>Asks whether a number may change, before something is done that changes it. Whoever opens it fills it with <see cref="SetData"/> at once.</summary>
public sealed class UIConfirmRemoveOutfit : BaseUI
{
    const float m_midArrowMaxX = 187;

    [Bind("Bg/Content")] Text Content = null!;
    [Bind("Bg/Buttons/Ok")] Button OkBtn = null!;
    [Bind("Bg/Buttons/Cancel")] Button CancelBtn = null!;
    [Bind("Bg/Before")] Picture Image1 = null!;
    [Bind("Bg/Before/Count")] Text Count1 = null!;
    [Bind("Bg/After")] Picture Image2 = null!;
    [Bind("Bg/After/Count")] Text Count2 = null!;
    [Bind("Bg/Before/Count/Arrow")] Box ImageArrowRect = null!;

    [NotCopied] Action? okAction, cancelAction;

    public void SetData(int num1, int iconId, int num2, string content, Action? okAction, Action? cancelAction)
    {
        if (CommonUtil.GetItemSprite(iconId) is { } icon)
            Image1.Sprite = Image2.Sprite = icon;

        (Count1.Value, Count2.Value) = ($"{num1}", $"{num2}");
        (this.okAction, this.cancelAction) = (okAction, cancelAction);
        SetContent(content);
    }

    /// <summary>The arrow stands half way between the two numbers.</summary>
    public void SetContent(string content)
    {
        Content.Value = content;
        var width = Math.Min(Count1.Box.Width, Count1.PreferredWidth);
        ImageArrowRect.AnchoredPosition = ImageArrowRect.AnchoredPosition with { X = width + (m_midArrowMaxX - width) / 2 };
    }

    protected override void OnAwake()
    {
        OkBtn.Clicked += () => Answer(okAction);
        CancelBtn.Clicked += () => Answer(cancelAction);
    }

    void Answer(Action? action)
    {
        (okAction, cancelAction) = (null, null);
        Hide();
        action?.Invoke();
    }
}
