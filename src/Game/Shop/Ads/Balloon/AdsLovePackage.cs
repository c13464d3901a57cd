using System.Numerics;

namespace Petalwheel.Shop;

/// <summary>
/// The balloon over the villa. It crosses the player's view once, and then goes round for ever: from the door over every open room and back. A tap
/// holds it until its offer has been answered. While a story is told it stays away, and while the player looks at furniture it waits out of sight.
/// </summary>
public sealed class AdsLovePackage : BaseDynamicMap
{
    const double GoesOnAfter = 1;

    /// <summary>The crossing ends so many widths of the view beyond its edge.</summary>
    const float OutOfSight = 0.5f;

    /// <summary>Where the round begins.</summary>
    public Vector3 Door;

    /// <summary>Units in a second.</summary>
    public float mFlySpeed = 0.4f;

    [Bind("Balloon")] SceneObject balloon = null!;
    [Bind("Balloon")] PressRelay listener = null!;

    [NotCopied] readonly List<Vector3> way = [];
    [NotCopied] int next;
    [NotCopied] bool isCrossing, isHeld, waitsForStory;

    static AdsLovePackageLogic Logic => ActivityManager.Instance.AdsLovePackageLogic;

    static MapCamera? View => MapManager.viewRoot.Existing()?.mapCamera;

    /// <summary>It goes when its gift has been taken.</summary>
    public override void Refresh()
    {
        if (!Logic.IsPlayingFlyBallonAni)
            Leave();
    }

    public override void Leave()
    {
        way.Clear();
        (balloon.Active, isCrossing, isHeld, waitsForStory) = (false, false, false, false);
    }

    protected override void OnCreated()
    {
        balloon.Active = false;
        listener.Tapped += OnClickPointUp;
    }

    protected override void OnEnabled()
    {
        EventDispatcher.AddEventListener(EventKey.OnLovePackageStartFlyBallon, StartPlayFlyBallonAni);
        EventDispatcher.AddEventListener(EventKey.OnLovePackageChangeSceneBackFlyBallon, ChangeSceneBackFlyBallonAni);
        EventDispatcher.AddEventListener(EventKey.CutsceneStart, OnCutSceneStart);
        EventDispatcher.AddEventListener(EventKey.CutsceneEnd, OnCutScenceEnd);
    }

    protected override void OnDisabled()
    {
        EventDispatcher.RemoveEventListener(EventKey.OnLovePackageStartFlyBallon, StartPlayFlyBallonAni);
        EventDispatcher.RemoveEventListener(EventKey.OnLovePackageChangeSceneBackFlyBallon, ChangeSceneBackFlyBallonAni);
        EventDispatcher.RemoveEventListener(EventKey.CutsceneStart, OnCutSceneStart);
        EventDispatcher.RemoveEventListener(EventKey.CutsceneEnd, OnCutScenceEnd);
        Leave();
    }

    protected override void Update()
    {
        balloon.Active = way.Count > 0 && UIManager.Instance.MapLayer.Active;
        if (!balloon.Active || isHeld)
            return;

        var (place, goal) = (balloon.Place.LocalPosition, way[next]);
        var (left, step) = (Vector3.Distance(place, goal), mFlySpeed * (float)Clocks.GameStep);
        balloon.Place.LocalPosition = left <= step ? goal : place + (goal - place) * (step / left);
        if (isCrossing && (left <= step || IsBallonFlyRightOutCameraView))
            OnRoomFlyBegin();
        else if (left <= step)
            next = (next + 1) % way.Count;
    }

    bool IsBallonFlyRightOutCameraView => View is { } view && view.CurCamera.ToScreen(balloon.Place.Position).X / view.CurCamera.PixelSize.X is < -OutOfSight or > 1 + OutOfSight;

    void StartPlayFlyBallonAni()
    {
        Leave();
        waitsForStory = CutsceneManager.isInMain;
        if (!waitsForStory && View is { } view)
            OnScreenFlyBegin(view);
    }

    /// <summary>Through the middle of what the player sees now, and on to the end of the land.</summary>
    void OnScreenFlyBegin(MapCamera view)
    {
        TableBI.UIAction(1, 1, 34, 0);
        var start = view.CurCamera.ToGround(view.CurCamera.PixelSize * new Vector2(0, 0.5f));
        way.Add(start with { X = view.camBorder.X + view.camBorder.Z + view.OrthographicSize });
        Fly(start, 0);
        isCrossing = true;
    }

    void ChangeSceneBackFlyBallonAni(int area)
    {
        Leave();
        waitsForStory = CutsceneManager.isInMain;
        if (!waitsForStory)
            OnRoomFlyBegin();
    }

    /// <summary>Comes from where the player does not look, if there is such a place.</summary>
    void OnRoomFlyBegin()
    {
        isCrossing = false;
        way.Clear();
        way.AddRange(GetDoor2RoomFlyPath());
        var hidden = way.FindIndex(static point => !IsPositionInCameraView(point));
        Fly(hidden < 0 ? balloon.Place.LocalPosition : way[hidden], hidden < 0 ? 0 : (hidden + 1) % way.Count);
    }

    IEnumerable<Vector3> GetDoor2RoomFlyPath() => MapViewRoot.Rooms.Where(static room => room.CameraPosSize is { Length: 4 } && MapConfig.IsRoomOpen(room.Id)).OrderBy(static room => room.num)
        .Select(static room => new Vector3(room.CameraPosSize[0], 0, room.CameraPosSize[2])).Prepend(Door);

    static bool IsPositionInCameraView(Vector3 point)
    {
        if (View is not { } view)
            return false;

        var at = view.CurCamera.ToScreen(point) / view.CurCamera.PixelSize;
        return at is { X: >= 0 and <= 1, Y: >= 0 and <= 1 };
    }

    void Fly(Vector3 from, int first)
    {
        balloon.Place.LocalPosition = from;
        (balloon.Active, isHeld, next) = (true, false, first);
    }

    void OnCutSceneStart(string name)
    {
        var wasHere = way.Count > 0;
        Leave();
        waitsForStory = wasHere;
    }

    void OnCutScenceEnd(string name)
    {
        if (waitsForStory)
            StartPlayFlyBallonAni();
    }

    void OnClickPointUp()
    {
        if (isHeld || UIManager.Instance.UIStack.Count > 0)
            return;

        isHeld = true;
        TableBI.UIAction(1, 2, 35, 0);
        UIManager.Instance.ShowUI<UIAdsLovePackage>(UIModuleEnum.UIAdsLovePackage)?.SetData(Leave, WatchAdCancelCall);
    }

    /// <summary>The player has left the gift where it is.</summary>
    void WatchAdCancelCall() => Loop.Routines.After(GoesOnAfter, () => isHeld = false, this, realTime: true);
}
