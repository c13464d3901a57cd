namespace Petalwheel.Story;

/// <summary>Everybody who has stories to tell. Opened with a character if their being new has brought the player here.</summary>
public sealed class UIStoryList : BaseUI
{
    [Bind("Bg/List/Viewport/Content/Role")] UIStoryItem roleTemplate = null!;

    [NotCopied] readonly List<UIStoryItem> storyItemList = [];

    static StoryManager Book => StoryManager.Instance;

    protected override void OnAwake() => roleTemplate.Object.Active = false;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        var roles = Book.roleStoryDic.Keys.ToList();
        while (storyItemList.Count < roles.Count)
            storyItemList.Add(roleTemplate.Object.Copy().Get<UIStoryItem>()!);

        foreach (var (index, item) in storyItemList.Index())
        {
            item.Object.Active = index < roles.Count;
            if (index < roles.Count)
                item.Show(roles[index], OpenStory);
        }

        if (objs is [string { Length: > 0 }, ..])
            Book.markRoleChecked();
    }

    static void OpenStory(string role) => UIStoryDetail.Open(role);
}
