namespace Petalwheel.Ui;

/// <summary>Dims everything behind the topmost screen that wants it, and closes that screen when it is tapped and allows it, but not by the second click of what has opened it.</summary>
public sealed class UIMaskPanelControl : Component, IQuestion
{
    const float MaskAlpha = 0.5f, DarkMaskAlpha = 0.7f;

    /// <summary>The mask stays where it is when these come and go.</summary>
    static readonly string[] ignoreControlMask =
        [UIModuleEnum.UIBlackBar, UIModuleEnum.UIBubble, UIModuleEnum.UIMainGameView, UIModuleEnum.CommonPlay, UIModuleEnum.DailyPuzzlePlay];

    static readonly HashSet<string> darkScreens =
    [
        "Tips/UIGameFailed", "Tips/UIConfirmUpStepFailedTips", "Tournament/UITournamentGetReward", "Tips/UIConfirmTourTicketBuy",
        "Monopoly/UIMonopolyChallenge", "Monopoly/UIMonopolyDiscountGift", "Monopoly/UIMonopolyDoubleReward", "Monopoly/UIMonopolyGetReward",
        "Monopoly/UIMonopolyLuckyWheel", "Monopoly/UIMonopolyShop", "Monopoly/UIMonopolyWatchAds",
    ];

    [Bind] Picture maskBg = null!;

    /// <summary>What the next tap does. One tap closes one screen.</summary>
    [NotCopied] Action? maskBgClickEvent;

    static UIManager Screens => UIManager.Instance;

    protected override void OnCreated() => UIEventListener.Get(Object).onClick += MaskBgClick;

    /// <summary>Finds its place anew after a screen came or went.</summary>
    public void UpdateMaskBg(BaseUI? sourceBaseUI)
    {
        if (sourceBaseUI is not null && ignoreControlMask.Contains(sourceBaseUI.m_PrefabName))
            return;

        var target = Screens.UIModulesList.FindLast(static screen => Screens.IsUIVisible(screen) && !screen.m_UIDetail.m_HideMaskBg);
        maskBgClickEvent = target is { m_UIDetail.m_ClickMaskBgHide: true } ? target.OnCloseTrigger : null;
        Object.Active = target is not null;
        if (target is null)
            return;

        maskBg.Alpha = GetMaskAlpha(target);
        Object.SetParent(Screens.GetLayerParent(target), keepWorldPlace: false);
        Object.MoveToFront();
        Object.Position = target.Object.Position;
    }

    static float GetMaskAlpha(BaseUI screen) => darkScreens.Contains(screen.m_PrefabName) ? DarkMaskAlpha : MaskAlpha;

    void MaskBgClick(SceneObject mask)
    {
        var close = maskBgClickEvent;
        maskBgClickEvent = null;
        close?.Invoke();
    }
}
