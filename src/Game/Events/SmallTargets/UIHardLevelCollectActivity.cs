namespace Petalwheel.Events;

/// <summary>The page of the ladybird hunt: how many have been found, and what they lead to.</summary>
public sealed class UIHardLevelCollectActivity : BaseActivityEntry
{
    const int HelpCorner = 1;

    [Bind("Time/Text")] UICountDown CountDown = null!;
    [Bind("Help")] Button helpBtn = null!;
    [Bind("Counter/Icon")] Picture CollectIcon = null!;
    [Bind("Counter/Text")] Text ProgressTxt = null!;
    [Bind("Rows")] SmallTargetList rows = null!;
    [Bind("Play")] SceneObject EnterLevelBtn = null!;

    [NotCopied] HardLevelCollectActivityLogic _logic = null!;

    public override void InitData(object?[] objs)
    {
        base.InitData(objs);
        _logic = (HardLevelCollectActivityLogic)objs[0]!;
        CollectIcon.Sprite = _logic.CurrencyIcon;
        ProgressTxt.Value = $"{_logic.CurCollect}";
        rows.SetData(_logic);
        if (_logic.TryGetActivity(out var run))
            CountDown.SetData(run.activity_end, EndPlay, isServerTime: true);
    }

    void EndPlay()
    {
        CountDown.SetEndText("EventEnded");
        EnterLevelBtn.Active = false;
    }

    void OnClickHelp() => UIManager.Instance.ShowUI("UIUnlockTip", LanguageTool.Get(_logic.HelpDesc), helpBtn.Place.Position, HelpCorner);

    void Play() => LevelManager.EnterGamePlay();
}
