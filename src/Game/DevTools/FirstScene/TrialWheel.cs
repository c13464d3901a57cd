/*
 * Sets the letters of Word on a ring and turns a drag into a spelt word. Pointer down and drag
 * both go through Join, which adds or takes back a letter in chosen and rebuilds way, the points
 * of the line that Fill draws. Lifting the finger raises Spelt, while a cancelled touch only
 * clears. Word must be set before OnCreated and keep its length, because PlaceOf divides the
 * circle by it.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Petalwheel.DevTools;

/// <summary>Letters in a ring that a finger joins to a word.</summary>
public sealed class TrialWheel : Graphic, IPointerDown, IDrag, IPointerUp, IPointerCancel
{
    const float Radius = 122, Reach = 44, Width = 18, ShuffleSeconds = 0.35f;
    static readonly Color line = Color.Parse("#F0648A"), ink = Color.Parse("#4A2440");

    [Bind("Letter")] SceneObject letter = null!;

    readonly List<SceneObject> letters = [], chosen = [];
    readonly List<Vector2> way = [];

    public string Word { get; set; } = "";

    /// <summary>The letters that are joined now, after each that joins or leaves.</summary>
    public Signal<string> Changed = new();

    /// <summary>The finger was lifted from a word.</summary>
    public Signal<string> Spelt = new();

    public void Shuffle()
    {
        // Reorders the list in place through a span over its storage; each object keeps its letter
        // and only moves to the place of its new index.
        Loop.Random.Shuffle(CollectionsMarshal.AsSpan(letters));
        for (var i = 0; i < letters.Count; i++)
            letters[i].AnchorTo(PlaceOf(i), ShuffleSeconds).With(Ease.InOutSine).Replacing();
    }

    void IPointerDown.OnPointerDown(Touch touch) => Join(touch.Position);

    void IDrag.OnDrag(Touch touch) => Join(touch.Position);

    void IPointerUp.OnPointerUp(Touch touch)
    {
        // Read before Clear empties chosen. Listeners therefore get the empty Changed first and
        // Spelt after it; a single letter raises no Spelt.
        var word = string.Concat(chosen.Select(LetterOn));
        Clear();
        if (word.Length > 1)
            Spelt.Raise(word);
    }

    void IPointerCancel.OnPointerCancel(Touch touch) => Clear();

    protected override void OnCreated()
    {
        foreach (var (number, sign) in Word.Index())
        {
            var copy = letter.Copy(Object);
            copy.Name = sign.ToString();
            copy.Child("Face")!.Get<Text>()!.Value = copy.Name;
            copy.Box.AnchoredPosition = PlaceOf(number);
            copy.Active = true;
            letters.Add(copy);
        }
    }

    protected override void Fill(DrawList list, in Brush brush)
    {
        if (way.Count > 1)
            list.Line(brush with { Color = line }, CollectionsMarshal.AsSpan(way), Width);
    }

    void Join(Vector2 finger)
    {
        // Brings the finger into this box's coordinates, in which the letters' positions and the
        // line are compared and drawn.
        var point = Box.FromStage(finger);
        var met = LetterAt(point);
        // Going back to the letter before the last takes the last one back: with P, E, T joined,
        // touching E leaves P, E. Other letters already joined are ignored, so each serves once.
        if (met is not null && chosen.Count > 1 && chosen[^2] == met)
            Leave(chosen[^1]);
        else if (met is not null && !chosen.Contains(met))
            Take(met);

        way.Clear();
        foreach (var one in chosen)
            way.Add(one.Box.AnchoredPosition);

        // The line ends at the finger, so one joined letter already gives the two points that Fill
        // needs.
        if (chosen.Count > 0)
            way.Add(point);
    }

    SceneObject? LetterAt(Vector2 point)
    {
        foreach (var one in letters)
        {
            // With up to eight letters at rest the reaches do not overlap: neighbours among eight
            // lie 2 * 122 * sin(22.5°), about 93, apart, more than 2 * 44 = 88.
            if (Vector2.Distance(one.Box.AnchoredPosition, point) < Reach)
                return one;
        }

        return null;
    }

    void Take(SceneObject one)
    {
        chosen.Add(one);
        Mark(one, true);
        LineDrawer.PlayClickLetterSound(chosen.Count);
        Changed.Raise(string.Concat(chosen.Select(LetterOn)));
    }

    void Leave(SceneObject one)
    {
        chosen.Remove(one);
        Mark(one, false);
        Changed.Raise(string.Concat(chosen.Select(LetterOn)));
    }

    void Clear()
    {
        chosen.ForEach(static one => Mark(one, false));
        chosen.Clear();
        way.Clear();
        Changed.Raise("");
    }

    static string LetterOn(SceneObject one) => one.Name;

    static void Mark(SceneObject one, bool isChosen)
    {
        one.Child("Mark")!.Active = isChosen;
        one.Child("Face")!.Get<Text>()!.Color = isChosen ? Color.White : ink;
    }

    Vector2 PlaceOf(int number)
    {
        // Sine serves as x and cosine as y, so number 0 lies at (0, 122); with four letters,
        // number 1 lies at (122, 0).
        var (sine, cosine) = MathF.SinCos(number * MathF.Tau / Word.Length);
        return new Vector2(sine, cosine) * Radius;
    }
}
