/*
 * Stands a scene object with a sign in the villa while the player takes part in the event and it
 * is in the villa. Refresh makes what is missing and freshens the rest, and Leave removes both.
 * Disabling takes only the sign, so the next Refresh opens a new one over the object that still
 * stands.
 */
namespace Petalwheel.Events;

/// <summary>Something in the villa that leads to an event, as long as the player takes part, with a sign over it.</summary>
public sealed class ActivityEntrance : BaseDynamicMap
{
    /// <summary>What stands there, by its name in MapActivities.</summary>
    [WrittenAs("thing")] public string loadPathName = "";

    const float LookSeconds = 0.5f;

    [NotCopied] SceneObject? entryActivityLevel;
    [NotCopied] UIHalloweenMapImage? label;

    public override void Init()
    {
        base.Init();
        if (entryActivityLevel.Exists())
            MapManager.LookAtPos(Place.Position, LookSeconds);
    }

    public override void Refresh()
    {
        if (ActivityManager.GetEntered(ActivityTypeId) is not { IsInVilla: true } activity)
        {
            Leave();
            return;
        }

        if (!entryActivityLevel.Exists())
        {
            entryActivityLevel = Loop.Assets.Copy("MapActivities/" + loadPathName, Object);
            // Subscribed only when the object is made, so repeated refreshes do not open the event
            // several times per tap.
            entryActivityLevel?.Get<PressRelay>()?.Tapped += Open;
        }

        if (label.Exists())
            label.Fresh();
        else
            label = UIHalloweenMapImage.Open(activity, entryActivityLevel?.Child("POS"));
    }

    public override void Leave()
    {
        entryActivityLevel?.Destroy();
        entryActivityLevel = null;
        TakeLabel();
    }

    protected override void OnDisabled() => TakeLabel();

    void TakeLabel()
    {
        if (label.Exists())
            label.Hide(immediately: true);

        label = null;
    }

    void Open()
    {
        // A tap counts only while no screen is on the stack.
        if (UIManager.Instance.UIStack.Count == 0)
            ActivityManager.GetEntered(ActivityTypeId)?.Show();
    }
}
