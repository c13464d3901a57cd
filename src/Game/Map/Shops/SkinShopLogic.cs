namespace Petalwheel.Map;

/// <summary>What the two furniture shops share: how blossoms count there, and what is new in them.</summary>
public sealed class SkinShopLogic : IFeature
{
    const string IsSuitNewStr = "isSuitNew";

    static UserInfo Player => DataManager.userInfo;
    static TableUnlockConfig Unlocks => Table.UnlockConfig;

    /// <summary>
    /// In the new shop blossoms are not spent: who has gathered enough of them may take a variant. Only who was far beyond the shop's first level when
    /// this began still pays with them.
    /// </summary>
    public static bool IsNewSkinShop => CounterManager.Instance.IsExistCountId(CounterManager.SkinShopNewSymbol);

    /// <summary>The blossoms that count here. What they have opened in the new shop stays open when they are paid elsewhere.</summary>
    public static int Flowers => IsNewSkinShop ? Player.MostFlowers : Player.Flowers;

    public static bool IsOpen => Player.Level >= Unlocks.MainUI_Unlock_ExchangeShop;
    public static bool IsSuitShopOpen => Player.Level >= Unlocks.MainUI_Unlock_SkinShop;

    /// <summary>The shop's pictures are there.</summary>
    public static bool HasAssets => AssetBundleManager.Instance.IsAssetDone(DownloadKey.COLLECTION);

    /// <summary>A variant that was won and shall fly into the shop's button; 0 when there is none.</summary>
    public int NeedFlySkinId { get; set; }

    /// <summary>Where the lists were when the player left them for one of their things.</summary>
    public int ClickedFlowerDataIndex { get; set; }
    public int ClickedSuitDataIndex { get; set; }

    /// <summary>A variant was won elsewhere.</summary>
    public bool isNeedDCRed { get; private set; }

    /// <summary>Something can be taken now; a suit was not looked at yet; furniture for the shop was built; the suit shop has opened.</summary>
    public bool showFlowerRed { get; private set; }
    public bool showACoinRed { get; private set; }
    public bool isNeedFlowerTaskRed { get; private set; }
    public bool isNeedSuitTaskRed { get; private set; }

    public void Init()
    {
        Refresh();
        EventDispatcher.AddEventListener(EventKey.TaskFinished, SetTaskRed);
        EventDispatcher.AddEventListener<int, int>(StorageUserInfo.StorageUserInfo_Change_Level, OnLevelChange);
    }

    /// <summary>Begins anew with the account that is open now.</summary>
    public void Refresh()
    {
        NeedFlySkinId = ClickedFlowerDataIndex = ClickedSuitDataIndex = 0;
        isNeedDCRed = isNeedFlowerTaskRed = isNeedSuitTaskRed = false;
        if (Player.Level <= Unlocks.MainUI_Unlock_ExchangeShop && !IsNewSkinShop)
            CounterManager.Instance.RegisterCounterId(CounterManager.SkinShopNewSymbol, 0);
    }

    public static string GetIsSuitNewKey(int suitId) => IsSuitNewStr + suitId.ToString();

    /// <summary>Until the player has looked at its pieces.</summary>
    public static bool IsSuitNew(int suitId) => CPlayerPrefs.GetInt(GetIsSuitNewKey(suitId), 1) == 1;

    /// <summary>Looks for what the shop has for the player, and tells whether there is anything.</summary>
    public bool SetShopRed()
    {
        showFlowerRed = isNeedDCRed || Table.SkinShop.GetAll().Exists(static row => row.IsNormal && CanBeTaken(row));
        showACoinRed = IsSuitShopOpen && Table.SuitSkinShop.GetAll().Exists(static suit => IsSuitNew(suit.Id) && IsSuitRoomUnlock(Table.SuitRoom.Get(suit.SuitRoomID)));
        var isMoneyRed = (showFlowerRed || showACoinRed) && DataManager.Instance.isShowSkinShopMoneyRed;
        return IsOpen && (isMoneyRed || isNeedFlowerTaskRed || isNeedSuitTaskRed);
    }

    /// <summary>A variant has come in from elsewhere: the shop wants to be looked at.</summary>
    public void CallPlayer() => isNeedDCRed = DataManager.Instance.isShowSkinShopMoneyRed = true;

