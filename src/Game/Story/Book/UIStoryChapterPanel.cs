namespace Petalwheel.Story;

/// <summary>All stories of one character, to choose another one. Opened with the character.</summary>
public sealed class UIStoryChapterPanel : BaseUI
{
    [Bind("Bg/Ribbon/Text")] Text title = null!;
    [Bind("Bg/List/Viewport/Content/Chapter")] UIStoryChapterItem chapterTemplate = null!;

    [NotCopied] readonly List<UIStoryChapterItem> storyChapterItemList = [];

    /// <summary>Told the index of the chosen story.</summary>
    [NotCopied] public Action<int>? onSelectChapterDel { get; set; }

    protected override void OnAwake() => chapterTemplate.Object.Active = false;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        var role = objs.ElementAtOrDefault(0) as string ?? "";
        var stories = StoryManager.Instance.getStoriesOfRoleID(role);
        title.Value = LanguageTool.Get(Table.Role.Get(role)?.Name);
        while (storyChapterItemList.Count < stories.Count)
        {
            storyChapterItemList.Add(chapterTemplate.Object.Copy().Get<UIStoryChapterItem>()!);
            storyChapterItemList[^1].clickDlgt = onClickDetail;
        }

        foreach (var (index, item) in storyChapterItemList.Index())
        {
            item.Object.Active = index < stories.Count;
            if (index < stories.Count)
                item.configStoryChapterItem(stories[index], index, role, isNext: false);
        }
    }

    void onClickDetail(int index)
    {
        Hide();
        onSelectChapterDel?.Invoke(index);
    }
}
