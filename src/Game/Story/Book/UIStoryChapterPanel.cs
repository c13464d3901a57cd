namespace Petalwheel.Story;

/// <summary>All stories of one character, to choose another one. Opened with the character.</summary>
public sealed class UIStoryChapterPanel : BaseUI
{
    [Bind("Bg/Ribbon/Text")] Text title = null!;
    [Bind("Bg/List/Viewport/Content/Chapter")] UIStoryChapterItem chapterTemplate = null!;

    /// <summary>Told the index of the chosen story.</summary>
    [NotCopied] public Action<int>? onSelectChapterDel { get; set; }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        var role = objs.ElementAtOrDefault(0) as string ?? "";
        var stories = StoryManager.Instance.getStoriesOfRoleID(role);
        title.Value = LanguageTool.Get(Table.Role.Get(role)?.Name);
        foreach (var (index, copy) in chapterTemplate.Object.Repeat(stories.Count).Index())
        {
            var item = copy.Get<UIStoryChapterItem>()!;
            item.clickDlgt = onClickDetail;
            item.configStoryChapterItem(stories[index], index, role, isNext: false);
        }
    }

    void onClickDetail(int index)
    {
        Hide();
        onSelectChapterDel?.Invoke(index);
    }
}
