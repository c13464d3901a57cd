/*
 * Turns a colour id into the sprites, the name and the effects of that paint. The sprite methods
 * build a resource path from a kind and the id. Splash and Pour both get their effect from Make,
 * which tints it, and give it back to Res when its time is over or its flight has ended.
 */
using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>What things look like in one of the paints.</summary>
static class Paint
{
    const string Folder = "Texture/Palette/", Splashes = "Effects/Paint/Splash", Drops = "Effects/Paint/Drop";
    const float SplashSeconds = 1.2f;

    public static Sprite? Letter(string colorId) => Find("letter", colorId);
    public static Sprite? TakenLetter(string colorId) => Find("taken", colorId);
    public static Sprite? Word(string colorId) => Find("word", colorId);
    public static Sprite? Slot(string colorId) => Find("slot", colorId);
    public static Sprite? Cell(string colorId) => Find("cell", colorId);
    public static Sprite? Liquid(string colorId) => Find("paint", colorId);
    public static Sprite? Surface(string colorId) => Find("surface", colorId);
    public static Sprite? Count(string colorId) => Find("count", colorId);
    /// <summary>
    /// Does not go through Find, because the marks lie in another folder and their names have
    /// another form.
    /// </summary>
    public static Sprite? Mark(string colorId) => Res.LoadResource<Sprite>("Texture/Ui/color-mark-" + colorId);

    /// <summary>The paint by its name in the player's language.</summary>
    public static string NameOf(string colorId) => LanguageTool.Get("Paint_" + colorId);

    /// <summary>Drops burst from behind a thing.</summary>
    public static void Splash(SceneObject thing, string colorId, float scale = 1)
    {
        var splash = Make(Splashes, thing, Vector3.Zero, colorId, isLocal: true);
        (splash.Place.LocalScale, splash.Position) = (new Vector3(scale), 0);
        // The splash is passed as the routine's owner, while the loop is that of the thing it
        // bursts from.
        thing.Loop.Routines.After(SplashSeconds, () => Res.Recycle(splash), splash);
    }

    /// <summary>A drop flies from one place in the world to another.</summary>
    public static void Pour(SceneObject layer, string colorId, Vector3 from, Vector3 to, float seconds, Action whenThere)
    {
        // Both ends are places in the world, so the drop is not placed relative to its layer as a
        // splash is.
        var drop = Make(Drops, layer, from, colorId, isLocal: false);
        drop.Child<Picture>("Head")!.Sprite = Find("drop", colorId);
        // The side of the bend follows the direction: from X 100 to 300 it is 1, from 300 to 100
        // it is -1, and a straight drop with equal X also takes -1.
        drop.MoveAlong(Course.Smooth(Utils.GetMiddlePoint(from, to, from.X < to.X ? 1 : -1), to), seconds).With(Ease.InOutSine).Then(() =>
        {
            // The drop is given back first, so it is already gone when the caller paints the
            // target.
            Res.Recycle(drop);
            whenThere();
        });
    }

    static SceneObject Make(string path, SceneObject parent, Vector3 place, string colorId, bool isLocal)
    {
        var effect = PlayEffectManager.CreateEffect(path, parent, place, Vector3.One, isLocal);
        foreach (var emitter in effect.GetAllBelow<Emitter>())
            emitter.Tints = [CommonUtil.GetColor(colorId)];

        return effect;
    }

    static Sprite? Find(string kind, string colorId) => Res.LoadResource<Sprite>($"{Folder}{kind}-{colorId}");
}
