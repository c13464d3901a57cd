using System.Numerics;

namespace Petalwheel.Map;

/// <summary>
/// The player chooses how a piece of furniture looks. What is selected can be seen in the villa at once; only a confirmed choice is paid and saved, and
/// whatever else closes the screen brings the saved variant back.
/// </summary>
public sealed partial class UISetSkin : BaseUI
{
    const int FirstDoor = 1001;
    const double ScrollSeconds = 0.5;
    const float LookSeconds = 0.5f;

    /// <summary>Between the counters and the panel, so far above the middle of the stage, the piece can be seen whole.</summary>
    const float FreeViewAbove = 150;

    [Bind("Bottom/Title/Text")] Text message = null!;
    [Bind("Hint")] SceneObject hint = null!;
    [Bind("Hint/Text")] Text hintText = null!;
    [Bind("Bottom/Sure")] Button sureBtn = null!;
    [Bind("Bottom/Cancel")] Button normalBtn = null!;
    [Bind("Bottom/Offer")] Button adBtn = null!;
    [Bind("Bottom/Price")] Picture goods = null!;
    [Bind("Bottom/Price/Number")] Text price = null!;
    [Bind("Bottom/Strip")] ScrollArea scrollView = null!;
    [Bind("Bottom/Strip/Viewport")] Box viewport = null!;
    [Bind("Bottom/Strip/Viewport/Content")] Row content = null!;
    [Bind("Bottom/Strip/Viewport/Content/Item")] SkinItem contentChild = null!;
    [Bind] UIReplaceAll replaceAll = null!;

    /// <summary>The part of a suit that the player must have before all of it can be put up at once.</summary>
    public float showReplaceAllBtnThresholdValue = 0.5f;

    [NotCopied] readonly List<SkinItem> items = [];
    [NotCopied] SkinGroup group = null!;
    [NotCopied] int[] attachIds = [];
    [NotCopied] int skinId, defaultIdx, curIndex, showTime;
    [NotCopied] bool canCancel;
    [NotCopied] TopBarType? usualTopBar;

    /// <summary>Where the story looks, to which it comes back.</summary>
    [NotCopied] (Vector3 Place, float Size) former;

    static UserInfo Player => DataManager.userInfo;

    /// <param name="canCancel">It may be left without a choice.</param>
    /// <param name="attachIds">Pieces that change along.</param>
    /// <param name="topBar">The counters that are seen meanwhile.</param>
    /// <param name="start">The variant that is selected first; the saved one unless given.</param>
    public static UISetSkin? Open(int skinId, bool canCancel = true, int[]? attachIds = null, TopBarType? topBar = null, int? start = null) =>
        UIManager.Instance.ShowUI<UISetSkin>(UIModuleEnum.UISetSkin, choice => choice.Offer(skinId, canCancel, attachIds ?? [], topBar, start));

    /// <summary>In place of a shop, which comes back afterwards.</summary>
    public static void OpenFromShop(int skinId, TopBarType? topBar = null, int? start = null) =>
        UIManager.Instance.PushUI<UISetSkin>(UIModuleEnum.UISetSkin, choice => choice.Offer(skinId, true, [], topBar, start));

    protected override void OnAwake()
    {
        sureBtn.Clicked += Sure;
        normalBtn.Clicked += Cancel;
        adBtn.Clicked += LookAD;
        contentChild.Object.Active = false;
    }

    void Offer(int skinId, bool canCancel, int[] attachIds, TopBarType? topBar, int? start)
    {
        (this.skinId, this.canCancel, this.attachIds) = (skinId, canCancel, attachIds);
        usualTopBar ??= m_TopBarType;
        m_TopBarType = topBar ?? usualTopBar.Value;
        group = new SkinGroup(skinId, attachIds);
        defaultIdx = Player.GetSkinIndex(skinId);
        curIndex = start ?? defaultIdx;
        replaceAll.Close();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        MapManager.ShowFurnitureOnly(true, this, group.IsLamp);
        former = MapManager.CamGoal;
        MapManager.ShowWhole(skinId, FreeViewAbove, LookSeconds);
        showTime = SystemClock.Now;
        ShowSkins();
    }

    /// <summary>However it is left, the villa shows what the player has.</summary>
    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        MapManager.ShowFurnitureOnly(false, this);
        MapManager.viewRoot?.LetPeopleBack();
        group.Show(Player.GetSkinIndex(skinId));
        if (!CutsceneManager.isInMain)
            return;

