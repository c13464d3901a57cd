namespace Petalwheel.Avatar;

/// <summary>
/// Lets the player dress a figure: the heart of the dressing room, and of any other screen that has a <see cref="DressMenu"/> and a
/// <see cref="DressStage"/>. It saves no outfit itself; whoever uses it hears of the finished one.
/// </summary>
public sealed class UIAvatarMenuLogic(DressMenu menu, DressStage stage)
{
    /// <summary>The outfit is ready, and all of it is the player's.</summary>
    public event Action<string>? OnSavingAvatarCallback;

    /// <summary>She wears something else, or owns more of it.</summary>
    public event Action? Changed;

    /// <summary>Who is dressed.</summary>
    public Actor ActorInfo => stage.Actor!;

    static DressLogic Wardrobe => ActivityManager.Instance.DressLogic;

    /// <summary>Dresses the figure that stands on the stage.</summary>
    public void OnShow()
    {
        OnHide();
        EventDispatcher.AddEventListener(EventKey.OnDressSelectTypeChange, menu.OnSelectTypeChange);
        EventDispatcher.AddEventListener(EventKey.OnSelectOneDressShop, OnSelectOneDress);
        EventDispatcher.AddEventListener(EventKey.OnCancelOneDressShop, ShowWholeBody);
        EventDispatcher.AddEventListener(EventKey.OnRefreshDressList, Refresh);
        UIEventListener.Get(stage.Object).onClick += ClickRole;
        menu.Begin(stage);
        Changed?.Invoke();
    }

    public void OnHide()
    {
        EventDispatcher.RemoveEventListener(EventKey.OnDressSelectTypeChange, menu.OnSelectTypeChange);
        EventDispatcher.RemoveEventListener(EventKey.OnSelectOneDressShop, OnSelectOneDress);
        EventDispatcher.RemoveEventListener(EventKey.OnCancelOneDressShop, ShowWholeBody);
        EventDispatcher.RemoveEventListener(EventKey.OnRefreshDressList, Refresh);
        UIEventListener.Get(stage.Object).onClick -= ClickRole;
    }

    /// <summary>One step back. True when there is none, and the screen may close.</summary>
    public bool ExitClick()
    {
        if (menu.IsAtFirstLevel)
            return true;

        ClickRole(stage.Object);
        return false;
    }

    /// <summary>Everything off, and the first wallpaper back.</summary>
    public void TakeAllOff()
    {
        Wardrobe.PutOffAllAvatar(ActorInfo);
        stage.ShowWallpaper(DressLogic.DefaultWallpaper);
        ActorInfo.PlayAvatarSystemAnimation();
        ShowChange();
    }

    /// <summary>Hands the outfit on. What is not paid for is offered first; votes that the old outfit got would be lost, so the player is asked.</summary>
    public void Save(int votes = 0)
    {
        if (Wardrobe.ShoppingCart is { ShoppingList.Count: > 0 })
        {
            UIManager.Instance.ShowUI(UIModuleEnum.UIDressConfirmBuy);
            return;
        }

        var outfit = Wardrobe.GetActorAvatarInfo(ActorInfo);
        if (votes == 0)
            HandOn();
        else
            UIManager.Instance.ShowUI<UIConfirmRemoveOutfit>(UIModuleEnum.UIConfirmRemoveOutfit)?.SetData(votes, 0, 0, LanguageTool.Get("Activity_Dice_07"), HandOn, null);

        void HandOn() => OnSavingAvatarCallback?.Invoke(outfit);
    }

    public void ShowWholeBody() => stage.FocusAvatar((int)DressStage.NormalDressCameraId.Default, hasTransition: true);

    void OnSelectOneDress(int dressId, int matIndex)
    {
        stage.TryOn(dressId);
        ShowChange();
    }

    void ShowChange()
    {
        menu.List.RefreshAvatarIconState();
        Changed?.Invoke();
    }

    void Refresh()
    {
        menu.List.RefreshDressList();
        Changed?.Invoke();
    }

    void ClickRole(SceneObject figure)
    {
        menu.Back();
        ShowWholeBody();
    }
}
