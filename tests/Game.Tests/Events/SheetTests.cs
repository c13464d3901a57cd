/*
 * Checks how GMTable fills its sheets from JSON and how the rank rewards of a past run are read
 * from a file of their own, without touching the loaded sheet.
 */
using Petalwheel.Boot;
using Petalwheel.Events;

namespace Petalwheel.Tests.Events;

public class SheetTests
{
    [Fact]
    public void Of_two_rows_with_one_number_the_first_counts_and_a_filled_sheet_stays()
    {
        using var game = new TestGame();
        game.Expect("GMTable/Trade id duplicate :3");
        GMTable.Init("Trade", """[{"Id": 3, "RewardCondition": 10, "Reward": "201:1:1003"}, {"Id": 5}, {"Id": 3, "RewardCondition": 30}]""");
        GMTable.Init("Trade", """[{"Id": 7}]""");
        GMTable.Init("Sprint", """[{"Id": 7}]""");

        var sheet = GMTable.Trade;
        // Count gives 2 because the double Id 3 counts once and the later Init with Id 7 is
        // ignored. The list from Head still links three rows, and its third is the repeated one
        // with 30.
        Assert.Equal((2, 10, 1003), (sheet.Count(), sheet.Get(3)!.RewardCondition, sheet.Get(3)!.Reward.Item));
        Assert.Equal(30, sheet.Head()!.Next!.Next!.RewardCondition);
    }

    [Fact]
    public void The_rewards_of_a_past_run_are_read_beside_those_of_the_running_one()
    {
        using var game = new TestGame();
        GMTable.Init("Rank", """[{"Id": 1, "RankEnd": 3}]""");
        Files.Replace(FilePathTools.persistentDataPath_Platform + "/GMData/GMTable/Rank_100005.json", """[{"Id": 1, "RankEnd": 10}]""");

        Assert.Equal(10, GMManager.ReadRankDataByActivityId(100005)!.Head()!.RankEnd);
        // A run without a file gives null.
        Assert.Null(GMManager.ReadRankDataByActivityId(100006));
        Assert.Equal(3, GMTable.Rank.Head()!.RankEnd);
    }
}
