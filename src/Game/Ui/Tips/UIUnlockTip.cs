using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>The corner of a box that points to what it explains.</summary>
public enum TipCorner
{
    UpperLeft,
    UpperRight,
    LowerLeft,
    LowerRight,
}

/// <summary>Explains something beside the button that was tapped; any tap closes it.</summary>
public sealed class UIUnlockTip : BaseUI
{
    const float PointerFromEdge = 48, Distance = 34, Margin = 16, UsualWidth = 476;

    [Bind("Box")] Column parentObj = null!;
    [Bind("Box/Text")] Text helpText = null!;
    [Bind("Pointer")] SceneObject cornerRect = null!;

    /// <summary>Called when it has closed. The next opening forgets it.</summary>
    [NotCopied] public Action? CloseCallBack { get; set; }

    /// <param name="at">What it explains.</param>
    /// <param name="width">Of the box.</param>
    public static UIUnlockTip? Open(string text, Component at, TipCorner corner = TipCorner.UpperRight, float width = UsualWidth) =>
        Open(text, at.Place.Position, corner, width);

    internal static UIUnlockTip? Open(string text, Vector3 at, TipCorner corner = TipCorner.UpperRight, float width = UsualWidth) =>
        UIManager.Instance.ShowUI<UIUnlockTip>(UIModuleEnum.UIUnlockTip, tip => tip.Show(text, at, corner, width));

    void Show(string text, Vector3 at, TipCorner corner, float width)
    {
        CloseCallBack = null;
        helpText.Value = text;
        helpText.Box.Width = width - parentObj.Padding.Left - parentObj.Padding.Right;
        Stand(Box.FromWorldPoint(at).AsVector2(), isLeft: corner is TipCorner.UpperLeft or TipCorner.LowerLeft, isUpper: corner is TipCorner.UpperLeft or TipCorner.UpperRight);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        CloseCallBack?.Invoke();
    }

    void OnClickHide() => Hide(true);

    /// <summary>The pointer touches the anchor, and the box keeps on the screen, on the other side if need be.</summary>
    void Stand(Vector2 anchor, bool isLeft, bool isUpper)
    {
        var (size, half) = (parentObj.Box.Size, Box.Size / 2);
        var side = isUpper ? -1 : 1;
        if (side * anchor.Y + Distance + cornerRect.Box.Height + size.Y > half.Y - Margin)
            side = -side;

        var x = anchor.X + (isLeft ? size.X / 2 - PointerFromEdge : PointerFromEdge - size.X / 2);
        var room = Math.Max(0, half.X - size.X / 2 - Margin);
        parentObj.Box.AnchoredPosition = new Vector2(Math.Clamp(x, -room, room), anchor.Y + side * (Distance + cornerRect.Box.Height + size.Y / 2));
        cornerRect.Box.AnchoredPosition = new Vector2(anchor.X, anchor.Y + side * (Distance + cornerRect.Box.Height / 2));
        cornerRect.Place.LocalScale = new Vector3(1, side, 1);
    }
}
