namespace Petalwheel.Story;

/// <summary>A tale that an event tells: what it is about, and its parts, to which the player can go back. Opened with its id.</summary>
public sealed class UIStoryActivityDetail : BaseUI
{
    const int Resumes = 1, Begins = 2, Opened = 19;
    const double PlayAgainAfter = 1;
    const float PartHeight = 110, AroundParts = 200, AboveButtons = 80, ShareOfText = 0.7f;

    [Bind("Poster/Picture")] Puppet poster = null!;
    [Bind("TitlePicture")] Picture mImgTitle = null!;
    [Bind("Introduction")] Box mRectIntroduction = null!;
    [Bind("Introduction/Title")] Text mTxtTitle = null!;
    [Bind("Introduction/Text")] Text mTxtIntroduction = null!;
    [Bind("Buttons")] Box mBtnGroup = null!;
    [Bind("Buttons/Play")] Button mBtnPlay = null!;
    [Bind("Buttons/Parts")] Button mBtnShowReplay = null!;
    [Bind("Close")] Button mBtnClose = null!;
    [Bind("Replay")] SceneObject mGroupReplay = null!;
    [Bind("Replay/Mask")] Button mBtnMask = null!;
    [Bind("Replay/List")] Column mSpitBtnsCon = null!;
    [Bind("Replay/List/Part")] UIStoryActivitySplitBtn mTmplSplitBtn = null!;
    [Bind("Replay/List/Close")] Button mBtnHideReplay = null!;

    [NotCopied] readonly List<UIStoryActivitySplitBtn> mSplitBtns = [];
    [NotCopied] TableStoryActivity? mData;
    [NotCopied] bool mCanClickPlay = true;

    static StoryManager Book => StoryManager.Instance;

    protected override void OnAwake()
    {
        mTmplSplitBtn.Object.Active = false;
        mBtnClose.Clicked += () => Hide();
        mBtnPlay.Clicked += playStory;
        mBtnShowReplay.Clicked += onClickShowReplay;
        mBtnHideReplay.Clicked += HideParts;
        mBtnMask.Clicked += HideParts;
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        mCanClickPlay = true;
        HideParts();
        mData = Table.StoryActivity.Get(objs.ElementAtOrDefault(0) as int? ?? 0);
        if (mData is null)
            return;

        poster.Data = Res.LoadResource<PuppetData>($"Spine/PosterSpines/StoryActivities/{mData.PosterName}/{mData.PosterName}_SkeletonData");
        poster.Object.Active = poster.HasState;
        if (poster.HasState)
        {
            poster.TakeNativeSize();
            poster.Play(0, "idle", loop: true);
        }

        mImgTitle.Sprite = Res.LoadResource<Sprite>("Texture/Base/StoryChapterNums/" + mData.Picture);
        mTxtTitle.Value = LanguageTool.Get(mData.Title);
        mTxtIntroduction.Value = LanguageTool.Get(mData.Introduction);
        mRectIntroduction.AnchoredPosition = mRectIntroduction.AnchoredPosition with { Y = mBtnGroup.AnchoredPosition.Y + mTxtIntroduction.PreferredHeight * ShareOfText + AboveButtons };
        mBtnShowReplay.Object.Active = Book.loadData(mData.Id) is not null;
    }

    protected override void OnHideEnd()
    {
        poster.Data = null;
        base.OnHideEnd();
    }

    /// <summary>Two quick taps start it once.</summary>
    void playStory()
    {
        if (!mCanClickPlay || mData is null)
            return;

        mCanClickPlay = false;
        Loop.Routines.After(PlayAgainAfter, () => mCanClickPlay = true, this);
        var record = Book.configStory(mData.Id, true);
        var isNew = record.DialogGroupID == mData.StorySplit.FirstOrDefault() && record.DialogIndex == 0;
        TableBI.StoryState(isNew ? Begins : Resumes, mData.Id, record.GetRewardCount);
        ChoicePlayer.Instance.resumeClip(record.CutsceneName ?? "", (int)record.CutsceneDuration);
        mBtnShowReplay.Object.Active = true;
        TableBI.StoryState(Opened, mData.Id, record.DialogGroupID);
    }

    /// <summary>Lists the parts; those that the player has not reached yet stay dark.</summary>
    void onClickShowReplay()
    {
        if (mData is null || Book.loadData(mData.Id) is not { DialogPath.Count: > 0 } record)
            return;

        var parts = mData.StorySplit;
        while (mSplitBtns.Count < parts.Length)
            mSplitBtns.Add(mTmplSplitBtn.Object.Copy().Get<UIStoryActivitySplitBtn>()!);

        foreach (var (index, button) in mSplitBtns.Index())
        {
            button.Object.Active = index < parts.Length;
            if (index < parts.Length)
                button.ConfigBtn(index, string.Format(LanguageTool.Get("Choice_tips_07"), index + 1), index == 0 || record.DialogPath.Contains(parts[index]), onClickSplitBtn);
        }

        mBtnHideReplay.Object.MoveToFront();
        mSpitBtnsCon.Box.Height = parts.Length * PartHeight + AroundParts;
        mGroupReplay.Active = true;
    }

    void onClickSplitBtn(int index)
    {
        if (mData is null || Book.loadData(mData.Id) is not { } record)
            return;

        HideParts();
        var group = mData.StorySplit[index];
        (record.CutsceneName, record.CutsceneDuration) = (ChoiceEpisodeConfig.NameOf(group), 0);
        (record.DialogGroupID, record.DialogIndex, record.isResume, record.choiceType) = (group, 0, false, ChoiceType.ChoiceDialog);
        Book.saveData(mData.Id, record);
        playStory();
    }

    void HideParts() => mGroupReplay.Active = false;
}

/// <summary>A part of a tale.</summary>
public sealed class UIStoryActivitySplitBtn : Component
{
    [Bind] Button mBtnClick = null!;
    [Bind("Text")] Text mTxtTitle = null!;

    [NotCopied] Action<int>? clickDlg;
    [NotCopied] int mIndex;

    public void ConfigBtn(int index, string title, bool isReached, Action<int> whenClicked)
    {
        (mIndex, clickDlg, mTxtTitle.Value) = (index, whenClicked, title);
        mBtnClick.Greyed = !isReached;
    }

    protected override void OnCreated() => mBtnClick.Clicked += () =>
    {
        if (!mBtnClick.Greyed)
            clickDlg?.Invoke(mIndex);
    };
}
