using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>One pointer: where it is, and what it went down on.</summary>
sealed class Press(int pointer)
{
    /// <summary>Units that a finger may tremble before it drags.</summary>
    public const float DragFrom = 4;

    /// <summary>Seconds of rest between the two clicks of a double click.</summary>
    const double DoubleClickWithin = 0.3;

    /// <summary>The same for slow hands. It would hold up who taps fast, so only questions go by it.</summary>
    public const double SlowDoubleClickWithin = 0.5;

    /// <summary>Units between the two clicks of a double click.</summary>
    const float SamePlace = 24;

    static readonly Vector2 nowhere = new(-1000);

    /// <summary>None stands for the map.</summary>
    SceneObject? lastClicked;
    SceneObject? lastRow;
    Vector2 lastClickPlace;
    int? lastQuestion;
    double lastClickAt = double.NegativeInfinity;
    int clicks;
    double since;

    public int Pointer => pointer;
    public Vector2 Position { get; set; } = nowhere;
    public Vector2 Movement { get; set; }
    public bool IsDown { get; private set; }
    public bool WentDown { get; set; }
    public bool WentUp { get; set; }
    public bool WasCancelled { get; set; }

    public Vector2 Start { get; private set; }

    /// <summary>Seconds from pressing to letting go.</summary>
    public double Length { get; private set; }

    /// <summary>What it went down on. The press stays with it, whatever comes under the pointer later.</summary>
    public SceneObject? Hit { get; private set; }
    public bool IsOnMap { get; private set; }
    public bool IsDragged { get; private set; }

    public SceneObject? UpTaker { get; private set; }
    public SceneObject? ClickTaker { get; private set; }
    public SceneObject? BeginTaker { get; private set; }
    public SceneObject? DragTaker { get; private set; }
    public SceneObject? EndTaker { get; private set; }

    /// <summary>The press has moved something else than what it would click.</summary>
    public bool WasDragOfAnother => IsDragged && DragTaker is not null && DragTaker != ClickTaker;

    public Touch Touch => new(Position, Start, Movement, pointer, Pressed: Hit);

    public void Begin(SceneObject? hit, bool isOnMap, double now)
    {
        since = now;
        (IsDown, IsDragged, Start) = (true, false, Position);
        (Hit, IsOnMap) = (hit, isOnMap);
        UpTaker = Engine.Pointer.FindTaker<IPointerUp>(hit);
        ClickTaker = Engine.Pointer.FindTaker<IPointerClick>(hit);
        WentDown = !IsMeantForAnother;
    }

    public void BeginDrag()
    {
        IsDragged = true;
        BeginTaker = Engine.Pointer.FindTaker<IBeginDrag>(Hit);
        DragTaker = Engine.Pointer.FindTaker<IDrag>(Hit);
        EndTaker = Engine.Pointer.FindTaker<IEndDrag>(Hit);
    }

    public void End(double now) => (IsDown, WentUp, Length) = (false, true, now - since);

    /// <summary>
    /// The second of a quick pair, where the first has brought something else: a screen that opened, or what lay below one that closed. Nobody can
    /// have meant that yet. In a list the next row moves up under the finger, and each tap counts.
    /// </summary>
    public bool IsMeantForAnother => (lastClicked != ClickTaker || lastQuestion != Question) && IsSecond(Question is null ? DoubleClickWithin : SlowDoubleClickWithin)
        && Vector2.Distance(Position, lastClickPlace) < SamePlace && !IsOnNextRow;

    /// <summary>1, or 2 for the second of a quick pair on the same thing.</summary>
    public int CountClick(double now)
    {
        clicks = clicks == 1 && lastClicked == ClickTaker && IsSecond(DoubleClickWithin) ? 2 : 1;
        (lastClicked, lastQuestion, lastRow, lastClickPlace, lastClickAt) = (ClickTaker, Question, RowOf(ClickTaker), Position, now);
        return clicks;
    }

    bool IsSecond(double seconds) => since - lastClickAt <= seconds;

    /// <summary>Tells one question from the next, which may come on the same screen with the same buttons; none where nothing is asked.</summary>
    int? Question => (ClickTaker?.GetAbove<IQuestion>() as Component)?.Object.TimesHidden;

    bool IsOnNextRow => RowOf(ClickTaker) is { } row && row != lastRow && row.Parent == lastRow?.Parent;

    /// <summary>The part of a list that a thing belongs to.</summary>
    static SceneObject? RowOf(SceneObject? thing)
    {
        if (thing?.GetAbove<ScrollArea>()?.Content is not { } content)
            return null;

        while (thing is not null && thing.Parent != content.Object)
            thing = thing.Parent;

        return thing;
    }
}
