namespace Petalwheel.Ui;

/// <summary>Gives everything below its object an order of drawing of its own: a part of the canvas as a whole, things of the world one by one.</summary>
public abstract class DrawDepth : Component
{
    public bool startEnable = true, isUI = true;
    public SortingLayer sortLayerName;
    public int depth;

    public virtual int Depth
    {
        get => depth;
        set
        {
            depth = value;
            RefreshDepth();
        }
    }

    public void RefreshDepth()
    {
        if (!isUI)
        {
            Sort(Object.GetAllBelow<Visual>(inactiveToo: false));
            return;
        }

        var order = Object.GetOrAdd<DrawOrder>();
        (order.SortingLayer, order.SortingOrder) = (sortLayerName, depth);
    }

    protected override void OnStarted()
    {
        if (startEnable)
            RefreshDepth();
    }

    /// <summary>Orders things of the world.</summary>
    protected abstract void Sort(List<Visual> things);

    protected void Set(Visual thing, int order) => (thing.SortingLayer, thing.SortingOrder) = (sortLayerName, order);
}

/// <summary>Keeps the order that things have among themselves and puts them all just below a depth.</summary>
public sealed class UIDepth : DrawDepth
{
    [NotCopied] int? lastDepth;

    public UIDepth() => sortLayerName = SortingLayer.UI;

    public override int Depth
    {
        get => base.Depth;
        set
        {
            lastDepth ??= value;
            base.Depth = value;
        }
    }

    /// <summary>Gives back the first depth, and on the canvas the usual order.</summary>
    public void RemoveCanvas()
    {
        depth = lastDepth ?? depth;
        if (isUI)
            Object.Get<DrawOrder>()?.Destroy();
        else
            Object.GetAllBelow<Visual>().ForEach(thing => Set(thing, depth));
    }

    /// <summary>Lets touches reach what is below, or not.</summary>
    public void IsMaskTouch(bool isMask) => Object.Get<DrawOrder>()?.TakesTouches = isMask;

    protected override void OnStarted()
    {
        if (startEnable)
            lastDepth ??= depth;

        base.OnStarted();
    }

    protected override void Sort(List<Visual> things)
    {
        var layers = things.GroupBy(static thing => thing.SortingOrder).OrderBy(static layer => layer.Key).Select(static layer => layer.ToArray()).ToArray();
        for (var i = 0; i < layers.Length; i++)
        {
            foreach (var thing in layers[i])
                Set(thing, depth - layers.Length + i);
        }
    }
}
