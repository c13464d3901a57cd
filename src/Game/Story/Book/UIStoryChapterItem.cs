/*
 * Draws one place in a list of stories and handles reading and buying from it.
 * configStoryChapterItem works out lock, endings and signs from StoryManager and ends in
 * SwitchState, which sets the look of the card; a panel may call SwitchState once more to offer
 * the story for sale. A click goes out through clickDlgt, while a purchase is asked, checked
 * again, booked and then reported through the callback given at configuration.
 */
namespace Petalwheel.Story;

/// <summary>
/// Configuration chooses only between Lock and Unlock. Purchase is set afterwards by the panel,
/// which alone knows which locked story is next for sale.
/// </summary>
public enum StoryChapterState { Lock, Unlock, Purchase }

/// <summary>A story in the book: its cover, and what the player can do with it.</summary>
public sealed class UIStoryChapterItem : Component
{
    const string Usual = "Texture/Ui/card-cream", Marked = "Texture/Ui/card-rose", Closed = "Texture/Ui/card-lock", NotWritten = "Atlas/Base/Dialog/ComingSoon";
    const float Pale = 0.45f, InPlaceOfStars = 46, AboveTitle = 140;

    [Bind] Button clickButton = null!;
    [Bind] Picture card = null!;
    [Bind("Cover/Poster")] Picture bgImage = null!;
    [Bind("Title")] Text chapterText = null!;
    [Bind("Done")] SceneObject done = null!;
    [Bind("New")] SceneObject imgNew = null!;
    [Bind("Stars")] SceneObject stars = null!;
    [Bind("Stars/1/On")] SceneObject firstEnding = null!;
    [Bind("Stars/2/On")] SceneObject secondEnding = null!;
    [Bind("Read")] Button read = null!;
    [Bind("Lock")] SceneObject signLock = null!;
    [Bind("Tip")] SceneObject tip = null!;
    [Bind("Tip/Text")] Text tipText = null!;
    [Bind("Buy")] Button btnBuyChapter = null!;
    [Bind("Buy/Icon")] Picture imgCurrency = null!;
    [Bind("Buy/Text")] Text textPrice = null!;

    [NotCopied] TableStoryBook? storyBook;
    [NotCopied] int index, localIndex;
    [NotCopied] bool isLocked;
    [NotCopied] Action? onRefreshChapter;

    /// <summary>Told the index of the story; one that is locked does not tell.</summary>
    [NotCopied] public Action<int>? clickDlgt { get; set; }

    static StoryManager Book => StoryManager.Instance;

    /// <summary>Without a story it is the place of one that is still being written.</summary>
    public void configStoryChapterItem(TableStoryBook? story, int index, string roleId, bool isNext, Action? whenBought = null)
    {
        (storyBook, this.index, onRefreshChapter) = (story, index, whenBought);
        // The place within its volume, needed for the number in the purchase question. With 20
        // stories in volumes of 10, index 12 gives 2 and is shown as 3.
        localIndex = Book.getVolumeLocalIndex(roleId, index);
        // A place without a story does not count as locked, so it gets the look of an open card.
        isLocked = story is not null && !StoryManager.IsOpen(story);
        bgImage.Sprite = Res.LoadResource<Sprite>(story is null ? NotWritten : PathMapper.getRolePosterPicByID(roleId, index));
        chapterText.Value = LanguageTool.Get(story?.Title ?? "Wait_Title");
        tipText.Value = LanguageTool.Get(story?.UnlockTip);

        // An ending belongs to the story whose ID is its group ID without the last two digits, as
        // 1203 belongs to 12, and counts once the record's DialogPath holds it. A story without a
        // record has none.
        var endings = story is null ? 0 : EndingsOf(story.Id);
        imgNew.Active = story is not null && !isLocked && endings == 0 && Book.IsNew(story);
        (firstEnding.Active, secondEnding.Active, done.Active) = (endings > 0, endings > 1, endings > 1);
        // Must be set before the stars, which show on an open story only when this button doesn't,
        // and before SwitchState, which picks the card by it.
        read.Object.Active = story is not null && !isLocked && isNext && endings == 0;
        stars.Active = story is not null && !isLocked && !read.Object.Active;
        SwitchState(isLocked ? StoryChapterState.Lock : StoryChapterState.Unlock);
    }

    public void SwitchState(StoryChapterState state)
    {
        var isOpen = state == StoryChapterState.Unlock;
        card.Sprite = Res.LoadResource<Sprite>(!isOpen ? Closed : read.Object.Active ? Marked : Usual);
        bgImage.Alpha = isOpen ? 1 : Pale;
        signLock.Active = !isOpen;
        tip.Active = !isOpen;
        // A locked story hides its stars, so the tip drops to 46 in their place; for a story on
        // sale it stands at 140.
        tip.Box.AnchoredPosition = tip.Box.AnchoredPosition with { Y = state == StoryChapterState.Lock ? InPlaceOfStars : AboveTitle };
        btnBuyChapter.Object.Active = state == StoryChapterState.Purchase;
        if (state != StoryChapterState.Purchase)
            return;

        // Purchase needs a configured story, since price and icon come from it; an empty place
        // must not be switched to this state.
        imgCurrency.Sprite = CommonUtil.GetItemSprite(storyBook!.UnlockRes.Kind);
        textPrice.Value = storyBook.UnlockRes.Count.ToString();
    }

    /// <summary>How many of a story's endings the player has come to.</summary>
    public static int EndingsOf(int storyId) =>
        Book.loadData(storyId) is { } record ? Table.ChoiceEnd.GetAll().Count(end => end.EndGroupID / 100 == storyId && record.DialogPath.Contains(end.EndGroupID)) : 0;

    protected override void OnCreated()
    {
        clickButton.Clicked += Choose;
        read.Clicked += Choose;
        btnBuyChapter.Clicked += OnBtnBuyClick;
    }

    void Choose()
    {
        if (!isLocked)
            clickDlgt?.Invoke(index);
    }

    void OnBtnBuyClick()
    {
        if (storyBook is not { UnlockRes: var price })
            return;

        var ids = Table.GoodsId;
        // With enough goods the player is asked first and Buy runs on consent. Otherwise the shop
        // opens for the missing kind, but only for the three kinds named below; a price of another
        // kind leads nowhere.
        if (CommonUtil.IsEnough(price))
        {
            UIConfirmTips.Ask(
                Buy, static () => { }, string.Format(LanguageTool.Get("Skin_Drop_Title16"), localIndex + 1, price.Count));
        }
        else if (price.Kind == ids.Coin || price.Kind == ids.ACoin || price.Kind == ids.Ornament)
        {
            UIShop.OpenFor(price.Kind, ShopVisit.Story);
        }
    }

    void Buy()
    {
        // Checked again because the question stood open in between: the story may have opened or
        // the goods may have been spent.
        if (storyBook is not { } story || StoryManager.IsOpen(story) || !CommonUtil.IsEnough(story.UnlockRes))
            return;

        var reason = Const.FormatAction(DataAction.BuyChapter, $"{story.Id}", "0", "0");
        // The price is taken and the chapter booked under the story's ID before the callback, so
        // that the panel redraws from the changed state.
        DataManager.userInfo.ChangeGoodsCount(story.UnlockRes.Kind, -story.UnlockRes.Count, 0, reason);
        DataManager.userInfo.ChangeGoodsCount(Table.GoodsId.Chapter, 1, story.Id, reason);
        Book.markStoryChecked();
        onRefreshChapter?.Invoke();
    }
}
