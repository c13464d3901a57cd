/*
 * Takes its picture and countdown from the first gift on offer and is enabled only while there is
 * one. When the time runs out, GoOn loads the offers anew and either shows the next gift or
 * reports the end.
 */
namespace Petalwheel.Shop;

/// <summary>Leads to the gifts that are on offer.</summary>
public sealed class SideButtonMagic : BaseSideButton
{
    [Bind("Icon")] Picture icon = null!;
    [Bind("Time/Text")] UICountDown countDown = null!;

    static FestivalLimitGiftLogic Gifts => ActivityManager.Instance.FestivalLimitGiftLogic;

    public override bool IsEnable() => Gifts.IsShowGifts;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        icon.Sprite = Gifts.RecommendIcon;
        // Index 0 needs at least one gift. A local gift ends by the device's clock, the others by
        // the server's.
        countDown.SetData(Gifts.RecommendEndTime, GoOn, isServerTime: !Gifts.GetShowGifts[0].LimitGift.IsLocal);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        // Taking them marks the day as seen, so later clicks that day push only the list.
        foreach (var gift in Gifts.TakeRecommended())
            PopStackManager.Instance.Push(gift.Screen, gift);

        PopStackManager.Instance.Push(UIModuleEnum.UILimitGiftList);
        PopStackManager.Instance.Pop();
    }

    /// <summary>The first gift is gone; perhaps there is another one.</summary>
    void GoOn()
    {
        Gifts.LoadData();
        if (IsEnable())
            OnShowBegin();
        else
            EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnEventEnd);
    }
}
