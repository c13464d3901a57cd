/*
 * Shows a side button while a bonus runs, with a countdown to its end and the bonus page behind a
 * click.
 */
namespace Petalwheel.Events;

/// <summary>Shows how long a bonus goes on.</summary>
public sealed class SideBuffLevel : BaseSideButton
{
    const int OpenedByButton = 2;

    [Bind("Time/Text")] UICountDown countDown = null!;

    [NotCopied] BuffData? data;

    /// <summary>
    /// Also stores the running bonus in data, or null without one, and OnShowBegin takes the end of
    /// its countdown from there.
    /// </summary>
    public override bool IsEnable() => ActivityManager.Instance.BuffRewardLogic.TryGetBuff(out data);

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        if (data is not null)
            countDown.SetData(data.EndTime, () => EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnEventEnd), isServerTime: true);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        ActivityManager.Instance.BuffRewardLogic.ShowLevelBuff(OpenedByButton);
    }
}
