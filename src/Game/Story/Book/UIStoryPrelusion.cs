/*
 * Plays a telephone call that leads to a character's stories. Open starts Ring, which resets the
 * state, loads the lines and waits for an answer, or accepts by itself. NextContent then types
 * line after line and hides the screen behind the last. Where the player goes is decided only in
 * OnHideEnd, from accepted, isPushedStory and autoAccept, so these must be set before Hide is
 * called.
 */
namespace Petalwheel.Story;

/// <summary>
/// Somebody rings to tell of a story. Who listens gets to the book, and for a new story right to its page.
/// </summary>
public sealed class UIStoryPrelusion : BaseUI
{
    const int GuideGroup = 10014, Accepted = 10, Refused = 11, Offered = 14;
    const double SecondsForLetter = 0.03;
    const float AroundText = 85;
    const string AfterCall = "5002";

    [Bind("Mask")] SceneObject mask = null!;
    [Bind("Phone/Face/Head")] Picture headImage = null!;
    [Bind("Phone/Title")] Text title = null!;
    [Bind("Phone/Speaker")] SceneObject groupSpeaker = null!;
    [Bind("Phone/Speaker/Content")] Box rectContent = null!;
    [Bind("Phone/Speaker/Content/Text")] Text contentText = null!;
    [Bind("Phone/Speaker/Content/Left/Name")] Text leftNameText = null!;
    [Bind("Phone/Speaker/Content/Right/Name")] Text rightNameText = null!;
    [Bind("Phone/Speaker/Next")] Button nextContentButton = null!;
    [Bind("Phone/Answers")] SceneObject answers = null!;
    [Bind("Phone/Answers/Accept")] Button acceptButton = null!;
    [Bind("Phone/Answers/Refuse")] Button refuseButton = null!;

    [NotCopied] List<PrelusionDialogData> prelusionDialogList = [];
    [NotCopied] Tween textTween;
    [NotCopied] string roleID = "";
    /// <summary>
    /// currentIndex is the line to show next, not the one on display.
    /// </summary>
    [NotCopied] int storyID, currentIndex;
    [NotCopied] bool isPushedStory, autoAccept, accepted;

    static StoryManager Book => StoryManager.Instance;

    /// <param name="isPushed">It is not new, but offered again.</param>
    /// <param name="autoAccept">The call is taken at once.</param>
    public static UIStoryPrelusion? Open(int story, bool isPushed = false, bool autoAccept = false) =>
        UIManager.Instance.ShowUI<UIStoryPrelusion>(UIModuleEnum.UIStoryPrelusion, call => call.Ring(story, isPushed, autoAccept));

    protected override void OnAwake()
    {
        acceptButton.Clicked += OnClickAccept;
        refuseButton.Clicked += Refuse;
        nextContentButton.Clicked += NextContent;
    }

    void Ring(int story, bool isPushed, bool accepts)
    {
        (storyID, isPushedStory, autoAccept) = (story, isPushed, accepts);
        roleID = Table.StoryBook.Get(storyID)?.RoleID ?? "";
        // Only a call that is offered again is reported as Offered; accepting and refusing are
        // reported for both kinds.
        if (isPushedStory)
            Report(Offered);

        Book.markStoryChecked();
        var role = Table.Role.Get(roleID);
        var name = LanguageTool.Get(role?.Name);
        headImage.Sprite = Table.Head.Get(role?.HeadID ?? 0) is { } head ? Res.LoadResource<Sprite>("Texture/Base/NpcIcon/" + head.HeadIcon) : null;
        title.Value = string.Format(LanguageTool.Get("Book_Calling"), name);
        (leftNameText.Value, rightNameText.Value) = (RoleController.NameOf("1"), name);

        prelusionDialogList = GetDialogList();
        (currentIndex, accepted) = (0, false);
        groupSpeaker.Active = false;
        answers.Active = mask.Active = true;
        Book.resetPush();
        // With no lines, accepting would lead NextContent straight to Hide while the call is still
        // being set up; the answers stay for the player instead.
        if (autoAccept && prelusionDialogList.Count > 0)
            OnClickAccept();
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        // A tween left alive would make the first NextContent of a later call complete the old
        // line and not show the new one.
        textTween.Kill();
        mask.Active = false;
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        if (!accepted)
            return;

        // A pushed story leads only to the chapter panel. A new one opens its page on top, with
        // the finger if the call was taken automatically.
        UIStoryChapterPanel_New.Open(roleID);
        if (isPushedStory)
            return;

        // If the story is not among the character's, FindIndex gives -1, which UIStoryDetail takes
        // as "where the book lies open".
        UIStoryDetail.Open(roleID, Book.getStoriesOfRoleID(roleID).FindIndex(story => story.Id == storyID), isShownTheWay: autoAccept);
        if (!autoAccept)
            return;

        GuideMananger.Tell(AfterCall);
        GuideMananger.Instance.AddGuideId(GuideGroup);
    }

    /// <summary>A new story has its own call. For another one any of the character's will do, longer ones more often.</summary>
    List<PrelusionDialogData> GetDialogList()
    {
        if (!isPushedStory)
            return [.. Table.StoryPrelusion.GetAll().Where(line => line.StoryID == storyID).Select(static line => new PrelusionDialogData(line.IsHeroine != 0, line.Content))];

        var lines = Table.StoryPushPrelusion.GetAll().FindAll(line => line.RoleID == roleID);
        if (lines.Count == 0)
            return [];

        // Draws a line and takes its group, so a group's chance follows its length: of two groups
        // with 6 and 2 lines, the first comes in 6 of 8 cases.
        var group = lines[Loop.Random.Next(lines.Count)].GroupID;
        return [.. lines.Where(line => line.GroupID == group).Select(static line => new PrelusionDialogData(line.IsHeroine != 0, line.Content))];
    }

    void OnClickAccept()
    {
        // Set before NextContent, which hides the screen at once when there are no lines;
        // OnHideEnd needs the answer by then.
        accepted = true;
        answers.Active = false;
        groupSpeaker.Active = prelusionDialogList.Count > 0;
        NextContent();
        Report(Accepted);
    }

    void Refuse()
    {
        accepted = false;
        Report(Refused);
        Hide();
    }

    /// <summary>Completes the line that is being typed, or leads on.</summary>
    void NextContent()
    {
        // A tap during typing only shows the whole line; currentIndex already points at the next
        // one. Two lines thus take up to four taps: complete, next, complete, hide.
        if (textTween.IsAlive)
        {
            textTween.Kill();
            contentText.Typed = int.MaxValue;
            return;
        }

        if (currentIndex >= prelusionDialogList.Count)
        {
            groupSpeaker.Active = false;
            Hide();
            return;
        }

        var (isHeroine, content) = prelusionDialogList[currentIndex++];
        // Switches the parents, so that each name's whole plate comes and goes.
        leftNameText.Object.Parent!.Active = isHeroine;
        rightNameText.Object.Parent!.Active = !isHeroine;
        contentText.Value = LanguageTool.Get(content);
        // Measured after the text is set, as the height depends on it: words 60 high give a box of
        // 145.
        rectContent.Height = contentText.PreferredHeight + AroundText;
        // 20 letters take 0.6 seconds.
        textTween = contentText.Type(SecondsForLetter * contentText.Length);
    }

    void Report(int action) => TableBI.StoryState(action, storyID, Book.loadData(storyID)?.GetRewardCount ?? 1);
}

/// <summary>A line of such a call.</summary>
readonly record struct PrelusionDialogData(bool isHeroine, string content);
