using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>The board on which a chain of words climbs to the height that it has to reach. The player can look down along it.</summary>
public sealed partial class WordWindow : Component, IDrag, IEndDrag
{
    internal const float Interval = 63;
    const float Grow = 0.3f, Between = 0.1f, Vanish = 0.15f, Follow = 0.5f, Pale = 0.7f;
    const float AtGoal = 0.7f, Descent = 2.2f, Hop = 22, HopSeconds = 0.4f;
    const string Party = "UIs/GameWord/Effect/GoalReached";

    /// <summary>The goal's line runs through the upper corner of its row.</summary>
    const float LineAbove = 44;

    /// <summary>Who looks at the goal sees its line so far below the upper edge, beside the tag of the height.</summary>
    const float GoalBelow = 88;

    /// <summary>The lowest letter of the newest word stands so far above the lower edge, unless the highest one needs that room above itself.</summary>
    const float Rest = 70, Headroom = 200;

    [Bind] WayAhead way = null!;
    [Bind("ViewPort")] SceneObject viewPort = null!;
    [Bind("ViewPort/Line")] SceneObject line = null!;
    [Bind("ViewPort/Line/Num")] Text goal = null!;
    [Bind("ViewPort/Line/LineBound")] public SceneObject LineBound = null!;
    [Bind("ViewPort/Tile")] SceneObject tile = null!;
    [Bind("ViewPort/Blank")] SceneObject blank = null!;

    readonly List<List<SceneObject>> totalCells = [];

    /// <summary>Where the next word will stand, while that is shown.</summary>
    readonly List<SceneObject> curGuideBlankCells = [];

    UIUpStepPlay upStepPlay = null!;
    WordChain chain = null!;

    Routine? glide;

    /// <summary>How far the view has climbed from where the chain begins.</summary>
    public float Climb => Box.Area.Bottom + Rest - viewPort.Place.LocalPosition.Y;

    /// <summary>Where the view stands with the newest word in its middle.</summary>
    Vector3 CurCenter => CenterOf(chain.Links is [.., var last] ? last : chain.Start);

    float HeightAtGoal => Box.Area.Top - GoalBelow - line.Place.LocalPosition.Y;

    /// <summary>Shows the goal, and then comes down to where the first word will stand.</summary>
    public void Glide(Action? whenThere = null) => glide = Run(Descend(whenThere));

    /// <summary>Looks up to the goal.</summary>
    public void LookAtGoal(Action whenThere) =>
        viewPort.LocalMoveTo(viewPort.Place.LocalPosition with { Y = HeightAtGoal }, Descent / 2).With(Ease.InOutSine).Replacing().Then(whenThere);

    /// <summary>Comes back to the newest word.</summary>
    public void LookAtNewest() => viewPort.LocalMoveTo(CurCenter, Descent / 2).With(Ease.InOutSine).Replacing();

    /// <summary>The goal is reached: the line bursts into confetti, and the letters hop, from the lowest to the highest.</summary>
    public void GameWinAnim()
    {
        var rise = (totalCells[^1].Count + 1) * Between + Grow;
        Loop.Routines.After(rise, () => PlayEffectManager.CreateEffect(Party, viewPort, new Vector3(-viewPort.Place.LocalPosition.X, line.Place.LocalPosition.Y, 0), Vector3.One), this);
        var seen = totalCells[^Math.Min(2, totalCells.Count)..].SelectMany(static word => word).OrderBy(static cell => cell.Place.LocalPosition.Y);
        foreach (var (letter, cell) in seen.Index())
        {
            cell.Get<GroupFade>()!.FadeTo(1, Grow).Replacing();
            cell.MoveBy(new Vector3(0, Hop, 0), HopSeconds / 2).With(Ease.OutQuad).ThereAndBack(2).After(rise + letter * Between / 2);
        }
    }

    void IDrag.OnDrag(Touch touch)
    {
        way.ResetNoOperateGuideArrow(IsOver);
        viewPort.Place.LocalPosition = viewPort.Place.LocalPosition with { Y = ClampToWindow(viewPort.Place.LocalPosition.Y + touch.Movement.Y) };
        for (var i = 0; i < totalCells.Count; i++)
            Fade(i, 1);
    }

    /// <summary>Comes to rest at the nearest word; before there is one, where it will stand.</summary>
    void IEndDrag.OnEndDrag(Touch touch)
    {
        if (totalCells.Count == 0)
            MoveTo(CurCenter);
        else
            UpDateViewPort(Enumerable.Range(0, totalCells.Count).MinBy(word => MathF.Abs(CenterOf(chain.Links[word]).Y - viewPort.Place.LocalPosition.Y)));
    }

    /// <summary>Between the first word and the goal.</summary>
    float ClampToWindow(float y) => Math.Clamp(y, -line.Place.LocalPosition.Y, Box.Area.Bottom + Rest);

