namespace Petalwheel.Ui;

/// <summary>Pictures are drawn beside the frame. Those below this object that lie on the screen wait for each other and appear as one.</summary>
public sealed class ArriveTogether : Component
{
    const double LongestWait = 1.5, AppearSeconds = 0.25, FirstFrames = 0.08;

    /// <summary>Nobody sees it, but what is drawn asks for its pictures.</summary>
    const float Hint = 0.003f;

    [NotCopied] double shownSince;
    [NotCopied] bool isWaiting;

    /// <summary>Figures do not tell what they lack. With them it waits until nothing is on its way any more.</summary>
    public bool HasFigures { get; set; }

    GroupFade Group => Get<GroupFade>()!;
    double Seconds => Clocks.Real - shownSince;
    bool IsIncomplete => HasFigures ? Loop.Pictures.Busy || Seconds < FirstFrames : Missing.Any(picture => Loop.Stage.Contains(picture.Box.StageCenter));
    IEnumerable<Picture> Missing => Loop.Pictures.Busy ? Object.GetAllBelow<Picture>().Where(static picture => picture.Sprite?.Texture == Texture.Empty) : [];

    protected override void OnEnabled()
    {
        shownSince = Clocks.Real;
        isWaiting = HasFigures || Missing.Any();
        Group.Alpha = !isWaiting ? 1 : HasFigures ? Hint : 0;
    }

    protected override void Update()
    {
        if (!isWaiting || (IsIncomplete && Seconds < LongestWait))
            return;

        isWaiting = false;
        Group.FadeTo(1, AppearSeconds);
    }
}
