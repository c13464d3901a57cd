namespace Petalwheel.Events;

/// <summary>The page of the ladybird hunt: how many have been found, and what they lead to.</summary>
public sealed class UIHardLevelCollectActivity : BaseActivityEntry
{
    [Bind("Time/Text")] UICountDown CountDown = null!;
    [Bind("Help")] Button helpBtn = null!;
    [Bind("Counter/Icon")] Picture CollectIcon = null!;
    [Bind("Counter/Text")] Text ProgressTxt = null!;
    [Bind("Rows")] SmallTargetList rows = null!;
    [Bind("Play")] SceneObject EnterLevelBtn = null!;

    [NotCopied] HardLevelCollectActivityLogic logic = null!;

    public override void InitData(object?[] objs)
    {
        base.InitData(objs);
        logic = (HardLevelCollectActivityLogic)objs[0]!;
        CollectIcon.Sprite = logic.CurrencyIcon;
        ProgressTxt.Value = $"{logic.CurCollect}";
        rows.SetData(logic);
        if (logic.TryGetActivity(out var run))
            CountDown.SetData(run.activity_end, EndPlay, isServerTime: true);
    }

    void EndPlay()
    {
        CountDown.SetEndText("EventEnded");
        EnterLevelBtn.Active = false;
    }

    void OnClickHelp() => UIUnlockTip.Open(LanguageTool.Get(logic.HelpDesc), helpBtn);

    void Play() => LevelManager.EnterGamePlay();
}
