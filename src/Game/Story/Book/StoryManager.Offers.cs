namespace Petalwheel.Story;

/// <summary>How well a player knows the book, and so how soon a story is offered.</summary>
public enum StoryUserType { Master, Paid, Senior, Junior, Freshman }

/// <summary>Now and then somebody rings and offers a story that the player has not read to its end.</summary>
public sealed partial class StoryManager
{
    const int PushCondition = 182, WellRead = 2;

    int offered = None;

    /// <summary>The telephone rings once each time the player comes to the villa.</summary>
    public bool hasRung { get; private set; }

    public void markRing() => hasRung = true;

    public void resetRing() => hasRung = false;

    public StoryUserType UserType
    {
        get
        {
            var records = roleStoryDic.Values.SelectMany(static stories => stories).Select(story => loadData(story.Id)).OfType<ChoiceDialogData>().ToArray();
            var finished = records.Count(static record => record.GetRewardCount > 1);
            return finished >= getAvailableStoryIDs().Count ? StoryUserType.Master
                : records.Sum(static record => record.PayForChoiceID.Count) > ServerConstManager.Instance.getInt(ServerConstName.SP_PaidCount) ? StoryUserType.Paid
                : finished >= WellRead ? StoryUserType.Senior
                : records.Length > 0 ? StoryUserType.Junior
                : StoryUserType.Freshman;
        }
    }

    public List<int> getAvailableStoryIDs() =>
        [.. roleStoryDic.Values.SelectMany(static stories => stories).Where(static story => story.StartGroupID != None && IsOpen(story)).Select(static story => story.Id)];

    public List<int> getUnfinishedStoryIDs() => getAvailableStoryIDs().FindAll(story => loadData(story) is not { GetRewardCount: > 1 });

    /// <summary>The story that is offered, from the moment that its time has come until the player reads something; below 1 for none.</summary>
    public int getPushStoryID()
    {
        if (offered > 0 || !ConditionManager.Instance.CheckCondition(PushCondition))
            return offered;

        var type = UserType;
        if (type == StoryUserType.Master)
        {
            Save.LastStoryPushedTime = 0;
            return offered;
        }

        if (Save.LastStoryPushedTime < 1 || Save.LastStoryPushedTime > Now)
            Save.LastStoryPushedTime = Now;

        var pause = ServerConstManager.Instance.getInt(type switch
        {
            StoryUserType.Paid => ServerConstName.SP_PaidSpan,
            StoryUserType.Senior => ServerConstName.SP_SeniorSpan,
            StoryUserType.Junior => ServerConstName.SP_JuniorSpan,
            _ => ServerConstName.SP_FreshmanSpan,
        });
        if (pause > 0 && Now - Save.LastStoryPushedTime > pause * TimeSpan.TicksPerSecond && getUnfinishedStoryIDs() is { Count: > 0 } unfinished)
            offered = unfinished[GameLoop.Current.Random.Next(unfinished.Count)];

        return offered;
    }

    /// <summary>The player reads: the next offer can wait.</summary>
    public void resetPush() => (offered, Save.LastStoryPushedTime) = (None, Now);

    static long Now => GameLoop.Current.Clocks.Device.DateTime.Ticks;
}
