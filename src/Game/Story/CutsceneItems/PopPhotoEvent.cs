namespace Petalwheel.Story;

/// <summary>A photograph is found.</summary>
public sealed class PopPhotoEvent : ScreenHold
{
    const int WhileItPlays = 1;

    public int PhotoId;

    protected override BaseUI? Open() => UIManager.Instance.ShowUI(UIModuleEnum.UIPopPhoto, PhotoId, WhileItPlays);
}
