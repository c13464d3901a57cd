namespace Petalwheel.Story;

/// <summary>The book of the characters' stories: who has which, in what order, and where the player stands in each.</summary>
public sealed partial class StoryManager : Singleton<StoryManager>
{
    public int currentStoryID { get; private set; }
    public bool isActivity { get; private set; }

    /// <summary>Whose story it is; nobody's for one of an event.</summary>
    public string curMainRoleID { get; private set; } = "";

    /// <summary>The stories of each character that are out, in the order in which they are read.</summary>
    public Dictionary<string, List<TableStoryBook>> roleStoryDic { get; } = [];

    /// <summary>How many stories of each character are out. The server's word comes before the table's.</summary>
    public Dictionary<string, int> storyLimitDic
    {
        get
        {
            var told = ServerConstManager.Instance.getConst(ServerConstName.LimitedStoryDic, true);
            return Table.string2Dic_string_string(told == "" ? Table.GameConst.LimitedStoryDic : told)
                .ToDictionary(entry => entry.Key, entry => Table.string2ArrayInt(entry.Value)[0]);
        }
    }

    static StorageUserInfo Save => StorageManager.User;

    static StorageDictionary<int, ChoiceDialogData> Records => Save.ChoiceDialogCutsceneData;

    public void init()
    {
        roleStoryDic.Clear();
        newStories.Clear();
        newRoles.Clear();
        (offered, hasRung) = (None, false);
        ResortActivityStories();
        var released = storyLimitDic;
        foreach (var stories in Table.StoryBook.GetAll().OrderBy(static story => story.RoleIndex).ThenBy(static story => story.StoryIndex).GroupBy(static story => story.RoleID))
        {
            if (stories.Key != "" && released.GetValueOrDefault(stories.Key) is > 0 and var count)
                roleStoryDic[stories.Key] = [.. stories.Take(count)];
        }
    }

    /// <summary>The player has come far enough for it, or has bought it before that.</summary>
    public static bool IsOpen(TableStoryBook story) => DataManager.userInfo.HasBuyChapter(story.Id) || ConditionManager.Instance.CheckCondition(story.ConditionID);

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

    public ChoiceDialogData? loadData(int storyId) => Records.GetValueOrDefault(storyId);

    public void saveData(int storyId, ChoiceDialogData record) => Records[storyId] = record;

    public ChoiceDialogData? loadCurrent() => loadData(currentStoryID);

    public void saveCurrent(ChoiceDialogData record) => saveData(currentStoryID, record);

    /// <summary>Records are changed in place; this tells the save.</summary>
    public void refresh() => Records.refresh();

    /// <summary>Turns the current story back to its first line.</summary>
    public void resetCurrentCutsceneAndDialog()
    {
        if (loadCurrent() is { } record)
            resetCutsceneAndDialog(currentStoryID, record);
    }

    public void resetCutsceneAndDialog(int storyId, ChoiceDialogData record)
    {
        var start = isActivity && storyId == currentStoryID ? Table.StoryActivity.Get(storyId)?.StorySplit.FirstOrDefault() : Table.StoryBook.Get(storyId)?.StartGroupID;
        if (start is not { } group)
        {
            Log.Error($"{(isActivity ? "StoryActivity" : "Story")} ID:{storyId} doesn't exist!!");
            return;
        }

        (record.DialogGroupID, record.CutsceneName) = (group, ChoiceEpisodeConfig.NameOf(group));
        refresh();
    }

    public List<TableStoryBook> getStoriesOfRoleID(string roleId) => roleStoryDic.GetValueOrDefault(roleId, []);

    public int getIndexOfRoleID(string roleId) => roleStoryDic.Keys.ToList().IndexOf(roleId);

    /// <summary>Where the character's book lies open.</summary>
    public int getStoryProgressOfRole(string roleId) => Save.StoryProgressDic.GetValueOrDefault(roleId);

    public void setStoryProgressOfRole(string roleId, int index) => Save.StoryProgressDic[roleId] = index;

    /// <summary>Turns to the story after the one that has ended.</summary>
    public void addCurrentProgress()
    {
        if (loadCurrent() is null || !roleStoryDic.TryGetValue(curMainRoleID, out var stories))
            return;

        var next = Math.Max(0, stories.FindIndex(story => story.Id == currentStoryID)) + 1;
        setStoryProgressOfRole(curMainRoleID, next);
        SetRoleVolume(getIndexOfRoleID(curMainRoleID), getVolumeNumByIndex(curMainRoleID, next));
    }
}
