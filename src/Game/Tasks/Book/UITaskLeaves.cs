/*
 * Spreads a page's things over leaves of nine, with one dot for each leaf, and gives everything
 * back in OnHideEnd. OnInit calls the subclass's Fill, which hands its things to LayOut; there
 * Take loads every leaf, dot and item and notes it in recyleList. Once something is laid out,
 * OnInit builds anew only after OnHideEnd has emptied the lists.
 */
namespace Petalwheel.Tasks;

/// <summary>A page of the task book whose things lie nine to a leaf. It is laid out once for each opening of the book.</summary>
public abstract class UITaskLeaves : Component, ITaskYeQian
{
    const int OnLeaf = 9;
    const string LeafPath = Const.FunctionUIPath + "UITask/Leaf", DotPath = Const.FunctionUIPath + "Pages/DianItem";

    [Bind("Pages")] CommonPageView commonPageView = null!;
    [Bind("Pages/Viewport/Content")] SceneObject pageParent = null!;
    [Bind("Dots")] SceneObject dianParent = null!;

    [NotCopied] readonly List<SceneObject> recyleList = [];
    [NotCopied] readonly List<Toggle> dianList = [];
    [NotCopied] int curPage;

    public abstract string TopContent { get; }

    public void OnInit()
    {
        if (recyleList.Count > 0)
            return;

        curPage = 0;
        Fill();
        // Without things there is no leaf and no dot, and dianList[0] below would throw.
        if (dianList.Count == 0)
            return;

        dianList[curPage].IsOn = true;
        dianParent.Active = dianList.Count > 1;
        commonPageView.OnPageChanged = TurnTo;
        commonPageView.InitPage();
        commonPageView.ScrollToStartPos();
    }

    public void OnHideEnd()
    {
        recyleList.ForEach(static thing => Res.Recycle(thing));
        recyleList.Clear();
        dianList.Clear();
    }

    /// <summary>Puts everything on its leaf.</summary>
    protected abstract void Fill();

    protected void LayOut<T>(IEnumerable<T> things, string template, Action<T, SceneObject> show)
    {
        // Twenty things make leaves of 9, 9 and 2, and so three dots.
        foreach (var onLeaf in things.Chunk(OnLeaf))
        {
            var leaf = Take(LeafPath, pageParent);
            var dot = Take(DotPath, dianParent).Get<Toggle>()!;
            // Off whatever state it was loaded in; OnInit then lights the first dot alone, and
            // TurnTo keeps it to one.
            dot.IsOn = false;
            dianList.Add(dot);
            foreach (var thing in onLeaf)
                show(thing, Take(template, leaf));
        }
    }

    SceneObject Take(string path, SceneObject parent)
    {
        var thing = Res.LoadResource<SceneObject>(path)!;
        thing.SetParent(parent, keepWorldPlace: false);
        recyleList.Add(thing);
        return thing;
    }

    void TurnTo(int page)
    {
        (dianList[curPage].IsOn, dianList[page].IsOn) = (false, true);
        curPage = page;
    }
}
