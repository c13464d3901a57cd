using System.Numerics;

namespace Petalwheel.Map;

// A variant can have moving art beside its picture: a template of its name whose figures know named movements. It takes the picture's place while one is played.
public sealed partial class MapViewObject
{
    const string Appearing = "appear", Shaking = "shake", Exchanging = "swop", Deselecting = "cancel_select";
    const double ShakeSeconds = 0.4;

    [NotCopied] SceneObject? movingArt;
    [NotCopied] string movement = "";

    float ShakeStrength => MapConfig.GetObjectByObjectKey(ObjId)?.ShakeStrength ?? 0;

    /// <summary>Plays a movement of the variant that is seen, by its name. A piece without moving art shakes instead.</summary>
    /// <returns>Always 0: who wants to know the end asks the figures.</returns>
    public float PlayAnim(string animName, bool isLoop = false)
    {
        switch (animName)
        {
            case Shaking when ShakeStrength >= 0 || movement == Exchanging:
            case Deselecting:
                break;
            case Shaking:
                PlayOnce(Exchanging);
                break;
            default:
                if (!Play(animName, isLoop, null))
                    VibrateSkin();

                break;
        }

        return 0;
    }

    /// <summary>What hangs swings to and fro, if its row says so.</summary>
    public void PlayAnimShake() => PlayAnim(Shaking);

    public void VibrateSkin()
    {
        if (!IsArriving && ShakeStrength is > 0 and var strength)
            Object.PunchScale(new Vector3(strength, strength, 0), ShakeSeconds);
    }

    /// <summary>Plays a movement if the piece knows it, and then shows the picture again.</summary>
    void PlayOnce(string animName) => Play(animName, isLoop: false, PutMovingArtAway);

    bool Play(string animName, bool isLoop, Action? finished)
    {
        if (MovingArt() is not { } art || art.GetAllBelow<Puppet>() is var figures && !figures.Exists(figure => figure.Has(animName)))
            return false;

        movement = animName;
        art.Active = true;
        view.Enabled = false;
        life?.Active = false;
        if (art.Get<SpineAction>() is { } chain)
        {
            chain.PlayAnim(animName, Finish);
            return true;
        }

        foreach (var figure in figures.Where(figure => figure.Has(animName)))
            figure.Play(0, animName, isLoop);

        figures.MaxBy(figure => figure.Length(animName))!.Current()!.Completed += play => Finish(play.Name);
        return true;

        void Finish(string name)
        {
            if (name == movement)
                finished?.Invoke();
        }
    }

    SceneObject? MovingArt()
    {
        var path = $"{MapConst.MapObjectPath}{MapConfig.GetAreaNameByRoomName(OwnerRoomID)}/{OwnerRoomID}/{ObjId}_{SkinIndex}";
        if (movingArt is not null || !Loop.Assets.Has(AssetKind.Template, path))
            return movingArt;

        movingArt = Loop.Assets.Copy(path, Object)!;
        foreach (var part in movingArt.GetAllBelow<Visual>())
            (part.SortingOrder, part.Look) = (view.SortingOrder, view.Look);

        return movingArt;
    }

    void PutMovingArtAway()
    {
        movement = "";
        movingArt?.Destroy();
        movingArt = null;
        view.Enabled = true;
        life?.Active = view.Sprite is not null;
    }
}
