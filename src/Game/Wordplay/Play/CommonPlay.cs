using System.Globalization;

namespace Petalwheel.Wordplay;

/// <summary>An ordinary level of the story.</summary>
public class CommonPlay : BasePlay
{
    [Bind("UILayer/StatusBar (1)/Content/Level")] Text levelTxt = null!;

    public override void Startup()
    {
        if (CurLevelDifficulty is { } degree)
            LoadLevelRes(degree);

        base.Startup();
        LevelStat.SetStart(SystemClock.Now);
        if (GetCurLevel() == 1)
            KeepToTheWheel();
    }

    public override void ExitLevel()
    {
        HandleFlyData();
        base.ExitLevel();
    }

    protected override void OnInitData()
    {
        base.OnInitData();
        FinishLayout = TryShowUILevelHardTip;
        levelTxt.Value = string.Format(CultureInfo.InvariantCulture, LanguageTool.Get("Main_Level"), DataManager.userInfo.Level);
    }

    protected override void ReadProgressData()
    {
        curLevelIsNewest = DataManager.userInfo.Level == GetCurLevel();
        base.ReadProgressData();
    }

    void TryShowUILevelHardTip()
    {
        if (CurLevelDifficulty is { Difficulty.field1: 0, Reward.Count: > 0 })
            ShowHardTip(null, closesItself: !isEnterTip);
    }

    /// <summary>In the very first level there is only the wheel.</summary>
    void KeepToTheWheel()
    {
        m_SettingBtnObj_new.Enabled = false;
        UITopBar.Instance.EnableBtnClick(TopBarType.Coin, false);
    }
}
