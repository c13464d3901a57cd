namespace Petalwheel.Ui;

/// <summary>Asks the player to rate the game.</summary>
public sealed class UIRate : StackBaseUI
{
    const string Page = "https://petalwheel.example/reviews";

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        ActivityManager.Instance.RateLogic.AddTriggerTime();
        TableBI.Reviews(1, StorageManager.User.rateTriggerTime.Count, 0);
    }

    /// <summary>The question stays open behind the page, for those who come back too soon.</summary>
    void Go()
    {
        ActivityManager.Instance.RateLogic.Leave();
        Loop.Device.OpenLink(Page);
    }

    void Cancel()
    {
        TableBI.Reviews(2, StorageManager.User.rateTriggerTime.Count, 0);
        Hide();
    }
}

/// <summary>Thanks the player for rating the game.</summary>
public sealed class UIRateBack : BaseUI
{
    void OnClickConfirm() => Hide();
}
