using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>Leads to the room by design, and tells when something there can be had.</summary>
public sealed class SideButtonRenovation : BaseSideButton
{
    [Bind("Icon")] Picture Icon = null!;
    [Bind("Time/Text")] UICountDown cutdown = null!;
    [Bind("Badge")] SceneObject redPointObj = null!;

    static RenovationActivityLogic Logic => ActivityManager.Instance.RenovationActivityLogic;

    public override bool IsEnable() => Logic.IsEnter && Logic.IsOpen;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Icon.Sprite = Logic.EnterEnterIcon;
        redPointObj.Active = Logic.CheckCanGetRewardRedPoint() || Logic.CheckCanExchangSkinRedPoint();
        if (Logic.TryGetActivity(out var run))
            cutdown.SetData(run.activity_end, static () => EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnEventEnd), isServerTime: true);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        Logic.IsRedPointOpenUICanExchangSkin = !Logic.CheckCanGetRewardRedPoint() && Logic.CheckCanExchangSkinRedPoint();
        TableBI.UIAction(1, 2, 41, 0);
        Logic.Show();
    }
}
