namespace Petalwheel.Tasks;

/// <summary>Whether the desktop may remind the player of the game.</summary>
public enum MyNotificationState
{
    AllowAndOpen,

    /// <summary>The player has switched it off in the settings.</summary>
    AllowButClose,
    Refuse,
    NotRequest,
}

/// <summary>Sets reminders on the desktop, as long as the player wants them.</summary>
public sealed class LocalNotificationManager : D_MonoSingleton<LocalNotificationManager>
{
    static Reminders Desktop => GameLoop.Current.Reminders;

    /// <summary>Replaces an earlier one of the same number.</summary>
    public void SendNotification(int id, string title, string content, DateTimeOffset fireTime)
    {
        if (GetPermissionStatus() == MyNotificationState.AllowAndOpen)
            Desktop.Set(id, title, content, fireTime);
    }

    public void CancelNotification(int id) => Desktop.Cancel(id);

    public MyNotificationState GetPermissionStatus() => Desktop.Permission switch
    {
        ReminderPermission.Refused => MyNotificationState.Refuse,
        ReminderPermission.NotAsked => MyNotificationState.NotRequest,
        _ => StorageManager.User.OpenNotification ? MyNotificationState.AllowAndOpen : MyNotificationState.AllowButClose,
    };

    /// <summary>What the switch in the settings shows.</summary>
    public bool IsOn => GetPermissionStatus() == MyNotificationState.AllowAndOpen;

    /// <summary>The player moves that switch. Before the first yes they are asked, and thanked for it. Answers where the switch stands now.</summary>
    public bool Switch(bool isOn)
    {
        if (isOn == IsOn)
            return isOn;

        switch (GetPermissionStatus())
        {
            case MyNotificationState.NotRequest:
                UIManager.Instance.ShowUI(UIModuleEnum.UILocalNotification);
                break;
            case MyNotificationState.Refuse:
                UICommonLogic.Instance.ShowMessage(LanguageTool.Get("GO_Setting_OpenPush"));
                break;
            default:
                StorageManager.User.OpenNotification = isOn;
                break;
        }

        return IsOn;
    }

    /// <summary>Asks the desktop. False when it refuses.</summary>
    public bool RequestPermission()
    {
        if (Desktop.Permission == ReminderPermission.NotAsked)
        {
            Desktop.Permission = ReminderPermission.Allowed;
            FirebaseTool.InitFCM();
        }

        return Desktop.Permission != ReminderPermission.Refused;
    }

    /// <summary>Reminders that were set before the player switched them off stay silent too.</summary>
    public void ApplyChoice()
    {
        if (Desktop.Permission is ReminderPermission.Allowed or ReminderPermission.SwitchedOff)
            Desktop.Permission = StorageManager.User.OpenNotification ? ReminderPermission.Allowed : ReminderPermission.SwitchedOff;
    }
}
