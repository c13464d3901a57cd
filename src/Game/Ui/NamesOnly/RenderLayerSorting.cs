namespace Petalwheel.Ui;

/// <summary>Gives all things the same depth.</summary>
public sealed class RenderLayerSorting : DrawDepth
{
    /// <summary>Sorts once more in the next frame.</summary>
    public bool update;

    public void RemoveUICanvas()
    {
        if (isUI)
            Object.Get<DrawOrder>()?.Destroy();
    }

    protected override void Update()
    {
        if (!update)
            return;

        update = false;
        RefreshDepth();
    }

    protected override void Sort(List<Visual> things) => things.ForEach(thing => Set(thing, depth));
}
