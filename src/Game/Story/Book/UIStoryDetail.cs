using System.Globalization;

namespace Petalwheel.Story;

/// <summary>
/// One story: what it is about, and the way into it. Opened with its character, and if wanted with whether a finger points to the way, and the index of the
/// story; otherwise it is the one at which the character's book lies open.
/// </summary>
public sealed class UIStoryDetail : BaseUI
{
    const int GuideGroup = 10014;
    const int Resumed = 1, Begun = 2, ReadAgain = 3, ReadAllAgain = 4, AskedAgain = 7, ListOpened = 12, Chosen = 13;
    const double mClickDelay = 1;

    [Bind("Poster")] SceneObject posterFrame = null!;
    [Bind("Poster/Picture")] Puppet poster = null!;
    [Bind("ComingSoon")] SceneObject chapterBG = null!;
    [Bind("Number")] SceneObject mChapterGroup = null!;
    [Bind("Number/Text")] Text mTxtChapter = null!;
    [Bind("Introduction/Title")] Text mTxtTitle = null!;
    [Bind("Introduction/Text")] Text mTxtIntroduction = null!;
    [Bind("Endings")] SceneObject endings = null!;
    [Bind("Endings/1/On")] SceneObject firstEnding = null!;
    [Bind("Endings/2/On")] SceneObject secondEnding = null!;
    [Bind("Endings/Text")] Text endingsText = null!;
    [Bind("Tip")] Text mTxtUnlockTip = null!;
    [Bind("Buttons/Play")] Button mBtnPlay = null!;
    [Bind("Buttons/List")] Button mBtnChapterList = null!;
    [Bind("Buttons/Replay")] Button mBtnShowReplay = null!;
    [Bind("Close")] Button mBtnClose = null!;
    [Bind("Finger")] SceneObject finger = null!;
    [Bind("More")] SceneObject mSignMoreTip = null!;
    [Bind("Again")] SceneObject mGroupReplay = null!;
    [Bind("Again/Mask")] Button mBtnMask = null!;
    [Bind("Again/List/This")] Button mBtnReplayStory = null!;
    [Bind("Again/List/All")] Button mBtnReplayChapter = null!;
    [Bind("Again/List/Close")] Button mBtnHideReplay = null!;

    [NotCopied] string mRoleID = "";
    [NotCopied] List<TableStoryBook> mStories = [];
    [NotCopied] int mCurShowIndex;
    [NotCopied] bool mCanClickPlay = true, mIsComingSoon, mIsLocked;

    static StoryManager Book => StoryManager.Instance;

    TableStoryBook Shown => mStories[mCurShowIndex];

    protected override void OnAwake()
    {
        mBtnClose.Clicked += () => Hide();
        mBtnChapterList.Clicked += onClickChapterList;
        mBtnPlay.Clicked += onClickPlay;
        mBtnShowReplay.Clicked += onClickShowReplay;
        mBtnReplayStory.Clicked += onClickReplayStory;
        mBtnReplayChapter.Clicked += onClickReplayChapter;
        mBtnHideReplay.Clicked += HideReplay;
        mBtnMask.Clicked += HideReplay;
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        mRoleID = objs.ElementAtOrDefault(0) as string ?? "";
        mStories = Book.getStoriesOfRoleID(mRoleID);
        if (objs.ElementAtOrDefault(2) is int and >= 0 and var index)
            Book.setStoryProgressOfRole(mRoleID, index);

        finger.Active = objs.ElementAtOrDefault(1) is true;
        mSignMoreTip.Active = false;
        Book.markRoleChecked();
        mCanClickPlay = true;
        refreshInfo();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        EventDispatcher.AddEventListener(EventKey.OnStoryEnd, refreshInfo);
    }

    protected override void OnHideEnd()
    {
        EventDispatcher.RemoveEventListener(EventKey.OnStoryEnd, refreshInfo);
        poster.Data = null;
        base.OnHideEnd();
    }

    /// <summary>Shows the story at which the book lies open. Behind the last one that is written it says that more will come.</summary>
    public void refreshInfo()
    {
        HideReplay();
        if (mStories.Count == 0)
            return;

        var open = Book.getStoryProgressOfRole(mRoleID);
        mCurShowIndex = Math.Clamp(open, 0, mStories.Count - 1);
        var (volume, place) = (Book.getVolumeNumByIndex(mRoleID, mCurShowIndex), Book.getVolumeLocalIndex(mRoleID, mCurShowIndex));
        mIsComingSoon = Shown.StartGroupID < 0 || (open >= mStories.Count && place < Book.getMaxStoryCountOfVolume(mRoleID, volume) - 1);
        mIsLocked = !StoryManager.IsOpen(Shown);

        mTxtChapter.Value = Format("Book_Number", place + 1, Book.getExistStoryCountOfVolume(mRoleID, volume));
        mTxtTitle.Value = LanguageTool.Get(mIsComingSoon ? "Wait_Title" : Shown.Title);
        mTxtIntroduction.Value = LanguageTool.Get(mIsComingSoon ? "Choice_tips_05" : Shown.Introduction);
        mTxtUnlockTip.Value = mIsLocked && !mIsComingSoon ? LanguageTool.Get(Shown.UnlockTip) : "";
        ShowPoster();
        ShowState();
    }

