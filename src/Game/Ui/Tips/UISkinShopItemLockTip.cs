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
    public static void Say(string text, bool isLocked = true, int beside = 0) => UIManager.Instance.ShowUI(UIModuleEnum.UISkinShopItemLockTip, text, isLocked, beside);

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        contentText.Value = objs.ElementAtOrDefault(0) as string ?? contentText.Value;
        contentText.FitWidth();
        lockImage.Active = objs.ElementAtOrDefault(1) as bool? ?? true;
        parentObj.AnchoredPosition = new Vector2(objs.ElementAtOrDefault(2) as int? ?? 0, 0);
        fade.Alpha = 1;
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        parentObj.AnchorYTo(moveY, durationMove).With(Ease.OutCubic).Replacing();
        fade.FadeTo(0, durationFade).After(durationMove).Then(() => Hide(true)).Replacing();
    }
}
