/*
 * Fills one entry of the story book from a table row and, when it is tapped, records the tap,
 * takes away the new mark and hands the tale's id to clickDlgt.
 */
namespace Petalwheel.Story;

/// <summary>A tale in the story book.</summary>
public sealed class UIStoryActivityItem : Component
{
    const int Chosen = 18;

    [Bind] Button btnBg = null!;
    [Bind("Picture")] Picture imgBg = null!;
    [Bind("Title")] Text title = null!;
    [Bind("New")] SceneObject imgNew = null!;

    [NotCopied] TableStoryActivity? data;

    [NotCopied] public Action<int>? clickDlgt { get; set; }

    public void SetData(TableStoryActivity tale)
    {
        data = tale;
        imgBg.Sprite = Res.LoadResource<Sprite>(PathMapper.getActivityPosterPicByName(tale.PosterName));
        title.Value = LanguageTool.Get(tale.Title);
        imgNew.Active = StoryManager.Instance.IsActivityStoryNew(tale.Id);
    }

    protected override void OnCreated() => btnBg.Clicked += () =>
    {
        if (data is null)
            return;

        TableBI.StoryState(Chosen, data.Id, 0);
        imgNew.Active = false;
        // Kept per tale id. The mark is hidden directly as well, because only SetData asks
        // StoryManager about it.
        CPlayerPrefs.SetInt($"ActivityStory_New_{data.Id}", 0);
        clickDlgt?.Invoke(data.Id);
    };
}
