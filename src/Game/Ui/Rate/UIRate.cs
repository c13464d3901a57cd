namespace Petalwheel.Ui;

/// <summary>Asks the player to rate the game.</summary>
public sealed class UIRate : StackBaseUI
{
    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        TableBI.Reviews(1, StorageManager.User.rateTriggerTime.Count, 0);
    }

    /// <summary>The question stays open behind the page, for those who come back too soon.</summary>
    void Go()
    {
        ActivityManager.Instance.RateLogic.Leave();
        Loop.Device.OpenLink(ParamConfig.Instance.ReviewURL);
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
