/*
 * Shows one story of a character and starts, resumes or replays it. Open passes the character to
 * Show, which fills roleID and stories and may move the progress kept in Book. refreshInfo reads
 * that progress back into curShowIndex, isComingSoon and isLocked, and ShowPoster and ShowState
 * draw from these. Choosing or replaying a story goes the same way: the progress is written first,
 * then refreshInfo runs. Play and both replays end in playCurAvailableStory, which hands the
 * record's cutscene to ChoicePlayer.
 */
namespace Petalwheel.Story;

/// <summary>
/// One story: what it is about, and the way into it.
/// </summary>
public sealed class UIStoryDetail : BaseUI
{
    /// <summary>
    /// None equals the -1 that FindIndex gives for a story not found, so such a call from
    /// UIStoryPrelusion leaves the book where it lies open.
    /// </summary>
    const int GuideGroup = 10014, None = -1;
    /// <summary>
    /// Codes for TableBI.StoryState. A replay sends two: Resumed or Begun from
    /// playCurAvailableStory, then its own.
    /// </summary>
    const int Resumed = 1, Begun = 2, ReadAgain = 3, ReadAllAgain = 4, AskedAgain = 7, ListOpened = 12, Chosen = 13;
    const double ClickDelay = 1;

    [Bind("Poster")] SceneObject posterFrame = null!;
    [Bind("Poster/Picture")] Puppet poster = null!;
    [Bind("ComingSoon")] SceneObject chapterBG = null!;
    [Bind("Number")] SceneObject chapterGroup = null!;
    [Bind("Number/Text")] Text chapterText = null!;
    [Bind("Introduction/Title")] Text titleText = null!;
    [Bind("Introduction/Text")] Text introductionText = null!;
    [Bind("Endings")] SceneObject endings = null!;
    [Bind("Endings/1/On")] SceneObject firstEnding = null!;
    [Bind("Endings/2/On")] SceneObject secondEnding = null!;
    [Bind("Endings/Text")] Text endingsText = null!;
    [Bind("Tip")] Text unlockTipText = null!;
    [Bind("Buttons/Play")] Button playButton = null!;
    [Bind("Buttons/List")] Button chapterListButton = null!;
    [Bind("Buttons/Replay")] Button showReplayButton = null!;
    [Bind("Close")] Button closeButton = null!;
    [Bind("Finger")] SceneObject finger = null!;
    [Bind("More")] SceneObject signMoreTip = null!;
    [Bind("Again")] SceneObject groupReplay = null!;
    [Bind("Again/Mask")] Button maskButton = null!;
    [Bind("Again/List/This")] Button replayStoryButton = null!;
    [Bind("Again/List/All")] Button replayChapterButton = null!;
    [Bind("Again/List/Close")] Button hideReplayButton = null!;

    [NotCopied] string roleID = "";
    [NotCopied] List<TableStoryBook> stories = [];
    /// <summary>
    /// Clamped to stories by refreshInfo, whereas the progress in Book may lie behind the last
    /// story.
    /// </summary>
    [NotCopied] int curShowIndex;
    /// <summary>
    /// canClickPlay is down for ClickDelay after a start and holds back play and both replays.
    /// </summary>
    [NotCopied] bool canClickPlay = true, isComingSoon, isLocked;

    static StoryManager Book => StoryManager.Instance;

    /// <summary>
    /// Needs a filled list; refreshInfo returns before its first use of this when stories is empty.
    /// </summary>
    TableStoryBook Shown => stories[curShowIndex];

    /// <param name="index">The story; without it the one at which the character's book lies open.</param>
    /// <param name="isShownTheWay">A finger points to where it begins.</param>
    public static UIStoryDetail? Open(string role, int index = None, bool isShownTheWay = false) =>
        UIManager.Instance.ShowUI<UIStoryDetail>(UIModuleEnum.UIStoryDetail, detail => detail.Show(role, index, isShownTheWay));

    protected override void OnAwake()
    {
        closeButton.Clicked += () => Hide();
        chapterListButton.Clicked += onClickChapterList;
        playButton.Clicked += onClickPlay;
        showReplayButton.Clicked += onClickShowReplay;
        replayStoryButton.Clicked += onClickReplayStory;
        replayChapterButton.Clicked += onClickReplayChapter;
        hideReplayButton.Clicked += HideReplay;
        maskButton.Clicked += HideReplay;
    }

    void Show(string role, int index, bool isShownTheWay)
    {
        roleID = role;
        stories = Book.getStoriesOfRoleID(roleID);
        // Must come before refreshInfo, which takes the story to show from Book and not from this
        // parameter.
        if (index != None)
            Book.setStoryProgressOfRole(roleID, index);

        finger.Active = isShownTheWay;
        signMoreTip.Active = false;
        Book.markRoleChecked();
        canClickPlay = true;
        refreshInfo();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Hear(EventKey.OnStoryEnd, refreshInfo);
    }

