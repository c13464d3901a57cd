namespace Petalwheel.Avatar;

/// <summary>Light, petals or whatever else accompanies a garment or a movement.</summary>
public sealed class AvatarFX
{
    const string Effects = "Avatar/AvatarFx/";

    readonly SceneObject fxObject;
    readonly List<Emitter> fxParticleSystems;
    readonly AvatarEffectBase? effect;

    AvatarFX(SceneObject fxObject)
    {
        this.fxObject = fxObject;
        fxParticleSystems = fxObject.GetAllBelow<Emitter>();
        effect = fxObject.Get<AvatarEffectBase>();
        fxObject.Active = false;
    }

    /// <summary>Loads an effect and hangs it onto a figure; none when there is no such effect.</summary>
    /// <param name="place">"root" for the figure itself, "fixed" for the ground it stands on, or the name of a bone.</param>
    public static AvatarFX? LoadAvatarFX(string name, string place, SceneObject body)
    {
        if (body.Loop.Assets.Copy(Effects + name, body) is not { } effect)
        {
            DebugUtil.LogError("找不到Avatar特效：" + Effects + name);
            return null;
        }

        var parent = place switch { "root" => body, "fixed" => body.Parent, _ => body.Get<Skeleton>()?.Find(place)?.Object };
        if (parent is null)
            DebugUtil.LogError($"特效：{Effects}{name},绑定点：{place} 不存在");

        effect.SetParent(parent ?? body, keepWorldPlace: false);
        return new AvatarFX(effect);
    }

    public void PlayFx()
    {
        fxObject.Active = true;
        foreach (var emitter in fxParticleSystems)
            emitter.Play();

        effect?.Replay();
    }

    public void DeactiveFx() => fxObject.Active = false;

    public void DestroyFx() => fxObject.Destroy();
}
