namespace Petalwheel.Map;

/// <summary>A badge that hangs over something in the villa. Opened with what it tells about, and the thing over which it hangs.</summary>
public abstract class MapBadge : BaseUI
{
    [Bind("Badge")] SceneObject badge = null!;
    [Bind("Badge")] Button btn = null!;

    [NotCopied] SceneObject? place;

    /// <summary>Tells how things stand now.</summary>
    public abstract void Fresh();

    protected abstract void Open();

    protected override void OnAwake() => btn.Clicked += Open;

    /// <summary>It hangs over this place.</summary>
    protected void HangOver(SceneObject? place) => this.place = place;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Fresh();
        Follow();
    }

    protected override void Update()
    {
        base.Update();
        Follow();
    }

    void Follow()
    {
        badge.Active = place.Exists() && !CutsceneManager.isInMain;
        if (badge.Active)
            badge.Box.HangOver(place!.Place.Position);
    }
}
