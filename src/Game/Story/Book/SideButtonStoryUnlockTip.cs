using System.Numerics;

namespace Petalwheel.Story;

/// <summary>Opens the story book. When there is a new story, or one is offered, it is a ringing telephone instead, and its owner tells of the story.</summary>
public sealed class SideButtonStoryUnlockTip : BaseSideButton
{
    const int GuideGroup = 10014, BookOpened = 8, CallTaken = 9, BeforeOffers = 2, Shakes = 3;
    const double BeforeRing = 2, ShakeSeconds = 1;
    const string NewStory = "5001";

    static int sShowedTime;

    [Bind("Icon")] SceneObject mBookPart = null!;
    [Bind("Badge")] SceneObject mSignRedPoint = null!;
    [Bind("Phone")] SceneObject mPhonePart = null!;
    [Bind("Phone/Face/Head")] Picture mImgHead = null!;

    [NotCopied] string mCurrentUnlockRoleID = "";
    [NotCopied] int mPhoneStoryID;
    [NotCopied] bool mHasPushedStory, mShowPhone, mHasUnlockStoryGuide;
    [NotCopied] Playback? mRingSource;
    [NotCopied] ScheduledCall? ring;
    [NotCopied] Tween shake;

    static SideButtonStoryUnlockTip() => Managers.Forgotten += static () => sShowedTime = 0;

    static StoryManager Book => StoryManager.Instance;

    public override bool IsEnable() =>
        Book.roleStoryDic.Count > 0 && ConditionManager.Instance.CheckCondition(Table.UnlockConfig.CharacterStoryButtonUnLockConditionID);

    /// <summary>Somebody new stands in the book; a new story of someone known is told on the telephone; otherwise somebody may offer an old one.</summary>
    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        sShowedTime = Math.Min(sShowedTime + 1, BeforeOffers);
        Book.checkStoryUnlock();
        mCurrentUnlockRoleID = Book.getLastUnlockRoleID();
        var newStory = Book.getEarliestUnlockStoryID();
        var hasNewStory = mCurrentUnlockRoleID == "" && newStory > 0;
        mPhoneStoryID = hasNewStory ? newStory : mCurrentUnlockRoleID == "" && sShowedTime == BeforeOffers ? Book.getPushStoryID() : 0;
        mShowPhone = mPhoneStoryID > 0;
        mHasPushedStory = mShowPhone && !hasNewStory;
        (mBookPart.Active, mPhonePart.Active) = (!mShowPhone, mShowPhone);
        mSignRedPoint.Active = !mShowPhone && newStory > 0;
        if (mShowPhone)
            ShowCaller();
        else
            StopRing();

        mHasUnlockStoryGuide = !hasNewStory || GuideMananger.Instance.HasGuideId(GuideGroup);
        if (!mHasUnlockStoryGuide)
            GuideMananger.Tell(NewStory);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        if (!mShowPhone)
        {
            SoundPlay.PlaySFX(Table.Sound.sfx_unlockStoryTip);
            UIManager.Instance.ShowUI(UIModuleEnum.UIStoryChapterPanel_New, mCurrentUnlockRoleID);
            TableBI.StoryState(BookOpened, 0, 1);
            return;
        }

        base.OnPointerClick(clicked);
        UIManager.Instance.ShowUI(UIModuleEnum.UIStoryPrelusion, mPhoneStoryID, mHasPushedStory, !mHasUnlockStoryGuide);
        if (!mHasPushedStory)
            TableBI.StoryState(CallTaken, mPhoneStoryID, Book.loadData(mPhoneStoryID)?.GetRewardCount ?? 1);

        StopRing();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        StopRing();
    }

    void ShowCaller()
    {
        if (Table.Role.Get(Table.StoryBook.Get(mPhoneStoryID)?.RoleID ?? "") is { } role && Table.Head.Get(role.HeadID) is { } head)
            mImgHead.Sprite = Res.LoadResource<Sprite>("Texture/Base/NpcIcon/" + head.HeadIcon);

        if (Book.hasRung)
            return;

        Book.markRing();
        StopRing();
        ring = Loop.Routines.After(BeforeRing, Ring, this);
    }

    void Ring()
    {
        shake = mPhonePart.ShakeTurn(new Vector3(0, 0, 14), ShakeSeconds, vibrato: 30, fades: false).Repeating(Shakes);
        mRingSource = SoundPlay.PlaySFX(Table.Sound.sfx_juqing_03);
        Device.Vibrate();
    }

    void StopRing()
    {
        ring?.Stop();
        shake.JumpToEnd();
        SoundPlay.StopSFX(mRingSource);
        (ring, mRingSource) = (null, null);
        mPhonePart.Place.LocalTurn = default;
    }
}
