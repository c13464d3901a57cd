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
        UIManager.Instance.ShowUI<UIUnlockTip>(UIModuleEnum.UIUnlockTip, text, at.Place.Position, (int)corner, width);

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        CloseCallBack = null;
        helpText.Value = objs.ElementAtOrDefault(0) as string ?? "";
        helpText.Box.Width = (objs.ElementAtOrDefault(3) as float? ?? UsualWidth) - parentObj.Padding.Left - parentObj.Padding.Right;
        var corner = objs.ElementAtOrDefault(2) as int? ?? 0;
        ArgumentOutOfRangeException.ThrowIfGreaterThan((uint)corner, 3u, nameof(corner));
        Stand(Box.FromWorldPoint(objs.ElementAtOrDefault(1) as Vector3? ?? Vector3.Zero).AsVector2(), isLeft: corner % 2 == 0, isUpper: corner < 2);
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
