namespace Petalwheel.Events;

/// <summary>Something extra that a product holds while an event can be seen. The row has the number of the event.</summary>
public sealed class GMTableBindStore : GMRow<GMTableBindStore>
{
    public int StoreId { get; private set; }
    public Goods ExtraContent { get; private set; } = new(0, 0);
}
