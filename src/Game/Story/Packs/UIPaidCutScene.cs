namespace Petalwheel.Story;

/// <summary>Offers a story pack. Opened with its row. Who closes it without buying hears where it can be found later.</summary>
public sealed class UIPaidCutScene : StackBaseUI
{
    const float ThingWidth = 108, ThingHeight = 130, RowWidth = 590, Gap = 14;

    [Bind("Bg/Picture")] Picture picture = null!;
    [Bind("Bg/Ribbon/Text")] Text title = null!;
    [Bind("Bg/About")] Text about = null!;
    [Bind("Bg/Things/Thing")] SceneObject thingTemplate = null!;
    [Bind("Bg/Buy")] Button BuyBtn = null!;
    [Bind("Bg/Opening")] Button PlayPreCutSceneBtn = null!;

    [NotCopied] readonly List<SceneObject> shown = [];
    [NotCopied] TablePaidCutSceneConfig? _config;

    /// <summary>It needs no reminder when it closes.</summary>
    [NotCopied] bool _isBuy;

    protected override void OnAwake()
    {
        thingTemplate.Active = false;
        BuyBtn.Clicked += Buy;
        PlayPreCutSceneBtn.Clicked += PlayPreCutScene;
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        _config = objs.ElementAtOrDefault(0) as TablePaidCutSceneConfig;
        _isBuy = _config is null || PaidCutSceneLogic.IsBuy(_config.Id);
        if (_config is null)
            Log.Error("pay Cutscene is null");

        if (_isBuy)
        {
            Loop.Routines.NextFrame(() => Hide(true), this);
            return;
        }

        title.Value = LanguageTool.Get(_config!.PayCutsceneName);
        about.Value = LanguageTool.Get(_config.PayCutsceneName + "_About");
        picture.Sprite = Res.LoadResource<Sprite>(_config.AnnouncementImagePath);
        BuyBtn.Label!.Value = CommonUtil.GetProductSymbolPriceStr(_config.StoreId);
        shown.ForEach(static thing => thing.Destroy());
        shown.Clear();
        var width = Math.Min(ThingWidth, (RowWidth + Gap) / Math.Max(1, _config.Skins.Count) - Gap);
        foreach (var goods in _config.Skins)
        {
            if (CommonUtil.GetItemSprite(goods) is not { } sprite)
                continue;

            shown.Add(thingTemplate.Copy());
            shown[^1].Active = true;
            shown[^1].Get<Picture>()!.Sprite = sprite;
            shown[^1].Box.Size = sprite.Size * Math.Min(ThingHeight / sprite.Size.Y, width / sprite.Size.X);
        }
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        EventDispatcher.AddEventListener<bool, TableStore>(EventKey.OnPurchaseResult, OnPurchase);
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        EventDispatcher.RemoveEventListener<bool, TableStore>(EventKey.OnPurchaseResult, OnPurchase);
        if (!_isBuy)
            PopStackManager.Instance.EnQueue(UIModuleEnum.UICommonTipWithTitle, LanguageTool.Get(_config!.PayCutsceneName + "_LaterTitle"), LanguageTool.Get(_config.PayCutsceneName + "_Later"), LanguageTool.Get("Button_ok"), null, false);
    }

    void Buy()
    {
        if (_config is not null)
            Purchaser.Buy(_config.StoreId);
    }

    void OnPurchase(bool isPaid, TableStore product)
    {
        if (!isPaid || product.Id != _config?.StoreId)
            return;

        (_isBuy, stopPop) = (true, true);
        Hide(true);
    }

    /// <summary>Shows again how the story begins.</summary>
    void PlayPreCutScene()
    {
        (_isBuy, stopPop) = (true, true);
        Hide(true);
        PaidCutSceneLogic.PlayOpening(_config!);
    }
}
