/*
 * Turns goods into what a screen shows of them, and tells whether the player owns or can pay for
 * them. Possessions.Of is asked first: an entry with its own picture or name is given the item
 * number, otherwise the kind is looked up as a row of Table.Goods. Ownership rests on that entry
 * alone. Gifts are read in two ways: Unpacked lists the whole content of a box, while AnalysisGift
 * follows the gift's weights. Both pass along the boxes they are inside of, which ends a loop of
 * boxes. The GetExchangeGoods that takes just a list also uses up marks kept in the player's data.
 */
namespace Petalwheel.Core;

/// <summary>The counters of the top bar; a screen shows several of them.</summary>
[Flags]
public enum TopBarType
{
    None = 0,
    Crown = 1,
    ACoin = 2,
    Star = 4,
    Flower = 8,
    Coin = 16,
    GoldTicket = 32,
    HonorPoint = 64,
    Ornament = 128,
    TournamentTicket = 256,
    Crystal = 512,
    TempPalette = 1024,
    Key = 2048,
    Jetton = 4096,
    AvatarLeadboardTicket = 8192,
    Renovation = 16384,
    WishingCOINS = 32768,
    TimeLimitedLevelTicket = 65536,
    /// <summary>
    /// Leaves out TempPalette, Key, Jetton and AvatarLeadboardTicket: 131071 for every bit, less
    /// 1024 + 2048 + 4096 + 8192, is 115711. A new counter belongs to it only once its bit is added
    /// here.
    /// </summary>
    All = 115711,
}

// Goods come as (kind, count, number of the thing): their pictures, names and what owning them means.
public static partial class CommonUtil
{
    const string Icons = "Texture/Base/ItemIcon/", Faces = "Texture/Base/NpcIcon/", AvatarIcons = "Avatar/AvatarIcons/";
    /// <summary>
    /// Bounds the drawing in AnalysisGift, where a repeated index is thrown away and drawn again;
    /// without it, a gift whose draws never reach the wanted number would loop for ever.
    /// </summary>
    const int MostDraws = 1_000_001;

    static TableGoodsId Ids => Table.GoodsId;

    public static Sprite? GetItemSprite(Goods? goodsInfo)
    {
        if (goodsInfo is null)
            return null;

        return Possessions.Of(goodsInfo)?.Picture is { } own ? own(goodsInfo.Item) : GetItemSprite(goodsInfo.Kind);
    }

    /// <summary>
    /// Numbers of 0 or less mean no item and give null quietly; a positive number without a row is
    /// logged as well.
    /// </summary>
    public static Sprite? GetItemSprite(int itemId) =>
        itemId <= 0 ? null : PictureOf(Table.Goods.Get(itemId), goods => Icons + goods.Icon, "good id not found !!!  id:", itemId);

    public static Sprite? GetGiftSprite(int giftId) =>
        PictureOf(Table.Gift.Get(giftId), gift => "Texture/Base/GiftIcon/" + gift.GiftIcon, "can not find gift in table id:", giftId);

    public static Sprite? GetSkinSprite(int skinId) =>
        PictureOf(Table.MapSkin.Get(skinId), skin => PathMapper.getSkinIconByName(skin.Icon), "can not find skin in table id:", skinId);

    public static Sprite? GetDressSprite(int avatarId) =>
        PictureOf(Table.Dress.Get(avatarId), dress => AvatarIcons + dress.Icon, "can not find avatar of id:", avatarId);

    public static Sprite? GetDressWallpaperSpriteIcon(int avatarId) =>
        PictureOf(Table.DressWallpaper.Get(avatarId), paper => AvatarIcons + paper.Icon, "can not find avatar of id:", avatarId);

    public static Sprite? GetDressWallpaperSpriteBackground(int avatarId) =>
        PictureOf(Table.DressWallpaper.Get(avatarId), paper => "Avatar/AvatarWallpapers/" + paper.Path, "can not find avatar of id:", avatarId);

    public static Sprite? GetPaidCutSceneSprite(int itemId) =>
        PictureOf(Table.PaidCutSceneConfig.Get(itemId), scene => Icons + scene.Icon, "can not find paid cutscene in table id:", itemId);

    /// <summary>
    /// No row check here: for an unknown head the bare folder path is looked up, and PictureOf's
    /// log line is not written.
    /// </summary>
    public static Sprite? GetProfileSprite(int itemId) => Picture(Faces + Table.Head.Get(itemId)?.HeadIcon);
    public static Sprite? GetProfileBgSprite(int itemId) => Picture(Faces + Table.Head.Get(itemId)?.HeadBg);

