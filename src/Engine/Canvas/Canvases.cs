using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>All canvases that are shown: draws them, and finds what lies under a point.</summary>
public sealed class Canvases
{
    readonly GameLoop loop;
    readonly List<Canvas> shown = [];
    readonly List<ScrollArea> areas = [];
    readonly List<SceneObject> top = [];
    readonly CanvasPlan plan, planInPixels;

    internal Canvases(GameLoop owner)
    {
        loop = owner;
        (plan, planInPixels) = (new CanvasPlan(owner.Stage), new CanvasPlan(owner.Stage));
        owner.App.Resized += Fit;
    }

    /// <summary>The one in stage units that came first.</summary>
    public Canvas? Main => shown.Find(static canvas => !canvas.InPixels);

    /// <summary>The object whose graphic catches a touch at this point of the stage; none where touches reach the map.</summary>
    public SceneObject? Top(Vector2 point)
    {
        top.Clear();
        Find(point, top, 1);
        return top.Count > 0 ? top[0] : null;
    }

    /// <summary>All objects whose graphics would catch it, the topmost first.</summary>
    public List<SceneObject> All(Vector2 point)
    {
        List<SceneObject> found = [];
        Find(point, found, int.MaxValue);
        return found;
    }

    internal void Add(Canvas canvas) => shown.Add(canvas);

    internal void Remove(Canvas canvas) => shown.Remove(canvas);

    internal void Add(ScrollArea area) => areas.Add(area);

    internal void Remove(ScrollArea area) => areas.Remove(area);

    internal void Settle()
    {
        for (var i = areas.Count - 1; i >= 0; i--)
        {
            if (i < areas.Count)
                areas[i].Settle();
        }
    }

    internal void Fit()
    {
        foreach (var canvas in shown)
            canvas.Fit();
    }

    internal void Draw()
    {
        Plan();
        plan.Draw(loop.DrawList);
        planInPixels.Draw(loop.DrawList);
    }

    void Find(Vector2 point, List<SceneObject> found, int most)
    {
        Plan();
        planInPixels.Find(point, found, most);
        plan.Find(point, found, most);
    }

    void Plan()
    {
        Fit();
        plan.Clear();
        planInPixels.Clear();
        foreach (var canvas in shown)
            (canvas.InPixels ? planInPixels : plan).Add(canvas.Object);

        plan.Sort();
        planInPixels.Sort();
    }
}
