namespace Petalwheel.Ui;

/// <summary>Removes its object after a while.</summary>
public sealed class DelayDestroy : Component
{
    public float delay;

    protected override void OnStarted()
    {
        if (delay > 0)
            Object.DestroyAfter(delay);
        else
            Object.Destroy();
    }
}
