namespace Petalwheel.Story;

/// <summary>A photograph is found.</summary>
public sealed class PopPhotoEvent : ScreenHold
{
    public int PhotoId;

    protected override BaseUI? Open() => UIPopPhoto.OpenNew(PhotoId);
}
