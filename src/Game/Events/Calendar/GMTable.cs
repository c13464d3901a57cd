namespace Petalwheel.Events;

/// <summary>The sheets that the server sends for its events, each under its own name. A new one needs a class for its rows and a line here.</summary>
public static class GMTable
{
    public static readonly GMSheet<GMTableSlotMachineCoin> SlotMachineCoin = new();
    public static readonly GMSheet<GMTableBattlePass> BattlePass = new();
    public static readonly GMSheet<GMTableLimitLevelConfig> LimitLevelConfig = new();
    public static readonly GMSheet<GMTableAccumulation> Accumulation = new();
    public static readonly GMSheet<GMTableTrade> Trade = new();
    public static readonly GMSheet<GMTableTheme> Theme = new();
    public static readonly GMSheet<GMTableRank> Rank = new();
    public static readonly GMSheet<GMTableDailyChallenge> DailyChallenge = new();
    public static readonly GMSheet<GMTableBall> Ball = new();
    public static readonly GMSheet<GMTableTraffickingSell> TraffickingSell = new();
    public static readonly GMSheet<GMTableChoice> Choice = new();
    public static readonly GMSheet<GMTableBindStore> BindStore = new();
    public static readonly GMSheet<GMTableTourMatch> TourMatch = new();
    public static readonly GMSheet<GMTableChampionship> Championship = new();
    public static readonly GMSheet<GMTableChampionship_1> Championship_1 = new();
    public static readonly GMSheet<GMTableSlotMachine> SlotMachine = new();
    public static readonly GMSheet<GMTableKeyChallenge> KeyChallenge = new();
    public static readonly GMSheet<GMTableMonopoly> Monopoly = new();
    public static readonly GMSheet<GMTableHardLevelCollect> HardLevelCollect = new();
    public static readonly GMSheet<GMTableMainLevelTalent> MainLevelTalent = new();
    public static readonly GMSheet<GMTableBanquet> Banquet = new();
    public static readonly GMSheet<GMTableDinnerParty> DinnerParty = new();
    public static readonly GMSheet<GMTableSprint> Sprint = new();
    public static readonly GMSheet<GMTableDatingBySea> DatingBySea = new();
    public static readonly GMSheet<GMTableAvatarLeaderboard> AvatarLeaderboard = new();
    public static readonly GMSheet<GMTableRenovation> Renovation = new();
    public static readonly GMSheet<GMTableDailySign> DailySign = new();
    public static readonly GMSheet<GMTableWishingTree> WishingTree = new();
    public static readonly GMSheet<GMTableTimeLimitedLvl> TimeLimitedLvl = new();
    public static readonly GMSheet<GMTableActivityConfig> ActivityConfig = new();

    static readonly Dictionary<string, IGMSheet> sheets =
        typeof(GMTable).GetFields().ToDictionary(field => field.Name, field => (IGMSheet)field.GetValue(null)!);

    static GMTable() => Managers.Forgotten += Clear;

    /// <summary>Fills a sheet. A name that the game does not know is a sheet for a newer one.</summary>
    public static void Init(string sheetName, string data) => sheets.GetValueOrDefault(sheetName)?.Init(data);

    /// <summary>Lets a sheet hold the rows of another run while something is done.</summary>
    public static void Lend(string sheetName, string data, Action use)
    {
        if (sheets.TryGetValue(sheetName, out var sheet))
            sheet.Lend(data, use);
        else
            use();
    }

    public static void Clear(string sheetName) => sheets.GetValueOrDefault(sheetName)?.Clear();

    public static void Clear()
    {
        foreach (var sheet in sheets.Values)
            sheet.Clear();
    }
}
