/*
 * Fills the page from the event's logic when it opens: the currency picture, the count collected,
 * the rows of targets and the countdown. The count is read in OnOpen alone, so a change while the
 * page stays open isn't redrawn here.
 */
namespace Petalwheel.Events;

/// <summary>The page of the ladybird hunt: how many have been found, and what they lead to.</summary>
public sealed class UIHardLevelCollectActivity : BaseActivityEntry<HardLevelCollectActivityLogic>
{
    [Bind("Time/Text")] UICountDown countDown = null!;
    [Bind("Help")] Button helpBtn = null!;
    [Bind("Counter/Icon")] Picture collectIcon = null!;
    [Bind("Counter/Text")] Text progressTxt = null!;
    [Bind("Rows")] SmallTargetList rows = null!;

    protected override void OnOpen()
    {
        base.OnOpen();
        collectIcon.Sprite = Logic.CurrencyIcon;
        progressTxt.Value = $"{Logic.CurCollect}";
        rows.SetData(Logic);
        // Without a running activity there is no end to count towards, so the countdown isn't set.
        if (Logic.TryGetActivity(out var run))
            countDown.SetData(run.activity_end, () => countDown.SetEndText("EventEnded"), isServerTime: true);
    }

    void OnClickHelp() => UIUnlockTip.Open(LanguageTool.Get(Logic.HelpDesc), helpBtn);

    void Play() => LevelManager.EnterGamePlay();
}
