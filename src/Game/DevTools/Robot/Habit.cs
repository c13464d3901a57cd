namespace Petalwheel.DevTools;

/// <summary>Something that players do on a screen.</summary>
/// <param name="Screen">The last part of the screen's name.</param>
/// <param name="Button">The name of what they press; none for a screen that they leave alone.</param>
/// <param name="Sign">A child of the button that has to be seen, such as a badge.</param>
/// <param name="When">What else has to hold.</param>
sealed record Habit(string Screen, string? Button = null, string? Sign = null, Func<bool>? When = null)
{
    public const int Never = int.MaxValue;

    /// <summary>What comes first is done first. Screens that are not listed come before all.</summary>
    static readonly Habit[] all =
    [
        new("UITopBar"),
        new("UILockRoom"),
        new("UICommonPlay", "Cell", When: MayPickLetter),
        new("UISpaciousMainCollectPlay", "Cell", When: MayPickLetter),
        new("UISeriaLLevelsPlay", "Cell", When: MayPickLetter),
        new("UIUpStepPlay", "Anywhere"),
        new("UIActivityTimeLimitedPlay", "Cell", When: MayPickLetter),
        new("UIActivityTourMatchPlay", "Cell", When: MayPickLetter),
        new("UIPalettePlay"),
        new("UIPaletteLimitPlay"),
        new("UIPalettePlayLayout"),
        new("UIGameLogin", "Start"),
        new("UIDialog", "EventMaskBtn"),
        new("UISetName", "Ok"),
        new("UISetSkin", "Sure"),
        new("UIDress", "Sure"),
        new("UITask", "Complete"),
        new("UITask", "Start_NoTimeBack"),
        new("UITask", "Start_TimeBack"),
        new("UITask", "Run_TimeBack"),
        new("UITask", "Close"),
        new("UITaskLeftTimeBubble", "Complete"),
        new("UIActivityEntry", "Close"),
        new("UITimeLimitedLvlMain", "Back"),
        new("UILocalTraffickingSell", "Close"),
        new("UIAvatarLeaderboardMain", "BtnBack"),
        new("UITournamentRank", "bt_close"),
        new("UITournamentRankShow", "btclose"),
        new("UIGameWinNew", "Confirm"),
        new("UIGameWinTour", "BackHome"),
        new("UIBuyAdTip", "Close"),
        new("UIDailyChallengePanel", "Close"),
        new("UIStoryChapterPanel_New", "Close"),
        new("UIStoryDetail", "Close"),
        new("UIAdsLovePackage", "Watch"),
        new("UIPreciousAds", "Close"),
        new("UIShop", "Close"),
        new("UISaveMoneyCard", "Close"),
        new("UIGiftLimit", "Close"),
        new("UISnowParcel", "Close"),
        new("UIBlossomParcel", "Close"),
        new("UILanternParcel", "Close"),
        new("UIHarvestParcel", "Close"),
        new("UILimitGiftList", "Close"),
        new("UIMysteriousPackage", "Ok"),
        new("UIPaidCutScene", "Close"),
        new("UIPaidCutsceneMapImage"),
        new("UIHalloweenMapImage"),
        new("UIGameWinUpStep", "NextLevel"),
        new("UIMainGameView", "TaskBtn", "New"),
        new("UIMainGameView", "TaskBtn", "Ready"),
        new("UIMainGameView", "TaskBtn", When: CanHurryWork),
        new("UIMainGameView", "PlayBtn"),
    ];

    /// <summary>The place of a button among all habits.</summary>
    public static int RankOf(SceneObject button, BaseUI? screen)
    {
        if (screen is null)
            return Never;

        var name = screen.m_PrefabName[(screen.m_PrefabName.LastIndexOf('/') + 1)..];
        if (!Array.Exists(all, habit => habit.Screen == name))
            return -1;

        var rank = Array.FindIndex(all, habit => habit.Screen == name && habit.Button == button.Name && (habit.Sign is null || button.Child(habit.Sign) is { IsActiveInTree: true }) && habit.When?.Invoke() != false);
        return rank < 0 ? Never : rank;
    }

    /// <summary>The Magnifier waits for a letter. At other times a tap on one only explains its word.</summary>
    static bool MayPickLetter() => LevelManager.CurBasePlay is BasePlay { CellPicked: not null };

    /// <summary>The player has the coins to finish something at once.</summary>
    static bool CanHurryWork() => DataManager.taskInfo.GetBuildingTasks().Exists(static id =>
        DataManager.taskInfo.TaskLeftTime(id) > 0 && DataManager.userInfo.Coins >= Table.Task.Get(id)!.SpeedUp);
}
