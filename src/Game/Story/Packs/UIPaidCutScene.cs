/*
 * Fills the offer from the row it is opened with, then waits for a purchase result, a tap on the
 * opening or a plain close. The flag isBuy links these paths: InitData sets it, buying or watching
 * the opening raises it, and OnHideBegin reads it to decide on the reminder. It must therefore be
 * set before Hide is called.
 */
namespace Petalwheel.Story;

/// <summary>Offers a story pack. Opened with its row. Who closes it without buying hears where it can be found later.</summary>
public sealed class UIPaidCutScene : StackBaseUI
{
    const float ThingWidth = 108, ThingHeight = 130, RowWidth = 590, Gap = 14;

    [Bind("Bg/Picture")] Picture picture = null!;
    [Bind("Bg/Ribbon/Text")] Text title = null!;
    [Bind("Bg/About")] Text about = null!;
    [Bind("Bg/Things/Thing")] SceneObject thingTemplate = null!;
    [Bind("Bg/Buy")] Button buyBtn = null!;
    [Bind("Bg/Opening")] Button playPreCutSceneBtn = null!;

    [NotCopied] TablePaidCutSceneConfig? config;

    /// <summary>It needs no reminder when it closes.</summary>
    [NotCopied] bool isBuy;

    protected override void OnAwake()
    {
        buyBtn.Clicked += Buy;
        playPreCutSceneBtn.Clicked += PlayPreCutScene;
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        config = objs.At<TablePaidCutSceneConfig?>(0, null);
        // A missing row counts as bought, so whenever isBuy is false there is a row, which
        // OnHideBegin relies on.
        isBuy = config is null || PaidCutSceneLogic.IsBuy(config.Id);
        if (config is null)
            Log.Error("pay Cutscene is null");

        if (isBuy)
        {
            Loop.Routines.NextFrame(() => Hide(true), this);
            return;
        }

        title.Value = LanguageTool.Get(config!.PayCutsceneName);
        about.Value = LanguageTool.Get(config.PayCutsceneName + "_About");
        picture.Sprite = Res.LoadResource<Sprite>(config.AnnouncementImagePath);
        buyBtn.Label!.Value = Prices.Of(config.StoreId);
        var pictures = config.Skins.Select(static goods => goods.Picture).OfType<Sprite>().ToList();
        // Up to four pictures keep the full 108. Six get 604 / 6 - 14, about 86.7 each, so that
        // with five gaps they fill the 590 of the row.
        var width = Math.Min(ThingWidth, (RowWidth + Gap) / Math.Max(1, pictures.Count) - Gap);
        foreach (var (thing, sprite) in thingTemplate.Repeat(pictures.Count).Zip(pictures))
        {
            thing.Get<Picture>()!.Sprite = sprite;
            // The smaller of the two ratios keeps the proportions and stays within both limits:
            // 260 by 260 at width 108 becomes 108 by 108.
            thing.Box.Size = sprite.Size * Math.Min(ThingHeight / sprite.Size.Y, width / sprite.Size.X);
        }
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Hear(EventKey.OnPurchaseResult, OnPurchase);
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        if (!isBuy)
            PopStackManager.Instance.EnQueue(UIModuleEnum.UICommonTipWithTitle, LanguageTool.Get(config!.PayCutsceneName + "_LaterTitle"), LanguageTool.Get(config.PayCutsceneName + "_Later"), LanguageTool.Get("Button_ok"), null, false);
    }

    void Buy()
    {
        if (config is not null)
            Purchaser.Buy(config.StoreId);
    }

    void OnPurchase(bool isPaid, TableStore product)
    {
        // Results for other products arrive here as well. Without a row the comparison is with
        // null, so it returns too.
        if (!isPaid || product.Id != config?.StoreId)
            return;

        (isBuy, stopPop) = (true, true);
        Hide(true);
    }

    /// <summary>Shows again how the story begins.</summary>
    void PlayPreCutScene()
    {
        (isBuy, stopPop) = (true, true);
        // Nothing is bought here; isBuy only silences the reminder, which would otherwise be
        // queued as the opening starts.
        Hide(true);
        PaidCutSceneLogic.PlayOpening(config!);
    }
}
