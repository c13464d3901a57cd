namespace Petalwheel.Story;

/// <summary>For a while the scene plays somewhere else, or long ago: the drawing of that place covers the villa, and people talk before it.</summary>
public sealed class BackdropAction : TimelineSpan
{
    const double Fade = 0.6;

    /// <summary>One of the places that stories know, such as "BG002".</summary>
    public string scenery = "";

    /// <summary>So many seconds the scene waits, for the player to look.</summary>
    public float hold;

    [NotCopied] SceneObject? backdrop;

    protected override void Trigger()
    {
        if (UIManager.Instance is null || backdrop.Exists())
            return;

        backdrop = new SceneObject("Backdrop", UIManager.Instance.MapLayer);
        var drawing = backdrop.Add<Puppet>();
        drawing.Data = Res.LoadResource<PuppetData>(PathMapper.getStoryBackgroundByName(scenery));
        drawing.TakeNativeSize();
        drawing.Play(0, "idle", loop: true);
        backdrop.Place.LocalScale *= Math.Max(1, Loop.Stage.Size.Y / drawing.Object.Box.Height);
        backdrop.Add<GroupFade>().Alpha = 0;
        backdrop.Get<GroupFade>()!.FadeTo(1, Fade);
        if (hold <= 0 || Timeline is not { } timeline)
            return;

        timeline.Pause();
        Loop.Routines.After(hold, () => timeline.Play(onlyWhenPaused: true), drawing);
    }

    protected override void End() => Stop();

    protected override void Stop()
    {
        if (backdrop.Existing() is { } gone)
            gone.Get<GroupFade>()!.FadeTo(0, Fade).Then(gone.Destroy);

        backdrop = null;
    }
}
