namespace Petalwheel.Events;

/// <summary>Something in the villa that leads to an event, as long as the player takes part.</summary>
public sealed class ActivityEntrance : BaseDynamicMap
{
    /// <summary>What stands there, by its name in MapActivities.</summary>
    [WrittenAs("thing")] public string loadPathName = "";

    [NotCopied] SceneObject? entryActivityLevel;

    public override void Refresh()
    {
        var isWanted = ActivityManager.GetEntered(ActivityTypeId) is not null;
        if (isWanted == entryActivityLevel.Exists())
            return;

        if (isWanted)
        {
            entryActivityLevel = Loop.Assets.Copy("MapActivities/" + loadPathName, Object);
            entryActivityLevel?.Get<PressRelay>()?.Tapped += Open;
        }
        else
        {
            entryActivityLevel?.Destroy();
            entryActivityLevel = null;
        }
    }

    void Open()
    {
        if (UIManager.Instance.UIStack.Count == 0)
            ActivityManager.GetEntered(ActivityTypeId)?.Show();
    }
}
