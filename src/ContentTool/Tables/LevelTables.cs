/*
 * Writes the tables about main levels: which are special, what they wear, and what is paid or
 * opened along the way. KindOf alone decides what a level is, and DegreeRows walks all levels in
 * order, numbering the word groups of rounds and chains as it goes. Changing KindOf therefore also
 * moves the groups of later levels.
 */
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.ContentTool;

/// <summary>Which main levels are special, and what levels pay beside their own reward.</summary>
static class LevelTables
{
    /// <summary>
    /// Bounds the special levels and the progress rewards; the milestones have levels of their own.
    /// </summary>
    const int LastLevel = MainLevels.Last;

    /// <summary>Bonus words that fill a stage and what it pays; the last one repeats.</summary>
    static readonly (int Words, string Award)[] bonusStages = [(5, "1:10:0"), (10, "1:20:0"), (15, "102:1:0"), (20, "1:30:0")];

    /// <summary>Kinds of levels and how hard they are, with the pictures that they wear instead of the usual ones.</summary>
    static readonly (int Kind, string Name)[] looks = [(1, "hard"), (2, "expert"), (101, "hard"), (102, "expert"), (404, ""), (505, "")];

    /// <summary>Events whose levels have a meadow, a wheel and cells of their own.</summary>
    static readonly ActivityId[] dressed =
    [
        ActivityId.Halloween, ActivityId.Rank, ActivityId.Theme, ActivityId.PaidCutScene_1, ActivityId.PaidCutScene_2, ActivityId.Championship, ActivityId.Monopoly, ActivityId.Renovation,
    ];

    public enum Special { None, Hard, Expert, Collect, HardCollect, Rounds, Chain }

    public static void Write(TableFiles files, TextCollection texts)
    {
        // Ordinary levels get no row, so the table has gaps in its ids.
        files.Add<TableLevelDegree>(DegreeRows());
        // The ids of looks agree with the difficulties in DegreeRows, read as hundreds and units:
        // "1:2" is 102 and "4:4" is 404. Those without a name get no pictures of their own. Events
        // are entered under the negative of their number, which keeps them apart from the kinds of
        // levels.
        files.Add<TableLevelResource>(looks.Select(look => new TableCells
        {
            { "Id", look.Kind },
            { "LevelResurces", look.Name == "" ? "" : $"{LevelResName.Meadow}:meadow-{look.Name},{LevelResName.PanBG}:wheel-{look.Name},{LevelResName.CelIcon}:cell-{look.Name}" },
        }).Concat(dressed.Select(static kind => new TableCells
        {
            { "Id", -(int)kind },
            { "LevelResurces", $"{LevelResName.Meadow}:meadow,{LevelResName.PanBG}:wheel,{LevelResName.CelIcon}:cell" },
        })));
        // One step for every ten levels; a last ten that is not full has no reward.
        files.Add<TableLevelProgressRewards>(Enumerable.Range(1, LastLevel / 10).Select(RewardRow));
        files.Add<TableExtraWordAward>(bonusStages.Select((stage, index) => new TableCells
        {
            { "Id", index + 1 }, { "BonusNumber", stage.Words }, { "Award", stage.Award },
        }));
        // Ids come from the position in the list, so a milestone put in between renumbers all
        // after it. Only the first one carries a condition.
        files.Add<TableLevelProgressMilestone>(Milestones().Select((milestone, index) => new TableCells
        {
            { "Id", index + 1 },
            { "Level", milestone.Level },
            { "MilestoneIcon", milestone.Icon },
            { "ConditionID", index == 0 ? 1005 : 0 },
            { "FuncArg", milestone.Unlocks },
            { "UIArg", "" },
        }));
        // The key has to be the same as in Milestones, which passes it on as FuncArg.
        texts.Add("Milestone_FlowerShop", "The flower shop is open", "花店开张了");
        texts.Add("Milestone_HarbourCup", "You can now join the Harbour Cup every week", "每周的港湾杯，你都能参加了");
    }

    /// <summary>
    /// Up to level 21 the special levels are chosen one by one; from 22 on a pattern of 20 repeats.
    /// So 16 is Collect but 36 is Rounds, and 22, 25, 29 and 32 are Chain, Collect, Hard and Chain.
    /// Multiples of 20 take turns: 40 is HardCollect, 60 is Expert, 80 is HardCollect again. The
    /// single levels must stand before the "&lt; 22" case, which would otherwise take them.
    /// </summary>
    public static Special KindOf(int level) => level switch
    {
        9 => Special.Hard,
        12 => Special.Chain,
        16 => Special.Collect,
        20 => Special.Rounds,
        < 22 => Special.None,
        _ => (level % 20) switch
        {
            2 or 12 => Special.Chain,
            5 => Special.Collect,
            9 => Special.Hard,
            16 => Special.Rounds,
            0 => level % 40 == 0 ? Special.HardCollect : Special.Expert,
            _ => Special.None,
        },
    };

