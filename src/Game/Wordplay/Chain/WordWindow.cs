using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>Shows a chain of words, and the height that it has to reach. The player can look down along it.</summary>
public sealed class WordWindow : Component, IDrag, IEndDrag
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

    [Bind("ViewPort")] SceneObject ViewPort = null!;
    [Bind("ViewPort/Line")] SceneObject Line = null!;
    [Bind("ViewPort/Line/Num")] Text goal = null!;
    [Bind("ViewPort/Tile")] SceneObject tile = null!;
    [Bind("ViewPort/Blank")] SceneObject blank = null!;

    readonly List<List<SceneObject>> words = [];
    readonly List<SceneObject> blanks = [];
    WordChain chain = null!;

    /// <summary>Where the first word will stand.</summary>
    ChainLink start = null!;
    Routine? descent;

    /// <summary>Above the newest word, where it comes to rest.</summary>
    public Vector3 AboveNewest => Place.ToWorldPoint(CenterOf(chain.Links[^1]) + InView(chain.Links[^1].Highest) + new Vector3(0, LineAbove, 0));

    /// <summary>How far the view has climbed from where the chain begins.</summary>
    public float Climb => Box.Area.Bottom + Rest - ViewPort.Place.LocalPosition.Y;

    float HeightAtGoal => Box.Area.Top - GoalBelow - Line.Place.LocalPosition.Y;

    /// <summary>A new chain. Its goal is seen first.</summary>
    public void Init(WordChain newChain, int firstLength)
    {
        Clear();
        chain = newChain;
        goal.Set($"{chain.Goal}");
        start = new ChainLink(new string(' ', firstLength), false, default);
        var middle = CenterOf(start).X;
        Line.Place.LocalPosition = new Vector3(-middle, (chain.Goal / WordChain.HeightOfRow - 2) * Interval + LineAbove, 0);
        ViewPort.Place.LocalPosition = new Vector3(middle, HeightAtGoal, 0);
    }

    /// <summary>Comes down to where the first word will stand.</summary>
    public void Begin() => descent = Run(Descend());

    IEnumerator<Wait> Descend()
    {
        yield return Wait.Until(static () => TransitionManager.Instance is not { IsCovering: true });
        yield return Wait.Seconds(AtGoal);

        ViewPort.LocalMoveTo(CenterOf(start), Descent).With(Ease.InOutSine).Replacing();
        for (var i = 0; i < start.Word.Length; i++)
        {
            var cell = Make(blank, new Rung(-i, i), "");
            GrowIn(cell, Descent * Pale + i * Between);
            blanks.Add(cell);
        }

        yield return Wait.Seconds(Descent);

        GuideMananger.Tell("UIUpStepPlay");
    }

    /// <summary>Looks up to the goal, and comes back to the newest word.</summary>
    public void LookAtGoal() =>
        ViewPort.LocalMoveTo(ViewPort.Place.LocalPosition with { Y = HeightAtGoal }, Descent / 2).With(Ease.InOutSine).Replacing().Then(() =>
            ViewPort.LocalMoveTo(CenterOf(chain.Links[^1]), Descent / 2).After(AtGoal).With(Ease.InOutSine).Replacing());

    /// <summary>The goal is reached: the line bursts into confetti, and the letters hop, from the lowest to the highest.</summary>
    public void Celebrate()
    {
        var rise = (words[^1].Count + 1) * Between + Grow;
        Loop.Routines.After(rise, () => PlayEffectManager.CreateEffect(Party, ViewPort, new Vector3(-ViewPort.Place.LocalPosition.X, Line.Place.LocalPosition.Y, 0), Vector3.One), this);
        var seen = words[^Math.Min(2, words.Count)..].SelectMany(static word => word).OrderBy(static cell => cell.Place.LocalPosition.Y);
        foreach (var (letter, cell) in seen.Index())
        {
            cell.Get<GroupFade>()!.FadeTo(1, Grow).Replacing();
            cell.MoveBy(new Vector3(0, Hop, 0), HopSeconds / 2).With(Ease.OutQuad).ThereAndBack(2).After(rise + letter * Between / 2);
        }
    }

    /// <summary>The newest word of the chain grows from its joint, and older ones step back.</summary>
    public void Add(ChainLink link)
    {
        descent?.Stop();
        blanks.ForEach(static cell => cell.Destroy());
        blanks.Clear();
        List<SceneObject> cells = [];
        for (var i = 0; i < link.Word.Length; i++)
        {
            var place = link.PlaceOf(i);
            if (place == link.Joint && words.Count > 0)
                continue;

            var cell = Make(tile, place, link.Word[i].ToString());
            GrowIn(cell, (place.Y - link.Joint.Y) * Between);
            cells.Add(cell);
        }

        words.Add(cells);
        Look(words.Count - 1);
    }

    /// <summary>The last word goes again, letter by letter from its top.</summary>
    public void RemoveLast()
    {
        foreach (var (late, cell) in words[^1].OrderByDescending(static cell => cell.Place.LocalPosition.Y).Index())
            cell.ScaleTo(0, Vanish).After(late * Between).With(Ease.InBack).Then(cell.Destroy);

        words.RemoveAt(words.Count - 1);
        Look(words.Count - 1);
    }

    void IDrag.OnDrag(Touch touch)
    {
        var y = Math.Clamp(ViewPort.Place.LocalPosition.Y + touch.Movement.Y, -Line.Place.LocalPosition.Y, Box.Area.Bottom + Rest);
        ViewPort.Place.LocalPosition = ViewPort.Place.LocalPosition with { Y = y };
        for (var i = 0; i < words.Count; i++)
            Fade(i, 1);
    }

    /// <summary>Comes to rest at the nearest word.</summary>
    void IEndDrag.OnEndDrag(Touch touch)
    {
        if (words.Count > 0)
            Look(Enumerable.Range(0, words.Count).MinBy(word => MathF.Abs(CenterOf(chain.Links[word]).Y - ViewPort.Place.LocalPosition.Y)));
    }

    /// <summary>One word stands in the middle, the one before it is pale, and the others are out of sight.</summary>
    void Look(int word)
    {
        var center = CenterOf(chain.Links[word]);
        ViewPort.LocalMoveTo(center, Follow).With(Ease.OutCubic).Replacing();
        Line.LocalMoveTo(Line.Place.LocalPosition with { X = -center.X }, Follow).With(Ease.OutCubic).Replacing();
        for (var i = 0; i < words.Count; i++)
        {
            words[i].ForEach(cell => cell.Child("Fresh")!.Active = i == words.Count - 1);
            Fade(i, i == word ? 1 : i == word - 1 ? Pale : 0);
        }
    }

    void Fade(int word, float alpha) => words[word].ForEach(cell => cell.Get<GroupFade>()!.FadeTo(alpha, Grow).Replacing());

    /// <summary>Where the view stands with a word in its middle.</summary>
    Vector3 CenterOf(ChainLink link)
    {
        var side = (link.Word.Length - 1) * (link.ClimbsRight ? 0.5f : -0.5f);
        var height = Math.Min(Box.Area.Bottom + Rest - link.Joint.Y * Interval, Box.Area.Top - Headroom - link.Top * Interval);
        return new Vector3(-(link.Joint.X + side) * Interval, height, 0);
    }

    SceneObject Make(SceneObject pattern, Rung place, string letter)
    {
        var cell = pattern.Copy(ViewPort);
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

    static Vector3 InView(Rung place) => new Vector3(place.X, place.Y, 0) * Interval;

    void Clear()
    {
        descent?.Stop();
        foreach (var cell in words.SelectMany(static word => word).Concat(blanks))
            cell.Destroy();

        words.Clear();
        blanks.Clear();
    }
}
