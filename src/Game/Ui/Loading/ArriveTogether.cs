namespace Petalwheel.Ui;

/// <summary>Pictures are drawn beside the frame. Those below this object that lie on the screen wait for each other and appear as one.</summary>
public sealed class ArriveTogether : Component
{
    const double LongestWait = 1.5, AppearSeconds = 0.25;

    [NotCopied] double shownSince;
    [NotCopied] bool isWaiting;

    GroupFade Group => Get<GroupFade>()!;
    IEnumerable<Picture> Missing => Loop.Pictures.Busy ? Object.GetAllBelow<Picture>().Where(static picture => picture.Sprite?.Texture == Texture.Empty) : [];

    protected override void OnEnabled()
    {
        shownSince = Clocks.Real;
        isWaiting = Missing.Any();
        Group.Alpha = isWaiting ? 0 : 1;
    }

    protected override void Update()
    {
        if (!isWaiting || (Missing.Any(picture => Loop.Stage.Contains(picture.Box.StageCenter)) && Clocks.Real - shownSince < LongestWait))
            return;

        isWaiting = false;
        Group.FadeTo(1, AppearSeconds);
    }
}
