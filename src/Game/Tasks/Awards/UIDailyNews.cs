/*
 * Runs the wheel that hands out a chapter's gift. InitData looks up the gift through the task and
 * fills the wheel, and StartClick draws, records the gift and spins. ShowAward then opens the
 * reward screen, and closing that closes the wheel. The screen is masked from the spin until
 * ShowAward, and OnHideEnd lifts the mask too in case the wheel closes earlier.
 */
namespace Petalwheel.Tasks;

/// <summary>A wheel at the end of a chapter: its hand stops at the gift. Opened with: the task that has closed the chapter.</summary>
public sealed class UIDailyNews : BaseUI
{
    const string Mask = nameof(UIDailyNews);
    const double RestSeconds = 1, LampsGoOut = 1.2;

    [Bind("Wheel")] PrizeWheel wheel = null!;
    [Bind("Wheel/Lamps")] TurnTableBlink blink = null!;
    [Bind("Start")] SceneObject startBtn = null!;

    [NotCopied] int taskId, giftId;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        taskId = (int)objs[0]!;
        giftId = Table.Task.Get(taskId)!.chapterGift;
        wheel.Fill(Table.Gift.Get(giftId)!.GiftGoods);
        blink.Sequential(0.12, isLoop: true);
        startBtn.Active = true;
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        SoundPlay.PlaySFX(Table.Sound.sfx_photo);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        UIManager.Instance.MaskUI(false, Mask);
        SoundPlay.PlaySFX(Table.Sound.se_photo);
    }

    /// <summary>The gift is the player's before the hand turns to it.</summary>
    void StartClick()
    {
        startBtn.Active = false;
        var drawn = CommonUtil.AnalysisGift(giftId, false);
        // The place is sought before a box is unpacked, because the wheel shows the box and not
        // its contents. A draw equal to the third entry gives 2; an empty draw gives -1.
        var place = drawn.Count == 0 ? -1 : Table.Gift.Get(giftId)!.GiftGoods.IndexOf(drawn[0]);
        var gifts = drawn is [var box, ..] && box.Kind == Table.GoodsId.Gift ? CommonUtil.Unpacked(CommonUtil.AnalysisGift(box.Item, true)) : drawn;
        // With no place on the wheel, ReceiveGift is not called, so the gift stays untaken. A gift
        // taken before also ends here, without a spin.
        if (place < 0 || !DataManager.chapterAwardInfo.ReceiveGift(taskId, gifts))
        {
            Hide();
            return;
        }

        UIManager.Instance.MaskUI(true, Mask);
        blink.Blink(0.3, wheel.duration);
        wheel.Spin(place, () =>
        {
            blink.FlashLighting(0.6);
            Loop.Routines.After(RestSeconds, () => ShowAward(gifts), this);
        });
    }

    void ShowAward(List<Goods> gifts)
    {
        UIManager.Instance.MaskUI(false, Mask);
        blink.SequeDispearCor(LampsGoOut);
        // Without a reward screen there is no closing to wait for, so the wheel hides itself.
        if (UIGetReward.Open(gifts) is not { } shown)
        {
            Hide();
            return;
        }

        shown.StopQueue();
        shown.CloseCallBack = () => Hide();
    }
}
