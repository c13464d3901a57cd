namespace Petalwheel.Story;

/// <summary>What has opened in the book since the player last looked into it.</summary>
public sealed partial class StoryManager
{
    const int None = -1;

    readonly List<int> newStories = [];
    readonly List<string> newRoles = [];

    public void checkStoryUnlock()
    {
        foreach (var story in roleStoryDic.Values.SelectMany(static stories => stories))
        {
            if (story.StartGroupID == None || !ConditionManager.Instance.CheckCondition(story.ConditionID))
                continue;

            if (!newStories.Contains(story.Id) && !Save.StoryUnlockList.Contains(story.Id))
                newStories.Add(story.Id);

            if (!newRoles.Contains(story.RoleID) && !Save.RoleUnlockList.Contains(story.RoleID))
                newRoles.Add(story.RoleID);
        }
    }

    public int getEarliestUnlockStoryID() => newStories is [var first, ..] ? first : None;

    public string getLastUnlockRoleID() => newRoles is [.., var last] ? last : "";

    public bool roleHasNewStory(string roleId) => getStoriesOfRoleID(roleId).Exists(IsNew);

    public bool IsNew(TableStoryBook story) => newStories.Contains(story.Id);

    /// <summary>The player has seen the new stories.</summary>
    public void markStoryChecked()
    {
        Save.StoryUnlockList.AddRange(newStories.Except(Save.StoryUnlockList).ToArray());
        newStories.Clear();
    }

    /// <summary>The player has seen who is new, and with them their stories.</summary>
    public void markRoleChecked()
    {
        Save.RoleUnlockList.AddRange(newRoles.Except(Save.RoleUnlockList).ToArray());
        newRoles.Clear();
        markStoryChecked();
    }
}
