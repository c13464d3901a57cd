namespace Petalwheel.Story;

/// <summary>The stories that can be read, and where the player stands in each.</summary>
public sealed class StoryManager : Singleton<StoryManager>
{
    public int currentStoryID { get; private set; }
    public bool isActivity { get; private set; }

    /// <summary>Whose story it is; nobody's for one of an event.</summary>
    public string curMainRoleID { get; private set; } = "";

    /// <summary>The stories of each character, in the order in which they are read.</summary>
    public Dictionary<string, List<TableStoryBook>> roleStoryDic { get; } = [];

    static StorageDictionary<int, ChoiceDialogData> Records => DataManager.userInfo.ChoiceDialogCutsceneData;

    public void init()
    {
        roleStoryDic.Clear();
        foreach (var role in Table.StoryBook.GetAll().OrderBy(static story => story.RoleIndex).ThenBy(static story => story.StoryIndex).GroupBy(static story => story.RoleID))
            roleStoryDic[role.Key] = [.. role];
    }

    /// <summary>Takes up a story, at its first line if it is new.</summary>
    public ChoiceDialogData configStory(int storyId, bool isActivityStory)
    {
        (currentStoryID, isActivity) = (storyId, isActivityStory);
        curMainRoleID = isActivity ? "" : Table.StoryBook.Get(storyId)?.RoleID ?? "";
        if (loadCurrent() is { } known)
            return known;

        var record = new ChoiceDialogData();
        record.setData();
        saveCurrent(record);
        resetCurrentCutsceneAndDialog();
        return record;
    }

    public ChoiceDialogData? loadCurrent() => Records.GetValueOrDefault(currentStoryID);

    public void saveCurrent(ChoiceDialogData record) => Records[currentStoryID] = record;

    /// <summary>Records are changed in place; this tells the save.</summary>
    public void refresh()
    {
        if (loadCurrent() is { } record)
            Records[currentStoryID] = record;
    }

    public void resetCurrentCutsceneAndDialog()
    {
        if (loadCurrent() is not { } record)
            return;

        record.DialogGroupID = isActivity ? Table.StoryActivity.Get(currentStoryID)?.StorySplit.FirstOrDefault() ?? 0 : currentStoryID * 100 + 1;
        record.CutsceneName = ChoiceEpisodeConfig.NameOf(record.DialogGroupID);
        refresh();
    }

    public int getStoryProgressOfRole(string roleId) => StorageManager.User.StoryProgressDic.GetValueOrDefault(roleId);

    /// <summary>Turns to the story after the one that has ended.</summary>
    public void addCurrentProgress()
    {
        if (roleStoryDic.TryGetValue(curMainRoleID, out var stories))
            StorageManager.User.StoryProgressDic[curMainRoleID] = stories.FindIndex(story => story.Id == currentStoryID) + 1;
    }
}