    public static Sprite? GetAwardBg(Goods? data) =>
        data is null ? null : Picture(Icons + (data.Kind == Ids.Skin ? "ui_shop_54" : data.Kind == Ids.Avatar ? "ui_shop_55" : "ui_shop_53"));

    public static string GetItemName(int tItemID) => Table.Goods.Get(tItemID) is { } goods ? LanguageTool.Get(goods.Name) : $"Item_{tItemID}";

    /// <summary>
    /// The item number names things with a name of their own; for the rest the kind is the row, and
    /// the item number plays no part.
    /// </summary>
    public static string GetGoodsName(Goods goods) =>
        LanguageTool.Get(Possessions.Of(goods)?.Name is { } own ? own(goods.Item) : Table.Goods.Get(goods.Kind)?.Name);

    public static string? GetSkinName(int skinId)
    {
        if (Table.MapSkin.Get(skinId) is { } skin)
            return LanguageTool.Get(skin.Name);

        DebugUtil.LogError("can not find skin in table id:" + skinId);
        return null;
    }

    /// <summary>What is owned once has no count.</summary>
    public static string GetGoodsCountStr(Goods data, string pre = "") => Possessions.Of(data) is { IsSingle: true } ? "" : $"{pre}{Utils.FormatNumber(data.Count)}";

    /// <summary>How much of something there is, as it is written everywhere: ×1,250.</summary>
    public static string Times(long count) => $"×{Utils.FormatNumber(count)}";

    /// <summary>How much of something is added: +1,250.</summary>
    public static string More(long count) => $"+{Utils.FormatNumber(count)}";

    public static TopBarType GetTopbarType(int itemId) => Currencies.Of(itemId)?.Counter ?? TopBarType.None;

    public static bool IsSkin(Goods goodsInfo) => goodsInfo.Kind == Ids.Skin;

    /// <summary>Whether the player has it already. A gift counts when one thing in it does; what is counted can always be given.</summary>
    public static bool IsExistGoods(int goodsType, int goodsId) => Possessions.Of(goodsType, goodsId)?.IsOwned(DataManager.userInfo, goodsId) ?? false;

    public static bool IsExistGoods(Goods goods) => IsExistGoods(goods.Kind, goods.Item);
    /// <summary>
    /// One owned id is enough, and an empty array gives false.
    /// </summary>
    public static bool IsExistGoods(int goodsType, int[] goodsIds) => Array.Exists(goodsIds, id => IsExistGoods(goodsType, id));

    /// <summary>Prices may be written as losses.</summary>
    public static bool IsEnough(int currencyID, int price) => DataManager.userInfo.GetGoodsCount(currencyID) >= Math.Abs(price);
    public static bool IsEnough(Goods price) => IsEnough(price.Kind, price.Count);

    /// <summary>What is given instead of something that the player has already; none when there is nothing to exchange.</summary>
    public static Goods? ExchangeGoods(Goods goods, Goods exchange) =>
        exchange.Kind != 0 && IsExistGoods(goods) ? exchange : null;

    public static Dictionary<int, Goods> GetExchangeGoods(Goods? goods, Goods exchange) =>
        goods is not null && ExchangeGoods(goods, exchange) is { } given ? new() { [0] = given } : [];

    public static Dictionary<int, Goods> GetExchangeGoods(List<Goods>? list, List<Goods> exchangeList)
    {
        var exchanged = new Dictionary<int, Goods>();
        for (var i = 0; i < (list?.Count ?? 0); i++)
        {
            // The key is the place in the list, so a caller can match each exchange to its reward.
            // Rewards beyond the end of exchangeList are passed over.
            if (i < exchangeList.Count && ExchangeGoods(list![i], exchangeList[i]) is { } given)
                exchanged[i] = given;
        }

        return exchanged;
    }

    /// <summary>For rewards that were granted: which of them the wallet has turned into their price. Each is told once.</summary>
    public static Dictionary<int, Goods> GetExchangeGoods(List<Goods>? list)
    {
        var exchanged = new Dictionary<int, Goods>();
        for (var i = 0; i < (list?.Count ?? 0); i++)
        {
            var goods = list![i];
            if (!IsExistGoods(goods) || !DataManager.userInfo.CheckIsRepeatedRewardChangeDataButNotShowGain(goods))
                continue;

            // The mark goes before the price is looked up, so a reward without a price uses it up
            // too and gets no entry.
            DataManager.userInfo.RemoveRepeatedRewardChangeDataButNotShowGain(goods);
            if (Possessions.Of(goods)?.Price?.Invoke(goods.Item) is { Kind: not 0, Count: not 0 } given)
                exchanged[i] = given;
        }

        return exchanged;
    }

