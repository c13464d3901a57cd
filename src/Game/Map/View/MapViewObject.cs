using System.Globalization;
using System.Numerics;

namespace Petalwheel.Map;

/// <summary>
/// A piece of furniture in its place. It shows one variant: the chosen one, or below 0 how it looks while so many of its tasks are undone.
/// </summary>
public sealed partial class MapViewObject : Component
{
    const double ShakeSeconds = 0.4;

    public string ObjId = "";

    /// <summary>Which point of each picture stands on the ground, from its lower left corner: "0,1: 83 49; -1: 80 47".</summary>
    public string Grounds = "";

    [Bind] SpriteView view = null!;

    /// <summary>What moves about on a living decoration.</summary>
    [Bind("Life")] SceneObject? life = null;
    [NotCopied] Dictionary<string, Vector2>? grounds;

    /// <summary>The variant that is seen; none before the first.</summary>
    [NotCopied] public int? SkinIndex { get; private set; }

    /// <summary>The middle of what is seen of it, in the world.</summary>
    public Vector3 Middle => Place.ToWorldPoint(new Vector3(view.Bounds.Center, 0));

    public string OwnerRoomID => MapConfig.GetRoomByObjId(ObjId);

    /// <summary>Shows a variant at once. One without a picture shows nothing.</summary>
    public void SetSkin(int index) => Show(index, 0);

    /// <summary>Shows a variant little by little.</summary>
    public void TestSetSkin(int index, float fadeTime) => Show(index, fadeTime);

    /// <summary>A new piece pops up in its place.</summary>
    public void SetSelectedSkinAppear()
    {
        BlinkMapViewObject(false);
        Place.LocalScale = usualScale * 0.6f;
        Object.ScaleTo(usualScale, ShakeSeconds).With(Ease.OutBack).Replacing();
    }

    /// <summary>Answers a touch.</summary>
    public void PlayAnimShake()
    {
        if (MapConfig.GetObjectByObjectKey(ObjId)?.ShakeStrength is > 0 and var strength)
            Object.PunchScale(new Vector3(strength, strength, 0), ShakeSeconds);
    }

    /// <summary>It glows up and fades again while it is being chosen.</summary>
    public void BlinkMapViewObject(bool isBlink)
    {
        if (isBlink && view.Sprite is not null)
            MapObjectSeletedEffect.Selected(Object);
        else
            MapObjectSeletedEffect.CancelSelect(Object);
    }

    public void SetSelfActive(bool isActive) => Object.Active = isActive;

    protected override void OnCreated() => usualScale = Place.LocalScale;

    [NotCopied] Vector3 usualScale;

    void Show(int index, float fadeTime)
    {
        BlinkMapViewObject(false);
        if (SkinIndex == index)
            return;

        SkinIndex = index;
        var path = $"{MapConst.MapStaticPath}{MapConfig.GetAreaNameByRoomName(OwnerRoomID)}/{OwnerRoomID}/{ObjId}_{index.ToString(CultureInfo.InvariantCulture)}";
        view.Sprite = Loop.Assets.Has(AssetKind.Sprite, path) ? Res.LoadResource<Sprite>(path) : null;
        life?.Active = view.Sprite is not null;
        if (view.Sprite is not { } sprite)
            return;

        grounds ??= ReadGrounds();
        view.Pivot = grounds.GetValueOrDefault($"{index}", grounds.GetValueOrDefault("0")) / sprite.Size;
        view.Alpha = fadeTime > 0 ? 0 : 1;
        if (fadeTime > 0)
            view.FadeTo(1, fadeTime).Replacing();
    }

    Dictionary<string, Vector2> ReadGrounds()
    {
        var points = new Dictionary<string, Vector2>();
        foreach (var entry in Grounds.Split("; "))
        {
            var parts = entry.Split(": ");
            var numbers = parts[^1].Split(' ');
            var point = new Vector2(float.Parse(numbers[0], CultureInfo.InvariantCulture), float.Parse(numbers[1], CultureInfo.InvariantCulture));
            foreach (var index in parts[0].Split(','))
                points[index] = point;
        }

        return points;
    }
}
