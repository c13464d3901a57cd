namespace Petalwheel.Events;

/// <summary>The page of the ladybird hunt: how many have been found, and what they lead to.</summary>
public sealed class UIHardLevelCollectActivity : BaseActivityEntry
{
    [Bind("Time/Text")] UICountDown countDown = null!;
    [Bind("Help")] Button helpBtn = null!;
    [Bind("Counter/Icon")] Picture collectIcon = null!;
    [Bind("Counter/Text")] Text progressTxt = null!;
    [Bind("Rows")] SmallTargetList rows = null!;
    [Bind("Play")] SceneObject enterLevelBtn = null!;

    [NotCopied] HardLevelCollectActivityLogic logic = null!;

    public override void InitData(object?[] objs)
    {
        base.InitData(objs);
        logic = (HardLevelCollectActivityLogic)objs[0]!;
        collectIcon.Sprite = logic.CurrencyIcon;
        progressTxt.Value = $"{logic.CurCollect}";
        rows.SetData(logic);
        if (logic.TryGetActivity(out var run))
            countDown.SetData(run.activity_end, EndPlay, isServerTime: true);
    }

    void EndPlay()
    {
        countDown.SetEndText("EventEnded");
        enterLevelBtn.Active = false;
    }

    void OnClickHelp() => UIUnlockTip.Open(LanguageTool.Get(logic.HelpDesc), helpBtn);

    void Play() => LevelManager.EnterGamePlay();
}
