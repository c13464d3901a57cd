/*
 * Gathers the settings of the game in a single record with named properties instead of keyed rows.
 * Each getter hands its backing field by reference to the inherited Read, while the setter is
 * private, so other classes can read a value but not assign it. Amounts are mostly numbers; prices
 * and rewards made of several values stay text.
 */
namespace Petalwheel.Tables;

public sealed class TableGameConst : TableRecord<TableGameConst>
{
    /// <summary>
    /// Counted in seconds: an interface that wants milliseconds needs it times 1000.
    /// </summary>
    public int HttpTimeoutSeconds { get => Read(ref field); private set; }
    /// <summary>
    /// An int and not a bool, so callers have to compare it with a number.
    /// </summary>
    public int UseZendesk { get => Read(ref field); private set; }
    /// <summary>
    /// Text properties start as "" so that their field is not null when Read first receives it.
    /// </summary>
    public string ServiceMailbox { get => Read(ref field); private set; } = "";
    public string PrivacyLink { get => Read(ref field); private set; } = "";
    /// <summary>
    /// Column pairs names exactly, so the mixture of small and capital first letters in this class
    /// has to match the data.
    /// </summary>
    public int aloneLetterAwardCoin { get => Read(ref field); private set; }
    /// <summary>
    /// Text among numeric awards, so it cannot be added to them as it stands.
    /// </summary>
    public string bonusAwardResource { get => Read(ref field); private set; } = "";
    public int normalWordAwardFlower { get => Read(ref field); private set; }
    public int bonusAwardFlower { get => Read(ref field); private set; }
    public int comboAwardFlowerParam { get => Read(ref field); private set; }
    public int comboLimit { get => Read(ref field); private set; }
    public int SpeedUp { get => Read(ref field); private set; }
    /// <summary>
    /// The numbers named default begin at 0, as every int field does, so a 0 does not tell whether
    /// it was configured.
    /// </summary>
    public int defaultHeadIcon { get => Read(ref field); private set; }
    public int defaultCoin { get => Read(ref field); private set; }
    public int defaultOrnament { get => Read(ref field); private set; }
    public int defaultMultiHint { get => Read(ref field); private set; }
    public int defaultRandomHint { get => Read(ref field); private set; }
    public int defaultAppointedHint { get => Read(ref field); private set; }
    public int defaultActivityTrade { get => Read(ref field); private set; }
    public int defaultDinnerParty { get => Read(ref field); private set; }
    public int defaultComboHint { get => Read(ref field); private set; }
    public string comingsoonIcon { get => Read(ref field); private set; } = "";
    /// <summary>
    /// One value for the whole game; the property of the same name in TableDress belongs to a
    /// single row.
    /// </summary>
    public int CurrencyType { get => Read(ref field); private set; }
    public int ItemType { get => Read(ref field); private set; }
    public int SkinType { get => Read(ref field); private set; }
    public int ServeCardUse { get => Read(ref field); private set; }
    /// <summary>
    /// The hint properties ending in Coin do not all stand together: ComboHintCoin follows further
    /// down. A change meant for all hints has to include it.
    /// </summary>
    public int MultiHintCoin { get => Read(ref field); private set; }
    public int RandomHintCoin { get => Read(ref field); private set; }
    public int AppointedHintCoin { get => Read(ref field); private set; }
    public int AddStep { get => Read(ref field); private set; }
    public int GoBack { get => Read(ref field); private set; }
    /// <summary>
    /// The three Palette names also occur in TableGoodsId, where they stand among the ids of goods.
    /// The class name in front decides which number is read.
    /// </summary>
    public int PaletteRandomHint { get => Read(ref field); private set; }
    public int PaletteLetterColorHint { get => Read(ref field); private set; }
    public int PaletteWordColorHint { get => Read(ref field); private set; }
    public int PiggyBankNum { get => Read(ref field); private set; }
    /// <summary>
    /// A float, so a cast to int loses the fraction: 1.5 becomes 1.
    /// </summary>
    public float ComboFlower { get => Read(ref field); private set; }
    public int CardProductID { get => Read(ref field); private set; }
    public int InterstitialAdEXP { get => Read(ref field); private set; }
    /// <summary>
    /// Unlike HttpTimeoutSeconds, the name gives no unit; look at the code that uses it before
    /// changing the number.
    /// </summary>
    public int OutLineNotificationTime { get => Read(ref field); private set; }
    public int ComboHintCoin { get => Read(ref field); private set; }
    public int defaultThanksgivingFurniture { get => Read(ref field); private set; }
    /// <summary>
    /// Multiplying an int by it gives a float, so a whole price has to be rounded by the caller: 5
    /// times 0.5 is 2.5.
    /// </summary>
    public float payRatio { get => Read(ref field); private set; }
    public int LockLocalActivityLevel { get => Read(ref field); private set; }
    public int LimitedChapterID { get => Read(ref field); private set; }
    /// <summary>
    /// Remains plain text despite its name. Column can build dictionaries, but it goes by the
    /// property's type, which is string here.
    /// </summary>
    public string LimitedStoryDic { get => Read(ref field); private set; } = "";
    public int SlotMachineResetTime { get => Read(ref field); private set; }
    /// <summary>
    /// Kept as text, as is the value for ten times, so neither can be used in a sum before it is
    /// parsed.
    /// </summary>
    public string SlotMachineOneTime { get => Read(ref field); private set; } = "";
    public string SlotMachineTenTimes { get => Read(ref field); private set; } = "";
    public int GreenDivGold { get => Read(ref field); private set; }
    public int GuideSlotGroup { get => Read(ref field); private set; }
    public int SlotTenAwardGroup { get => Read(ref field); private set; }
    public int HardLimitCount { get => Read(ref field); private set; }
    /// <summary>
    /// Three separate numbers govern UpStep purchases and adverts; nothing in this class ties one
    /// to another, so check them together when changing one.
    /// </summary>
    public int UpStepCoinBuyStep { get => Read(ref field); private set; }
    public int UpStepWatchAdMaxNum { get => Read(ref field); private set; }
    public int UpStepBuyStepOnceNum { get => Read(ref field); private set; }
    public int TourFreeTicketNumOneDay { get => Read(ref field); private set; }
    /// <summary>
    /// The Exchange properties pass their text on unparsed. Giving one of them a type such as Goods
    /// would change what all its readers receive.
    /// </summary>
    public string ExchangeLittleOrnament { get => Read(ref field); private set; } = "";
    public string ExchangeLargeOrnament { get => Read(ref field); private set; } = "";
    public string ExchangeLittleVioletStar { get => Read(ref field); private set; } = "";
    public string ExchangeLargeVioletStar { get => Read(ref field); private set; } = "";
    public string ExchangeGreenToKey { get => Read(ref field); private set; } = "";
    public string ExchangeLittleDices { get => Read(ref field); private set; } = "";
    public string ExchangeLargeDices { get => Read(ref field); private set; } = "";
    public string MonopolyWatchAdReward { get => Read(ref field); private set; } = "";
    /// <summary>
    /// The spelling is part of the name that data and callers use, so it can only be changed in all
    /// those places at once.
    /// </summary>
    public int MonopolyWatchaAdsTimes { get => Read(ref field); private set; }
    public string MonopolyGainDiceByLevel { get => Read(ref field); private set; } = "";
    public string ChangeDicesPrice { get => Read(ref field); private set; } = "";
    /// <summary>
    /// The daily number and the maximum are independent values here; keeping one within the other
    /// is up to the data.
    /// </summary>
    public int AVATARLEADERBOARD_DAILY_TICKET_NUM { get => Read(ref field); private set; }
    public int AVATARLEADERBOARD_DAILY_TICKET_MAX_NUM { get => Read(ref field); private set; }
    public int BuffLevelDuration { get => Read(ref field); private set; }
    /// <summary>
    /// Text, while the duration above and the condition below are ints, so the three need different
    /// handling.
    /// </summary>
    public string BuffLevelGoods { get => Read(ref field); private set; } = "";
    public int BuffLocalLevelConditon { get => Read(ref field); private set; }
    public int AVATARLEADERBOARD_DAILY_PASSLEVEL_TO_TICKET { get => Read(ref field); private set; }
    public int AVATARLEADERBOARD_DAILY_MAX_PASS_LEVEL_COUNT { get => Read(ref field); private set; }
    public string AVATARLEADERBOARD_VOTETICKET_PRICE { get => Read(ref field); private set; } = "";
    /// <summary>
    /// Renovation and WishCOINS have the same three exchanges: little, large and what remains of
    /// the last season. A new kind of exchange for one may need its counterpart for the other.
    /// </summary>
    public string ExchangeLittleRenovation { get => Read(ref field); private set; } = "";
    public string ExchangeLargeRenovation { get => Read(ref field); private set; } = "";
    public string ExchangeLastSeasonRemainRenovation { get => Read(ref field); private set; } = "";
    public string ExchangeLittleWishCOINS { get => Read(ref field); private set; } = "";
    public string ExchangeLargeWishCOINS { get => Read(ref field); private set; } = "";
    public string ExchangeLastSeasonRemainWishCOINS { get => Read(ref field); private set; } = "";
    /// <summary>
    /// The price of a ticket is text, whereas the advert limit and the free tickets after it are
    /// plain counts.
    /// </summary>
    public string TimeLimitedLevelCoinBuyTicket { get => Read(ref field); private set; } = "";
    public int TimeLimitedLevelWatchAdMaxNum { get => Read(ref field); private set; }
    public int TimeLimitedLevelDailyFreeTickes { get => Read(ref field); private set; }
}
