namespace Petalwheel.Wordplay;

/// <summary>An ordinary level of the story.</summary>
public class CommonPlay : BasePlay
{
    /// <summary>Counters that lead nowhere while this level is played.</summary>
    [NotCopied] List<BaseTopBarItem> barItems = [];

    public override void Startup()
    {
        base.Startup();
        if (GetCurLevel() == 1)
            KeepToTheWheel();
    }

    public override void ExitLevel()
    {
        HandleFlyData();
        base.ExitLevel();
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        UITopBar.Instance.BackLastClickState(barItems);
    }

    protected override void OnInitData()
    {
        base.OnInitData();
        FinishLayout = Introduce;
    }

    protected override void ReadProgressData()
    {
        curLevelIsNewest = DataManager.userInfo.Level == GetCurLevel();
        base.ReadProgressData();
    }

    protected override void HandleActivityData() => LayCollects();

    /// <summary>Shows what is new on the screen, then how hard the level is; one after the other, and after what the board itself has to explain.</summary>
    void Introduce()
    {
        if (UIManager.Instance.GetUI("UIEnterLevelTip") is { IsOpen: true } explanation)
        {
            explanation.closedEvent += Introduce;
            return;
        }

        var (player, opened) = (DataManager.userInfo, Table.UnlockConfig);
        BaseUI? tip = null;
        if (GetCurLevel() == opened.CommonLevelFirstShowExtraWordLvl && player.CheckCanShowCommonLevelFirstExtraWordTips())
            tip = UIEnterLevelExtraWordTip.Open(extraWordBtnObj.Place.Position);
        else if (GetCurLevel() == opened.CommonLevelFirstShowFlowerComboLvl && player.CheckCanShowCommonLevelFirstFlowerTips())
            tip = UIEnterLevelFlowerTip.Open(flowerTxt.Place.Position);

        if (tip is null)
            TryShowUILevelHardTip();
        else
            tip.closedEvent += TryShowUILevelHardTip;
    }

    void TryShowUILevelHardTip()
    {
        if (CurLevelDifficulty is { Difficulty.field1: 0, Reward.Count: > 0 })
            UILevelHardTip.Open(CurLevelDifficulty, null, closesItself: !isEnterTip);
    }

    /// <summary>In the very first level there is only the wheel.</summary>
    void KeepToTheWheel()
    {
        foreach (var button in (Component?[])[m_SettingBtnObj_new, dicBtnObj.Get<Button>(), extraWordBtnObj.Get<Button>(), pan.ShuffleBtn])
            button?.Enabled = false;

        barItems = UITopBar.Instance.EnableBtnClick(TopBarType.Coin, false);
    }
}
