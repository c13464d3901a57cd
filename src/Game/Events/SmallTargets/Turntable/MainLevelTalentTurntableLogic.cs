using System.Numerics;

namespace Petalwheel.Events;

/// <summary>After so many levels of the story the player may turn a wheel. What it stops at is drawn and given before it turns.</summary>
public sealed class MainLevelTalentTurntableLogic(int typeId) : SmallTargetActivityLogic(typeId)
{
    public const int _giftId = 3400001;
    const int Spin = 164;

    readonly Queue<int> drawn = [];

    public override DataAction BIAction => DataAction.MainLevelTalentTurntable;
    public override IReadOnlyList<ISmallTarget> Targets => [.. Table.string2ArrayInt(Config?.ExtraParams).Select(static levels => new Node(levels))];

    protected internal override bool HasSheet => false;

    protected override void CheckActivityData()
    {
        base.CheckActivityData();
        drawn.Clear();
    }

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        HearOfLevels(() => Collect(1));
    }

    protected override void Give(ISmallTarget target)
    {
        var wheel = Table.Gift.Get(_giftId)!;
        drawn.Enqueue(Utils.RandomByWeight(wheel.RandomGiftGoods));
        DataManager.userInfo.Give(wheel.GiftGoods[drawn.Last()], BI(CurCollect), Source);
    }

    protected override bool HandleAwardAnim(ISmallTarget target, Vector3 point, Action next, bool isMore) =>
        drawn.TryDequeue(out var place) && UITurntable.Open(_giftId, place, next) is not null;

    /// <summary>Its number is the count of levels that leads there.</summary>
    sealed record Node(int Id) : ISmallTarget
    {
        public int UnlockCondition => Id;
        public List<Goods> Award { get; } = [new(Spin, 1)];
    }
}