        MapManager.SetLookLocalPos(former.Place, LookSeconds);
        MapManager.SetCamSize(former.Size, LookSeconds);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        var (before, after) = (DataTransfer.SkinStyleId(skinId, defaultIdx), DataTransfer.SkinStyleId(skinId, curIndex));
        if (!CutsceneManager.isInMain)
            TableBI.Long_Press(before, after);

        TableBI.UISetSkinShowHideTime(before, after, SystemClock.Now - showTime, CutsceneManager.isInMain);
    }

    protected override void OnAndroidExit()
    {
        if (replaceAll.IsOpen && TakesBack())
            replaceAll.Close();
        else if (canCancel)
            base.OnAndroidExit();
    }

    void ShowSkins()
    {
        normalBtn.Greyed = !canCancel;
        var indexes = GetSkinsIdxList(skinId);
        if (!indexes.Contains(curIndex))
        {
            Log.Error($"Check mapobj task and cutscene , SkinID:{skinId}     curIndex:{curIndex}        MainCutscene:{CutsceneManager.MainCutsene}");
            curIndex = indexes.FirstOrDefault();
        }

        for (var i = 0; i < Math.Max(indexes.Count, items.Count); i++)
        {
            if (i == items.Count)
                items.Add(MakeItem());

            items[i].Object.Active = i < indexes.Count;
            if (i >= indexes.Count)
                continue;

            group.Prepare(indexes[i]);
            Fill(items[i], Table.MapSkin.Get(DataTransfer.SkinStyleId(skinId, indexes[i]))!);
        }

        if (items.Exists(static item => item.Object.Active && item.IsOffered))
            TableBI.Ad_ShowRewardVideoBtn(3);

        content.Box.Width = Math.Max(viewport.Width, content.MeasureWidth());
        scrollView.Horizontal = content.Box.Width > viewport.Width;
        SelectSkin(curIndex);
    }

    SkinItem MakeItem()
    {
        var item = contentChild.Object.Copy().Get<SkinItem>()!;
        item.Chosen += Choose;
        item.ReplacesAll += AskToReplaceAll;
        return item;
    }

    void Fill(SkinItem item, TableMapSkin row)
    {
        var (suit, ready) = SuitOf(row);
        item.SetData(row, PriceOf(row), Has(row), IsOffered(row), Has(row) && suit.Count > 1 && (float)ready.Count / suit.Count >= showReplaceAllBtnThresholdValue);
    }

    void Choose(SkinItem item) => SelectSkin(item.Row.Idx);

    /// <summary>Shows a variant in the villa. Nothing is saved by it.</summary>
    void SelectSkin(int index)
    {
        if (items.Find(item => item.Object.Active && item.Row.Idx == index) is not { } chosen)
        {
            Log.Error($"SkinID:{skinId}  Idx:{index}  not exist");
            return;
        }

        curIndex = index;
        items.ForEach(item => item.IsSelected = item == chosen);
        ShowSkinInfo(chosen.Row);
        ScrollTo(chosen.Object.Box);
        group.Show(index);
        group.Blink();
        adBtn.Object.Active = chosen.IsOffered;
        sureBtn.Object.Active = !chosen.IsOffered;
        ShowPrice(PriceOf(chosen.Row), chosen.IsOffered ? Table.GoodsId.Ornament : chosen.Row.Channel);
        if (chosen.IsOffered)
            TableBI.Ad_ShowRewardVideoBtn(4);
    }

    /// <summary>The button says the same for every variant; what it costs stands on it.</summary>
    void ShowPrice(int amount, int currency)
    {
        const float besidePrice = -50;
        goods.Object.Active = amount > 0;
        foreach (var label in (Text[])[sureBtn.Label!, adBtn.Label!])
            label.Box.AnchoredPosition = label.Box.AnchoredPosition with { X = goods.Object.Active ? besidePrice : 0 };

        if (!goods.Object.Active)
            return;

        goods.Sprite = CommonUtil.GetItemSprite(currency);
        price.Value = $"{amount}";
    }

    void ShowSkinInfo(TableMapSkin row)
    {
        message.Value = LanguageTool.Get(row.Name);
        hintText.Value = PriceOf(row) == 0 ? "" : SkinShopLogic.TellWhenFree(row);
        hint.Active = hintText.Value != "";
    }

    /// <summary>Brings an item wholly into view.</summary>
    void ScrollTo(Box item)
    {
        var (offset, half) = (scrollView.Offset, item.Width / 2);
        var middle = items.FindIndex(other => other.Object.Box == item) * (item.Width + content.Gap) + content.Padding.Left + half;
        var goal = Math.Clamp(offset.X, middle + half - viewport.Width, middle - half);
        if (scrollView.Horizontal && goal != offset.X)
            Loop.Tweens.Number(offset.X, goal, ScrollSeconds, x => scrollView.Offset = offset with { X = (float)x }, scrollView);
    }

    /// <summary>Confirms what is selected.</summary>
    public void Sure()
    {
        if (Table.MapSkin.Get(DataTransfer.SkinStyleId(skinId, curIndex)) is not { } row)
            Log.Error($"MapSkin is Null , SkinID : {skinId}        CurIndex:{curIndex}");
        else if (canCancel && curIndex == defaultIdx)
            Cancel();
        else if (Has(row))
            Decide();
        else if (row.Channel is >= 1 and <= LastGoods)
            BuySkin(row, row.Channel);
        else
            Hide(true);
    }

    /// <summary>Leaves everything as it was.</summary>
    public void Cancel()
    {
        if (canCancel)
            Hide();
    }

    /// <param name="asks">The player has to agree to the price first.</param>
    void BuySkin(TableMapSkin row, int currency, bool asks = false)
    {
        var amount = PriceOf(row);
        if (Player.GetGoodsCount(currency) < amount)
        {
            TellShortage(currency);
            return;
        }

        var action = new Dictionary<string, string> { ["Action"] = $"{(int)DataAction.BuySkin}", ["skinID"] = row.Id.ToString() };
        Player.ChangeGoodsCount(currency, -amount, 0, action, 0, asks ? Take : null);
        if (!asks)
            Take(true);

        void Take(bool hasPaid)
        {
            if (!hasPaid)
                return;

            Player.ChangeGoodsCount(Table.GoodsId.Skin, 1, row.Id, action);
            Decide();
        }
    }

    /// <summary>Saves the choice, and only then shows it.</summary>
    void Decide()
    {
        group.Save(curIndex);
        group.Appear();
        GuideMananger.Tell("FurnitureChosen");
        Hide();
    }

    /// <summary>Leads to where the missing currency can be had; without such a place it only says what is missing.</summary>
    void TellShortage(int goods)
    {
        var (text, shop) = goods switch
        {
            _ when goods == Table.GoodsId.Coin => ("NotEnough_Coin_Content02", UIModuleEnum.UIShop),
            _ when goods == Table.GoodsId.ACoin => ("NotEnough_ACoin_Content02", UIModuleEnum.UIShop),
            _ when goods == Table.GoodsId.Ornament => ("NotEnough_Clover_Content02", UIModuleEnum.UIExchangeOrnament),
            _ => ("NotEnough_Flower_Content02", ""),
        };
        if (shop == "" || !UIManager.HasScreen(shop))
        {
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get(text));
            return;
        }

        if (canCancel)
            Hide(true);

        UIShop.OpenFor(goods, ShopVisit.Shortage);
    }

    /// <summary>Offers a film in place of the clovers. When none can be seen, there is only the price to agree to.</summary>
    void LookAD()
    {
        if (!AdManager.IsOffered)
        {
            BuySkin(Table.MapSkin.Get(DataTransfer.SkinStyleId(skinId, curIndex))!, Table.GoodsId.Ornament, asks: true);
            return;
        }

        UIWatchAds.Open(skinId, curIndex, attachIds);
        AdReports.OfFilm(UIWatchAds.Describe(AdStep.OutsideBtn, skinId, curIndex));
    }

    void AskToReplaceAll(SkinItem item)
    {
        SelectSkin(item.Row.Idx);
        var (suit, ready) = SuitOf(item.Row);
        replaceAll.Open(ready.Count, suit.Count, () =>
        {
            Sure();
            foreach (var row in ready.Where(row => row != item.Row))
            {
                var other = new SkinGroup(row.SkinId);
                other.Save(row.Idx);
                other.Show(row.Idx);
                other.Appear();
            }
        });
    }
}
