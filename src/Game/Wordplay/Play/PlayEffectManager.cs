using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>Makes the short effects of a level, lets things fly, and keeps flying letters for the next word.</summary>
public static class PlayEffectManager
{
    /// <summary>The trail that hints fly with.</summary>
    public const string EF_tuoWei = "Effects/ParticleEffect/EF_Pennock_tuoei_1";

    const float Together = 0.15f, Flight = 0.2f, Grow = 0.3f;

    static readonly Stack<Text> letters = [];
    static readonly Color shade = new(0, 0, 0, 0.5f);

    static PlayEffectManager() => Managers.Forgotten += Release;

    /// <summary>The level is left. Letters that lie here go with its screen.</summary>
    public static void Release() => letters.Clear();

    /// <summary>A text for a flying letter, at the place of the one that it is like.</summary>
    public static Text GetPooled(Text old)
    {
        while (letters.TryPop(out var text))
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
        letters.Push(letter);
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
        flying.MoveTo(goal, late + Flight).After(0.1).With(Ease.Linear).Then(() =>
        {
            Recycle(flying);
            whenThere();
        });
        flying.FontSizeTo(goal.FontSize, late).After(Grow);
    }

    /// <summary>Puts an effect below a parent, at a place seen from there or in the world.</summary>
    public static SceneObject CreateEffect(string path, SceneObject parent, Vector3 pos, Vector3 scale, bool isLocal = true)
    {
        var effect = Res.LoadResource<SceneObject>(path) ?? throw new InvalidOperationException($"There is no effect {path}.");
        effect.Active = false;
        effect.SetParent(parent, keepWorldPlace: false);
        effect.Place.LocalRotation = Quaternion.Identity;
        if (isLocal)
            effect.Place.LocalPosition = pos;
        else
            effect.Place.Position = pos;

        effect.Place.LocalScale = scale;
        effect.Active = true;
        return effect;
    }

    /// <summary>Lets a thing fly from one place in the world to another.</summary>
    public static void PlayFlyEffecttByObj(SceneObject obj, Vector3 startPos, Vector3 endPos, float flyTime, float delayTime = 0, Action<SceneObject>? callback = null)
    {
        obj.Place.Position = startPos;
        obj.Active = true;
        obj.MoveTo(endPos, flyTime).After(delayTime).With(Ease.OutQuad).Then(() => callback?.Invoke(obj));
    }
}
