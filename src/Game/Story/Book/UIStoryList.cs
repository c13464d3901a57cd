namespace Petalwheel.Story;

/// <summary>Everybody who has stories to tell. Opened with a character if their being new has brought the player here.</summary>
public sealed class UIStoryList : BaseUI
{
    [Bind("Bg/List/Viewport/Content/Role")] UIStoryItem roleTemplate = null!;

    static StoryManager Book => StoryManager.Instance;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        var roles = Book.roleStoryDic.Keys.ToList();
        foreach (var (item, role) in roleTemplate.Object.Repeat(roles.Count).Zip(roles))
            item.Get<UIStoryItem>()!.Show(role, OpenStory);

        if (objs.At(0, "") != "")
            Book.markRoleChecked();
    }

    static void OpenStory(string role) => UIStoryDetail.Open(role);
}
