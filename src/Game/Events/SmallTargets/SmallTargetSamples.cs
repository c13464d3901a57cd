/*
 * Shows the small events in states that are otherwise reached only by playing. The samples begin
 * an event and then raise the same game events that levels do, so the progress and the gifts come
 * about through the real logic. Beginning has to come first, because Collect drops what arrives
 * while an event is not running.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class SmallTargetSamples
{
    [Sample("Activity/SmallTargets/UISmallTarget")]
    static void Steps()
    {
        Walk();
        ActivityManager.Instance.MainLevelTalentActivityLogic.ShowTip();
    }

    [Sample(UIModuleEnum.UIGameWinNew + "/Steps")]
    static void AfterALevel()
    {
        UICommonLogic.Instance.Init();
        Walk();
        // When this opens the explanation it also notes it as seen, so it won't open again over
        // the win screen. The window itself is hidden in the next step.
        ActivityManager.Instance.MainLevelTalentActivityLogic.PopTip(static () => { });
        UIManager.Instance.HideUI("Activity/SmallTargets/UISmallTarget", immediately: true);
        GameWinNew.Open([new(Table.GoodsId.Star, 3)], []);
    }

    [Sample("Activity/HardLevelCollect/UIHardLevelCollectActivity")]
    static void Ladybirds()
    {
        var hunt = ActivityManager.Instance.HardLevelCollectActivityLogic;
        EventRehearsal.Begin(hunt);
        EventDispatcher.TriggerEvent(EventKey.OnLevelCollect, new Goods(hunt.CurrencyType, 5));
        hunt.Show();
    }

    [Sample(UIModuleEnum.UIGetRewardWithBox + "/LastLadybirds")]
    static void AllLadybirds()
    {
        var hunt = ActivityManager.Instance.HardLevelCollectActivityLogic;
        EventRehearsal.Begin(hunt);
        // Marks all targets but the last as given already. Otherwise the jump to the last total
        // would pay and queue every gift, and not just the final one.
        foreach (var target in hunt.Targets.SkipLast(1))
            hunt.ActivityData![target.Id] = 1;

        EventDispatcher.TriggerEvent(EventKey.OnLevelCollect, new Goods(hunt.CurrencyType, hunt.Targets[^1].UnlockCondition));
        // Takes the one queued gift and opens its box. As the first gift it would wait for the
        // player, so the box is told to open by itself afterwards.
        hunt.HandleCollectInter(default, static () => { });
        (UIManager.Instance.GetUI(UIModuleEnum.UIGetRewardWithBox) as UIGetRewardWithBox)?.SetAutoOpenBoxState();
    }

    [Sample("Activity/MainLevelTalentTurntable/UITurntable")]
    static void Wheel() => UITurntable.Open(MainLevelTalentTurntableLogic._giftId, 2, static () => { });

    static void Walk()
    {
        EventRehearsal.Begin(ActivityManager.Instance.MainLevelTalentActivityLogic);
        // Raises seven level changes, from 12 to 13 up to 18 to 19.
        for (var level = 12; level < 19; level++)
            EventDispatcher.TriggerEvent(EventKey.MainLevelChange, level, level + 1);
    }
}
