/*
 * Shows one tale and starts it, either where its record stands or at a part picked from a list.
 * Show fills the screen from the table row, and playStory takes up the record through the story
 * book and hands its clip and step to ChoicePlayer. Picking a part only moves the record to that
 * part's first step and then goes through playStory as well. The part buttons are copies of one
 * template, kept and configured anew whenever the list opens.
 */
namespace Petalwheel.Story;

/// <summary>A tale that an event tells: what it is about, and its parts, to which the player can go back.</summary>
public sealed class UIStoryActivityDetail : BaseUI
{
    const int Resumes = 1, Begins = 2, Opened = 19;
    const double PlayAgainAfter = 1;
    const float PartHeight = 110, AroundParts = 200, AboveButtons = 80, ShareOfText = 0.7f;

    [Bind("Poster/Picture")] Puppet poster = null!;
    [Bind("TitlePicture")] Picture titleImage = null!;
    [Bind("Introduction")] Box rectIntroduction = null!;
    [Bind("Introduction/Title")] Text titleText = null!;
    [Bind("Introduction/Text")] Text introductionText = null!;
    [Bind("Buttons")] Box groupButton = null!;
    [Bind("Buttons/Play")] Button playButton = null!;
    [Bind("Buttons/Parts")] Button showReplayButton = null!;
    [Bind("Close")] Button closeButton = null!;
    [Bind("Replay")] SceneObject groupReplay = null!;
    [Bind("Replay/Mask")] Button maskButton = null!;
    [Bind("Replay/List")] Column spitBtnsCon = null!;
    [Bind("Replay/List/Part")] UIStoryActivitySplitBtn tmplSplitBtn = null!;
    [Bind("Replay/List/Close")] Button hideReplayButton = null!;

    [NotCopied] readonly List<UIStoryActivitySplitBtn> splitBtns = [];
    [NotCopied] TableStoryActivity? data;
    [NotCopied] bool canClickPlay = true;

    static StoryManager Book => StoryManager.Instance;

    public static UIStoryActivityDetail? Open(int tale) => UIManager.Instance.ShowUI<UIStoryActivityDetail>(UIModuleEnum.UIStoryActivityDetail, detail => detail.Show(tale));

    protected override void OnAwake()
    {
        // The template is only copied from; each copy gets its own Active when the list is filled.
        tmplSplitBtn.Object.Active = false;
        closeButton.Clicked += () => Hide();
        playButton.Clicked += playStory;
        showReplayButton.Clicked += onClickShowReplay;
        hideReplayButton.Clicked += HideParts;
        maskButton.Clicked += HideParts;
    }

    void Show(int tale)
    {
        canClickPlay = true;
        HideParts();
        data = Table.StoryActivity.Get(tale);
        // Without a row for the tale data stays null, and the play and parts handlers return
        // early.
        if (data is null)
            return;

        poster.Data = Res.LoadResource<PuppetData>($"Spine/PosterSpines/StoryActivities/{data.PosterName}/{data.PosterName}_SkeletonData");
        poster.Object.Active = poster.HasState;
        if (poster.HasState)
        {
            poster.TakeNativeSize();
            poster.Play(0, "idle", loop: true);
        }

        titleImage.Sprite = Res.LoadResource<Sprite>("Texture/Base/StoryChapterNums/" + data.Picture);
        titleText.Value = LanguageTool.Get(data.Title);
        introductionText.Value = LanguageTool.Get(data.Introduction);
        // The introduction moves up with the length of its text: a text 200 high puts it 200 * 0.7
        // + 80 = 220 above the buttons.
        rectIntroduction.AnchoredPosition = rectIntroduction.AnchoredPosition with { Y = groupButton.AnchoredPosition.Y + introductionText.PreferredHeight * ShareOfText + AboveButtons };
        // A tale that was never started has no record, so there is nothing to go back to;
        // playStory shows the button once there is one.
        showReplayButton.Object.Active = Book.loadData(data.Id) is not null;
    }

    /// <summary>The list of the parts closes first.</summary>
    protected override void OnAndroidExit()
    {
        if (groupReplay.Active && TakesBack())
            HideParts();
        else
            base.OnAndroidExit();
    }

