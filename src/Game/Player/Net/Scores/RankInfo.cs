namespace Petalwheel.Player;

/// <summary>Scores of the Crystal Board: what a won level pays.</summary>
public sealed class RankInfo() : ScoreQueue<ActivitySyncScoreBody>("RankCacheSymbol", 5)
{
    /// <summary>Sends what a level has paid, if the event is open to this player. Nothing only asks how the players stand.</summary>
    public void SendFlower(int flowerCount, int levelType, int level)
    {
        if (flowerCount < 1)
        {
            ActivityManager.Instance.RankActivityLogic.UpdateData();
            return;
        }

        if (!GMManager.TableIsInit(nameof(GMTable.ActivityConfig)) || !GMManager.TableIsInit("Rank")
            || !ServerDataManager.activityInfo.TryGetActivityItem((int)ActivityId.Rank, out var run)
            || GMTable.ActivityConfig.Get(run.activity_id_int) is not { ActivityType: (int)ActivityId.Rank } row
            || !ActivityManager.Instance.RankActivityLogic.IsFor(row) || run.activity_end - SystemClock.ServerTime < 1)
            return;

        TableBI.ActRankUpload(flowerCount, SystemClock.ServerTime);
        Send(new ActivitySyncScoreBody(flowerCount, run.activity_id, levelType, level), () => EventDispatcher.TriggerEvent(EventKey.Rank_SendFlower_Success));
    }

    /// <summary>Somebody looks at the board: a turn, if the last was not only just.</summary>
    public void SendQueue() => HandleCacheData();

    protected override ActivitySyncScoreBody Read(JsonTree stored) =>
        new(stored["score"].Int, stored["activity_id"].Text, stored["levelType"].Int, stored["level"].Int);

    protected override (string, int, int) Describe(ActivitySyncScoreBody body) => (body.activity_id, body.levelType, body.level);
}
