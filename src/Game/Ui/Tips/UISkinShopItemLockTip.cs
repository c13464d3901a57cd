/*
 * Shows a text that needs no answer: Show fills and resets the box, OnShowBegin starts the rise
 * and the delayed fade, and the end of the fade hides it.
 */
using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>A short notice that rises and fades.</summary>
public sealed class UISkinShopItemLockTip : BaseUI
{
    public float moveY = 120, durationMove = 1.2f, durationFade = 0.4f;

    [Bind("parentObj")] Box parentObj = null!;
    [Bind("parentObj")] GroupFade fade = null!;
    [Bind("parentObj/Bg/Message")] Text contentText = null!;
    [Bind("parentObj/Bg/Lock")] SceneObject lockImage = null!;

    /// <param name="isLocked">Shows a lock beside the text.</param>
    /// <param name="beside">How far from the middle it stands.</param>
    public static void Say(string text, bool isLocked = true, int beside = 0) =>
        UIManager.Instance.ShowUI<UISkinShopItemLockTip>(UIModuleEnum.UISkinShopItemLockTip, notice => notice.Show(text, isLocked, beside));

    void Show(string text, bool isLocked, int beside)
    {
        contentText.Value = text;
        contentText.FitWidth();
        lockImage.Active = isLocked;
        // Undoes what a showing leaves behind, a raised box with no opacity.
        parentObj.AnchoredPosition = new Vector2(beside, 0);
        fade.Alpha = 1;
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        parentObj.AnchorYTo(moveY, durationMove).With(Ease.OutCubic).Replacing();
        // Waits for the longer of the rise and the reading time: a text that takes 3 s starts to
        // fade at 3 s and is gone at 3.4 s.
        fade.FadeTo(0, durationFade).After(Math.Max(durationMove, contentText.SecondsToRead())).Then(() => Hide(true)).Replacing();
    }
}
