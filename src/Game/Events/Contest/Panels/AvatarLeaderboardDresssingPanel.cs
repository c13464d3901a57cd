/*
 * Runs the wardrobe menu on the contest's own figure and uploads what is saved there. InitPanel
 * builds the menu logic and wires the buttons; OnPanelShow gives the wardrobe a cart for this
 * figure and then shows the menu. A tap on the sure button goes through Send to the menu's Save,
 * whose callback uploads the outfit, and the answer either leads back to the main panel or leaves
 * this one open.
 */
namespace Petalwheel.Events;

/// <summary>The dressing room within the contest. What is made here is sent to it; in the villa she stays as she is.</summary>
public sealed class AvatarLeaderboardDresssingPanel : AvatarLeaderboardPanelBase
{
    [Bind("Menu")] DressMenu menu = null!;
    [Bind("Btn_reset")] Button reset = null!;
    [Bind("Sure")] Button sure = null!;
    [Bind("Sure/Cart")] DressCartBadge cartBadge = null!;
    [Bind("theme/txt_theme")] Text theme = null!;

    [NotCopied] UIAvatarMenuLogic dressingMenuLogic = null!;

    public override AvatarLeaderboardPanel PanelType => AvatarLeaderboardPanel.DRESSING;
    public override TopBarType TopBar => TopBarType.Coin | TopBarType.Flower | TopBarType.Ornament | TopBarType.ACoin;

    static DressLogic Wardrobe => ActivityManager.Instance.DressLogic;

    public override void InitPanel(UIAvatarLeaderboardMain ownerUILogic)
    {
        base.InitPanel(ownerUILogic);
        dressingMenuLogic = new UIAvatarMenuLogic(menu, UILogic.Avatar3DObject);
        dressingMenuLogic.Changed += cartBadge.Refresh;
        dressingMenuLogic.OnSavingAvatarCallback += OnSavingAvatarHandler;
        menu.List.Sold += _ => EventDispatcher.TriggerEvent(EventKey.OnRefreshDressList);
        reset.Clicked += dressingMenuLogic.TakeAllOff;
        sure.Clicked += Send;
    }

    public override void OnPanelShow()
    {
        base.OnPanelShow();
        UILogic.Avatar3DObject.MakeRoom(isCentred: false);
        theme.Value = Contest.Theme;
        // The cart is bound to an actor, so each showing sets one for the contest's figure, before
        // the menu is shown.
        Wardrobe.ShoppingCart = new DressLogic.AvatarShoppingCart(Wardrobe, UILogic.AvatarLeaderboardActor);
        Wardrobe.ShoppingCart.SetDirty();
        dressingMenuLogic.OnShow();
    }

    public override void OnButtonExitClick()
    {
        // The menu may refuse to close; the panel then stays.
        if (dressingMenuLogic.ExitClick())
            base.OnButtonExitClick();
    }

    protected override void OnPanelHide()
    {
        dressingMenuLogic.OnHide();
        UILogic.ShowWallpaper();
        base.OnPanelHide();
    }

    /// <summary>The same outfit keeps its votes.</summary>
    void Send()
    {
        var own = AvatarLeaderboardActivityLogic.SelfAvatarLeaderboardData;
        // Compared as sets, so the order of the clothes does not count: "1,3" equals "3,1".
        var isSame = Wardrobe.GetActorAvatarInfo(UILogic.AvatarLeaderboardActor).Split(',').ToHashSet().SetEquals(own.PlayerAvatarInfo.Split(',', StringSplitOptions.RemoveEmptyEntries));
        // Save hears how many votes are at stake: 0 for an unchanged outfit, otherwise the likes
        // the present one has.
        dressingMenuLogic.Save(isSame ? 0 : own.PlayerVotingCount);
    }

    void OnSavingAvatarHandler(string outfit)
    {
        // Stays off until the answer comes, so one outfit is not sent twice by quick taps.
        sure.Enabled = false;
        AvatarLeaderboardActivityLogic.UploadAvatar(outfit, OnAnswer);
    }

    /// <summary>What did not arrive stays on the figure, to be sent again.</summary>
    void OnAnswer(bool hasArrived)
    {
        // Comes before the check below, or a panel left while waiting would show a dead button
        // when opened again.
        sure.Enabled = true;
        if (!Object.IsActiveInTree)
            return;

        // The success message is handed over as a callback for the opening of the main panel; a
        // failure is told right here.
        if (hasArrived)
            UILogic.OpenSubPanel(AvatarLeaderboardPanel.MAIN, () => Say("Contest_Sent"));
        else
            Say("Contest_NotSent");

        static void Say(string key) => UISkinShopItemLockTip.Say(LanguageTool.Get(key), isLocked: false);
    }
}
