using System.Numerics;
using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>
/// A wheel of prizes. It stops at the one that was drawn and given before. Opened with: the gift whose goods lie on it, the place of the prize, and what
/// follows.
/// </summary>
public sealed class UITurntable : BaseUI
{
    const string Mask = nameof(UITurntable);
    const double RestSeconds = 0.8;

    [Bind("Wheel/Disc")] SceneObject TurnRect = null!;
    [Bind("Wheel/Disc/Item")] SceneObject ItemTemplate = null!;
    [Bind("Wheel/Lamps")] MotionPlayer blink = null!;
    [Bind("Start")] SceneObject StartBtn = null!;

    /// <summary>From the middle of the wheel to the middle of a prize, whole turns before it stops, and how long they take.</summary>
    public float raduis = 180;
    public int loops = 4, duration = 5;

    [NotCopied] readonly List<SceneObject> items = [];
    [NotCopied] List<Triangle<int, int, int>> goods = [];
    [NotCopied] Action? _closeCallback;
    [NotCopied] int target;

    float StepAngle => 360f / goods.Count;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        (goods, target, _closeCallback) = (Table.Gift.Get((int)objs[0]!)!.GiftGoods, (int)objs[1]!, objs[2] as Action);
        items.ForEach(static item => item.Destroy());
        items.Clear();
        ItemTemplate.Active = false;
        for (var place = 0; place < goods.Count; place++)
            Lay(goods[place], StepAngle * place);

        TurnRect.Place.LocalTurn = Vector3.Zero;
        StartBtn.Active = true;
        blink.Play("Idle");
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        UIManager.Instance.MaskUI(false, Mask);
    }

    void Lay(Triangle<int, int, int> prize, float angle)
    {
        var item = ItemTemplate.Copy(TurnRect);
        item.Active = true;
        item.Place.LocalTurn = new Vector3(0, 0, angle);
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        item.Box.AnchoredPosition = new Vector2(-sin, cos) * raduis;
        item.Child<Picture>("Icon")!.Sprite = CommonUtil.GetItemSprite(prize);
        item.Child<Text>("Count")!.Value = CommonUtil.GetGoodsCountStr(prize, "×");
        items.Add(item);
    }

    void StartClick()
    {
        CommonUtil.PlayCommonBtnSound();
        StartBtn.Active = false;
        UIManager.Instance.MaskUI(true, Mask);
        blink.Play("Turning");
        TurnRect.SpinTo(new Vector3(0, 0, -(StepAngle * target + loops * 360)), duration).With(Ease.InOutCubic).Then(() =>
        {
            blink.Play("Finish");
            Loop.Routines.After(RestSeconds, ShowAward, this);
        });
    }

    void ShowAward()
    {
        UIManager.Instance.MaskUI(false, Mask);
        if (UIManager.Instance.ShowUI<UIGetReward>(UIModuleEnum.UIGetReward, new List<Triangle<int, int, int>> { goods[target] }, LanguageTool.Get("AWARD")) is not { } shown)
        {
            Leave();
            return;
        }

        shown.StopQueue();
        shown.CloseCallBack = Leave;
    }

    void Leave()
    {
        Hide(true);
        _closeCallback?.Invoke();
    }
}
