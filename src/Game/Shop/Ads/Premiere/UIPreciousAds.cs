/*
 * Offers a premiere, with the kinds of goods it may bring and the number left today. The prizes
 * are laid out once in OnAwake, while OnOpen renews the count and the report. Watch closes the
 * screen and leaves the film and the award to AdPreciousManager.
 */
namespace Petalwheel.Shop;

/// <summary>Invites to a premiere, and shows what may be in the surprise.</summary>
public sealed class UIPreciousAds : StackBaseUI
{
    const double CloseAfter = 2;

    [Bind("Bg/Prizes/Item")] SceneObject item = null!;
    [Bind("Bg/Left")] Text left = null!;
    [Bind("Bg/Watch")] Button watch = null!;
    [Bind("Bg/Close")] SceneObject noThanks = null!;

    protected override void OnAwake()
    {
        watch.Clicked += Watch;
        // A kind found in several awards is shown once: awards with A, B and B, C give three
        // pictures.
        var prizes = Table.PreciousAdsAward.GetAll().SelectMany(static award => award.Award).Select(static goods => goods.Kind).Distinct().ToList();
        foreach (var (shown, goods) in item.Repeat(prizes.Count).Zip(prizes))
            shown.Child<Picture>("Icon")!.Sprite = CommonUtil.GetItemSprite(goods);
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        // From here on Announce stays silent until check() starts a new day and clears the mark.
        AdPreciousManager.markShowed();
        left.Value = string.Format(LanguageTool.Get("Premiere_Left"), StorageManager.User.PreciousAdsCount);
        // Hidden at each opening, as the one before may have left it visible.
        noThanks.Active = false;
        AdPreciousManager.Instance.ReportOffer("MainScene", AdStep.OutsideBtn);
        TableBI.Ad_ShowRewardVideoBtn(7);
    }

    /// <summary>The offer is read before it is closed.</summary>
    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        Loop.Routines.After(CloseAfter, () => noThanks.Active = true, this);
    }

    void Watch()
    {
        stopPop = true;
        Hide(true);
        AdPreciousManager.Instance.playPreciousVideo("MainScene", 0,
            static () => EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnEventEnd));
    }
}