    /// <summary>An event has paid this.</summary>
    public void TellWon(IEnumerable<Goods> prizes)
    {
        if (prizes.Any(static goods => goods.Item != 0))
            CallPlayer();
    }

    /// <summary>The player has opened the shop.</summary>
    public void TakeRedsAway()
    {
        if (showFlowerRed || showACoinRed)
            isNeedDCRed = DataManager.Instance.isShowSkinShopMoneyRed = false;

        isNeedFlowerTaskRed = isNeedSuitTaskRed = false;
    }

    public static bool IsSuitRoomUnlock(TableSuitRoom? room) => room is not null && ConditionManager.Instance.CheckCondition(room.UnlockConditionID);

    /// <summary>This task was the last that the piece of a variant needed.</summary>
    public static bool SkinIsNeedTask(int task, int style) =>
        Table.MapSkin.Get(style) is { } skin && Table.MapObj.Get(skin.ObjId) is { } thing && thing.TaskIds.Contains(task)
        && thing.TaskIds.All(other => other == task || DataManager.taskInfo.TaskIsFinshed(other));

    /// <summary>The flower shop gives this variant away: the player has gathered enough blossoms for it, and keeps them.</summary>
    public static bool IsGift(int style) => IsNewSkinShop && IsOpen && !UISkinShop_New.IsDE
        && Table.SkinShop.GetAll().Exists(row => row.GoodId == style && row.IsNormal && Flowers >= row.UnlockPrice);

    /// <summary>All pieces together cost less than those that the player lacks, and can be put up. A clover counts as two emeralds.</summary>
    public static bool IsSoldWhole(TableSuitSkinShop suit)
    {
        var pieces = SkinShopSuitItem_New.PiecesOf(suit);
        var rest = pieces.Where(static piece => !Player.HasSkin(piece.Id)).Sum(static piece => piece.GoodsId == Table.GoodsId.Ornament ? piece.Price * 2 : piece.Price);
        return suit.Price < rest && pieces.TrueForAll(static piece => Player.SkinIsUnlock(DataTransfer.GetSkinId(piece.Id), 0));
    }

    /// <summary>Whoever can wait hears from which level on the rest of a suit costs nothing. Empty for suits that no level brings.</summary>
    public static string TellWhenFree(TableSuitSkinShop suit)
    {
        var levels = SkinShopSuitItem_New.PiecesOf(suit).Where(static piece => !Player.HasSkin(piece.Id)).Select(static piece => ReadyFurniture.LevelOf(piece.Id)).ToList();
        return levels.Count == 0 || levels.Contains(0) ? "" : string.Format(LanguageTool.Get("SkinShop_ComesFree"), levels.Max());
    }

    /// <summary>The same for one variant, also where blossoms bring it: they are only held for it in the flower shop, and gone when they are paid.</summary>
    public static string TellWhenFree(TableMapSkin variant) =>
        IsNewSkinShop && Table.SkinShop.GetAll().Find(offer => offer.GoodId == variant.Id) is { } offer ? string.Format(LanguageTool.Get("SetSkin_FreeFrom"), offer.UnlockPrice)
        : ReadyFurniture.LevelOf(variant.Id) is > 0 and var level ? string.Format(LanguageTool.Get("SetSkin_FreeAfter"), level)
        : "";

    static bool CanBeTaken(TableSkinShop row) =>
        !Player.HasSkin(row.GoodId) && Player.SkinIsUnlock(DataTransfer.GetSkinId(row.GoodId), DataTransfer.GetSkinIdx(row.GoodId)) && Flowers >= row.UnlockPrice;

    void SetTaskRed(int task)
    {
        isNeedFlowerTaskRed = Table.SkinShop.GetAll().Exists(row => SkinIsNeedTask(task, row.GoodId));
        isNeedSuitTaskRed = false;
    }

    void OnLevelChange(int before, int now)
    {
        isNeedFlowerTaskRed |= now == Unlocks.MainUI_Unlock_ExchangeShop;
        isNeedSuitTaskRed |= now == Unlocks.MainUI_Unlock_SkinShop;
    }
}