    protected override void OnHideEnd()
    {
        poster.Data = null;
        base.OnHideEnd();
    }

    /// <summary>Two quick taps start it once.</summary>
    void playStory()
    {
        if (!canClickPlay || data is null)
            return;

        canClickPlay = false;
        Loop.Routines.After(PlayAgainAfter, () => canClickPlay = true, this);
        // Makes this tale the current story, which the steps then look up by themselves, and
        // creates its record on the first play.
        var record = Book.configStory(data.Id, true);
        // Judged before the clip resumes, as the record moves on with the lines. Going back to the
        // first part counts as a beginning, going back to a later one as resuming.
        var isNew = record.DialogGroupID == data.StorySplit.FirstOrDefault() && record.DialogIndex == 0;
        TableBI.StoryState(isNew ? Begins : Resumes, data.Id, record.GetRewardCount);
        ChoicePlayer.Instance.resumeClip(record.CutsceneName ?? "", (int)record.CutsceneDuration);
        showReplayButton.Object.Active = true;
        TableBI.StoryState(Opened, data.Id, record.DialogGroupID);
    }

    /// <summary>Lists the parts; those that the player has not reached yet stay dark.</summary>
    void onClickShowReplay()
    {
        if (data is null || Book.loadData(data.Id) is not { DialogPath.Count: > 0 } record)
            return;

        var parts = data.StorySplit;
        // Copies are only ever added; when a tale has fewer parts than there are copies, the loop
        // below hides the rest.
        while (splitBtns.Count < parts.Length)
            splitBtns.Add(tmplSplitBtn.Object.Copy().Get<UIStoryActivitySplitBtn>()!);

        foreach (var (index, button) in splitBtns.Index())
        {
            button.Object.Active = index < parts.Length;
            // A part counts as reached when its first group stands in DialogPath; the first part
            // is open regardless.
            if (index < parts.Length)
                button.ConfigBtn(index, string.Format(LanguageTool.Get("Choice_tips_07"), index + 1), index == 0 || record.DialogPath.Contains(parts[index]), onClickSplitBtn);
        }

        hideReplayButton.Object.MoveToFront();
        // Three parts give 3 * 110 + 200 = 530.
        spitBtnsCon.Box.Height = parts.Length * PartHeight + AroundParts;
        groupReplay.Active = true;
    }

    void onClickSplitBtn(int index)
    {
        if (data is null || Book.loadData(data.Id) is not { } record)
            return;

        HideParts();
        // Clips are named after their first group, so each entry of StorySplit has to begin a
        // clip. Only the place in the tale changes here: the path, the endings found and the
        // choices paid stay in the record.
        var group = data.StorySplit[index];
        (record.CutsceneName, record.CutsceneDuration) = (ChoiceEpisodeConfig.NameOf(group), 0);
        (record.DialogGroupID, record.DialogIndex, record.isResume, record.choiceType) = (group, 0, false, ChoiceType.ChoiceDialog);
        // Stored before playStory, which fetches the record again through configStory.
        Book.saveData(data.Id, record);
        playStory();
    }

    void HideParts() => groupReplay.Active = false;
}

/// <summary>A part of a tale.</summary>
public sealed class UIStoryActivitySplitBtn : Component
{
    [Bind] Button clickButton = null!;
    [Bind("Text")] Text titleText = null!;

    [NotCopied] Action<int>? clickDlg;
    [NotCopied] int index;

    /// <summary>
    /// Called again each time the list opens, so it replaces the callback instead of adding one;
    /// the click handler itself is attached once, in OnCreated.
    /// </summary>
    public void ConfigBtn(int index, string title, bool isReached, Action<int> whenClicked)
    {
        (this.index, clickDlg, titleText.Value) = (index, whenClicked, title);
        clickButton.Greyed = !isReached;
    }

    /// <summary>
    /// Index and callback are read at the time of the click, so the button follows its latest
    /// ConfigBtn.
    /// </summary>
    protected override void OnCreated() => clickButton.Clicked += () =>
    {
        if (!clickButton.Greyed)
            clickDlg?.Invoke(index);
    };
}
