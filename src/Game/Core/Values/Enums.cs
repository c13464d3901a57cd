namespace Petalwheel.Core;

/// <summary>The languages that a player can choose.</summary>
public enum LangType { NONE = 0, EN = 2, CHN = 3, DE = 4 }

/// <summary>The kinds of live events, as the server numbers them.</summary>
public enum ActivityId
{
    Null = 0, Rank = 1, Halloween = 2, Accumulation = 3, Theme = 4, DailyChallenge = 5, Trade = 7, Ball = 9, PaidCutScene_1 = 10,
    TraffickingSell = 11, Choice = 12, PaidCutScene_2 = 13, Championship = 14, SlotMachine = 15, Tournament = 16, BattlePass = 17,
    SlotMachineCoin = 18, BeachCutScene = 19, KeyChallenge = 20, Monopoly = 21, AvatarLeaderboard = 22, LevelBuff = 23, HardLevelCollect = 24,
    Banquet = 25, LovePackage = 26, Renovation = 27, DatingBySea = 28, DailySign = 29, SaveMoneyCard = 30, MainLevelTalent = 31,
    MysteriousPackage = 32, WishingTree = 33, MainLevelTalentTurntable = 34, TimeLimitedLevel = 35,
}

/// <summary>How a level is played.</summary>
public enum PlayType { Null, COMMON, DAILY_PUZZLE, ACTIVITY, SerialLevel, UPUP, PalettePlay }

public enum ChallengeType
{
    Null, MainLevel, Story, ResourceAdd, ResourceSub, Sign, AvatarChange, FinishLevel, BuySkin, BuyAvatar, UseProp, WatchAds,
}

public enum SkinShopType { FlowerShop = 2, SuitShop = 3 }

/// <summary>How a room is drawn in the suit shop: among the others, and beside its name.</summary>
public enum RoomIconColor { Purple, White }

public enum FurnitureSkinType { SKINTYPE_STATIC, SKINTYPE_DYNAMIC }

public enum PropsType { HINT, DIRECTED_HINT, MULTI_HINT }

public enum AdScene { Level = 1, Furniture, LevelItem, SignIn, Task, HighPrice, Monopoly, LovePackage, WishingTree, TimeLimitedLevel }

public enum AdStep { Unloaded = -1, Click = 1, Show, Succeed, Cancel, Lose, OutsideBtn, ShowBtn, Value1, Close }

public enum AdType { Reward = 1, Interstitial }

public enum ProductType { One_Time = 1, Single, Package, Hide, NoAd, CutScene = 7, FestivalGift, SaveMoneyCard }
public enum ProductSaleType { Single = -1, MutiSale = 1 }

public enum AwardState { Null, Not, NotGain, Gain }

public enum NormalRewardGetState { Lock, UnLock, IsGot }

/// <summary>The slots of the dressing room, as the clothes' table numbers them.</summary>
public enum DressUIShortType
{
    None = -1, Hair = 1, Dress, Coat, Jacket, Bottom, Socks, Shoes, Ornament = 9, Suit, Eye, Makeup, LipGloss, Lenses, Skin, Earrings, HeadWear,
    Necklace, Hand, Glove, Bands, Bag, Ring, Tattoo, Glasses = 26, Wallpaper = 50,
}
