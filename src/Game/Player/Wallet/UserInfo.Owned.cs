/*
 * Records what is owned in the save, a collection for each kind, and answers whether the player
 * has it. The Add methods store a new thing; for skins, dresses and profile pictures a repeat goes
 * to PayBack, which gives the reward from the table and notes the repeated thing. Those notes live
 * in a list in memory, not in the save, and are asked and removed by kind and item. Furniture has
 * a second source, ReadyFurniture, which counts as owned before KeepSkin writes it to the save.
 */
namespace Petalwheel.Player;

// What the player has once and for all: furniture, dresses, pictures, story. Who gets such a thing again gets its price back instead.
public sealed partial class UserInfo
{
    const int FirstWallpaper = 500000, LastWallpaper = 509999;
    const int FirstPaidScene = 1, TaskTypeOfFirstPaidScene = 5;

    /// <summary>Styles that every player has from the start, whatever their rows say.</summary>
    static readonly int[] freeStyles = [1001001, 1001002, 1001003, 1001006];

    /// <summary>What was turned into its price and has not been shown yet.</summary>
    readonly List<Goods> repeatedRewardChangeDataButNotShowGainCacheList = [];

    public StorageDictionary<int, int> Skins => Save.Skins;

    /// <summary>
    /// Adds up the levels of the owned scenes without the first: who has scenes 1 and 2 gets the
    /// number of scene 2 alone.
    /// </summary>
    public int GetPayCutSceneMaxLevels =>
        Table.PaidCutSceneConfig.GetAll().Where(scene => scene.Id != FirstPaidScene && IsExistPaidCutScene(scene.Id)).Sum(scene => scene.UnlockLevelCount);

    public static bool IsWallpaper(int avatarId) => avatarId is >= FirstWallpaper and <= LastWallpaper;

    /// <summary>
    /// Asks the save and the ready furniture, not HasSkin. A style that is free from the start,
    /// such as 1001001, is therefore stored and reported when it is first given, and paid back only
    /// after that.
    /// </summary>
    public void AddSkin(int SkinStyleId, Dictionary<string, string> action, int source = 0)
    {
        if (Table.MapSkin.Get(SkinStyleId) is not { } skin)
        {
            DebugUtil.LogError("can not find skin [ SkinStyleId:{0} ]", SkinStyleId);
        }
        else if (Save.ExistingSkins.Contains(SkinStyleId) || ReadyFurniture.Has(SkinStyleId))
        {
            PayBack(Ids.Skin, SkinStyleId, skin.RepeatedReward);
        }
        else
        {
            KeepSkin(SkinStyleId, action, source);
        }
    }

    public void AddSkin(int skinId, int skinIndex, Dictionary<string, string> source) => AddSkin(DataTransfer.SkinStyleId(skinId, skinIndex), source);

    public void AddDress(int avatarId, Dictionary<string, string> action, int source = 0)
    {
        var wallpaper = IsWallpaper(avatarId) ? Table.DressWallpaper.Get(avatarId) : null;
        var dress = IsWallpaper(avatarId) ? null : Table.Dress.Get(avatarId);
        // The number decides the table: 500123 is sought among the wallpapers, 499999 among the
        // dresses. A missing row and a row without a reward both end here, before anything is
        // stored.
        if ((wallpaper?.RepeatedReward ?? dress?.RepeatedReward) is not { } repeatedReward)
        {
            DebugUtil.LogError("can not find dress [ :{0} ]", avatarId);
            return;
        }

        // Must split the numbers as HasAvatar does, or a thing that was added would not be found
        // again.
        var owned = wallpaper is null ? Save.ExistAvatar : Save.ExistAvatarWallpaper;
        if (owned.Contains(avatarId))
        {
            PayBack(Ids.Avatar, avatarId, repeatedReward);
        }
        else
        {
            owned.Add(avatarId);
            TableBI.Avatar(action, source, avatarId);
        }

        // Comes after the list is written, and runs for a repeated suit too. For a wallpaper dress
        // is null, so the test fails.
        if (dress?.AvatarPartID == (int)AvatarPartID.E_AVATAR_SUIT)
            ActivityManager.Instance.DressLogic.InitialUserSuitData();

        RedPointSystem.Instance.OnRedPointNotifyDataChange(new OwnedRedPointNotifyData(avatarId));
    }

    public void AddProfile(int itemId, Dictionary<string, string> action, int source)
    {
        if (Save.ExistProfile.ContainsKey(itemId))
        {
            PayBack(Ids.Profile, itemId, Table.Head.Get(itemId)?.RepeatedReward);
            return;
        }

        // The key alone says that the picture is owned. The value is a count, which HeadIconID
        // raises by one each time the picture is set.
        Save.ExistProfile[itemId] = 0;

        TableBI.HeadIcon(action, source, itemId);
    }

    /// <summary>
    /// A repeated scene is only logged: nothing is paid back and no second report is sent.
    /// </summary>
    public void AddPaidCutScene(int goodId, int count, int itemId, Dictionary<string, string> action, int source = 0)
    {
        if (Save.ExistPaidCutScene.Contains(itemId))
        {
            DebugUtil.LogError("already has paid cutscene id: {0}", itemId);
            return;
        }

        Save.ExistPaidCutScene.Add(itemId);
        TableBI.PaidScene(action, source, itemId);
    }

    /// <summary>
    /// A pass that is there already is passed over in silence, without pay or report.
    /// </summary>
    public void AddBattlePass(int _id, Dictionary<string, string> action, int source = 0) => AddOnce(Save.HasBuyBattlePass, _id);

