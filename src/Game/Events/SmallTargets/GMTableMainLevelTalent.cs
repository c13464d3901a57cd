/*
 * Gives the story event its targets; UnlockCondition is compared with all steps counted so far.
 */
namespace Petalwheel.Events;

/// <summary>A gift for enough main levels.</summary>
public sealed class GMTableMainLevelTalent : GMRow<GMTableMainLevelTalent>, ISmallTarget
{
    public List<Goods> Award { get; private set; } = [];
    public int UnlockCondition { get; private set; }
    public string GiftIcon { get; private set; } = "";
}
