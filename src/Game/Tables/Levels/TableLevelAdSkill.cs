/*
 * Sets the terms for offering skills with an ad: arrays of errors, levels, coins and skills,
 * beside single counts and two cooldowns.
 */
namespace Petalwheel.Tables;

public sealed class TableLevelAdSkill : TableRow<TableLevelAdSkill, int>
{
    public int AdId { get; private set; }
    public int[] TotalError { get; private set; } = [];
    public int[] ContinueError { get; private set; } = [];
    public int[] LimitLevel { get; private set; } = [];
    public int[] Coin { get; private set; } = [];
    public int RemainSkillCount { get; private set; }
    public int PopCount { get; private set; }
    public int[] Skills { get; private set; } = [];

    /// <summary>Levels until the hint is offered again.</summary>
    public int LevelCD { get; private set; }

    /// <summary>
    /// Goes by time where LevelCD goes by levels, so the two numbers can't be exchanged.
    /// </summary>
    public int TimeCD { get; private set; }
}
