namespace Petalwheel.Events;

/// <summary>Hangs over something in the villa that leads to an event, and tells from afar how far the player is there.</summary>
public sealed class UIHalloweenMapImage : MapBadge
{
    [Bind("Badge/Icon")] Picture icon = null!;
    [Bind("Badge/Text")] Text level = null!;
    [Bind("Badge/Done")] SceneObject done = null!;

    [NotCopied] ActivityLogic activity = null!;

    /// <param name="place">Over which it hangs.</param>
    public static UIHalloweenMapImage? Open(ActivityLogic activity, SceneObject? place) =>
        UIManager.Instance.ShowUI<UIHalloweenMapImage>(UIModuleEnum.UIHalloweenMapImage, badge => badge.Show(activity, place));

    public override void Fresh()
    {
        var (won, all) = activity.Way;
        icon.Sprite = all > 0 && activity.CurrencyType != 0 ? activity.CurrencyIcon : activity.EnterEnterIcon;
        if (all > 0)
            level.Value = $"{won}/{all}";
        else
            level.Key = "Event_Here";

        done.Active = all > 0 && won >= all;
    }

    void Show(ActivityLogic activity, SceneObject? place)
    {
        this.activity = activity;
        HangOver(place);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Hear(EventKey.UIHideEnd, OnOtherClosed);
    }

    protected override void Open()
    {
        if (UIManager.Instance.UIStack.Count == 0)
            activity.Show();
    }

    /// <summary>On the event's own page something may have been won or spent.</summary>
    void OnOtherClosed(BaseUI screen)
    {
        if (screen is UIActivityEntry)
            Fresh();
    }
}
