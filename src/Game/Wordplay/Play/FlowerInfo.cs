using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>A place at the side of the level screen where a counter can appear.</summary>
public sealed class Slot(Vector2 pos)
{
    public Vector2 Pos => pos;
    public FlowerInfo? Info { get; set; }
    public bool IsEmpty => Info is null;
}

/// <summary>Counts what an event's player finds in a level. It slides in when something comes, and out again after a while.</summary>
public sealed class FlowerInfo : Component
{
    const float Outside = 165, SlideSeconds = 0.3f, Rest = 1.5f, RollSeconds = 0.3f;

    [Bind("Pill")] SceneObject flowerObj = null!;
    [Bind("Pill/Icon")] Picture flowerIcon = null!;
    [Bind("Pill/Text")] Text flowerValueTxt = null!;

    [NotCopied] int totalNum, flying;
    [NotCopied] bool show;

    /// <summary>Where it stands now; none while it is away.</summary>
    [NotCopied] public Slot? CurSlot { get; private set; }

    public void Init(Sprite? icon)
    {
        flowerIcon.Sprite = icon;
        flowerObj.Box.AnchoredPosition = flowerObj.Box.AnchoredPosition with { X = Outside };
        Object.Active = true;
    }

    /// <summary>What was found on an earlier visit.</summary>
    public void SetFlowerValue(int num) => flowerValueTxt.Set($"{totalNum = num}");

    /// <summary>Something was found there. It flies here, and is counted when it arrives.</summary>
    public void AddFlower(float time, Vector3 startPos, IEnumerable<Slot> slots)
    {
        if (CurSlot is null && slots.FirstOrDefault(static slot => slot.IsEmpty) is { } free)
            (CurSlot, free.Info, Box.AnchoredPosition) = (free, this, free.Pos);

        flying++;
        if (show)
            FlyFlower(time, startPos);
        else
            MoveAppear(true).Then(() => FlyFlower(time, startPos));
    }

    Tween MoveAppear(bool show)
    {
        this.show = show;
        return flowerObj.AnchorXTo(show ? 0 : Outside, SlideSeconds).After(show ? 0 : Rest).Replacing();
    }

    void FlyFlower(float time, Vector3 startPos)
    {
        var item = flowerIcon.Object.Copy(Object);
        item.Place.Position = startPos;
        var end = flowerIcon.Place.Position;
        item.MoveAlong(Course.Smooth(Utils.GetMiddlePoint(startPos, end, 0.5f), end), time).With(Ease.InCubic).Then(() =>
        {
            item.Destroy();
            flying--;
            ScrollNumber();
        });
    }

    void ScrollNumber()
    {
        var shown = totalNum++;
        Loop.Tweens.Number(shown, totalNum, RollSeconds, number => flowerValueTxt.Set($"{(int)number}"), this);
        flowerValueTxt.PunchScale(new Vector3(0.6f), RollSeconds, elasticity: 0.5).Replacing();
        if (flying == 0)
            MoveAppear(false).Then(Leave);
    }

    void Leave()
    {
        CurSlot?.Info = null;
        CurSlot = null;
    }
}
