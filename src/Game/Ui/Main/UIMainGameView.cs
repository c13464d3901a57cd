/*
 * Decides which feature buttons stand over the villa and brings them in and out. OnAwake gathers
 * the buttons below it and hides them; at each show PlayAniNew asks every button whether it is
 * wanted. Buttons of the right bag are handed to UIMainGameRightBag, the others slide in from
 * their own side. When the view hides, watching ends, the bag lets go of its buttons, and all are
 * hidden at once.
 */
using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>What lies over the villa while the player looks at it: the buttons of all features that want to be there.</summary>
public sealed class UIMainGameView : BaseUI
{
    /// <summary>Nothing can be touched while the buttons come and go.</summary>
    const double UntouchableSeconds = 0.5;

    [Bind("Portrait")] Button portrait = null!;
    [Bind("Portrait/Head")] ProfileItem head = null!;
    [Bind("RoomRewardsContent")] SceneObject roomRewards = null!;
    [Bind("RoomRewardsContent/RoomRewards")] SideButtonUnlockFurnitureRewards roomTrack = null!;
    [Bind("RightBtns")] SceneObject rightBtnContentRectTrans = null!;
    [Bind("LeftTopBtns")] SceneObject leftTopBtnContentRectTrans = null!;
    [Bind("RightPouchBg")] UIMainGameRightBag uiMainGameRightbag = null!;

    [NotCopied] List<BaseSideButton> sideBtnList = [];

    protected override void OnAwake()
    {
        // On such screens the things at the top and right are moved down by the height of the
        // chin.
        if (Utils.IsChinScreen())
        {
            foreach (var thing in (SceneObject[])[rightBtnContentRectTrans, leftTopBtnContentRectTrans, portrait.Object, roomRewards, uiMainGameRightbag.Object])
                thing.Box.AnchoredPosition -= new Vector2(0, Const.ChinHeight);
        }

        portrait.Clicked += OpenProfile;
        sideBtnList = Object.GetAllBelow<BaseSideButton>();
        // The first SetVisible also makes a button remember its resting place and hook up its
        // touches, so this comes before any sliding.
        sideBtnList.ForEach(static button => button.SetVisible(false, true));
        UITopBar.Instance.ForceRefresh();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        head.InitData(DataManager.userInfo.HeadIconID);
        head.ShowNew(DataManager.ProfileInfo.IsRed);
        // The order matters: OnShow empties the bag's list, PlayAniNew fills it, and Init sorts
        // and measures what is there.
        uiMainGameRightbag.OnShow();
        PlayAniNew();
        uiMainGameRightbag.Init();
        sideBtnList.ForEach(static button => button.Watch(true));
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        EventDispatcher.TriggerEvent(EventKey.UIMainViewShowEnd);
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        sideBtnList.ForEach(static button => button.Watch(false));
        uiMainGameRightbag.OnHide();
        sideBtnList.ForEach(static button => button.SetVisible(false, true));
    }

    /// <summary>What tells of the room's next present goes first.</summary>
    protected override void OnAndroidExit()
    {
        // TakesBack is asked only while the tip is open; otherwise the base handles the key.
        if (roomTrack.IsTipOpen && TakesBack())
            roomTrack.OpenTipBG(false);
        else
            base.OnAndroidExit();
    }

    /// <summary>The view itself does not move.</summary>
    protected internal override void PlayAnimation(Action callback, bool isEnter)
    {
        var screens = UIManager.Instance;
        // The mask is set and lifted under the same name. The callback runs at once, so the show
        // or hide goes on while touches are still blocked.
        screens.MaskUI(true, nameof(UIMainGameView));
        callback();
        Loop.Routines.After(UntouchableSeconds, () => screens.MaskUI(false, nameof(UIMainGameView)), screens, realTime: true);
    }

    /// <summary>The player has chosen another language.</summary>
    internal void Translate() => sideBtnList.ForEach(static button => button.Translate());

    /// <summary>Lets each button come or go, as its feature wants. One that fails does not keep the others away.</summary>
    void PlayAniNew()
    {
        // One counter for each side, indexed by the enum's value, which runs from 0 without gaps.
        var shown = new int[Enum.GetValues<SideButtonDirType>().Length];
        foreach (var button in sideBtnList)
            GameLoop.Guard(button, () => Show(button, shown));
    }

    void Show(BaseSideButton button, int[] shown)
    {
        var isWanted = button.IsWanted;
        if (button.m_DirType == SideButtonDirType.Right_Tool)
        {
            // An unwanted one needs nothing here, since OnAwake or the last hide has already
            // hidden it.
            if (isWanted)
                uiMainGameRightbag.AddToShowBtn(button);

            return;
        }

        // Only wanted buttons take a number, so the slide has no pauses: three at the right get 0,
        // 1 and 2 and start after 0, 0.1 and 0.2 seconds.
        if (isWanted)
            button.m_Priority = shown[(int)button.m_DirType]++;

        // A button neither wanted nor shown is left alone, so it does not slide out or run its
        // hide hooks for nothing.
        if (isWanted || button.IsShown)
            button.SetVisible(isWanted, false);
    }

    static void OpenProfile()
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_btn_normal);
        if (UIManager.HasScreen(UIModuleEnum.RoleSetting))
            UIProfileSetting.Open();
    }
}
