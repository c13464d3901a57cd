namespace Petalwheel.Avatar;

/// <summary>
/// The dressing room. The heroine tries on whatever there is; only what is confirmed, and nothing unpaid, is what she wears from then on.
/// Opened with: nothing; or with where the player comes from (2: a story, whose number and dialogue follow; in a fourth place an event's number).
/// </summary>
public sealed class UIDress : BaseUI
{
    const int FromStory = 2, TypeOfStory = 5, TypeOfOthers = 4;
    const double SureDelay = 1;

    static readonly LoopLocal<(int Act, int Story, int Dialog, int Event)> visit = new();

    [Bind("Role")] DressStage stage = null!;
    [Bind("Front/Menu")] DressMenu menu = null!;
    [Bind("Front/Close")] Button closeButton = null!;
    [Bind("Btn_reset")] Button resetButton = null!;
    [Bind("Sure")] Button sure = null!;
    [Bind("Sure/Cart")] DressCartBadge cartBadge = null!;

    [NotCopied] UIAvatarMenuLogic dressing = null!;
    [NotCopied] bool isFromChoice, isUploadPlay;
    [NotCopied] double canPressSureFrom;
    [NotCopied] Action<string, byte[]?, string>? closeCallback;

    /// <summary>Where the latest visitor came from, for the reports about clothes.</summary>
    public static int Act => visit.Value.Act;
    public static int StoryID => visit.Value.Story;
    public static int StoryDialogId => visit.Value.Dialog;
    public static int ActyID => visit.Value.Event;

    /// <summary>Where the wallpaper hangs; none while no dressing room is open.</summary>
    public static DressStage? BackgroundSprite => UIManager.Instance.Existing()?.GetUI<UIDress>(UIModuleEnum.UIDress) is { stage.Actor: not null } open ? open.stage : null;

    static DressLogic Wardrobe => ActivityManager.Instance.DressLogic;
    static StorageList<int> ChosenWallpaper => StorageManager.User.ExistAvatarWallpaperCur;

    /// <param name="from">Where the player comes from, as the reports number it.</param>
    /// <param name="activity">The event that leads here.</param>
    public static BaseUI? OpenFrom(int from, int activity) => UIManager.Instance.ShowUI(UIModuleEnum.UIDress, from, 0, 0, activity);

    /// <summary>However the room is left, the villa dresses her as she is saved.</summary>
    public override void Hide(bool immediately = false)
    {
        EventDispatcher.TriggerEvent(EventKey.OnRoleAvatarChanged);
        base.Hide(immediately);
    }

    /// <summary>
    /// Makes this a visit for a picture of her in an outfit, which is not saved. The callback hears the picture's name and data and the clothes on it, and an empty name when she leaves.
    /// </summary>
    public void SetIsUpLoadPlay(bool isUpload, Action<string, byte[]?, string>? callback, string outfit = "")
    {
        (isUploadPlay, closeCallback) = (isUpload, callback);
        if (!isUpload || outfit == "")
            return;

        Enter(Wardrobe.GenerateActor(outfit));
        cartBadge.PaidText = "Dressing_Show";
        cartBadge.Refresh();
        EventDispatcher.TriggerEvent(EventKey.OnRefreshDressList);
    }

    protected override void OnAwake()
    {
        closeButton.Clicked += Close;
        resetButton.Clicked += OnBtnResetClick;
        sure.Clicked += OnSure;
        menu.List.Sold += OnSold;
        dressing = new UIAvatarMenuLogic(menu, stage);
        dressing.Changed += cartBadge.Refresh;
        dressing.OnSavingAvatarCallback += OnSaving;
    }

    protected override void OnEnabled()
    {
        EventDispatcher.AddEventListener(EventKey.OnBuyAvatarSuccessedEvent, OnBuyAvatarSuccessedHandler);
        RedPointSystem.Instance.OnRedPointNotifyDataChanged += RefreshRedPointInfo;
    }

    protected override void OnDisabled()
    {
        EventDispatcher.RemoveEventListener(EventKey.OnBuyAvatarSuccessedEvent, OnBuyAvatarSuccessedHandler);
        RedPointSystem.Instance.OnRedPointNotifyDataChanged -= RefreshRedPointInfo;
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        if (objs.Length > 0)
            visit.Value.Act = objs.At(0, 0);

        isFromChoice = objs.Length > 0 && Act == FromStory;
        if (isFromChoice && objs.Length == 3)
            (visit.Value.Story, visit.Value.Dialog) = (objs.At(1, 0), objs.At(2, 0));
        else if (objs.Length == 4)
            visit.Value.Event = objs.At(3, 0);

        (isUploadPlay, cartBadge.PaidText) = (false, "Dressing_Wear");
        canPressSureFrom = Loop.Clocks.Game + (isFromChoice ? SureDelay : 0);
        TableBI.UIAction(1, 2, isFromChoice ? TypeOfStory : TypeOfOthers, 0);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        stage.ShowWallpaper(ChosenWallpaper is [var chosen, ..] ? chosen : DressLogic.DefaultWallpaper);
        var heroine = Wardrobe.CloneShowActor();
        Wardrobe.DeserializeActorAvatarInfo(heroine);
        Enter(heroine);
        dressing.OnShow();
        Hear(EventKey.OnSelectOneDressShop, OnTapped);
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        closeCallback?.Invoke("", null, "");
        closeCallback = null;
    }