    /// <summary>The player has chosen another story in the list.</summary>
    public void selectStory(int index)
    {
        if (index < 0 || index >= mStories.Count)
            return;

        Book.setStoryProgressOfRole(mRoleID, index);
        refreshInfo();
        Report(Chosen);
    }

    void ShowPoster()
    {
        poster.Data = mIsComingSoon ? null : Res.LoadResource<PuppetData>(PathMapper.getRolePosterSpineByID(mRoleID, mCurShowIndex));
        posterFrame.Active = poster.HasState;
        if (poster.HasState)
            poster.Play(0, "idle", loop: true);

        (chapterBG.Active, mChapterGroup.Active) = (mIsComingSoon, !mIsComingSoon);
    }

    void ShowState()
    {
        var isReadable = !mIsLocked && !mIsComingSoon;
        var found = UIStoryChapterItem.EndingsOf(Shown.Id);
        endings.Active = isReadable;
        (firstEnding.Active, secondEnding.Active) = (found > 0, found > 1);
        endingsText.Value = LanguageTool.Get($"Book_Ending_{Math.Min(found, 2)}");
        mBtnPlay.Greyed = !isReadable;
        mBtnPlay.Label!.Value = LanguageTool.Get(mIsComingSoon ? "Wait_Title" : IsBegun(Shown) ? "Book_Resume" : "Book_Begin");
        mBtnShowReplay.Object.Active = isReadable && Book.loadData(Shown.Id) is not null;
        if (found == 0 || CounterManager.Instance.IsExistCountId(CounterManager.FirstOpenCounterID))
            return;

        // Once, when the first story has been read.
        CounterManager.Instance.RegisterCounterId(CounterManager.FirstOpenCounterID, 0);
        mSignMoreTip.Active = true;
    }

    void onClickPlay()
    {
        mSignMoreTip.Active = finger.Active = false;
        if (!checkPlayable())
            return;

        Book.setStoryProgressOfRole(mRoleID, mCurShowIndex);
        playCurAvailableStory();
    }

    bool checkPlayable()
    {
        if (mIsComingSoon || mIsLocked)
            UIManager.Instance.ShowUI(UIModuleEnum.UISkinShopItemLockTip, mIsComingSoon ? LanguageTool.Get("Choice_tips_05") : Format("Choice_tips_06", mCurShowIndex + 1));

        return !mIsComingSoon && !mIsLocked;
    }

    /// <summary>Two quick taps begin it once.</summary>
    void playCurAvailableStory()
    {
        if (!mCanClickPlay)
            return;

        mCanClickPlay = false;
        Loop.Routines.After(mClickDelay, () => mCanClickPlay = true, this);
        var isBegun = IsBegun(Shown);
        var record = Book.configStory(Shown.Id, false);
        TableBI.StoryState(isBegun ? Resumed : Begun, Shown.Id, record.GetRewardCount);
        ChoicePlayer.Instance.resumeClip(record.CutsceneName ?? "", (int)record.CutsceneDuration);
        Book.resetPush();

        // Who finds the way alone needs no guide.
        GuideMananger.Instance.AddGuideId(GuideGroup);
    }

    static bool IsBegun(TableStoryBook story) =>
        Book.loadData(story.Id) is { } record && (record.DialogGroupID != story.StartGroupID || record.DialogIndex != 0);

    void onClickShowReplay()
    {
        mSignMoreTip.Active = false;
        mGroupReplay.Active = true;
        Report(AskedAgain);
    }

    void HideReplay() => mGroupReplay.Active = false;

    void onClickReplayStory()
    {
        if (!mCanClickPlay)
            return;

        resetStory(mCurShowIndex);
        Begin(mCurShowIndex, ReadAgain);
    }

    void onClickReplayChapter()
    {
        if (!mCanClickPlay)
            return;

        for (var index = 0; index <= mCurShowIndex; index++)
            resetStory(index);

        Begin(0, ReadAllAgain);
    }

    void Begin(int index, int action)
    {
        Book.setStoryProgressOfRole(mRoleID, index);
        refreshInfo();
        playCurAvailableStory();
        Report(action);
    }

    /// <summary>Back to the first line. What was read, found and paid stays known.</summary>
    void resetStory(int index)
    {
        var story = mStories[index].Id;
        if (Book.loadData(story) is not { } record)
            return;

        record.setData(isKeepOld: true, [.. record.DialogPath], [.. record.GetRewardEndIDs], [.. record.PayForChoiceID], record.GetRewardCount + 1);
        Book.saveData(story, record);
        Book.resetCutsceneAndDialog(story, record);
    }

    void onClickChapterList()
    {
        mSignMoreTip.Active = false;
        if (UIManager.Instance.ShowUI<UIStoryChapterPanel>(UIModuleEnum.UIStoryChapterPanel, mRoleID) is { } list)
            list.onSelectChapterDel = selectStory;

        Report(ListOpened);
    }

    void Report(int action) => TableBI.StoryState(action, Shown.Id, Book.loadData(Shown.Id)?.GetRewardCount ?? 1);

    static string Format(string key, params object[] values) => string.Format(CultureInfo.InvariantCulture, LanguageTool.Get(key), values);
}
