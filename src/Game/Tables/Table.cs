/*
 * Gives the program one place from which to reach its tables, and controls when they may be read
 * and when they are forgotten. A handle built on TableRow holds no sheet itself: making it reads
 * no file, and the first lookup parses the rows. Init has to come before that lookup, because the
 * reading code calls DemandInited, which throws otherwise. Clear walks All, which joins the sheets
 * found by reflection to the records named by hand. The open state and the rows sit in LoopLocal
 * values, while the handles are plain statics.
 */
namespace Petalwheel.Tables;

/// <summary>The registry of the design data: one handle for each table.</summary>
public static partial class Table
{
    /// <summary>
    /// Handles are public static fields because sheets collects them by reflection. One added as a
    /// property or made private would be missing from All, and Clear would pass it by.
    /// </summary>
    public static readonly TableDress Dress = new();
    public static readonly TableAvatarDataAdapter AvatarDataAdapter = new();
    public static readonly TablePhoto Photo = new();
    public static readonly TableLocalNotification LocalNotification = new();
    public static readonly TableNotificationMsg NotificationMsg = new();
    public static readonly TablePaidCutSceneConfig PaidCutSceneConfig = new();
    public static readonly TableMapPoint MapPoint = new();
    public static readonly TableMapObj MapObj = new();
    public static readonly TableMapSkin MapSkin = new();
    public static readonly TableMapRoom MapRoom = new();
    public static readonly TableMapJunk MapJunk = new();
    public static readonly TableFurnitureSuits FurnitureSuits = new();
    public static readonly TableActionFolderConfig ActionFolderConfig = new();
    public static readonly TableAvatarAnimationConfig AvatarAnimationConfig = new();
    public static readonly TableSalePromotion SalePromotion = new();
    public static readonly TableGuide Guide = new();
    public static readonly TableChoiceSuit ChoiceSuit = new();
    public static readonly TableChoiceClip ChoiceClip = new();
    public static readonly TableChoiceEnd ChoiceEnd = new();
    public static readonly TableTaskDependency TaskDependency = new();
    /// <summary>
    /// In an expression within this class, Goods means this handle; where a type is expected, as in
    /// the parsers' return types and new Goods(), it still means the item type.
    /// </summary>
    public static readonly TableGoods Goods = new();
    /// <summary>
    /// A property, not a field: Own is asked at each call and yields the running game's record,
    /// where a field would keep the one from the moment this class was initialised. Reflection over
    /// fields does not find it, so All has to name it, like the other four of this kind.
    /// </summary>
    public static TableGoodsId GoodsId => TableGoodsId.Own;
    public static readonly TableAvatarVoteReward AvatarVoteReward = new();
    public static readonly TableMapLockPackRoom MapLockPackRoom = new();
    public static TableSound Sound => TableSound.Own;
    public static TableUnlockConfig UnlockConfig => TableUnlockConfig.Own;
    public static readonly TableUnlockFurnitureRewards UnlockFurnitureRewards = new();
    public static readonly TableSigninAward SigninAward = new();
    public static readonly TableDressCamera DressCamera = new();
    public static readonly TableLevelDegree LevelDegree = new();
    public static readonly TableLevelResource LevelResource = new();
    public static readonly TableDressTail DressTail = new();
    public static readonly TableExtraWordAward ExtraWordAward = new();
    public static readonly TableChallengeLib ChallengeLib = new();
    public static readonly TableChallengeGroup ChallengeGroup = new();
    public static readonly TableMail Mail = new();
    public static readonly TableSaveMoneyCard SaveMoneyCard = new();
    public static readonly TableTourMatchReward TourMatchReward = new();
    public static readonly TableTourMatchRankReward TourMatchRankReward = new();
    public static readonly TableTourMatchStageRewarf TourMatchStageRewarf = new();
    public static readonly TableTourMatchTicketCost TourMatchTicketCost = new();
    public static readonly TableDailySign DailySign = new();
    public static readonly TableDailySignStage DailySignStage = new();
    public static readonly TableChapterAward ChapterAward = new();
    public static readonly TableNickNameLimit NickNameLimit = new();
    public static readonly TableStoryVolume StoryVolume = new();
    public static readonly TableStoryBook StoryBook = new();
    public static readonly TableStoryActivity StoryActivity = new();
    public static readonly TableStoryPrelusion StoryPrelusion = new();
    public static readonly TableStoryPushPrelusion StoryPushPrelusion = new();
    public static readonly TableRandomName RandomName = new();
    public static readonly TableDefaultDress DefaultDress = new();
    public static readonly TableAdsReward AdsReward = new();
    public static readonly TableFunc Func = new();
    public static readonly TableTaskReward TaskReward = new();
    public static readonly TableFbFans FbFans = new();
    public static readonly TableBindFb BindFb = new();
    /// <summary>
    /// Read from its plain file only: TableTool skips the channel variants for a path that contains
    /// this name, even when the account has a channel.
    /// </summary>
    public static readonly TableAdChannelPostfix AdChannelPostfix = new();
    public static readonly TableArea Area = new();
    public static readonly TableFestivalLimitGift FestivalLimitGift = new();
    public static readonly TableLovePackageReward LovePackageReward = new();
    public static readonly TableLovePackagePayLayer LovePackagePayLayer = new();
    public static readonly TableAvatarMaskInfo AvatarMaskInfo = new();
    public static readonly TableLevelUpStep LevelUpStep = new();
    public static readonly TableLevelProgressRewards LevelProgressRewards = new();
    public static readonly TableLevelProgressMilestone LevelProgressMilestone = new();
    public static readonly TableTaskAds TaskAds = new();
    public static readonly TableTaskAdsCondition TaskAdsCondition = new();
    public static readonly TableAdLogic AdLogic = new();
    public static readonly TablePayLayer PayLayer = new();
    public static readonly TableHead Head = new();
    public static readonly TableCondition Condition = new();
    public static readonly TableTask Task = new();
    public static readonly TableRate Rate = new();
    public static readonly TableFilm Film = new();
    public static readonly TableMysteriousPackage MysteriousPackage = new();
    public static readonly TableGameHelp GameHelp = new();
    /// <summary>
    /// Keyed by string, as StoryVolume is, so Get takes text and not a number.
    /// </summary>
    public static readonly TableRole Role = new();
    public static readonly TableFun Fun = new();
    public static readonly TableStore Store = new();
    public static readonly TablePiggyBank PiggyBank = new();
    public static readonly TableDressWallpaper DressWallpaper = new();
    public static readonly TableGift Gift = new();
    public static readonly TableServerSalePromotion ServerSalePromotion = new();
    public static TableServerRankTimeSpan ServerRankTimeSpan => TableServerRankTimeSpan.Own;
    public static readonly TableLevelAdSkill LevelAdSkill = new();
    public static readonly TablePaletteLevelAdSkill PaletteLevelAdSkill = new();
    public static readonly TablePreciousAdsAward PreciousAdsAward = new();
    public static readonly TablePreciousAdsCondition PreciousAdsCondition = new();
    public static readonly TableDailyAward DailyAward = new();
    public static readonly TableSkinShop SkinShop = new();
    public static readonly TableSuitSkinShop SuitSkinShop = new();
    public static readonly TableSuitSkinItem SuitSkinItem = new();
    public static readonly TableSuitRoom SuitRoom = new();
    public static readonly TableHandbookArea HandbookArea = new();
    public static readonly TableHandbookSuit HandbookSuit = new();
    public static readonly TableTourMatchWeight TourMatchWeight = new();
    public static readonly TableLevelLib LevelLib = new();
    public static TableGameConst GameConst => TableGameConst.Own;
    public static readonly TableCycleActivity CycleActivity = new();
    public static readonly TableMonopolyShop MonopolyShop = new();
    /// <summary>
    /// Split by story. Use GetChoiceListByGroupID or GetChoiceByID, which switch to the right file
    /// first; Get alone searches whichever file is current.
    /// </summary>
    public static readonly TableChoice Choice = new();
    public static readonly TableLanguage Language = new();
    /// <summary>
    /// Split by ranges of groups, so call SpecifyFileWithGroupID before looking up a line. The
    /// upper bounds are exclusive: group 19999 selects Dialog_1 and 20000 selects Dialog_2.
    /// </summary>
    public static readonly TableDialog Dialog = new();