    /// <summary>An empty board that shows the goal of the chain.</summary>
    void Clear()
    {
        glide?.Stop();
        totalCells.ForEach(RemoveChildren);
        totalCells.Clear();
        RemoveGuideBlankLetterCells();
        goal.Set($"{chain.Goal}");
        var middle = CurCenter.X;
        line.Place.LocalPosition = new Vector3(-middle, (chain.Goal / WordChain.IntervalKm - 2) * Interval + LineAbove, 0);
        viewPort.Place.LocalPosition = new Vector3(middle, HeightAtGoal, 0);
    }

    IEnumerator<Wait> Descend(Action? whenThere)
    {
        yield return Wait.Until(static () => TransitionManager.Instance is not { IsCovering: true });
        yield return Wait.Seconds(AtGoal);

        viewPort.LocalMoveTo(CurCenter, Descent).With(Ease.InOutSine).Replacing();
        InitDraw(chain.Start, Descent * Pale);
        yield return Wait.Seconds(Descent);

        whenThere?.Invoke();
    }

    /// <summary>Lets empty places grow for a word that is still to come.</summary>
    void InitDraw(ChainLink link, float late = 0)
    {
        for (var i = 0; i < link.Word.Length; i++)
        {
            var place = link.PlaceOf(i);
            if (place == link.Joint && totalCells.Count > 0)
                continue;

            var cell = Make(blank, place, "");
            GrowIn(cell, late + (place.Y - link.Joint.Y) * Between);
            curGuideBlankCells.Add(cell);
        }
    }

    /// <summary>The newest word of the chain grows from its joint, and older ones step back.</summary>
    void Add(ChainLink link)
    {
        glide?.Stop();
        RemoveGuideBlankLetterCells();
        List<SceneObject> cells = [];
        for (var i = 0; i < link.Word.Length; i++)
        {
            var place = link.PlaceOf(i);
            if (place == link.Joint && totalCells.Count > 0)
                continue;

            var cell = Make(tile, place, link.Word[i].ToString());
            GrowIn(cell, (place.Y - link.Joint.Y) * Between);
            cells.Add(cell);
        }

        totalCells.Add(cells);
        UpDateViewPort(totalCells.Count - 1);
    }

    /// <summary>The last word goes again, letter by letter from its top.</summary>
    /// <returns>The seconds that it takes.</returns>
    float RemoveLast()
    {
        var cells = totalCells[^1];
        foreach (var (late, cell) in cells.OrderByDescending(static cell => cell.Place.LocalPosition.Y).Index())
            cell.ScaleTo(0, Vanish).After(late * Between).With(Ease.InBack).Then(cell.Destroy);

        totalCells.RemoveAt(totalCells.Count - 1);
        UpDateViewPort(totalCells.Count - 1);
        return (cells.Count - 1) * Between + Vanish;
    }

    /// <summary>One word stands in the middle, the one before it is pale, and the others are out of sight.</summary>
    void UpDateViewPort(int word)
    {
        MoveTo(CenterOf(chain.Links[word]));
        for (var i = 0; i < totalCells.Count; i++)
        {
            totalCells[i].ForEach(cell => cell.Child("Fresh")!.Active = i == totalCells.Count - 1);
            Fade(i, i == word ? 1 : i == word - 1 ? Pale : 0);
        }
    }

    /// <summary>The line follows sideways.</summary>
    void MoveTo(Vector3 center)
    {
        viewPort.LocalMoveTo(center, Follow).With(Ease.OutCubic).Replacing();
        line.LocalMoveTo(line.Place.LocalPosition with { X = -center.X }, Follow).With(Ease.OutCubic).Replacing();
    }

    void Fade(int word, float alpha) => totalCells[word].ForEach(cell => cell.Get<GroupFade>()!.FadeTo(alpha, Grow).Replacing());

    /// <summary>Where the view stands with a word in its middle.</summary>
    Vector3 CenterOf(ChainLink link)
    {
        var side = (link.Word.Length - 1) * (link.ClimbsRight ? 0.5f : -0.5f);
        var height = Math.Min(Box.Area.Bottom + Rest - link.Joint.Y * Interval, Box.Area.Top - Headroom - link.Top * Interval);
        return new Vector3(-(link.Joint.X + side) * Interval, height, 0);
    }

    SceneObject Make(SceneObject pattern, Rung place, string letter)
    {
        var cell = pattern.Copy(viewPort);
        cell.Place.LocalPosition = InView(place);
        cell.Active = true;
        cell.Child<Text>("Letter")?.Value = letter;
        return cell;
    }

    static void GrowIn(SceneObject cell, float late)
    {
        cell.Place.LocalScale = Vector3.Zero;
        cell.ScaleTo(1, Grow).After(late).With(Ease.OutBack);
    }

    /// <summary>The word that was to come is there.</summary>
    void RemoveGuideBlankLetterCells() => RemoveChildren(curGuideBlankCells);

    static void RemoveChildren(List<SceneObject> cells)
    {
        cells.ForEach(static cell => cell.Destroy());
        cells.Clear();
    }

    static Vector3 InView(Rung place) => new Vector3(place.X, place.Y, 0) * Interval;
}
