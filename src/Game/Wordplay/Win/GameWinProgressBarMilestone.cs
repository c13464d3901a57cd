namespace Petalwheel.Wordplay;

/// <summary>Leads to the next level of the story that unlocks something: a feature, a chapter of someone's story, a garment.</summary>
public sealed class GameWinProgressBarMilestone : GameWinProgressBar
{
    const string StoryMilestone = "501";

    [Bind("Slider")] SceneObject sliderRoot = null!;

    /// <summary>Takes the place of the bar when a garment is unlocked.</summary>
    [Bind("Dress")] SceneObject dressUnlockRoot = null!;
    [Bind("Dress/Icon")] Picture dressUnlockIcon = null!;
    [Bind("Dress/Text")] Text dressText = null!;

    [NotCopied] List<TableLevelProgressMilestone> milestoneList = [];
    [NotCopied] TableLevelProgressMilestone? reached;

    protected override string Title => "Win_NextMilestone";

    public override bool IsEnable
    {
        get
        {
            var won = DataManager.userInfo.Level - 1;
            return base.IsEnable && GetNextLockedMilestone(won) is not null && ConditionManager.Instance.CheckCondition(milestoneList[0].ConditionID);
        }
    }

    /// <summary>A garment was unlocked.</summary>
    public bool CheckIsAvatarUnlock() => reached is not null && IsAvatar(reached);

    public override void Init(int curLevel)
    {
        milestoneList = Table.LevelProgressMilestone.GetOpenedList().FindAll(static row => UIManager.HasScreen(ScreenOf(row)));
        base.Init(curLevel);
        if (!IsEnable || GetNextLockedMilestone(curLevel) is not { } goal)
            return;

        reached = goal.Level == curLevel ? goal : null;
        if (GetNextLockedMilestone(curLevel + 1) is { } next)
            (_nextPoints, _nextIconPath) = (next.Level, PathOf(next));

        var isDress = CheckIsAvatarUnlock();
        (sliderRoot.Active, dressUnlockRoot.Active) = (!isDress, isDress);
        InitData(curLevel, goal.Level, milestoneList.FindLast(row => row.Level < curLevel)?.Level ?? 0, PathOf(goal));
        if (isDress)
        {
            dressUnlockIcon.Sprite = Icon.Sprite;
            dressText.Value = LanguageTool.Get(CheckIsAvatarPartNewGoodsUnlock() ? "Win_NewDress" : "Milestone_DressingRoom");
        }

        if (CheckIsAvatarPartNewGoodsUnlock())
            RedPointSystem.Instance.OnRedPointNotifyDataChange(new FirstUnlockRedPointNotifyData(CategoryOf(reached!)));
        else if (reached is not null)
            CalmVisit.NoteShown();
    }

    public override void ProgressAnim(Action? callback)
    {
        if (!CheckIsAvatarUnlock() || !IsEnable)
            base.ProgressAnim(callback);
        else if (!IsManual)
            ExecuteTrigger();
    }

    /// <summary>Tells what is unlocked. A new chapter is opened at once, if the player wants so; for that the level is left.</summary>
    protected override void Trigger(Action? callback)
    {
        if (reached is null || CheckIsAvatarPartNewGoodsUnlock())
            return;

        Action confirm = reached.FuncArg is [StoryMilestone, var role, _] ? () =>
        {
            PopStackManager.Instance.EnQueue(UIModuleEnum.UIStoryChapterPanel_New, role, IndexOf(reached));
            callback?.Invoke();
        } : () => { };
        UIFuncUnlockTip.Open(reached.FuncArg, confirm, CheckIsAvatarUnlock() ? null : NextProgress);
    }

    /// <summary>It lies in a part of the wardrobe, which says so itself.</summary>
    bool CheckIsAvatarPartNewGoodsUnlock() => CheckIsAvatarUnlock() && CategoryOf(reached!) != 0;

    /// <summary>The first milestone from a level on that is not reached yet. A chapter can be bought before its time.</summary>
    TableLevelProgressMilestone? GetNextLockedMilestone(int level) => milestoneList.Find(row => row.Level >= level && !IsMilestonePreActive(row));

    static bool IsMilestonePreActive(TableLevelProgressMilestone row)
    {
        if (row.FuncArg is not [StoryMilestone, var role, ..] || StorageManager.User.BuyChapter.Count == 0)
            return false;

        var chapters = Table.StoryBook.GetAll().FindAll(chapter => chapter.RoleID == role);
        return chapters.Count > 0 && DataManager.userInfo.HasBuyChapter(chapters[Math.Min(chapters.Count - 1, IndexOf(row))].Id);
    }

    /// <summary>Where it can be seen what a milestone unlocks. One whose screen this version of the game lacks promises nothing.</summary>
    static string ScreenOf(TableLevelProgressMilestone row) => row.FuncArg[0] switch
    {
        StoryMilestone => UIModuleEnum.UIStoryChapterPanel_New,
        "Milestone_FlowerShop" => UIModuleEnum.UISkinShop_New,
        "Milestone_HarbourCup" => UIModuleEnum.UITournamentRank,
        _ => UIModuleEnum.UIDress,
    };

    static int IndexOf(TableLevelProgressMilestone chapter) =>
        int.TryParse(chapter.FuncArg.ElementAtOrDefault(2), out var index) ? Math.Max(0, index) : 0;

    static bool IsAvatar(TableLevelProgressMilestone row) => row.FuncArg is [var kind, ..] && kind == $"{Table.GoodsId.Avatar}";

    /// <summary>The clothes that a garment stands for in the dressing room; 0 when it is the room itself that opens.</summary>
    static int CategoryOf(TableLevelProgressMilestone row) =>
        int.TryParse(row.FuncArg.ElementAtOrDefault(2), out var garment) ? Table.Dress.Get(garment)?.AvatarPartID ?? garment : 0;

    static string PathOf(TableLevelProgressMilestone row) => PathMapper.GetSettlementDressPartIcon(row.MilestoneIcon);
}
