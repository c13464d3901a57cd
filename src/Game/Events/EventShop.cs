namespace Petalwheel.Events;

/// <summary>Sells what is good for one event only, when the player asks for it or when the pop-up queue offers it. When the event is over, it says so and closes.</summary>
public abstract class EventShop : StackBaseUI
{
    protected abstract ActivityLogic Event { get; }

    protected override void OnOpen()
    {
        base.OnOpen();
        if (Event.TellIfOver())
            Hide(true);
    }

    protected override void Update()
    {
        base.Update();
        if (m_CurrentStage == UILifeCircle.ShowEnd && !Event.IsOpen)
            Hide();
    }
}