    /// <summary>The player comes back from the story, perhaps before its end.</summary>
    protected override void OnResume()
    {
        base.OnResume();
        refreshInfo();
    }

    /// <summary>The list of what can be read again closes first.</summary>
    protected override void OnAndroidExit()
    {
        // TakesBack is asked only while the list is open; if it declines, the base class handles
        // the key.
        if (groupReplay.Active && TakesBack())
            HideReplay();
        else
            base.OnAndroidExit();
    }

    protected override void OnHideEnd()
    {
        // Let go only once the hiding has ended, so the picture stays while the screen goes;
        // ShowPoster loads it anew.
        poster.Data = null;
        base.OnHideEnd();
    }

    /// <summary>Shows the story at which the book lies open. Behind the last one that is written it says that more will come.</summary>
    public void refreshInfo()
    {
        HideReplay();
        if (stories.Count == 0)
            return;

        var open = Book.getStoryProgressOfRole(roleID);
        curShowIndex = Math.Clamp(open, 0, stories.Count - 1);
        var (volume, place) = (Book.getVolumeNumByIndex(roleID, curShowIndex), Book.getVolumeLocalIndex(roleID, curShowIndex));
        // Either the story has no start group, or the book is open behind the last story while its
        // volume has room. With 3 stories in one volume and progress 3, curShowIndex and place are
        // both 2: a maximum of 5 gives 2 < 4, coming soon; a maximum of 3 gives 2 < 2, so the last
        // story is shown as usual.
        isComingSoon = Shown.StartGroupID < 0 || (open >= stories.Count && place < Book.getMaxStoryCountOfVolume(roleID, volume) - 1);
        isLocked = !StoryManager.IsOpen(Shown);

        // place counts from zero, so place 2 is shown as number 3.
        chapterText.Value = Format("Book_Number", place + 1, Book.getExistStoryCountOfVolume(roleID, volume));
        titleText.Value = LanguageTool.Get(isComingSoon ? "Wait_Title" : Shown.Title);
        introductionText.Value = LanguageTool.Get(isComingSoon ? "Choice_tips_05" : Shown.Introduction);
        unlockTipText.Value = isLocked && !isComingSoon ? LanguageTool.Get(Shown.UnlockTip) : "";
        ShowPoster();
        ShowState();
    }

    /// <summary>The player has chosen another story in the list.</summary>
    public void selectStory(int index)
    {
        if (index < 0 || index >= stories.Count)
            return;

        Book.setStoryProgressOfRole(roleID, index);
        refreshInfo();
        // Comes after refreshInfo because Report reads Shown, which must already be the chosen
        // story.
        Report(Chosen);
    }

    void ShowPoster()
    {
        // Without data the puppet has no state, and the frame is then hidden along with it.
        poster.Data = isComingSoon ? null : Res.LoadResource<PuppetData>(PathMapper.getRolePosterSpineByID(roleID, curShowIndex));
        posterFrame.Active = poster.HasState;
        if (poster.HasState)
            poster.Play(0, "idle", loop: true);

        (chapterBG.Active, chapterGroup.Active) = (isComingSoon, !isComingSoon);
    }

    void ShowState()
    {
        var isReadable = !isLocked && !isComingSoon;
        var found = UIStoryChapterItem.EndingsOf(Shown.Id);
        endings.Active = isReadable;
        (firstEnding.Active, secondEnding.Active) = (found > 0, found > 1);
        // The text keys end at 2, so 3 endings found still read as Book_Ending_2.
        endingsText.Value = LanguageTool.Get($"Book_Ending_{Math.Min(found, 2)}");
        playButton.Greyed = !isReadable;
        playButton.Label!.Value = LanguageTool.Get(isComingSoon ? "Wait_Title" : IsBegun(Shown) ? "Book_Resume" : "Book_Begin");
        // The shown story and those before it: with curShowIndex 2, the ids at 0, 1 and 2. A
        // record of an earlier story is enough to offer the replay list, though the button for
        // this one story needs its own record.
        var soFar = stories.Take(curShowIndex + 1).Select(static story => story.Id).ToList();
        replayStoryButton.Object.Active = Book.loadData(Shown.Id) is not null;
        showReplayButton.Object.Active = isReadable && soFar.Exists(static story => Book.loadData(story) is not null);
        // The counter is registered as the sign first appears, so later refreshes stop here. They
        // leave the sign as it is; it goes out on play, on the replay or chapter list button, or
        // at the next Show.
        if (!isReadable || !soFar.Exists(static story => UIStoryChapterItem.EndingsOf(story) > 0) || CounterManager.Instance.IsExistCountId(CounterManager.FirstOpenCounterID))
            return;

        // Once, when a story has been read.
        CounterManager.Instance.RegisterCounterId(CounterManager.FirstOpenCounterID, 0);
        signMoreTip.Active = true;
    }

