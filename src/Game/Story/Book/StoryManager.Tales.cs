namespace Petalwheel.Story;

/// <summary>The stories that events bring. They stay in the book when their event is over.</summary>
public sealed partial class StoryManager
{
    const int Hidden = -1;

    public List<TableStoryActivity> activityStoryList { get; private set; } = [];

    /// <summary>An event is telling one now.</summary>
    public bool hasActivity => Running is not null;

    public bool isActivityStoryUnlocked => activityStoryList is [var first, ..] && ConditionManager.Instance.CheckCondition(first.ConditionID);

    public bool IsActivityCharacterNew => Running is { } run && CPlayerPrefs.GetInt($"ActivityCharacter_New_{run.activity_id}", 1) == 1;

    static ActivityItem? Running => ServerDataManager.activityInfo.TryGetActivityItem((int)ActivityId.Choice, out var run) && run.IsOpen ? run : null;

    public bool IsActivityStoryNew(int storyId) => CPlayerPrefs.GetInt($"ActivityStory_New_{storyId}", 1) == 1;

    /// <summary>The one that is told now stands first, the others follow from the latest on.</summary>
    public void ResortActivityStories()
    {
        var told = ServerConstManager.Instance.getList(ServerConstName.OpenedActvityStoryIDs, true);
        var now = Running?.activity_id;
        activityStoryList =
        [
            .. Table.StoryActivity.GetAll()
                .Where(story => story.SortIndex != Hidden && told.Contains(story.Id.ToString()))
                .OrderByDescending(story => story.Id.ToString() == now).ThenByDescending(static story => story.SortIndex),
        ];
    }
}
