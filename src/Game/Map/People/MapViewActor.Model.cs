using System.Numerics;

namespace Petalwheel.Map;

// Who somebody looks like. The heroine has a figure of her own, which wears what the player has chosen.
public sealed partial class MapViewActor : IClipPlayer
{
    const string Models = "Roles/Cast/";

    /// <summary>So far above them their words begin; between these parts of their height they can be touched.</summary>
    const float OverHead = 0.22f, Waist = 0.46f, Chin = 0.79f;

    [Bind("Figure")] Puppet figure = null!;
    [Bind("Own")] SceneObject? own = null;

    /// <summary>The present figure; "1" is the heroine's own.</summary>
    [NotCopied] public string modelName { get; private set; } = "";

    /// <summary>Moves the figure that is seen.</summary>
    IClipPlayer SceneActorAnimationController => (own is { Active: true } ? own : figure.Object).Get<IClipPlayer>()!;

    ClipPlay? IClipPlayer.Current => SceneActorAnimationController.Current;

    /// <summary>Another figure takes the place of the present one and goes on with what that was doing. The heroine's own waits until she is herself again.</summary>
    public void ChangeModel(string model)
    {
        if (model == modelName)
            return;

        var isOwn = own is not null && model == UserInfo.Heroine;
        if (!isOwn && !Loop.Assets.Has(AssetKind.Puppet, Models + model))
        {
            Log.Error("load map actor null ！！  path：" + Models + model);
            return;
        }

        var clip = modelName == "" ? null : SceneActorAnimationController.Current?.Clip;
        modelName = model;
        own?.Active = isOwn;
        figure.Object.Active = !isOwn;
        figure.Data = isOwn ? null : Loop.Assets.Get<PuppetData>(Models + model);
        if (!isOwn)
            FitTo(figure.Bounds.Top);

        Play(clip?.Loops == true ? clip.Name : Standing);
    }

    /// <summary>A cat speaks and is touched lower than people.</summary>
    void FitTo(float height)
    {
        head.Place.LocalPosition = new Vector3(0, height + OverHead, 0);
        Object.Get<TouchShape>()!.Outline = [new Vector2(0, Waist * height), new Vector2(0, Chin * height)];
    }

    /// <summary>What their head covers on the screen; it is as wide as it is high.</summary>
    internal Area FaceIn(ViewCamera view)
    {
        const float share = 0.34f;
        var top = view.ToScreen(head.Place.Position);
        var height = (top.Y - view.ToScreen(Place.Position).Y) * share;
        return new Area(top.X - height / 2, top.Y - height, top.X + height / 2, top.Y);
    }

    Clip? IClipPlayer.Find(string key) => SceneActorAnimationController.Find(key);

    /// <summary>Whoever has done a single movement stands again, in scenes too.</summary>
    public ClipPlay Play(Clip clip, double fade = Fade)
    {
        var play = SceneActorAnimationController.Play(clip, fade);
        if (!clip.Loops)
            play.Ended = () => Play(Standing);

        return play;
    }

    /// <summary>Plays a clip by its name, if the figure knows it.</summary>
    public void Play(string name)
    {
        if (SceneActorAnimationController.Find(name) is { } clip)
            Play(clip);
    }

    void IClipPlayer.Stop() => SceneActorAnimationController.Stop();
}