    /// <summary>The same goods, with everything that lies in a gift box instead of the box; boxes in it are opened too.</summary>
    public static List<Goods> Unpacked(IEnumerable<Goods> goods) => [.. goods.SelectMany(static one => Unpack(one, []))];

    /// <summary>
    /// Holds only the boxes on the way down to this one, in a new array at each level. The same box
    /// may therefore lie twice side by side, but not inside itself.
    /// </summary>
    static IEnumerable<Goods> Unpack(Goods goods, int[] around)
    {
        if (goods.Kind != Ids.Gift)
            return [goods];

        // Repeats the content once per box: two boxes of A and B give A, B, A, B, and a count of 0
        // gives nothing. Weights are not looked at, so a random gift shows everything it might
        // hold.
        if (Table.Gift.Get(goods.Item) is { } box && !around.Contains(box.Id))
            return Enumerable.Repeat(box.GiftGoods, goods.Count).SelectMany(static content => content).SelectMany(inner => Unpack(inner, [.. around, box.Id]));

        DebugUtil.LogError((around.Contains(goods.Item) ? "gift holds itself, id : " : "can not find gift id : ") + goods.Item);
        return [];
    }

    /// <summary>What comes out of a gift: everything in it, or as many things as it says, drawn by their weights.</summary>
    public static List<Goods> AnalysisGift(int giftId, bool recursion) => AnalysisGift(giftId, recursion, []);

    static List<Goods> AnalysisGift(int giftId, bool recursion, int[] around)
    {
        if (Table.Gift.Get(giftId) is not { } gift || around.Contains(giftId))
        {
            DebugUtil.LogError((around.Contains(giftId) ? "gift holds itself, id : " : "can not find gift id : ") + giftId);
            return [];
        }

        // The first number is how many things to draw, the rest are weights in the order of
        // GiftGoods: [2, 50, 30, 20] draws two of three. With no numbers the whole list is
        // returned, and boxes in it stay closed even when recursion is set.
        if (gift.RandomGiftGoods is not [var wanted, .. var weights])
            return gift.GiftGoods;

        // Each thing needs a weight, and at least as many weights must be above 0 as things are
        // wanted. This also keeps the sum in DrawByWeight from being 0 when all weights are 0.
        if (weights.Length < gift.GiftGoods.Count || weights.Count(weight => weight > 0) < wanted)
        {
            DebugUtil.LogError((weights.Length < gift.GiftGoods.Count ? "gift weight config error gift id : " : "gift weight config error2 gift id : ") + giftId);
            return [];
        }

        var result = new List<Goods>();
        var chosen = new HashSet<int>();
        for (var draw = 0; draw < MostDraws && chosen.Count < wanted; draw++)
        {
            var index = DrawByWeight(weights);
            // A thing comes out at most once. A repeat, or a weight beyond the end of the goods,
            // costs a draw and adds nothing.
            if (index >= gift.GiftGoods.Count || chosen.Contains(index))
                continue;

            chosen.Add(index);
            var goods = gift.GiftGoods[index];
            // A box inside is drawn by its own weights, and this gift joins the path so that it
            // cannot be opened again further down.
            if (recursion && goods.Kind == Ids.Gift)
                result.AddRange(AnalysisGift(goods.Item, true, [.. around, giftId]));
            else
                result.Add(goods);
        }

        // What was drawn so far is still returned after the log line.
        if (chosen.Count < wanted)
            DebugUtil.LogError("Random to many times , giftid : " + giftId);

        return result;
    }

    /// <summary>
    /// Takes a number from 0 up to the sum less 1 and walks along the weights. With 50, 30, 20 and
    /// a draw of 65, 50 is taken off, and the 15 left is below 30, so the index is 1. A weight of 0
    /// is stepped over, since left is never below it. The sum must be above 0, or the walk would
    /// leave the array.
    /// </summary>
    static int DrawByWeight(int[] weights)
    {
        var left = GameLoop.Current.Random.Next(weights.Sum());
        var index = 0;
        while (left >= weights[index])
            left -= weights[index++];

        return index;
    }

    /// <summary>
    /// The path is built only when there is a row, so the callers' lambdas need no null check.
    /// </summary>
    static Sprite? PictureOf<T>(T? row, Func<T, string> path, string problem, int id) where T : class
    {
        if (row is not null)
            return Picture(path(row));

        DebugUtil.LogError(problem + id);
        return null;
    }

    static Sprite? Picture(string path) => GameLoop.Current.Assets.Get<Sprite>(path);
}
