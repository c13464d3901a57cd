/*
 * Lists the goods of the balloon's present gift and offers a film for them. SetData leaves two
 * callbacks for whoever opened the screen: a film that pays calls the first, and closing without
 * one calls the second.
 */
namespace Petalwheel.Shop;

/// <summary>Shows what the balloon carries, for a film.</summary>
public sealed class UIAdsLovePackage : BaseUI
{
    [Bind("Bg/Gifts/Item")] SceneObject item = null!;
    [Bind("Bg/Watch")] Button watchAdBtn = null!;

    [NotCopied] Action? watchAdCallback, cancelCallback;

    static AdsLovePackageLogic Logic => ActivityManager.Instance.AdsLovePackageLogic;

    protected override void OnAwake() => watchAdBtn.Clicked += () =>
    {
        Logic.OnWatchLovePackageAd(() =>
        {
            // Emptied before Hide, since OnHideBegin would otherwise report a refusal as well.
            cancelCallback = null;
            watchAdCallback?.Invoke();
            Hide(true);
        });
    };

    /// <summary>Whom to tell that the gift was taken, or that the screen closes without it.</summary>
    public void SetData(Action watchAdCallback, Action cancelCallback) => (this.watchAdCallback, this.cancelCallback) = (watchAdCallback, cancelCallback);

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        cancelCallback?.Invoke();
        // The screen can also be opened without SetData, and must not then call those of an
        // earlier opening.
        watchAdCallback = cancelCallback = null;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        // Without a gift the list is empty and no item is filled.
        var gifts = Logic.LPTableCurRandomAward?.RandomRewards ?? [];
        foreach (var (shown, goods) in item.Repeat(gifts.Count).Zip(gifts))
        {
            shown.Child<Picture>("Icon")!.Sprite = goods.Picture;
            shown.Child<Text>("Num")!.Value = CommonUtil.Times(goods.Count);
        }
    }
}
