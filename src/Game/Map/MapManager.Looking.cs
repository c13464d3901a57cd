using System.Numerics;

namespace Petalwheel.Map;

// Where the player looks.
public static partial class MapManager
{
    public static float camSize => viewRoot?.mapCamera.OrthographicSize ?? 0;

    /// <summary>How much more of the villa is seen than usually: 2 from twice as far away.</summary>
    public static float GetMapScale() => viewRoot is { mapCamera: var camera } ? camera.OrthographicSize / camera.DefaultOrthographicSize : 1;

    public static Vector3 camPos => viewRoot?.mapCamera.targetPosition ?? default;
    public static Vector3 camLocalPos => viewRoot?.mapCamera.targetLocalPos ?? default;

    /// <inheritdoc cref="MapCamera.Goal"/>
    public static (Vector3 Place, float Size) CamGoal => viewRoot?.mapCamera.Goal ?? default;

    public static void LookAtPos(Vector3 pos, float duration) => viewRoot?.LookAtPos(pos, duration);

    /// <inheritdoc cref="MapCamera.SetTargetLocal"/>
    public static void SetLookLocalPos(Vector3 pos, float duration) => viewRoot?.SetTargetLocal(pos, duration);

    public static void LookAtSeen(Vector2 point, float duration) => viewRoot?.mapCamera.LookAtSeen(point, duration);
    public static void SetCamSize(float size, float duration) => viewRoot?.SetCameraSize(size, duration);

    /// <inheritdoc cref="MapCamera.showHalloweenMask"/>
    public static void showHalloweenMask(bool pShow) => viewRoot?.mapCamera.showHalloweenMask(pShow);

    /// <summary>What looks at the villa; none while it is not there.</summary>
    public static ViewCamera? Camera => viewRoot.Exists() ? viewRoot.mapCamera.CurCamera : null;

    /// <summary>Looks at a variant as its row says.</summary>
    public static void LookSkin(int skinId, int idx, float duration = 0.3f) => Look(Table.MapSkin.Get(DataTransfer.SkinStyleId(skinId, idx))?.CamPosSize, duration);

    public static void LookSkin(Goods skin) => LookSkin(DataTransfer.GetSkinId(skin.Item), DataTransfer.GetSkinIdx(skin.Item));

    public static void LookRoom(string roomId, float duration) => Look(Table.MapRoom.Get(roomId)?.CameraPosSize, duration);

    /// <summary>
    /// Puts a piece into the middle of what a screen leaves free of the view, and lets nobody stand in front of it.
    /// </summary>
    /// <param name="above">So far above the middle of the stage.</param>
    public static void ShowWhole(int skinId, float above, float duration)
    {
        if (viewRoot?.PiecesOf(skinId) is not { Count: > 0 } pieces)
            return;

        viewRoot.MakeRoomFor(pieces, hides: true);
        viewRoot.mapCamera.LookAtSeen(pieces[0].Middle, Table.MapSkin.Get(DataTransfer.SkinStyleId(skinId, 0))?.CamPosSize is [_, _, _, var size] ? size : camSize, above, duration);
    }

    /// <summary>Who comes home first sees what has been built meanwhile, or else the room in which the story goes on, and the heroine if she can be there.</summary>
    static void LookAround(MapViewRoot root)
    {
        var (built, next) = (FirstBuiltMeanwhile, Table.Task.Get(TaskInfo.NextMainTaskID()));
        var rooms = MapViewRoot.Rooms.Where(static room => room.taskId.Length > 0).ToList();
        var room = rooms.Find(room => room.taskId.Contains(next?.Id ?? 0)) ?? rooms.FirstOrDefault();
        if (built is null && room is not null && root.AwaitIn(room))
        {
            root.ResetCameraPos();
            return;
        }

        var view = (built ?? next) is { } task && task.AreaID == root.Area ? task.CamPosSize : room?.CameraPosSize;
        if (view is not [var x, var y, var z, var size])
            return;

        root.SetTargetLocal(new Vector3(x, y, z), 0);
        root.SetCameraSize(size, 0);
    }

    static void Look(float[]? view, float duration)
    {
        if (view is not [var x, var y, var z, var size])
            return;

        SetLookLocalPos(new Vector3(x, y, z), duration);
        SetCamSize(size, duration);
    }

    static void FreeCamera()
    {
        if (!viewRoot.Exists())
            return;

        viewRoot.mapCamera.canControl = true;
        viewRoot.LetPeopleBack();
    }
}
