namespace Petalwheel.Wordplay;

/// <summary>A level of an event that has its own.</summary>
public class UIActivityPlay : BasePlay
{
    protected override void OnInitData()
    {
        curLevelIsNewest = true;
        base.OnInitData();
    }

    /// <summary>Whoever comes from the Night at the Cove, or the Room by Design, is told once what these levels are good for.</summary>
    protected override void HandleActivityData()
    {
        ActivityLogic? activity = LevelManager.CurActivityId.Kind switch
        {
            Core.ActivityId.PaidCutScene_2 => ActivityManager.Instance.BeachCutSceneActivityLogic,
            Core.ActivityId.Renovation => ActivityManager.Instance.RenovationActivityLogic,
            _ => null,
        };
        if (activity is { IsOpen: true, IsEnterLevelTip: false })
            activity.IsEnterLevelTip = ShowEnterTip($"{Const.ActivityUIPath}CommonUI/{activity.TypeID}");
    }
}
