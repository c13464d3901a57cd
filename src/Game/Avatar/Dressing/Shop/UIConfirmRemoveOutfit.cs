/*
 * Shows a number before and after a change beside the same icon, and runs one of two callbacks
 * depending on the button. SetData stores the callbacks and fills the texts, and Answer uses them
 * up.
 */
namespace Petalwheel.Avatar;

/// <summary>Asks whether a number may change, before something is done that changes it. Whoever opens it fills it with <see cref="SetData"/> at once.</summary>
public sealed class UIConfirmRemoveOutfit : BaseUI
{
    const float MidArrowMaxX = 187;

    [Bind("Bg/Content")] Text content = null!;
    [Bind("Bg/Buttons/Ok")] Button okBtn = null!;
    [Bind("Bg/Buttons/Cancel")] Button cancelBtn = null!;
    [Bind("Bg/Before")] Picture image1 = null!;
    [Bind("Bg/Before/Count")] Text count1 = null!;
    [Bind("Bg/After")] Picture image2 = null!;
    [Bind("Bg/After/Count")] Text count2 = null!;
    [Bind("Bg/Before/Count/Arrow")] Box imageArrowRect = null!;

    [NotCopied] Action? okAction, cancelAction;

    public void SetData(int num1, int iconId, int num2, string content, Action? okAction, Action? cancelAction)
    {
        // Without a sprite for iconId, both pictures keep what they showed before.
        if (CommonUtil.GetItemSprite(iconId) is { } icon)
            image1.Sprite = image2.Sprite = icon;

        (count1.Value, count2.Value) = ($"{num1}", $"{num2}");
        (this.okAction, this.cancelAction) = (okAction, cancelAction);
        SetContent(content);
    }

    /// <summary>The arrow stands half way between the two numbers.</summary>
    public void SetContent(string content)
    {
        this.content.Value = content;
        // A number 40 wide puts the arrow at 40 + (187 - 40) / 2 = 113.5. Text wider than its box
        // counts as the box's width.
        var width = Math.Min(count1.Box.Width, count1.PreferredWidth);
        imageArrowRect.AnchoredPosition = imageArrowRect.AnchoredPosition with { X = width + (MidArrowMaxX - width) / 2 };
    }

    protected override void OnAwake()
    {
        okBtn.Clicked += () => Answer(okAction);
        cancelBtn.Clicked += () => Answer(cancelAction);
    }

    void Answer(Action? action)
    {
        (okAction, cancelAction) = (null, null);
        // The callback runs last, with the fields already cleared and the window hidden, so it may
        // open this window again without its new callbacks being wiped.
        Hide();
        action?.Invoke();
    }
}