    void onClickPlay()
    {
        signMoreTip.Active = finger.Active = false;
        if (!checkPlayable())
            return;

        // If the book was open behind the last story, the clamped index replaces the larger one,
        // such as 2 for 3.
        Book.setStoryProgressOfRole(roleID, curShowIndex);
        playCurAvailableStory();
    }

    bool checkPlayable()
    {
        // "Coming soon" goes before "locked" when both hold; the locked text names the story's
        // number, counted from 1.
        if (isComingSoon || isLocked)
            UISkinShopItemLockTip.Say(isComingSoon ? LanguageTool.Get("Choice_tips_05") : Format("Choice_tips_06", curShowIndex + 1));

        return !isComingSoon && !isLocked;
    }

    /// <summary>Two quick taps begin it once.</summary>
    void playCurAvailableStory()
    {
        if (!canClickPlay)
            return;

        canClickPlay = false;
        Loop.Routines.After(ClickDelay, () => canClickPlay = true, this);
        // Read before configStory is called, so the report tells how the story stood at the tap.
        var isBegun = IsBegun(Shown);
        var record = Book.configStory(Shown.Id, false);
        TableBI.StoryState(isBegun ? Resumed : Begun, Shown.Id, record.GetRewardCount);
        ChoicePlayer.Instance.resumeClip(record.CutsceneName ?? "", (int)record.CutsceneDuration);
        Book.resetPush();

        // Who finds the way alone needs no guide.
        GuideMananger.Instance.AddGuideId(GuideGroup);
    }

    /// <summary>
    /// A record alone is not enough: one that stands at index 0 of the start group counts as not
    /// begun, and the button then says Book_Begin.
    /// </summary>
    static bool IsBegun(TableStoryBook story) =>
        Book.loadData(story.Id) is { } record && (record.DialogGroupID != story.StartGroupID || record.DialogIndex != 0);

    void onClickShowReplay()
    {
        signMoreTip.Active = false;
        groupReplay.Active = true;
        Report(AskedAgain);
    }

    void HideReplay() => groupReplay.Active = false;

    void onClickReplayStory()
    {
        // Asked before the reset, not only in playCurAvailableStory; otherwise a second quick tap
        // would reset the story again and raise its count twice.
        if (!canClickPlay)
            return;

        resetStory(curShowIndex);
        Begin(curShowIndex, ReadAgain);
    }

    void onClickReplayChapter()
    {
        if (!canClickPlay)
            return;

        // Goes up to and including the shown story: at index 2 it resets 0, 1 and 2, then begins
        // at 0. Later stories keep their place.
        for (var index = 0; index <= curShowIndex; index++)
            resetStory(index);

        Begin(0, ReadAllAgain);
    }

    void Begin(int index, int action)
    {
        // The order matters: refreshInfo turns the stored progress into Shown, and both the start
        // and the report work on Shown. After "read all again" that is the first story, not the
        // one that was on the page.
        Book.setStoryProgressOfRole(roleID, index);
        refreshInfo();
        playCurAvailableStory();
        Report(action);
    }

    /// <summary>Back to the first line. What was read, found and paid stays known.</summary>
    void resetStory(int index)
    {
        var story = stories[index].Id;
        // A story without a record has no place to go back from; the loop over earlier stories may
        // meet such ones.
        if (Book.loadData(story) is not { } record)
            return;

        // The spreads make new lists, so setData does not get the record's own lists as arguments.
        // The count goes up by one with each reset, from 1 to 2 for instance.
        record.setData(isKeepOld: true, [.. record.DialogPath], [.. record.GetRewardEndIDs], [.. record.PayForChoiceID], record.GetRewardCount + 1);
        Book.saveData(story, record);
        Book.resetCutsceneAndDialog(story, record);
    }

    void onClickChapterList()
    {
        signMoreTip.Active = false;
        UIStoryChapterPanel.Open(roleID, selectStory);
        Report(ListOpened);
    }

    /// <summary>
    /// A story without a record is reported with count 1.
    /// </summary>
    void Report(int action) => TableBI.StoryState(action, Shown.Id, Book.loadData(Shown.Id)?.GetRewardCount ?? 1);

    static string Format(string key, params object[] values) => string.Format(LanguageTool.Get(key), values);
}
