using System.Numerics;

namespace Petalwheel.Map;

/// <summary>
/// A piece of furniture in its place. It shows one variant: the chosen one, or below 0 how it looks while so many of its tasks are undone.
/// </summary>
public sealed partial class MapViewObject : Component
{
    public string ObjId = "";

    /// <summary>Which point of each picture stands on the ground, from its lower left corner: "0,1: 83 49; -1: 80 47".</summary>
    public string Grounds = "";

    /// <summary>What it is made of, as one hears when it is put down.</summary>
    public PieceMaterial Material;

    const string Post = "-post";

    /// <summary>Nobody sees the difference, but what stands there is drawn over the rest of the piece, also over moving art that comes later.</summary>
    static readonly Vector3 justBefore = new(0, 0, -0.001f);

    [Bind] SpriteView view = null!;

    /// <summary>What moves about on a living decoration.</summary>
    [Bind("Life")] SceneObject? life = null;
    [NotCopied] SpriteView? post;
    [NotCopied] Dictionary<string, Vector2>? grounds;
    [NotCopied] Vector3 usualPlace, usualScale;

    /// <summary>What will be seen once it has pixels.</summary>
    [NotCopied] Sprite? next;
    [NotCopied] float nextFade;
    [NotCopied] bool isChanging, isLit;

    /// <summary>The variant that is seen; none before the first.</summary>
    [NotCopied] public int? SkinIndex { get; private set; }

    /// <summary>The middle of what is seen of it, in the world.</summary>
    public Vector3 Middle => Place.ToWorldPoint(new Vector3(view.Bounds.Center, 0));

    /// <summary>Glass that shines at night.</summary>
    public bool IsLamp => Material == PieceMaterial.Glass && Object.Parent?.GetAllBelow<NightModeLight>().Exists(light => light.ObjId == ObjId) == true;

    /// <summary>Told by its light: glass that shines keeps its own colours in the dark.</summary>
    public void Light(bool isOn)
    {
        isLit = isOn;
        if (Material != PieceMaterial.Glass)
            return;

        var shines = isLit && SkinIndex >= 0 && !isChanging;
        MapObjectSeletedEffect.SetUsual(view, shines ? Loop.Looks.Find("Fade") : null);
        DarkenPost(shines);
    }

    /// <summary>It is drawn over somebody who stands there.</summary>
    public bool IsBefore(Vector3 place) => view.SortingOrder > 0 || Place.Position.Z < place.Z;

    /// <summary>How much of it is seen at a point of the camera's own plane. What lies on the floor hides nobody.</summary>
    public float AlphaAt(Vector2 seen)
    {
        if ((next ?? view.Sprite) is not { } sprite || view.SortingOrder < 0 || MapManager.viewRoot is not { } villa)
            return 0;

        var point = (seen - villa.SeenAt(Place.Parent?.ToWorldPoint(usualPlace) ?? usualPlace)) / usualScale.X;
        var area = Area.Around(sprite.Size / Visuals.PictureUnits, PivotOf(sprite));
        return area.Contains(point) ? sprite.AlphaAt((point - new Vector2(area.Left, area.Bottom)) / area.Size) : 0;
    }

    public string OwnerRoomID => MapConfig.GetRoomByObjId(ObjId);
    public MapViewRoom? OwnerRoom => MapManager.viewRoot?.GetMapViewRoomByRoomID(OwnerRoomID);

    /// <summary>Shows a variant as soon as it can be seen; what stood there stays until then. One without a picture shows nothing.</summary>
    public void SetSkin(int index) => Show(index, 0);

    /// <summary>Shows a variant little by little.</summary>
    public void TestSetSkin(int index, float fadeTime) => Show(index, fadeTime);

    /// <summary>Shows nothing until a variant is set again.</summary>
    public void DestroySkin()
    {
        EndArrival();
        (SkinIndex, next, nextFade) = (null, null, 0);
        Change();
    }

    /// <summary>It glows up and fades again while it is being chosen.</summary>
    public void BlinkMapViewObject(bool isBlink)
    {
        if (isBlink && currentAnimationName == Exchanging)
            DestroyDynamicSkin();

        if (isBlink && view.Sprite is not null)
            MapObjectSeletedEffect.Selected(Object);
        else
            MapObjectSeletedEffect.CancelSelect(Object);
    }

