/*
 * Draws one story of a board and answers its click, either with a hint or by handing its index to
 * the board. configButton must fill in index, lock and callback before a click can lead anywhere.
 */
namespace Petalwheel.Story;

/// <summary>A story on somebody's board: still to be read, read to an end, or not open yet.</summary>
public sealed class UIStoryButton : Component
{
    const float Pale = 0.4f;

    [Bind] Button button = null!;
    [Bind("Passed")] SceneObject passed = null!;
    [Bind("Locked")] SceneObject locked = null!;
    [Bind("Cover")] GroupFade cover = null!;
    [Bind("Cover/Poster")] Picture poster = null!;
    [Bind("Text")] Text chapterText = null!;

    [NotCopied] int index;
    [NotCopied] bool isLocked;
    [NotCopied] Action<int>? clickDel;

    /// <param name="number">Counted from 0 on this board.</param>
    public void configButton(TableStoryBook story, string role, int number, bool isPassed, Action<int> whenChosen)
    {
        (index, isLocked, clickDel) = (number, !StoryManager.IsOpen(story), whenChosen);
        chapterText.Value = LanguageTool.Get(story.Title);
        poster.Sprite = Res.LoadResource<Sprite>(PathMapper.getRolePosterPicByID(role, number));
        // An ending outweighs the lock here: a passed story keeps its full cover and shows no
        // lock, though Choose goes by isLocked alone.
        cover.Alpha = isLocked && !isPassed ? Pale : 1;
        (passed.Active, locked.Active) = (isPassed, !isPassed && isLocked);
    }

    protected override void OnCreated() => button.Clicked += Choose;

    void Choose()
    {
        // The index counts from 0 and the hint from 1, so index 2 is spoken of as 3.
        if (isLocked)
            UISkinShopItemLockTip.Say(string.Format(LanguageTool.Get("Choice_tips_06"), index + 1));
        else
            clickDel?.Invoke(index);
    }
}
