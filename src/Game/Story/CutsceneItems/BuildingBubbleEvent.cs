namespace Petalwheel.Story;

/// <summary>The countdown of what is being built appears over it. Where scenes are only tried out nothing is built: there a sample stands where this item does.</summary>
public sealed class BuildingBubbleEvent : TimelineItem
{
    public int taskId;

    protected override void Trigger()
    {
        if (SceneLoadManager.Instance is { isInTestScene: true })
            Loop.Assets.Copy(UIEdirotTaskBubble.Template, UIManager.Instance.MapLayer)!.Get<UIEdirotTaskBubble>()!.Init(Place.Position);
        else
            MapManager.ShowBuildingBubble(taskId);
    }
}