    public void SetSelfActive(bool isActive) => Object.Active = isActive;

    /// <summary>Asks for the pictures of a variant that will soon be shown.</summary>
    public void Prepare(int index)
    {
        _ = LoadStaticSkin(index)?.IsReady;
        _ = LoadStaticSkin(index, Post)?.IsReady;
    }

    protected override void OnCreated() => (usualPlace, usualScale) = (Place.LocalPosition, Place.LocalScale);

    /// <summary>A variant has a picture, and perhaps moving art beside it.</summary>
    string GetSkinPath(int? index, FurnitureSkinType type) => $"{(type == FurnitureSkinType.SKINTYPE_DYNAMIC ? MapConst.MapObjectPath : MapConst.MapStaticPath)}{MapConfig.GetAreaNameByRoomName(OwnerRoomID)}/{OwnerRoomID}/{ObjId}_{index}";

    /// <summary>What carries a lamp does not shine with it: it has a picture of its own, which lies on the other one then.</summary>
    void DarkenPost(bool shines)
    {
        var picture = shines ? LoadStaticSkin(SkinIndex, Post) : null;
        if (picture is not null)
        {
            post ??= new SceneObject("Post", Object).Add<SpriteView>();
            post.Place.LocalPosition = justBefore;
            (post.SortingOrder, post.Pivot) = (view.SortingOrder, PivotOf(picture));
        }

        post?.Sprite = picture;
    }

    Sprite? LoadStaticSkin(int? index, string part = "")
    {
        var path = GetSkinPath(index, FurnitureSkinType.SKINTYPE_STATIC) + part;
        return Loop.Assets.Has(AssetKind.Sprite, path) ? Res.LoadResource<Sprite>(path) : null;
    }

    void Show(int index, float fadeTime)
    {
        BlinkMapViewObject(false);
        if (SkinIndex == index)
            return;

        EndArrival();
        SkinIndex = index;
        (next, nextFade, isChanging) = (LoadStaticSkin(index), fadeTime, true);
        if (next is not { IsReady: false } || (view.Sprite is null && fadeTime <= 0))
            Change();
    }

    /// <summary>Now the new picture is there, and it takes the place of the old one.</summary>
    void Change()
    {
        isChanging = false;
        if (nextFade > 0)
            LeavePast(nextFade, nextFade / 3);

        DestroyDynamicSkin();
        Light(isLit);
        view.Sprite = next;
        life?.Active = next is not null;
        if (next is null)
            return;

        view.Pivot = PivotOf(next);
        view.Alpha = nextFade > 0 ? 0 : 1;
        if (nextFade > 0)
            view.FadeTo(1, nextFade).Replacing();
    }

    /// <summary>Where the picture of the present variant stands on the ground.</summary>
    Vector2 PivotOf(Sprite picture)
    {
        grounds ??= ReadGrounds();
        return grounds.GetValueOrDefault($"{SkinIndex}", grounds.GetValueOrDefault("0")) / picture.Size;
    }

    /// <summary>What was seen until now fades by itself, so that nothing shows through in between.</summary>
    void LeavePast(double seconds, double delay)
    {
        if (view.Sprite is null)
            return;

        var past = new SceneObject("Past", Object.Parent);
        (past.Place.LocalPosition, past.Place.LocalScale) = (usualPlace, usualScale);
        var picture = past.Add<SpriteView>();
        (picture.Sprite, picture.Pivot, picture.SortingOrder) = (view.Sprite, view.Pivot, view.SortingOrder);
        picture.FadeTo(0, seconds - delay).After(delay).Then(past.Destroy);
    }

    Dictionary<string, Vector2> ReadGrounds()
    {
        var points = new Dictionary<string, Vector2>();
        foreach (var entry in Grounds.Split("; "))
        {
            var parts = entry.Split(": ");
            var numbers = parts[^1].Split(' ');
            var point = new Vector2(float.Parse(numbers[0]), float.Parse(numbers[1]));
            foreach (var index in parts[0].Split(','))
                points[index] = point;
        }

        return points;
    }
}
