/*
 * The presents and the gifts of the wishing tree screen. SetData fills each with a snapshot of its
 * state, so a change shows only when SetData runs again. A present displays and previews its
 * reward, while the screen drives the light that wanders over it; a gift can also claim itself
 * through the tree's logic.
 */
using System.Numerics;

namespace Petalwheel.Events;

/// <summary>A present on the tree, in its glass ball.</summary>
public sealed class UIWishingTreeGiftItem : Component
{
    const float BubbleDistance = 60;
    const double SelectSeconds = 0.5;

    [Bind("Icon")] Picture icon = null!;
    [Bind("Open")] SceneObject imgBoxIconOpen = null!;
    [Bind("Light")] Picture imgSweepIcon = null!;

    [NotCopied] public WishingTreeItemRewardData dataInfo { get; private set; } = null!;

    public void SetData(WishingTreeItemRewardData present)
    {
        dataInfo = present;
        imgBoxIconOpen.Active = present.rewardState == NormalRewardGetState.IsGot;
        icon.Sprite = present.reward[0].Picture;
        icon.Alpha = imgBoxIconOpen.Active ? 0.5f : 1;
        // The light of the chosen present stays lit after its sweep, and this puts it out when the
        // tree is filled again.
        StopSweepAni();
    }

    public void StopSweepAni() => imgSweepIcon.Object.Active = false;

    /// <summary>This is the one.</summary>
    public void PlaySelectAni() => Object.PunchScale(new Vector3(0.3f), SelectSeconds, vibrato: 4);

    /// <summary>The light of a wish comes, and goes on to another unless it has found its present.</summary>
    public void PlaySweepAni(double seconds, bool isFinal)
    {
        CommonUtil.PlayCommonBtnSound();
        (imgSweepIcon.Object.Active, imgSweepIcon.Alpha) = (true, 0);
        // A sweep of 0.2 seconds brightens for 0.2 and then dims for 0.1. The screen waits only
        // for the first part, so one present dims while the next already brightens.
        var light = imgSweepIcon.FadeTo(1, seconds).With(Ease.OutQuad).Replacing();
        if (!isFinal)
            light.Then(() => imgSweepIcon.FadeTo(0, seconds / 2));
    }

    void OnClickPreviewBtn()
    {
        TableBI.UIAction(1, 2, 61, dataInfo.ID);
        UIReward.Open(dataInfo.reward, Place.Position, BubbleDistance);
    }
}

/// <summary>A gift for having made many wishes.</summary>
public sealed class ExtraGiftBindItem : Component
{
    const float BubbleDistance = 50;

    [Bind("Gift")] Picture gift = null!;
    [Bind("Glow")] SceneObject glow = null!;
    [Bind("Count")] Text txtNumber = null!;

    public Sprite? closed, open;

    [NotCopied] WishingTreeActivityLogic logic = null!;
    [NotCopied] public WishingTreeItemExtraRewardData dataInfo { get; private set; } = null!;

    public void SetData(WishingTreeActivityLogic tree, WishingTreeItemExtraRewardData about)
    {
        (logic, dataInfo) = (tree, about);
        txtNumber.Value = about.WishNum.ToString();
        gift.Sprite = about.ExtraRewardState == NormalRewardGetState.IsGot ? open : closed;
        glow.Active = about.CheckCanGetExtraReward;
    }

    /// <summary>Gives it and opens its box, and goes on when that has closed.</summary>
    public void Claim(Action? then)
    {
        // GainGift marks the gift and pays it; when it refuses, no box opens and the callback is
        // not called.
        if (!logic.GainGift(dataInfo))
            return;

        // The snapshot is replaced by a copy marked as got; otherwise the gift would still look
        // claimable, and the screen's search for the next one would find it again.
        SetData(logic, dataInfo with { ExtraRewardState = NormalRewardGetState.IsGot });
        if (UIGetReward.OpenBox([dataInfo.ExtraReward], Place.Position, box: dataInfo.Box) is not { } shown)
            return;

        shown.StopQueue();
        // A tap passes null here, which adds nothing to the callback.
        shown.CloseCallBack += then;
    }

    void OnClickGiftBoxBtn()
    {
        TableBI.UIAction(1, 2, 62, dataInfo.WishNum);
        if (dataInfo.CheckCanGetExtraReward)
            Claim(then: null);
        else
            UIReward.Open([dataInfo.ExtraReward], Place.Position, BubbleDistance);
    }
}
