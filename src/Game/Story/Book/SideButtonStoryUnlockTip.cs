/*
 * Decides anew at each showing whether the button is a book or a ringing telephone. OnShowBegin
 * asks StoryManager for news, sets phoneStoryID and showPhone from it, and starts or stops the
 * ring. OnPointerClick relies on these fields: it opens the book, or the call for phoneStoryID.
 * StopRing ends sound and shaking whenever the call is taken, the button is disabled or the book
 * returns.
 */
using System.Numerics;

namespace Petalwheel.Story;

/// <summary>Opens the story book. When there is a new story, or one is offered, it is a ringing telephone instead, and its owner tells of the story.</summary>
public sealed class SideButtonStoryUnlockTip : BaseSideButton
{
    const int GuideGroup = 10014, BookOpened = 8, CallTaken = 9, BeforeOffers = 2, Shakes = 3;
    const double BeforeRing = 2, ShakeSeconds = 1;
    const string NewStory = "5001";

    static readonly LoopLocal<int> sShowedTime = new();

    [Bind("Icon")] SceneObject bookPart = null!;
    [Bind("Halo")] SceneObject signHalo = null!;
    [Bind("Badge")] SceneObject signRedPoint = null!;
    [Bind("Phone")] SceneObject phonePart = null!;
    [Bind("Phone/Face/Head")] Picture headImage = null!;

    [NotCopied] string currentUnlockRoleID = "";
    [NotCopied] int phoneStoryID;
    [NotCopied] bool hasPushedStory, showPhone, hasUnlockStoryGuide;
    [NotCopied] Playback? ringSource;
    [NotCopied] ScheduledCall? ring;
    [NotCopied] Tween shake;

    static StoryManager Book => StoryManager.Instance;

    /// <summary>Opens the book at a character, and on top of it the story at which they are, as soon as its pictures are here.</summary>
    public static void OpenStoryDetail(string roleId)
    {
        UIStoryChapterPanel_New.Open(roleId);
        if (AssetBundleManager.Instance.IsAssetDone(DownloadKey.STORY_ROLE + roleId))
            UIStoryDetail.Open(roleId);
    }

    public override bool IsEnable() =>
        Book.roleStoryDic.Count > 0 && ConditionManager.Instance.CheckCondition(Table.UnlockConfig.CharacterStoryButtonUnLockConditionID);

    /// <summary>Somebody new stands in the book; a new story of someone known is told on the telephone; otherwise somebody may offer an old one.</summary>
    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        // The count stops at 2, so offers are considered from the second showing on.
        sShowedTime.Value = Math.Min(sShowedTime.Value + 1, BeforeOffers);
        // Must run first: it fills the lists of new stories and roles that the next lines read.
        Book.checkStoryUnlock();
        currentUnlockRoleID = Book.getLastUnlockRoleID();
        var newStory = Book.getEarliestUnlockStoryID();
        var hasNewStory = currentUnlockRoleID == "" && newStory > 0;
        // Somebody new rules out both kinds of call. With nobody new, a new story goes before an
        // offer; 0 or less means that the book is shown.
        phoneStoryID = hasNewStory ? newStory : currentUnlockRoleID == "" && sShowedTime.Value == BeforeOffers ? Book.getPushStoryID() : 0;
        showPhone = phoneStoryID > 0;
        hasPushedStory = showPhone && !hasNewStory;
        (bookPart.Active, phonePart.Active) = (!showPhone, showPhone);
        signRedPoint.Active = signHalo.Active = !showPhone && newStory > 0;
        if (showPhone)
            ShowCaller();
        else
            StopRing();

        // False only for a new story whose guide the player has not had. The click then passes it
        // on, negated, so that this first call is accepted by itself.
        hasUnlockStoryGuide = !hasNewStory || GuideMananger.Instance.HasGuideId(GuideGroup);
        if (!hasUnlockStoryGuide)
            GuideMananger.Tell(NewStory);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        if (!showPhone)
        {
            SoundPlay.PlaySFX(Table.Sound.sfx_unlockStoryTip);
            UIStoryChapterPanel_New.Open(currentUnlockRoleID);
            TableBI.StoryState(BookOpened, 0, 1);
            return;
        }

        base.OnPointerClick(clicked);
        UIStoryPrelusion.Open(phoneStoryID, hasPushedStory, autoAccept: !hasUnlockStoryGuide);
        if (!hasPushedStory)
            TableBI.StoryState(CallTaken, phoneStoryID, Book.loadData(phoneStoryID)?.GetRewardCount ?? 1);

        StopRing();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        StopRing();
    }

    void ShowCaller()
    {
        // If a row is missing on the way from story to role to head, the picture keeps what it
        // showed before.
        if (Table.Role.Get(Table.StoryBook.Get(phoneStoryID)?.RoleID ?? "") is { } role && Table.Head.Get(role.HeadID) is { } head)
            headImage.Sprite = Res.LoadResource<Sprite>("Texture/Base/NpcIcon/" + head.HeadIcon);

        // The caller's picture is set at each showing, but sound and shaking wait until resetRing
        // has cleared this mark.
        if (Book.hasRung)
            return;

        Book.markRing();
        StartRing();
    }

    void StartRing()
    {
        StopRing();
        ring = Loop.Routines.After(BeforeRing, LoopRing, this);
    }

    void LoopRing()
    {
        shake = phonePart.ShakeTurn(new Vector3(0, 0, 14), ShakeSeconds, vibrato: 30, fades: false).Repeating(Shakes);
        ringSource = SoundPlay.PlaySFX(Table.Sound.sfx_juqing_03);
        Device.Vibrate();
    }

    void StopRing()
    {
        // Also cancels a ring that is still waiting out its two seconds. It is called with nothing
        // ringing too, hence the null check.
        ring?.Stop();
        shake.JumpToEnd();
        SoundPlay.StopSFX(ringSource);
        (ring, ringSource) = (null, null);
        // Sets the telephone upright, in whatever turn the shaking has left it.
        phonePart.Place.LocalTurn = default;
    }
}
