/*
 * Sends the player's times in timed levels and fetches the ranks of all levels. SendMineRankRecord
 * sends without waiting for a turn; what fails waits in the inherited queue, whose turns are at
 * least five seconds apart. IsRefused, Read and Describe tell that queue what is special about
 * these scores.
 */
namespace Petalwheel.Player;

/// <summary>Times of timed levels: who was fastest, and how fast the player was.</summary>
public sealed class TimeLimitedLevelCSInfo() : ScoreQueue<C2S_TimeLimitedLevel_SendMineRank>("TimeLimitedLevelInfoCacheSymbol", 5)
{
    const int TimeRefused = -10801, LevelUnknown = -10802;

    /// <summary>Nothing is asked before the events' configuration is here.</summary>
    public static void GetAllLevelsRankData(int activity, Action<bool, string> callback)
    {
        // The callback is not called here, so a caller must not count on an answer.
        if (!ActivityManager.IsActivityConfigInit)
            return;

        HttpRequestTool.SendMessage(new C2S_TimeLimitedLevel_GetAllLevelsRank($"{activity}", (int)ActivityId.TimeLimitedLevel), text =>
        {
            var isGood = JsonTree.Parse(text)["code"].Is(0);
            callback(isGood, isGood ? text : "");
        }, _ => callback(false, ""));
    }

    public void SendMineRankRecord(int activity, int level, int time) =>
        Send(new C2S_TimeLimitedLevel_SendMineRank($"{activity}", (int)ActivityId.TimeLimitedLevel, level, time));

    /// <summary>
    /// True drops the score from the store for good; with false, an unknown code such as -5 makes
    /// it wait and go out again.
    /// </summary>
    protected override bool IsRefused(C2S_TimeLimitedLevel_SendMineRank body, JsonTree code)
    {
        if (code.Is(TimeRefused))
            DebugUtil.LogError($" TimeLimitedLevel score={body.score}, record score error!!!");
        else if (code.Is(LevelUnknown))
            DebugUtil.LogError($" TimeLimitedLevel level={body.level}, levelID error!!!");
        else
            return false;

        return true;
    }

    /// <summary>
    /// The keys must be those under which the body was stored. AsStored puts back the number and
    /// the fields of the build afterwards.
    /// </summary>
    protected override C2S_TimeLimitedLevel_SendMineRank Read(JsonTree stored) =>
        new(stored["activity_id"].Text, stored["activity_type"].Int, stored["level"].Int, stored["score"].Int);

    protected override (string, int, int) Describe(C2S_TimeLimitedLevel_SendMineRank body) => (body.activity_id, body.activity_type, body.level);
}
