using System.Numerics;

namespace Petalwheel.Avatar;

/// <summary>Where clothes are tried on: a figure before a wallpaper, seen from as near as what it tries on needs.</summary>
public sealed class DressStage : Component
{
    const float AtOnce = 0.01f, UsualHeight = 1280;
    const double AVATAR_CLICK_THRESHOLD = 0.5;
    const int Behind = -20, Below = -10;

    [Bind] FigureView view = null!;

    [NotCopied] SpriteView? wallpaper, podium;

    /// <summary>The place that she is seen from; 0 on the way to another.</summary>
    [NotCopied] int currentCameraID;
    [NotCopied] double lastTimeClickAvatarTime = double.NegativeInfinity;

    public enum NormalDressCameraId { Default = 1 }

    public Sprite? PodiumPicture { get; set; }

    /// <summary>She stands in the middle, not beside a list.</summary>
    public bool IsCentred { get; set; }

    /// <summary>The upper part of the stage that nothing covers. She has room in it from head to foot.</summary>
    [NotCopied] public float FreeHeight { get; private set; } = 1;

    /// <summary>Who tries on; none while nobody is here.</summary>
    [NotCopied] public Actor? Actor { get; private set; }

    /// <summary>The one on show; 0 for none.</summary>
    [NotCopied] public int WallpaperCurrentID { get; private set; }

    /// <summary>She is seen from head to foot.</summary>
    public bool IsWholeBodyShown => currentCameraID == (int)NormalDressCameraId.Default;

    /// <summary>A taller stage shows more above her, not a larger figure.</summary>
    float Tallness => Loop.Stage.Size.Y / UsualHeight;

    /// <summary>It reaches beyond the edges.</summary>
    float WallpaperScale => 1.06f * Tallness / FreeHeight;

    static DressLogic Wardrobe => ActivityManager.Instance.DressLogic;

    /// <summary>Takes a figure over; it goes with <see cref="Leave"/>.</summary>
    public void Enter(Actor actor)
    {
        Leave();
        Actor = actor;
        actor.ActorObject.SetParent(view.Container, keepWorldPlace: false);
        FocusAvatar((int)NormalDressCameraId.Default, hasTransition: false);

        // Its movements are loaded while it can be seen already.
        Loop.Routines.NextFrame(() => Actor?.PlayAvatarSystemAnimation(), this);
    }

    public void Leave()
    {
        currentCameraID = 0;
        if (Actor is not { } gone)
            return;

        Actor = null;
        Wardrobe.DestroyAvatarParts(gone);
        gone.Destroy();
        gone.ActorObject.Destroy();
    }

    /// <summary>Makes room for what comes to lie beside her or before her.</summary>
    public void MakeRoom(bool isCentred, float freeHeight = 1)
    {
        if (IsCentred == isCentred && FreeHeight == freeHeight)
            return;

        (IsCentred, FreeHeight, currentCameraID) = (isCentred, freeHeight, 0);
        if (wallpaper is not null)
            wallpaper.Place.LocalScale = Vector3.One * WallpaperScale;

        FocusAvatar((int)NormalDressCameraId.Default, hasTransition: false);
    }

    public void ShowWallpaper(int id)
    {
        WallpaperCurrentID = id;
        wallpaper ??= Stand("BackgroundBg", Behind);
        wallpaper.Sprite = CommonUtil.GetDressWallpaperSpriteBackground(id);
        podium ??= Stand("shadow", Below);
        podium.Sprite = PodiumPicture;
    }

    /// <summary>Whether it is on her, or on the wall. A suit is when all of it is.</summary>
    public bool IsShown(int id) => id == WallpaperCurrentID || (Actor is { } actor
        && (Wardrobe.UserSuitDict.TryGetValue(id, out var suit) ? suit.suitConfig.ChildId.All(piece => Wardrobe.IsUsingAvatar(actor, piece)) : Wardrobe.IsUsingAvatar(actor, id)));

    /// <summary>Puts something on, or off if it was on. Of quick taps only the first one counts.</summary>
    public void TryOn(int id)
    {
        if (Actor is not { } actor || Loop.Clocks.Game - lastTimeClickAvatarTime < AVATAR_CLICK_THRESHOLD)
            return;

        lastTimeClickAvatarTime = Loop.Clocks.Game;
        if (Table.DressWallpaper.Get(id) is not null)
        {
            ShowWallpaper(id == WallpaperCurrentID ? DressLogic.DefaultWallpaper : id);
            Wardrobe.ShoppingCart?.SetDirty();
        }
        else if (IsShown(id))
        {
            Wardrobe.RemoveAvatar(actor, id);
            actor.PlayAvatarSystemAnimation();
        }
        else
        {
            Wardrobe.ChangeAvatar(actor, id);
            Present(actor, id);
        }
    }

    /// <summary>Looks at her as a row of <see cref="TableDressCamera"/> says; one that does not exist shows all of her.</summary>
    public void FocusAvatar(int cameraId, bool hasTransition, Action? callback = null)
    {
        if (cameraId == currentCameraID)
        {
            callback?.Invoke();
            return;
        }

        if ((Table.DressCamera.Get(cameraId) ?? Table.DressCamera.Get((int)NormalDressCameraId.Default)) is not { } preset)
            return;

        if (wallpaper is not null && preset.BackgroudOffset is [var x, var y, var z])
            wallpaper.Place.LocalPosition = new Vector3(x, y, z);

        currentCameraID = 0;
        var free = preset.CameraDistance * Tallness;
        var distance = free / FreeHeight;
        var offset = new Vector2(IsCentred ? 0 : preset.CameraWidth, preset.CameraHeight + (free - preset.CameraDistance) / 2 - (distance - free) / 2);
        view.AimTo(preset.Rotation, distance, offset, hasTransition ? preset.CameraTransitionTime : AtOnce)
            .With(Ease.OutCubic).Then(() =>
            {
                currentCameraID = cameraId;
                callback?.Invoke();
            });
    }

    /// <summary>A picture of the figure alone, in its middle.</summary>
    public Photo Photograph()
    {
        var offset = view.Offset;
        (view.Turn, view.Offset) = (0, offset with { X = 0 });
        ShowScenery(false);
        var photo = view.Photograph();
        ShowScenery(true);
        view.Offset = offset;
        return photo;

        void ShowScenery(bool isShown)
        {
            wallpaper?.Object.Active = isShown;
            podium?.Object.Active = isShown;
        }
    }

    /// <summary>What is hers she shows off; what she only tries is looked at closely.</summary>
    void Present(Actor actor, int id)
    {
        var dress = Table.Dress.Get(id)!;
        if (Wardrobe.UserSuitDict.ContainsKey(id))
        {
            actor.PlayAvatarSystemAnimation();
        }
        else if (Wardrobe.IsUserOwnedAvatar(id))
        {
            actor.PlayAvatarSystemAnimation(id);
        }
        else
        {
            if (Table.DressCamera.Get(dress.AvatarCameraId)?.AniName is { Length: > 0 })
                actor.PlayAvatarSystemAnimation();

            FocusAvatar(dress.AvatarCameraId, hasTransition: true);
        }
    }

    /// <summary>Pictures of the studio stand with their lower part on its ground.</summary>
    SpriteView Stand(string name, int order)
    {
        const float ground = 0.18f, half = 0.5f;
        var picture = new SceneObject(name, view.Studio).Add<SpriteView>();
        picture.Place.LocalScale *= order == Behind ? WallpaperScale : 1;
        picture.SortingOrder = order;
        picture.Pivot = new Vector2(half, order == Behind ? ground : half);
        return picture;
    }
}
