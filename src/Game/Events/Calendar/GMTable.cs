/*
 * Gives the event sheets to the game by type and to GMManager by name. Code that runs an event
 * reads a property and gets typed rows, while GMManager knows only the name under which rows
 * arrived and goes through Init and Clear, which look up the property of that name. No rows are
 * kept here: both ways end at the same GMSheet.Own. A filled sheet ignores Init, so Clear has to
 * come first when another run's rows are to go in.
 */
namespace Petalwheel.Events;

/// <summary>The sheets that the server sends for its events, each under its own name. A new one needs a class for its rows and a line here.</summary>
public static class GMTable
{
    public static GMSheet<GMTableSlotMachineCoin> SlotMachineCoin => GMSheet<GMTableSlotMachineCoin>.Own;
    public static GMSheet<GMTableBattlePass> BattlePass => GMSheet<GMTableBattlePass>.Own;
    public static GMSheet<GMTableLimitLevelConfig> LimitLevelConfig => GMSheet<GMTableLimitLevelConfig>.Own;
    public static GMSheet<GMTableAccumulation> Accumulation => GMSheet<GMTableAccumulation>.Own;
    public static GMSheet<GMTableTrade> Trade => GMSheet<GMTableTrade>.Own;
    public static GMSheet<GMTableTheme> Theme => GMSheet<GMTableTheme>.Own;
    public static GMSheet<GMTableRank> Rank => GMSheet<GMTableRank>.Own;
    public static GMSheet<GMTableDailyChallenge> DailyChallenge => GMSheet<GMTableDailyChallenge>.Own;
    public static GMSheet<GMTableBall> Ball => GMSheet<GMTableBall>.Own;
    public static GMSheet<GMTableTraffickingSell> TraffickingSell => GMSheet<GMTableTraffickingSell>.Own;
    public static GMSheet<GMTableChoice> Choice => GMSheet<GMTableChoice>.Own;
    public static GMSheet<GMTableBindStore> BindStore => GMSheet<GMTableBindStore>.Own;
    public static GMSheet<GMTableTourMatch> TourMatch => GMSheet<GMTableTourMatch>.Own;
    public static GMSheet<GMTableChampionship> Championship => GMSheet<GMTableChampionship>.Own;
    public static GMSheet<GMTableChampionship_1> Championship_1 => GMSheet<GMTableChampionship_1>.Own;
    public static GMSheet<GMTableSlotMachine> SlotMachine => GMSheet<GMTableSlotMachine>.Own;
    public static GMSheet<GMTableKeyChallenge> KeyChallenge => GMSheet<GMTableKeyChallenge>.Own;
    public static GMSheet<GMTableMonopoly> Monopoly => GMSheet<GMTableMonopoly>.Own;
    public static GMSheet<GMTableHardLevelCollect> HardLevelCollect => GMSheet<GMTableHardLevelCollect>.Own;
    public static GMSheet<GMTableMainLevelTalent> MainLevelTalent => GMSheet<GMTableMainLevelTalent>.Own;
    public static GMSheet<GMTableBanquet> Banquet => GMSheet<GMTableBanquet>.Own;
    public static GMSheet<GMTableDinnerParty> DinnerParty => GMSheet<GMTableDinnerParty>.Own;
    public static GMSheet<GMTableSprint> Sprint => GMSheet<GMTableSprint>.Own;
    public static GMSheet<GMTableDatingBySea> DatingBySea => GMSheet<GMTableDatingBySea>.Own;
    public static GMSheet<GMTableAvatarLeaderboard> AvatarLeaderboard => GMSheet<GMTableAvatarLeaderboard>.Own;
    public static GMSheet<GMTableRenovation> Renovation => GMSheet<GMTableRenovation>.Own;
    public static GMSheet<GMTableDailySign> DailySign => GMSheet<GMTableDailySign>.Own;
    public static GMSheet<GMTableWishingTree> WishingTree => GMSheet<GMTableWishingTree>.Own;
    public static GMSheet<GMTableTimeLimitedLvl> TimeLimitedLvl => GMSheet<GMTableTimeLimitedLvl>.Own;
    /// <summary>
    /// Its rows are numbered by run, so GMManager adds to it with Extend: runs already here keep
    /// their row, and only new numbers come in.
    /// </summary>
    public static GMSheet<GMTableActivityConfig> ActivityConfig => GMSheet<GMTableActivityConfig>.Own;

    /// <summary>
    /// Built by reflection, with the property's name as the key, case included: a sheet sent as
    /// Rank_12 is looked up as Rank. A public property that returns no sheet would make this
    /// initializer fail, and the class with it. The getters are kept, not the sheets, so Own is
    /// asked anew at each lookup.
    /// </summary>
    static readonly Dictionary<string, Func<IGMSheet>> sheets = typeof(GMTable).GetProperties().ToDictionary(
        static sheet => sheet.Name, static sheet => sheet.GetMethod!.CreateDelegate<Func<IGMSheet>>());

    /// <summary>Fills a sheet. A name that the game does not know is a sheet for a newer one.</summary>
    public static void Init(string sheetName, string data) => Find(sheetName)?.Init(data);

    /// <summary>Lets a sheet hold the rows of another run while something is done.</summary>
    public static void Lend(string sheetName, string data, Action use)
    {
        // With an unknown name nothing is swapped, but the action still runs.
        if (Find(sheetName) is { } sheet)
            sheet.Lend(data, use);
        else
            use();
    }

    /// <summary>
    /// Makes the sheet accept Init again. A list taken from GetAll earlier is the sheet's own and
    /// empties with it.
    /// </summary>
    public static void Clear(string sheetName) => Find(sheetName)?.Clear();

    public static void Clear()
    {
        foreach (var sheet in sheets.Values)
            sheet().Clear();
    }

    static IGMSheet? Find(string sheetName) => sheets.GetValueOrDefault(sheetName)?.Invoke();
}
