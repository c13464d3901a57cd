namespace Petalwheel.Events;

/// <summary>Sells what is good for one event only, when the player asks for it or when the pop-up queue offers it. After the end it only says that it is over.</summary>
public abstract class EventShop : StackBaseUI, IEventScreen, IQuestion
{
    protected abstract ActivityLogic Event { get; }
    IActivityLogic IEventScreen.Event => Event;

    protected override void OnOpen()
    {
        base.OnOpen();
        if (Event.TellIfOver())
            Hide(true);
    }
}
