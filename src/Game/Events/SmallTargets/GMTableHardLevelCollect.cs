/*
 * Gives the hard level event its targets; UnlockCondition is a running total, not the distance
 * from the target before.
 */
namespace Petalwheel.Events;

/// <summary>A gift for enough ladybirds.</summary>
public sealed class GMTableHardLevelCollect : GMRow<GMTableHardLevelCollect>, ISmallTarget
{
    public List<Goods> Award { get; private set; } = [];
    public int UnlockCondition { get; private set; }
    public string GiftIcon { get; private set; } = "";
}
