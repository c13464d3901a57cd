using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>Leads to the penny reels until every spin has been bought.</summary>
public sealed class SideButtonChapterTurntable : BaseSideButton
{
    [Bind("Icon")] Picture Icon = null!;
    [Bind("Time/Text")] UICountDown CountDown = null!;

    static SlotMachineCoinLogic Logic => ActivityManager.Instance.SlotMachineCoinLogic;

    public override bool IsEnable() => Logic.IsEnter && Logic.IsOpen && !Logic.IsFinish;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Icon.Sprite = Logic.EnterEnterIcon;
        if (Logic.TryGetActivity(out var run))
            CountDown.SetData(run.activity_end, static () => EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnEventEnd), isServerTime: true);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        Logic.Show();
    }
}
