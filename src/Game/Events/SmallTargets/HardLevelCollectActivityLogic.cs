/*
 * Feeds what is gathered in levels into the targets of its event. The base class does the rest:
 * Collect ignores it while the event is not running, and otherwise adds it up and gives what has
 * become due.
 */
namespace Petalwheel.Events;

/// <summary>What is gathered in hard levels counts once more.</summary>
public sealed class HardLevelCollectActivityLogic(int typeId) : SmallTargetActivityLogic(typeId)
{
    public override DataAction BIAction => DataAction.HardLevelCollect;
    protected override int LivesOnStory => 45;
    public override IReadOnlyList<ISmallTarget> Targets => GMTable.HardLevelCollect.GetAll();

    protected override string GiftPrePath => "UIs/ActivityUIs/HardLevelCollect/SpineGiftAnim";
    protected override string NormalTitle => "Activity_FireflyMaster1";
    protected override string CompleteTitle => "Activity_FireflyMaster2";

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        Hear(EventKey.OnLevelCollect, OnGathered);
    }

    void OnGathered(Goods goods)
    {
        // Goods of another kind must not move the player on. Five of the right kind add 5 to the
        // total.
        if (goods.Kind == CurrencyType)
            Collect(goods.Count);
    }
}
