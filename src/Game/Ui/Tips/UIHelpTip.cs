namespace Petalwheel.Ui;

/// <summary>Explains an event and tells how long it still runs. Opened with its run.</summary>
public sealed class UIHelpTip : BaseUI
{
    [Bind("imageMask")] SceneObject imageMask = null!;
    [Bind("Bg/CountDown/Time")] UICountDown countDown = null!;
    [Bind("Bg/CountDown")] SceneObject countDownLine = null!;

    [NotCopied] ActivityItem? rankActivityItem;

    protected override void OnAwake() => UIEventListener.Get(imageMask).onClick += _ => Hide();

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        rankActivityItem = objs.ElementAtOrDefault(0) as ActivityItem;
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        var now = SystemClock.Now;
        countDownLine.Active = rankActivityItem is { } run && run.activity_start <= now && now < run.activity_show_end;
        if (countDownLine.Active)
            countDown.SetData(now < rankActivityItem!.activity_end ? rankActivityItem.activity_end : rankActivityItem.activity_show_end, null, isServerTime: true);
    }
}
