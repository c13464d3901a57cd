using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>
/// Prizes in equal parts of a round disc, the first at the top and the others to its left. Either the disc turns to a prize or a hand above it does; the
/// prizes stay upright, so that no 6 becomes a 9.
/// </summary>
public sealed class PrizeWheel : Component
{
    const int Heap = 100;
    const double ShortestTick = 0.07, ShortestTickOfHand = 0.15, Hurried = 0.8;

    /// <summary>How far the pointer is pushed aside, in degrees, and how fast it swings back.</summary>
    const float Push = 30, SwingBack = 9;

    [Bind("Disc")] SceneObject turnRect = null!;
    [Bind("Disc/Item")] SceneObject template = null!;
    [Bind("Hand")] SceneObject? hand = null;
    [Bind("Pointer")] SceneObject? arrow = null;

    /// <summary>From the middle of the disc to the middle of a prize.</summary>
    public float raduis = 180;

    /// <summary>A single thing says that it is one.</summary>
    public bool countsOne = true;

    /// <summary>Whole turns before it stops, and how long they take.</summary>
    public int loops = 4;
    public double duration = 5;

    [NotCopied] readonly List<SceneObject> items = [];
    [NotCopied] Action? arrived;
    [NotCopied] bool isTurning, isHurried;
    [NotCopied] float end;
    [NotCopied] int part;
    [NotCopied] double sinceTick;

    float StepAngle => 360f / Math.Max(1, items.Count);
    SceneObject Turning => hand ?? turnRect;

    public void Fill(List<Goods> goods)
    {
        items.ForEach(static item => item.Destroy());
        items.Clear();
        template.Active = isTurning = false;
        for (var place = 0; place < goods.Count; place++)
            Lay(goods[place], place * 360f / goods.Count);

        Turning.Place.LocalTurn = Vector3.Zero;
    }

    public void Spin(int prize, Action then)
    {
        (isTurning, isHurried, arrived) = (true, false, then);

        // From where it has stopped before, without the turns that it took.
        Turning.Place.LocalTurn = new Vector3(0, 0, Turning.Place.LocalTurn.Z % 360);
        var turn = StepAngle * prize + loops * 360;
        end = hand is null ? -turn : StepAngle * prize - loops * 360;
        TurnOn(duration);
    }

    /// <summary>It clicks from part to part, each time past the pointer. Whoever taps need not wait for all its turns.</summary>
    protected override void Update()
    {
        if (isTurning && !isHurried && Loop.Pointer.WentDown)
        {
            isHurried = true;
            TurnOn(Hurried);
        }

        foreach (var item in items)
            item.Place.LocalTurn = -turnRect.Place.LocalTurn;

        sinceTick += Clocks.GameStep;
        arrow?.Place.LocalTurn *= MathF.Exp(-SwingBack * (float)Clocks.GameStep);
        if (!isTurning || (int)(Turning.Place.LocalTurn.Z / StepAngle - 0.5f) is var now && now == part)
            return;

        part = now;
        arrow?.Place.LocalTurn = new Vector3(0, 0, Push);
        if (sinceTick < (hand is null ? ShortestTick : ShortestTickOfHand))
            return;

        sinceTick = 0;
        SoundPlay.PlaySFX(hand is null ? Table.Sound.sfx_turntable01 : Table.Sound.sfx_turntable02);
    }

    void TurnOn(double seconds) => Turning.SpinTo(new Vector3(0, 0, end), seconds).With(Ease.OutCubic).Replacing().Then(() =>
    {
        isTurning = false;
        arrived!();
    });

    void Lay(Goods prize, float angle)
    {
        var item = template.Copy(turnRect);
        item.Active = true;
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        item.Box.AnchoredPosition = new Vector2(-sin, cos) * raduis;
        item.Child<Picture>("Icon")!.Sprite = prize.Kind == Table.GoodsId.Coin ? GetCoinSprite(prize) : prize.Picture;
        item.Child<Text>("Count")!.Value = prize.Count > 1 || countsOne ? CommonUtil.GetGoodsCountStr(prize, "×") : "";
        items.Add(item);
    }

    /// <summary>Many coins lie in a heap.</summary>
    static Sprite? GetCoinSprite(Goods coins) => Res.LoadResource<Sprite>("Texture/Base/ItemIcon/ui_turntable_" + (coins.Count < Heap ? "A1" : "A2"));
}
