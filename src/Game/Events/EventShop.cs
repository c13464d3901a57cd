namespace Petalwheel.Events;

/// <summary>Sells what is good for one event only. When that is over, it says so and closes.</summary>
public abstract class EventShop : BaseUI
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
