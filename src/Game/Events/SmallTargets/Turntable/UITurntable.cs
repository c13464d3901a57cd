namespace Petalwheel.Events;

/// <summary>A wheel of prizes. It stops at the one that was drawn and given before.</summary>
public class UITurntable : BaseUI
{
    const string Mask = nameof(UITurntable);
    const double FlashSeconds = 0.2;

    /// <summary>How long it shows where it has stopped.</summary>
    public double rest = 0.8;

    [Bind("Wheel")] PrizeWheel wheel = null!;
    [Bind("Wheel/Lamps")] MotionPlayer blink = null!;
    [Bind("Wheel/Flash")] Picture flashGroup = null!;
    [Bind("Start")] SceneObject startBtn = null!;

    [NotCopied] List<Goods> goods = [];
    [NotCopied] Action? closeCallback;
    [NotCopied] int target;
    [NotCopied] bool isDrawn;
    [NotCopied] Tween flash;

    /// <param name="gift">Its goods lie on the wheel.</param>
    /// <param name="prize">The place of the one that was drawn.</param>
    public static UITurntable? Open(int gift, int prize, Action then) =>
        UIManager.Instance.ShowUI<UITurntable>("Activity/MainLevelTalentTurntable/UITurntable", wheel => wheel.Show(gift, prize, then));

    protected void Show(int gift, int prize = 0, Action? then = null)
    {
        (goods, target, isDrawn, closeCallback) = (Table.Gift.Get(gift)!.GiftGoods, prize, false, then);
        wheel.Fill(goods);
        startBtn.Active = true;
        flashGroup.Alpha = 0;
        blink.Play("Idle");
    }

    /// <summary>Whatever closes it while it turns, such as the end of its event, lets the player see the prize first.</summary>
    public override void Hide(bool immediately = false)
    {
        if (isDrawn && !immediately)
            ShowAward();
        else
            base.Hide(immediately);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        flash.Kill();
        UIManager.Instance.MaskUI(false, Mask);
    }

    /// <summary>The place of the prize; none when the wheel can't turn any more.</summary>
    protected virtual int? Draw() => target;

    void StartClick()
    {
        if (Draw() is not { } drawn)
            return;

        (target, isDrawn) = (drawn, true);
        startBtn.Active = false;
        UIManager.Instance.MaskUI(true, Mask);
        blink.Play("Turning");
        wheel.Spin(target, () =>
        {
            blink.Play("Finish");
            flash = flashGroup.FadeTo(1, FlashSeconds).ThereAndBack();
            Loop.Routines.After(rest, ShowAward, this);
        });
    }

    void ShowAward()
    {
        isDrawn = false;
        UIManager.Instance.MaskUI(false, Mask);
        if (UIGetReward.Open([goods[target]]) is not { } shown)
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
        closeCallback?.Invoke();
    }
}
