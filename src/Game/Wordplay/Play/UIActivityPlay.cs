using System.Globalization;

namespace Petalwheel.Wordplay;

/// <summary>A level of an event that has its own.</summary>
public class UIActivityPlay : BasePlay
{
    [Bind("UILayer/StatusBar (1)/Content/Level")] protected Text levelTxt = null!;

    public override void Startup()
    {
        base.Startup();
        LevelStat.SetStart(SystemClock.Now);
    }

    protected override void OnInitData()
    {
        curLevelIsNewest = true;
        base.OnInitData();
        levelTxt.Value = string.Format(CultureInfo.InvariantCulture, LanguageTool.Get("Main_Level"), GetCurLevel());
    }

    /// <summary>Whoever comes from the Night at the Cove is told once what these levels are good for.</summary>
    protected override void HandleActivityData()
    {
        var night = ActivityManager.Instance.BeachCutSceneActivityLogic;
        if (LevelManager.CurActivityId.field1 == (int)Core.ActivityId.PaidCutScene_2 && night is { IsOpen: true, IsEnterLevelTip: false })
            night.IsEnterLevelTip = ShowEnterTip($"{Const.ActivityUIPath}CommonUI/{night.TypeID}");
    }
}
