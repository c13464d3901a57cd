using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>Makes the short effects of a level, lets things fly, and keeps flying letters for the next word.</summary>
public static partial class PlayEffectManager
{
    /// <summary>The trail that hints fly with.</summary>
    public const string EF_tuoWei = "Effects/ParticleEffect/EF_Pennock_tuoei_1";

    const float Together = 0.15f, Flight = 0.2f, Grow = 0.3f;
    const double Lifts = 0.1;

    static readonly LoopLocal<Stack<Text>> letters = new(static () => []);
    static readonly Color shade = Color.Parse("#4A244060");

    /// <summary>The level is left. Letters that lie here go with its screen.</summary>
    public static void Release() => letters.Value.Clear();

    /// <summary>A text for a flying letter, at the place of the one that it is like.</summary>
    public static Text GetPooled(Text old)
    {
        while (letters.Value.TryPop(out var text))
        {
            if (!text.Exists())
                continue;

            (text.Place.LocalScale, text.Place.Rotation, text.Place.Position) = (old.Place.LocalScale, old.Place.Rotation, old.Place.Position);
            text.Enabled = true;
            return text;
        }

        return old.Object.Copy(keepWorldPlace: true).Get<Text>()!;
    }

    public static void Recycle(Text letter)
    {
        letter.Enabled = false;
        letters.Value.Push(letter);
    }

    /// <summary>Lets a letter fly from the spelled word to where it is to be read. Those of a word come one after the other, by their part of the word.</summary>
    public static void FlyLetter(Text goal, string letter, SceneObject layer, Vector3 from, float fontSize, float part, Action whenThere)
    {
        var flying = GetPooled(goal);
        flying.Value = letter;
        flying.Color = Color.White;
        flying.Object.SetParent(layer);
        flying.Place.LocalScale = Vector3.One;
        flying.Place.Position = from;
        flying.FontSize = fontSize;
        (flying.Get<Shadow>() ?? flying.Object.Add<Shadow>()).Color = shade;

        var late = part * Together;
        flying.MoveTo(goal, late + Flight).After(Lifts).With(Ease.Linear).Then(() =>
        {
            Recycle(flying);
            whenThere();
        });
        flying.FontSizeTo(goal.FontSize, late).After(Grow);
    }

    /// <summary>The tile on which such a letter flies. Call it first: it lies below.</summary>
    public static void FlyTile(Text goal, Sprite? tile, SceneObject layer, Vector3 from, float fontSize, float size, float part)
    {
        var flying = new SceneObject("Tile", layer).Add<Picture>();
        flying.Sprite = tile;
        flying.Box.Size = new Vector2(size);
        flying.Place.Position = from;
        flying.Place.LocalScale = new(fontSize / goal.FontSize);
        var seconds = part * Together + Flight;
        flying.ScaleTo(1, seconds).After(Lifts);
        flying.MoveTo(goal, seconds).After(Lifts).With(Ease.Linear).Then(flying.Object.Destroy);
    }

    /// <summary>Puts an effect below a parent, at a place seen from there or in the world.</summary>
    public static SceneObject CreateEffect(string path, SceneObject parent, Vector3 pos, Vector3 scale, bool isLocal = true)
    {
        var effect = Res.LoadResource<SceneObject>(path) ?? throw new InvalidOperationException($"There is no effect {path}.");
        effect.Active = false;
        Put(effect, parent, pos, scale, isLocal).Active = true;
        return effect;
    }

    public static SceneObject CreateEffect(EffectInfo info) => info.effectObj = CreateEffect(info.path, info.parent, info.pos, info.scale, info.isLocal);

    /// <summary>Lets a thing fly from one place in the world to another.</summary>
    public static void PlayFlyEffecttByObj(SceneObject obj, Vector3 startPos, Vector3 endPos, float flyTime, float delayTime = 0, Action<SceneObject>? callback = null)
    {
        obj.Place.Position = startPos;
        PlayFlyEffecttByObj(obj, endPos, flyTime, delayTime, callback);
    }

    /// <summary>Lets it fly from where it is.</summary>
    public static void PlayFlyEffecttByObj(SceneObject obj, Vector3 endPos, float flyTime, float delayTime = 0, Action<SceneObject>? callback = null) =>
        PlayFlyEffecttByObj(obj, endPos, Ease.OutQuad, flyTime, delayTime, callback);

    public static void PlayFlyEffecttByObj(SceneObject obj, Vector3 endPos, Ease animEase, float flyTime, float delayTime = 0, Action<SceneObject>? callback = null)
    {
        obj.Active = true;
        obj.MoveTo(endPos, flyTime).After(delayTime).With(animEase).Then(() => callback?.Invoke(obj));
    }

    /// <summary>Makes an effect and lets it fly. Who doesn't ask for it at the end never sees it again.</summary>
    public static void PlayFlyEffect(EffectInfo info, Vector3 startPos, Vector3 endPos, float flyTime, float delayTime = 0, Action<SceneObject>? callback = null)
    {
        var effect = CreateEffect(info);
        effect.Place.Position = startPos;
        if (info.destScale != Vector3.Zero)
            effect.ScaleTo(info.destScale, flyTime).After(delayTime);

        PlayFlyEffecttByObj(effect, endPos, info.easeCurve, flyTime, delayTime, callback ?? (static gone => gone.Destroy()));
    }

    static SceneObject Put(SceneObject thing, SceneObject parent, Vector3 pos, Vector3 scale, bool isLocal)
    {
        thing.SetParent(parent, keepWorldPlace: false);
        thing.Place.LocalRotation = Quaternion.Identity;
        if (isLocal)
            thing.Place.LocalPosition = pos;
        else
            thing.Place.Position = pos;

        thing.Place.LocalScale = scale;
        return thing;
    }
}
