namespace Petalwheel.Map;

/// <summary>
/// Variants that wait for the player: they have come with the levels, or the stars of the daily puzzles have reached them. They count as the player's, so that
/// nobody sells them. Whoever puts one up has taken it.
/// </summary>
public static class ReadyFurniture
{
    static UserInfo Player => DataManager.userInfo;
    static int StoryLevelsWon => Player.Level - 1;

    public static bool Has(int style) => HasCome(style) || OnTrack(style) is not null;

    /// <summary>It is put up, and counts as taken where it lay. False when it was not ready.</summary>
    public static bool Take(int style)
    {
        if (HasCome(style))
            return true;

        if (OnTrack(style) is not { } award)
            return false;

        Player.DailyAwardProgress.Add(award.Id);
        return true;
    }

    /// <summary>How many levels a suit was brought forward for emeralds, while that could be done.</summary>
    public static int ExtraLevel(TableFurnitureSuits suit) => StorageManager.User.FurnitureSuitsExtraLevel.GetValueOrDefault(suit.Id);

    /// <summary>The levels that bring a suit: the story's, or those of the haunted feast.</summary>
    public static int LevelsWon(TableFurnitureSuits suit) => suit.isActivity ? HalloweenActivityLogic.Passed : StoryLevelsWon;

    /// <summary>After this level of the story it comes by itself; 0 when it never does.</summary>
    public static int LevelOf(int style) =>
        SuitOf(style) is ({ isActivity: false } suit, var condition) ? Table.Condition.Get(condition)!.Param - ExtraLevel(suit) : 0;

    static bool HasCome(int style) =>
        SuitOf(style) is var (suit, condition) && ConditionManager.CheckLevelCondition(condition, ExtraLevel(suit) + LevelsWon(suit) - StoryLevelsWon);

    /// <summary>The suit that brings it, and what it waits for there.</summary>
    static (TableFurnitureSuits Suit, int Condition)? SuitOf(int style)
    {
        foreach (var suit in Table.FurnitureSuits.GetAll())
        {
            if (suit.isOpen && Array.IndexOf(suit.Furniture, style) is >= 0 and var order)
                return (suit, suit.Complete[order]);
        }

        return null;
    }

    /// <summary>The place on the track where it waits to be taken.</summary>
    static TableDailyAward? OnTrack(int style)
    {
        foreach (var award in Table.DailyAward.GetAll())
        {
            if (award.Award.Item == style)
                return LevelManager.DailyStars >= award.Number && !Player.DailyAwardProgress.Contains(award.Id) ? award : null;
        }

        return null;
    }
}
