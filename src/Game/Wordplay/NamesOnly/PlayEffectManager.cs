// The game itself calls nothing in this folder: it stays for its names.

using System.Numerics;

namespace Petalwheel.Wordplay;

public static partial class PlayEffectManager
{
    /// <summary><see cref="CreateEffect(string, SceneObject, Vector3, Vector3, bool)"/> with a copy of something that is there already.</summary>
    public static SceneObject CreateEffectByObj(SceneObject obj, SceneObject parent, Vector3 pos, Vector3 scale, bool isLocal = true) =>
        Put(obj.Copy(parent), parent, pos, scale, isLocal);

    /// <summary>Lets a thing fly to a place seen from its parent.</summary>
    public static void PlayFlyEffecttByObjLocal(SceneObject obj, Vector3 endPos, float flyTime, float delayTime = 0, Action<SceneObject>? callback = null)
    {
        obj.Active = true;
        obj.LocalMoveTo(endPos, flyTime).After(delayTime).With(Ease.OutQuad).Then(() => callback?.Invoke(obj));
    }

    /// <summary>Makes an effect that stays where it is: until somebody else takes it over after this time, or it is over. Without a time it stays.</summary>
    public static void PlayNormalEffect(EffectInfo info, float destroyTime = 0, Action<SceneObject>? callback = null)
    {
        var effect = CreateEffect(info);
        CommonUtil.DelayCall(Math.Max(destroyTime, 0), () =>
        {
            if (callback is not null)
                callback(effect);
            else if (destroyTime > 0)
                effect.Destroy();
        });
    }
}
