namespace Petalwheel.Events;

/// <summary>A wheel that can be left and turned later. Its prize is drawn, and given, when it begins to turn.</summary>
public sealed class UIMonopolyLuckyWheel : UITurntable, IEventScreen
{
    const int Control = 45;

    static MonopolyActivityLogic Logic => ActivityManager.Instance.MonopolyActivityLogic;
    IActivityLogic IEventScreen.Event => Logic;

    protected override void OnOpen()
    {
        base.OnOpen();
        Show(MonopolyActivityLogic.Wheel);
        TableBI.UIAction(1, 2, Control, 0);
    }

    protected override int? Draw()
    {
        if (Logic.TellIfOver())
            return null;

        TableBI.UIAction(1, 2, Control, 1);
        return Logic.SpinWheel();
    }
}
