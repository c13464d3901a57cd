/*
 * Shows a help page for one ActivityItem: Open hands the run over, OnShowBegin reads it to set up
 * the countdown, and a tap on the mask hides the page.
 */
namespace Petalwheel.Ui;

/// <summary>Explains an event and tells how long it still runs.</summary>
public sealed class UIHelpTip : BaseUI
{
    [Bind("imageMask")] SceneObject imageMask = null!;
    [Bind("Bg/CountDown/Time")] UICountDown countDown = null!;
    [Bind("Bg/CountDown")] SceneObject countDownLine = null!;

    [NotCopied] ActivityItem run = null!;

    public static void Open(ActivityItem run) => UIManager.Instance.ShowUI<UIHelpTip>(UIModuleEnum.UIHelpTip, tip => tip.run = run);

    protected override void OnAwake() => UIEventListener.Get(imageMask).onClick += _ => Hide();

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        var now = SystemClock.Now;
        // The end is exclusive. Until activity_end the clock counts down to that; from then on to
        // activity_show_end.
        countDownLine.Active = run.activity_start <= now && now < run.activity_show_end;
        if (countDownLine.Active)
            countDown.SetData(now < run.activity_end ? run.activity_end : run.activity_show_end, null, isServerTime: true);
    }
}
