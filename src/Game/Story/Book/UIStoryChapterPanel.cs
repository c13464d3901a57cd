/*
 * Lists all stories of one character in a window and returns the index of the one picked. Open
 * passes role and callback to Show, which fills one item per story; a click on an open one comes
 * back through onClickDetail.
 */
namespace Petalwheel.Story;

/// <summary>All stories of one character, to choose another one.</summary>
public sealed class UIStoryChapterPanel : BaseUI
{
    [Bind("Bg/Ribbon/Text")] Text title = null!;
    [Bind("Bg/List/Viewport/Content/Chapter")] UIStoryChapterItem chapterTemplate = null!;

    [NotCopied] Action<int>? onSelectChapterDel;

    /// <param name="chosen">Told the index of the story.</param>
    public static UIStoryChapterPanel? Open(string role, Action<int> chosen) =>
        UIManager.Instance.ShowUI<UIStoryChapterPanel>(UIModuleEnum.UIStoryChapterPanel, list => list.Show(role, chosen));

    void Show(string role, Action<int> chosen)
    {
        onSelectChapterDel = chosen;
        var stories = StoryManager.Instance.getStoriesOfRoleID(role);
        title.Value = LanguageTool.Get(Table.Role.Get(role)?.Name);
        foreach (var (index, copy) in chapterTemplate.Object.Repeat(stories.Count).Index())
        {
            var item = copy.Get<UIStoryChapterItem>()!;
            item.clickDlgt = onClickDetail;
            // No item is marked as next, so the Read button stays hidden, and none is switched to
            // Purchase here, so no purchase callback is given.
            item.configStoryChapterItem(stories[index], index, role, isNext: false);
        }
    }

    void onClickDetail(int index)
    {
        // Hides first, so that whatever the callback opens comes after this panel was told to go.
        Hide();
        onSelectChapterDel?.Invoke(index);
    }
}