    protected override void OnHideEnd()
    {
        dressing.OnHide();
        stage.Leave();
        base.OnHideEnd();
    }

    protected override void OnAndroidExit()
    {
        if (TakesBack())
            Close();
    }

    /// <summary>With her comes an empty cart.</summary>
    void Enter(Actor actor)
    {
        stage.Enter(actor);
        Wardrobe.ShoppingCart = new DressLogic.AvatarShoppingCart(Wardrobe, actor);
        Wardrobe.ShoppingCart.SetDirty();
    }

    /// <summary>One step back, and from the first step out of the room.</summary>
    void Close()
    {
        if (isFromChoice)
            UIConfirmTips.Ask(closeForChoice, static () => { }, LanguageTool.Get("UI_ExitDress"), "Button_ok", "button_Cancel");
        else if (dressing.ExitClick())
            Hide();
    }

    void closeForChoice()
    {
        Hide();
        EventDispatcher.TriggerEvent(EventKey.ChoiceSelectEnd);
    }

    void OnBtnResetClick() => dressing.TakeAllOff();

    /// <summary>Among what the player has, a tap is a choice; in the shop it only tries.</summary>
    void OnTapped(int id, int matIndex)
    {
        if (UserInfo.IsWallpaper(id) && !menu.List.mIsShoShowed)
            KeepWallpaper();
    }

    /// <summary>What hangs there hangs there at the next visit too, if it is the player's.</summary>
    void KeepWallpaper()
    {
        if (!DressLogic.IsUserOwnedAvatarWallpaper(stage.WallpaperCurrentID) || (ChosenWallpaper is [var chosen] && chosen == stage.WallpaperCurrentID))
            return;

        ChosenWallpaper.Clear();
        ChosenWallpaper.Add(stage.WallpaperCurrentID);
    }

    /// <summary>One thing was bought in the list: she wears it from now on.</summary>
    void OnSold(int id)
    {
        if (UserInfo.IsWallpaper(id))
        {
            KeepWallpaper();
        }
        else
        {
            Wardrobe.SerializeActorAvatarInfoSingle(dressing.ActorInfo, id, Act, StoryID, StoryDialogId, ActyID);
            EventDispatcher.TriggerEvent(EventKey.OnBuyAvatarSuccessedEvent, new List<int> { id });
        }

        EventDispatcher.TriggerEvent(EventKey.OnRefreshDressList);
    }

    /// <summary>She is pleased with what she got.</summary>
    void OnBuyAvatarSuccessedHandler(List<int> boughtIds)
    {
        if (boughtIds.Exists(UserInfo.IsWallpaper))
            KeepWallpaper();

        stage.FocusAvatar((int)DressStage.NormalDressCameraId.Default, hasTransition: true,
            () => stage.Actor?.ActorAnimationController.OnAcquireAvatars(boughtIds.Where(static id => !UserInfo.IsWallpaper(id))));
    }

    /// <summary>What comes while the player is here is seen at once, and need not be bought any more. A gift she puts on.</summary>
    void RefreshRedPointInfo(RedPointNotifyDataBase notice)
    {
        if (notice is not OwnedRedPointNotifyData owned)
            return;

        RedPointSystem.Owned.RemoveRedPoint(owned.AvatarID);
        if (stage.Actor is { } heroine && !UserInfo.IsWallpaper(owned.AvatarID) && !stage.IsShown(owned.AvatarID))
        {
            Wardrobe.ChangeAvatar(heroine, owned.AvatarID);
            menu.List.ShowOwned();
        }

        menu.RefreshRedPointForGroup();
        Wardrobe.ShoppingCart!.SetDirty();
        cartBadge.Refresh();
    }

    void OnSure()
    {
        if (Loop.Clocks.Game < canPressSureFrom)
            return;

        dressing.Save();
    }

    void OnSaving(string outfit)
    {
        if (isUploadPlay)
            TakePicture();
        else
            Wear();
    }

    void Wear()
    {
        var hasChanged = Wardrobe.SerializeActorAvatarInfo(dressing.ActorInfo, Act, StoryID, StoryDialogId, ActyID);
        if (isFromChoice)
            closeForChoice();
        else
            Hide();

        if (!hasChanged)
            return;

        UISkinShopItemLockTip.Say(LanguageTool.Get("Change Success"), isLocked: false);
        if (!isFromChoice)
            MapManager.PlayActorParticle(UserInfo.Heroine);
    }

    /// <summary>A picture shows all of her, and nothing swings in it.</summary>
    void TakePicture()
    {
        if (!stage.IsWholeBodyShown)
        {
            dressing.ShowWholeBody();
            return;
        }

        dressing.ActorInfo.ActorAvatarSystem.ResetAnimationToBeginning();
        dressing.ActorInfo.ActorAnimationController.SetCurrentAnimationToEnd();
        Loop.Routines.NextFrame(UploadScreenCapture, this);
    }

    void UploadScreenCapture()
    {
        var (name, picture) = OutfitPictures.Keep(stage.Photograph());
        closeCallback?.Invoke(name, picture, Wardrobe.GetActorAvatarInfo(dressing.ActorInfo));
        Hide();
    }
}