    static IEnumerable<TableCells> DegreeRows()
    {
        // Both count what has come so far, which is why the levels must be visited from 1 upwards.
        int chains = 0, rounds = 0;
        for (var level = 1; level <= LastLevel; level++)
        {
            switch (KindOf(level))
            {
                case Special.Hard:
                    yield return DegreeRow(level, "0:1", reward: "3:25:0");
                    break;
                case Special.Expert:
                    yield return DegreeRow(level, "0:2", reward: "3:40:0,102:1:0");
                    break;
                case Special.Collect:
                    yield return DegreeRow(level, "1:1", sheet: CollectSheetOf(level), easySheet: "CollectEasy");
                    break;
                case Special.HardCollect:
                    yield return DegreeRow(level, "1:2", sheet: CollectSheetOf(level), easySheet: "CollectEasy", reward: "2:1:0,1:5:0");
                    break;
                case Special.Rounds:
                    // Counted before use, as each level takes three groups in a row: level 20 gets
                    // "1,2,3" and level 36 gets "4,5,6".
                    rounds++;
                    yield return DegreeRow(level, "4:4", group: $"{3 * rounds - 2},{3 * rounds - 1},{3 * rounds}", sheet: "Serial");
                    break;
                case Special.Chain:
                    // Counted after use: the first chain, at level 12, has group 18, and those
                    // after it go on from 101, at level 22, and 102, at level 32.
                    yield return DegreeRow(level, "5:5", group: chains == 0 ? "18" : $"{100 + chains}");
                    chains++;
                    break;
            }
        }
    }

    /// <summary>Boards are drawn by lot, so who has only just begun draws from others.</summary>
    static string CollectSheetOf(int level) => level <= MainLevels.LastEasy ? "CollectFirst" : "CollectHard";

    /// <summary>
    /// A second, easier sheet is what makes a level random, so only the collecting levels are.
    /// </summary>
    static TableCells DegreeRow(int level, string difficulty, string group = "", string sheet = "", string easySheet = "", string reward = "") => new()
    {
        { "Id", level },
        { "Difficulty", difficulty },
        { "LevelGroup", group },
        { "IsRandom", easySheet != "" },
        { "WordSheet", sheet },
        { "WordSheetEasy", easySheet },
        { "Reward", reward },
    };

    /// <summary>
    /// Every fifth step, at levels 50, 100 and so on, pays the large reward. The others pay
    /// "1:60:0" and one extra that changes in turns of four. The turn counts the fifth steps too:
    /// step 4 brings "101:1:0", and step 6 goes on with "103:1:0", not "102:2:0".
    /// </summary>
    static TableCells RewardRow(int step) => new()
    {
        { "Id", step },
        { "Level", step * 10 },
        { "Awards", step % 5 == 0 ? "1:200:0,5:20:0" : "1:60:0," + (step % 4) switch { 1 => "102:2:0", 2 => "103:1:0", 3 => "9:10:0", _ => "101:1:0" } },
        { "ConditionID", step == 1 ? 1005 : 0 },
    };

    /// <summary>
    /// Sorted by level, with ids given in this order. The last part is either the key of a text
    /// added in Write or a list of numbers.
    /// </summary>
    static IEnumerable<(int Level, string Icon, string Unlocks)> Milestones() =>
    [
        (8, "flower_shop", "Milestone_FlowerShop"),
        (10, "dressing_room", "401,500001,0"),
        (16, "story_2", "501,2,0"),
        (24, "story_3", "501,3,0"),
        (27, "harbour_cup", "Milestone_HarbourCup"),
        (34, "dress", "401,500001,40006"),
        (44, "story_4", "501,4,0"),
        (60, "story_2", "501,2,1"),
        (80, "dress", "401,500002,220022"),
        (100, "story_10", "501,10,0"),
        (130, "story_3", "501,3,2"),
        (160, "story_10", "501,10,1"),
        (200, "dress", "401,500003,220023"),
        (225, "story_10", "501,10,2"),
        (280, "story_10", "501,10,3"),
        (300, "dress", "401,500004,170006"),
        (360, "dress", "401,500001,50025"),
        (420, "dress", "401,500002,50024"),
        (500, "dress", "401,500003,220026"),
        (580, "dress", "401,500004,170028"),
        (660, "dress", "401,500001,30025"),
        (750, "dress", "401,500002,70026"),
        (850, "dress", "401,500003,20025"),
        (950, "dress", "401,500004,220025"),
        (1050, "dress", "401,500001,10026"),
        (1200, "dress", "401,500002,20027"),
    ];
}
