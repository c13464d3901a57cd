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

    [NotCopied] GMTableWishingTree dataInfo = null!;

    public int Id => dataInfo.Id;
    public List<Goods> Award => dataInfo.Award;

    /// <summary>The box in which it comes down.</summary>
    public BaseGiftAnimParams GiftBox => new ImgGiftAnimParams(dataInfo.BigBoxTop, dataInfo.BigBoxBot);
    public bool IsOpen { get; private set; }

    public void SetData(GMTableWishingTree present, bool isOpen)
    {
        (dataInfo, IsOpen) = (present, isOpen);
        icon.Sprite = present.Award[0].Picture;
        icon.Alpha = isOpen ? 0.5f : 1;
        imgBoxIconOpen.Active = isOpen;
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
        var light = imgSweepIcon.FadeTo(1, seconds).With(Ease.OutQuad).Replacing();
        if (!isFinal)
            light.Then(() => imgSweepIcon.FadeTo(0, seconds / 2));
    }

    void OnClickPreviewBtn()
    {
        TableBI.UIAction(1, 2, 61, Id);
        UIReward.Open(dataInfo.Award, Place.Position, BubbleDistance);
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
    [NotCopied] GMTableWishingTree row = null!;

    public int WishNum => row.WishNum;
    public bool IsObtained => logic.IsExtraRewardObtained(row);

    /// <summary>It has been reached and waits.</summary>
    public bool IsUnlock => logic.CheckExtraRewardIsUnlock(row);

    public void SetData(WishingTreeActivityLogic tree, GMTableWishingTree about)
    {
        (logic, row) = (tree, about);
        txtNumber.Value = about.WishNum.ToString();
        gift.Sprite = IsObtained ? open : closed;
        glow.Active = IsUnlock;
    }

    /// <summary>Gives it and opens its box, and goes on when that has closed.</summary>
    public void Claim(Action? then)
    {
        if (!logic.GainGift(row))
            return;

        SetData(logic, row);
        var box = new ImgGiftAnimParams(row.ExtraBigBoxTop, row.ExtraBigBoxBot);
        if (UIGetReward.OpenBox([row.ExtraAward], Place.Position, box: box) is not { } shown)
            return;

        shown.StopQueue();
        shown.CloseCallBack += then;
    }

    void OnClickGiftBoxBtn()
    {
        TableBI.UIAction(1, 2, 62, WishNum);
        if (IsUnlock)
            Claim(then: null);
        else
            UIReward.Open([row.ExtraAward], Place.Position, BubbleDistance);
    }
}
