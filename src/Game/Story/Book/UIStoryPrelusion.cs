using System.Globalization;

namespace Petalwheel.Story;

/// <summary>
/// Somebody rings to tell of a story. Who listens gets to the book, and for a new story right to its page. Opened with the story, and if wanted with whether
/// it is one that is offered again, and whether the call is taken at once.
/// </summary>
public sealed class UIStoryPrelusion : BaseUI
{
    const int GuideGroup = 10014, Accepted = 10, Refused = 11, Offered = 14;
    const double SecondsForLetter = 0.03;
    const float AroundText = 85;
    const string AfterCall = "5002";

    [Bind("Mask")] SceneObject mGOMask = null!;
    [Bind("Phone/Face/Head")] Picture mImgHead = null!;
    [Bind("Phone/Title")] Text title = null!;
    [Bind("Phone/Speaker")] SceneObject mGroupSpeaker = null!;
    [Bind("Phone/Speaker/Content")] Box mRectContent = null!;
    [Bind("Phone/Speaker/Content/Text")] Text mTxtContent = null!;
    [Bind("Phone/Speaker/Content/Left/Name")] Text mTxtLeftName = null!;
    [Bind("Phone/Speaker/Content/Right/Name")] Text mTxtRightName = null!;
    [Bind("Phone/Speaker/Next")] Button mBtnNextContent = null!;
    [Bind("Phone/Answers")] SceneObject answers = null!;
    [Bind("Phone/Answers/Accept")] Button mBtnAccept = null!;
    [Bind("Phone/Answers/Refuse")] Button mBtnRefuse = null!;

    [NotCopied] List<(bool IsHeroine, string Content)> mPrelusionDialogList = [];
    [NotCopied] Tween mTextTween;
    [NotCopied] string mRoleID = "";
    [NotCopied] int mStoryID, mCurrentIndex;
    [NotCopied] bool mIsPushedStory, mAutoAccept, mAccepted;

    static StoryManager Book => StoryManager.Instance;

    protected override void OnAwake()
    {
        mBtnAccept.Clicked += OnClickAccept;
        mBtnRefuse.Clicked += Refuse;
        mBtnNextContent.Clicked += NextContent;
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        mStoryID = objs.ElementAtOrDefault(0) as int? ?? 0;
        (mIsPushedStory, mAutoAccept) = (objs.ElementAtOrDefault(1) is true, objs.ElementAtOrDefault(2) is true);
        mRoleID = Table.StoryBook.Get(mStoryID)?.RoleID ?? "";
        if (mIsPushedStory)
            Report(Offered);

        Book.markStoryChecked();
        var role = Table.Role.Get(mRoleID);
        var name = LanguageTool.Get(role?.Name);
        mImgHead.Sprite = Table.Head.Get(role?.HeadID ?? 0) is { } head ? Res.LoadResource<Sprite>("Texture/Base/NpcIcon/" + head.HeadIcon) : null;
        title.Value = string.Format(CultureInfo.InvariantCulture, LanguageTool.Get("Book_Calling"), name);
        (mTxtLeftName.Value, mTxtRightName.Value) = (RoleController.NameOf("1"), name);

        mPrelusionDialogList = GetDialogList();
        (mCurrentIndex, mAccepted) = (0, false);
        mGroupSpeaker.Active = false;
        answers.Active = mGOMask.Active = true;
        Book.resetPush();
        if (mAutoAccept && mPrelusionDialogList.Count > 0)
            OnClickAccept();
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        mTextTween.Kill();
        mGOMask.Active = false;
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        if (!mAccepted)
            return;

        UIManager.Instance.ShowUI(UIModuleEnum.UIStoryChapterPanel_New, mRoleID);
        if (mIsPushedStory)
            return;

        UIManager.Instance.ShowUI(UIModuleEnum.UIStoryDetail, mRoleID, mAutoAccept, Book.getStoriesOfRoleID(mRoleID).FindIndex(story => story.Id == mStoryID));
        if (!mAutoAccept)
            return;

        GuideMananger.Tell(AfterCall);
        GuideMananger.Instance.AddGuideId(GuideGroup);
    }

    /// <summary>A new story has its own call. For another one any of the character's will do, longer ones more often.</summary>
    List<(bool IsHeroine, string Content)> GetDialogList()
    {
        if (!mIsPushedStory)
            return [.. Table.StoryPrelusion.GetAll().Where(line => line.StoryID == mStoryID).Select(static line => (line.IsHeroine == 1, line.Content))];

        var lines = Table.StoryPushPrelusion.GetAll().FindAll(line => line.RoleID == mRoleID);
        if (lines.Count == 0)
            return [];

        var group = lines[Loop.Random.Next(lines.Count)].GroupID;
        return [.. lines.Where(line => line.GroupID == group).Select(static line => (line.IsHeroine == 1, line.Content))];
    }

    void OnClickAccept()
    {
        mAccepted = true;
        answers.Active = false;
        mGroupSpeaker.Active = mPrelusionDialogList.Count > 0;
        NextContent();
        Report(Accepted);
    }

    void Refuse()
    {
        mAccepted = false;
        Report(Refused);
        Hide();
    }

    /// <summary>Completes the line that is being typed, or leads on.</summary>
    void NextContent()
    {
        if (mTextTween.IsAlive)
        {
            mTextTween.Kill();
            mTxtContent.Typed = int.MaxValue;
            return;
        }

        if (mCurrentIndex >= mPrelusionDialogList.Count)
        {
            mGroupSpeaker.Active = false;
            Hide();
            return;
        }

        var (isHeroine, content) = mPrelusionDialogList[mCurrentIndex++];
        mTxtLeftName.Object.Parent!.Active = isHeroine;
        mTxtRightName.Object.Parent!.Active = !isHeroine;
        mTxtContent.Value = LanguageTool.Get(content);
        mRectContent.Height = mTxtContent.PreferredHeight + AroundText;
        mTextTween = mTxtContent.Type(SecondsForLetter * mTxtContent.Length);
    }

    void Report(int action) => TableBI.StoryState(action, mStoryID, Book.loadData(mStoryID)?.GetRewardCount ?? 1);
}
