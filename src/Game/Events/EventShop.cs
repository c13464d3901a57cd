namespace Petalwheel.Events;

/// <summary>Sells what is good for one event only, when the player asks for it or when the pop-up queue offers it. After the end, and to who needs no more, it only says so.</summary>
public abstract class EventShop : StackBaseUI, IEventScreen, IQuestion
{
    protected abstract ActivityLogic Event { get; }
    IActivityLogic IEventScreen.Event => Event;

    protected override void OnOpen()
    {
        base.OnOpen();
        if (Event.TellIfOver() || Currencies.Of(Event.CurrencyType)?.TellIfEnough() == true)
            Hide(true);
    }
}
