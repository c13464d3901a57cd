/*
 * Take fetches an object from the template and puts it on the toast layer; the public Fly
 * overloads find a sprite and pass it to the private one. That one sends out copies of the icon
 * along one shared curve, and Land handles each arrival. Separate timers call the callback and
 * recycle the object, so call Take again for another flight.
 */
using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>
/// Lets copies of a picture fly to any thing, which jumps whenever one arrives. It is taken for one flight and gives itself back:
/// <code>FlyItem.Take().Fly(Table.GoodsId.Flower, gift.Place.Position, button.Object, 3);</code>
/// </summary>
public sealed class FlyItem : Component
{
    const string Template = Const.FunctionUIPath + "FlyItem";
    const double Stagger = 0.1, PunchSeconds = 0.1, Rest = 0.3;
    const int InOneGo = 3;

    [Bind("Icon")] Picture iconAndEffectTemplate = null!;

    public float PunchParam = 0.15f;

    /// <summary>Puts one over all screens.</summary>
    public static FlyItem Take()
    {
        var thing = Res.LoadResource<SceneObject>(Template)!;
        thing.SetParent(UIManager.Instance.ToastLayer, keepWorldPlace: false);
        (thing.Place.LocalPosition, thing.Place.LocalScale) = (Vector3.Zero, Vector3.One);
        return thing.Get<FlyItem>()!;
    }

    public void Fly(int goodsId, Vector3 fromPos, SceneObject toPos, int createNum, float duration = 1.5f, float interval = 0.3f, float delta = 1, Action? callBack = null, bool isParticle = true) =>
        Fly(CommonUtil.GetItemSprite(new Goods(goodsId, 1)), fromPos, toPos, createNum, duration, interval, delta, callBack, isParticle);

    public void Fly(string iconPath, Vector3 fromPos, SceneObject toPos, int createNum, float duration = 1.5f, float interval = 0.3f, float delta = 1, Action? callBack = null, bool isParticle = true) =>
        Fly(Res.LoadResource<Sprite>(iconPath), fromPos, toPos, createNum, duration, interval, delta, callBack, isParticle);

    void Fly(Sprite? icon, Vector3 from, SceneObject target, int count, float duration, float interval, float bend, Action? callback, bool shines)
    {
        iconAndEffectTemplate.Sprite = icon;
        iconAndEffectTemplate.Place.Position = from;
        iconAndEffectTemplate.Object.Active = false;
        // The curve is worked out once, so a target that moves later is not followed.
        var way = Course.Smooth(Utils.GetMiddlePoint(from, target.Place.Position, bend), target.Place.Position);
        for (var i = 0; i < count; i++)
        {
            var copy = iconAndEffectTemplate.Object.Copy();
            copy.Active = true;
            // The division drops fractions: copies 0 to 3 leave 0.1 s apart, then each further
            // three wait one more interval. With 0.3 s, copy 4 leaves at 0.4 + 0.3 = 0.7 s.
            var delay = i * Stagger + Math.Max(0, (i - 1) / InOneGo) * interval;
            copy.MoveAlong(way, duration).After(delay).With(Ease.InOutCubic).Then(() => Land(copy, target, shines));
        }

        // Counted apart from the copies: whatever happens to them, the flight ends.
        var last = count == 0 ? 0 : duration + (count - 1) * Stagger + Math.Max(0, (count - 2) / InOneGo) * interval;
        // Matches the landing of the last copy: five copies with the default times give 1.5 + 0.4
        // + 0.3 = 2.2 s.
        CommonUtil.DelayCall((float)last, callback);
        // Twice the Rest a landed copy lingers, so the last one is due to go first.
        CommonUtil.DelayCall((float)(last + 2 * Rest), () => Res.Recycle(Object));
    }

    void Land(SceneObject copy, SceneObject target, bool shines)
    {
        if (shines)
            Emitter.PlayAll(copy);

        // The target may have gone during the flight; the copy is still cleared away.
        if (target.Exists())
            target.PunchScale(new Vector3(PunchParam), PunchSeconds).Replacing();

        copy.DestroyAfter(Rest);
    }
}
