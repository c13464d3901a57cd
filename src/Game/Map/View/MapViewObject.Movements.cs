using System.Numerics;

namespace Petalwheel.Map;

// A variant can have moving art beside its picture: a template of its name whose figures know named movements. It takes the picture's place while one is
// played, as soon as all of it can be seen.
public sealed partial class MapViewObject
{
    const string Appearing = "appear", Shaking = "shake", Exchanging = "swop", Deselecting = "cancel_select";
    const double ShakeSeconds = 0.4;

    [NotCopied] SceneObject? dynamicSkin;
    [NotCopied] string currentAnimationName = "";
    [NotCopied] Routine? movement;
    [NotCopied] Tween vibration;

    float ShakeStrength => MapConfig.GetObjectByObjectKey(ObjId)?.ShakeStrength ?? 0;

    /// <summary>Plays a movement of the variant that is seen, by its name. A piece without moving art shakes instead.</summary>
    /// <returns>Always 0: who wants to know the end asks the figures.</returns>
    public float PlayAnim(string animName, bool isLoop = false)
    {
        switch (animName)
        {
            case Shaking when ShakeStrength >= 0 || currentAnimationName == Exchanging:
            case Deselecting:
                break;
            case Shaking:
                PlayOnce(Exchanging);
                break;
            default:
                if (!PlaySkinAnimation(animName, isLoop ? null : DestroyDynamicSkin, isLoop))
                    VibrateSkin();

                break;
        }

        return 0;
    }

    /// <summary>What hangs swings to and fro, if its row says so.</summary>
    public void PlayAnimShake() => PlayAnim(Shaking);

    /// <summary>The same as soon as the variant that was set last hangs there.</summary>
    public void ShakeOnceSeen()
    {
        if (IsRunning && ShakeStrength < 0)
            Run(ShakeLater());
    }

    IEnumerator<Wait> ShakeLater()
    {
        yield return Wait.Until(() => !isChanging);
        PlayAnimShake();
    }

    public void VibrateSkin()
    {
        if (!IsArriving && !vibration.IsPlaying && ShakeStrength is > 0 and var strength)
            vibration = Object.PunchScale(new Vector3(strength, strength, 0), ShakeSeconds);
    }

    /// <summary>Some variants move once when they come.</summary>
    void SetSkinAppear() => PlayOnce(Appearing);

    /// <summary>Plays a movement if the piece knows it, and then shows the picture again.</summary>
    void PlayOnce(string animName) => PlaySkinAnimation(animName, DestroyDynamicSkin, isLoop: false);

    bool PlaySkinAnimation(string animName, Action? onFinish, bool isLoop)
    {
        if (!IsRunning || LoadDynamicSkin() is not { } art || art.GetAllBelow<Puppet>() is var figures && !figures.Exists(figure => figure.Has(animName)))
            return false;

        currentAnimationName = animName;
        movement?.Stop();
        movement = Run(Move(art, figures, animName, onFinish, isLoop));
        return true;
    }

    IEnumerator<Wait> Move(SceneObject art, List<Puppet> figures, string animName, Action? onFinish, bool isLoop)
    {
        while (figures.Count(static figure => !figure.IsReady) > 0)
            yield return Wait.Frame;

        art.Active = true;
        view.Enabled = false;
        life?.Active = false;
        if (art.Get<SpineAction>() is { } chain)
        {
            chain.PlayAnim(animName, Finish);
            yield break;
        }

        foreach (var figure in figures.Where(figure => figure.Has(animName)))
            figure.Play(0, animName, isLoop);

        figures.MaxBy(figure => figure.Length(animName))!.Current()!.Completed += play => Finish(play.Name);

        void Finish(string name)
        {
            if (name == currentAnimationName)
                onFinish?.Invoke();
        }
    }

    SceneObject? LoadDynamicSkin()
    {
        var path = GetSkinPath(SkinIndex, FurnitureSkinType.SKINTYPE_DYNAMIC);
        if (dynamicSkin is not null || !Loop.Assets.Has(AssetKind.Template, path))
            return dynamicSkin;

        dynamicSkin = Loop.Assets.Copy(path, Object)!;
        dynamicSkin.Active = false;
        foreach (var part in dynamicSkin.GetAllBelow<Visual>())
            (part.SortingOrder, part.Look) = (view.SortingOrder, view.Look);

        return dynamicSkin;
    }

    void DestroyDynamicSkin()
    {
        currentAnimationName = "";
        movement?.Stop();
        dynamicSkin?.Destroy();
        dynamicSkin = null;
        view.Enabled = true;
        life?.Active = view.Sprite is not null;
    }
}