    /// <summary>
    /// Has to stay below the handles: static fields are initialised in the order they are written,
    /// and GetValue would give null for a handle further down. GetFields without arguments returns
    /// public fields only, which keeps this array and isOpen out. It promises no order, so nothing
    /// should depend on the order of the sheets.
    /// </summary>
    static readonly ITable[] sheets =
        [.. typeof(Table).GetFields().Where(field => field.FieldType.IsAssignableTo(typeof(ITable))).Select(field => (ITable)field.GetValue(null)!)];

    /// <summary>
    /// Says only that reading is allowed; whether a table has been read is kept by the table
    /// itself.
    /// </summary>
    static readonly LoopLocal<bool> isOpen = new();

    /// <summary>Every registered table, first those that are one record.</summary>
    public static IReadOnlyList<ITable> All => [GoodsId, Sound, UnlockConfig, ServerRankTimeSpan, GameConst, .. sheets];

    public static bool Inited => isOpen.Value;

    /// <summary>Opens the tables for use; each is parsed when it is first read.</summary>
    public static void Init() => isOpen.Value = true;

    /// <summary>Forgets all rows, so that the next use reads the files again.</summary>
    public static void Clear()
    {
        // A TableRow swaps in a new Sheet and so drops its split files as well, while a
        // TableRecord keeps its values and is only marked unread. Rows and lists that a caller
        // still holds keep their old content. isOpen is left alone, so the tables can be read
        // again without another Init.
        foreach (var table in All)
            table.Clear();
    }

    /// <summary>
    /// Called from Init of TableRow and TableRecord. A TableRow that has been read returns before
    /// this check; a TableRecord makes it whenever its Init runs.
    /// </summary>
    internal static void DemandInited()
    {
        // Stops a lookup that comes too early. A file read before StorageManager is ready is
        // looked for under its plain path only, not the channel's variant, and rows once read are
        // kept until Clear.
        if (!Inited)
            throw new InvalidOperationException("Tabele has not been initialised,it is intialised in GameController");
    }
}