    public void AddChapter(int _id, Dictionary<string, string> action, int source = 0) => AddOnce(Save.BuyChapter, _id);

    /// <summary>Furniture comes with a first variant that nobody has to earn. What lies ready is the player's, too.</summary>
    public bool HasSkin(int SkinStyleId) =>
        Table.MapSkin.Get(SkinStyleId) is { } skin
        && (freeStyles.Contains(SkinStyleId) || skin is { Channel: 0 or 3, Idx: 0 } || Save.ExistingSkins.Contains(SkinStyleId) || ReadyFurniture.Has(SkinStyleId));

    public bool HasSkin(int skinId, int skinIndex) => HasSkin(DataTransfer.SkinStyleId(skinId, skinIndex));
    public bool HasSkin(Goods? goodsInfo) => goodsInfo is not null && HasSkin(goodsInfo.Item);

    public bool HasAvatar(int goodsId) => (IsWallpaper(goodsId) ? Save.ExistAvatarWallpaper : Save.ExistAvatar).Contains(goodsId);
    public bool HasAvatar(Goods? goodsInfo) => goodsInfo is not null && HasAvatar(goodsInfo.Item);

    /// <summary>Whether it is a variant or something to wear that the player has already. All else can be had again and again.</summary>
    public bool IsOwn(Goods goods) => goods.Kind == Ids.Skin ? HasSkin(goods) : goods.Kind == Ids.Avatar && HasAvatar(goods);

    public bool IsExistProfile(int id) => Save.ExistProfile.ContainsKey(id);

    /// <summary>Without a number: whether the player has any paid story.</summary>
    public bool IsExistPaidCutScene(int goodsV3 = -1) => goodsV3 == -1 ? Save.ExistPaidCutScene.Count > 0 : Save.ExistPaidCutScene.Contains(goodsV3);

    public bool IsExistPaidCutScene(Goods goods)
    {
        if (goods.Kind == Ids.PaidCutScene)
            return IsExistPaidCutScene(goods.Item);

        DebugUtil.LogError("{0} is not PaidCutScene", goods.Kind);
        return false;
    }

    /// <summary>
    /// Type 5 asks for scene 1; another number is taken as the scene's own, so 2 asks for scene 2.
    /// </summary>
    public bool IsExistPaidCutSceneByTaskType(int goodsV3) =>
        Save.ExistPaidCutScene.Contains(goodsV3 == TaskTypeOfFirstPaidScene ? FirstPaidScene : goodsV3);

    public bool HasBuyBattlePass(int _id) => Save.HasBuyBattlePass.Contains(_id);
    public bool HasBuyBattlePass(Goods? _goodsInfo) => _goodsInfo is not null && HasBuyBattlePass(_goodsInfo.Item);
    public bool HasBuyChapter(int _id) => Save.BuyChapter.Contains(_id);

    /// <summary>
    /// Compares by reference, so the same object is noted once, but two repeats of one dress, each
    /// with its own Goods from PayBack, make two entries.
    /// </summary>
    public void AddRepeatedRewardChangeDataButNotShowGain(Goods repeatedAward)
    {
        if (!repeatedRewardChangeDataButNotShowGainCacheList.Exists(entry => ReferenceEquals(entry, repeatedAward)))
            repeatedRewardChangeDataButNotShowGainCacheList.Add(repeatedAward);
    }

    public bool CheckIsRepeatedRewardChangeDataButNotShowGain(Goods repeatedAward) =>
        repeatedRewardChangeDataButNotShowGainCacheList.Exists(entry => IsSameThing(entry, repeatedAward));

    /// <summary>
    /// Takes out each entry with this kind and item, whatever its count, so one call clears several
    /// repeats of the same thing.
    /// </summary>
    public void RemoveRepeatedRewardChangeDataButNotShowGain(Goods repeatedAward) =>
        repeatedRewardChangeDataButNotShowGainCacheList.RemoveAll(entry => IsSameThing(entry, repeatedAward));

    static bool IsSameThing(Goods one, Goods other) => one.Kind == other.Kind && one.Item == other.Item;

    static void AddOnce(StorageList<int> list, int id)
    {
        if (!list.Contains(id))
            list.Add(id);
    }

    /// <summary>
    /// Adds without looking, so the caller must have made sure that the style is not in the save
    /// yet, as AddSkin and KeepReadySkin do.
    /// </summary>
    void KeepSkin(int style, Dictionary<string, string> action, int source = 0)
    {
        Save.ExistingSkins.Add(style);
        // A style that only lay ready may have been paid back before it is kept here; its note
        // goes now. The count of 1 plays no part in the comparison.
        RemoveRepeatedRewardChangeDataButNotShowGain(new(Ids.Skin, 1, style));
        TableBI.Skin(action, source, style);
        // Sent last, so that listeners already find the style in the save.
        EventDispatcher.TriggerEvent(EventKey.OnGetSkins, new List<int> { style });
    }

    void PayBack(int goods, int item, Goods? reward)
    {
        // Without a reward the thing is not noted either, since nothing was turned into a price.
        if (reward is null or { Kind: 0 } or { Count: 0 })
            return;

        Give(reward, Const.FormatAction(DataAction.GoodsRepeated, $"{goods}", $"{item}"), Const.GMSource);
        // Notes the repeated thing, not what was paid for it: for a dress that brought 50 coins
        // the entry is the dress, with a count of 1.
        AddRepeatedRewardChangeDataButNotShowGain(new Goods(goods, 1, item));
    }
}
