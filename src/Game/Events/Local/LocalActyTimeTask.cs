namespace Petalwheel.Events;

/// <summary>Something to do once the device's clock has passed a moment.</summary>
public sealed class LocalActyTimeTask(int id, int destTime, Action? callback)
{
    public int Id => id;
    public int DestTime { get; set; } = destTime;
    public Action? Callback => callback;
}
