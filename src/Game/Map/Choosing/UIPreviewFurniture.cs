using System.Numerics;

namespace Petalwheel.Map;

/// <summary>Shows furniture in its place before the player owns it, and puts all back in the end. Nothing is saved.</summary>
public sealed class UIPreviewFurniture : BaseUI
{
    const float LookSeconds = 0.2f;

    [Bind("Return")] Button returnBtn = null!;

    [NotCopied] readonly List<(int Skin, int Index)> before = [];
    [NotCopied] readonly List<(string Room, string[] Things)> hidden = [];
    [NotCopied] Dictionary<int, int> furns = [];
    [NotCopied] (Vector3 Place, float Size) look, former;
    [NotCopied] IEnumerable<string> inTheWay = [];
    [NotCopied] bool isRoom;

    /// <param name="furns">The variant of each piece.</param>
    /// <param name="isRoom">Everything else in the room is hidden.</param>
    /// <param name="inTheWay">What is hidden besides.</param>
    public static void Open(Dictionary<int, int> furns, Vector3 place, float size, bool isRoom, IEnumerable<string>? inTheWay) =>
        UIManager.Instance.PushUI<UIPreviewFurniture>(
            UIModuleEnum.UIPreviewFurniture, preview => (preview.furns, preview.look, preview.isRoom, preview.inTheWay) = (furns, (place, size), isRoom, inTheWay ?? []));

    protected override void OnAwake() => returnBtn.Clicked += () => Hide();

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        MapManager.ShowFurnitureOnly(true, this);
        if (furns.Count == 1)
            FurnishClosedRoom(furns.Keys.First());

        foreach (var (skin, index) in furns)
            Try(skin, index);

        if (furns.Count == 1)
            MapManager.viewRoot?.SetSkinSelected(furns.Keys.First());

        ClearTheView();
        MapManager.ShowAllActors(false);
        former = MapManager.CamGoal;
        MapManager.SetLookLocalPos(look.Place, LookSeconds);
        MapManager.SetCamSize(look.Size, 0);
    }

    /// <summary>However it is left, the villa is as it was.</summary>
    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        MapManager.ShowFurnitureOnly(false, this);
        before.ForEach(static piece => MapManager.SetSkin(piece.Skin, piece.Index));
        before.Clear();
        hidden.ForEach(static part => MapManager.viewRoot?.SetMapObjectActive(part.Room, part.Things, true));
        hidden.Clear();
        MapManager.ShowAllActors(true);
        MapManager.SetLookLocalPos(former.Place, LookSeconds);
        MapManager.SetCamSize(former.Size, 0);
    }

    void Try(int skin, int index)
    {
        before.Add((skin, DataManager.userInfo.GetSkinIndex(skin)));
        MapManager.SetSkin(skin, index);
    }

    /// <summary>In a room that the player has not opened yet, a single piece would stand among what the storm has left: the others of the room's first suit keep it company.</summary>
    void FurnishClosedRoom(int piece)
    {
        const int firstSuit = 1000;
        if (Table.MapRoom.Get(MapConfig.instance.GetRoomBySkinId(piece)) is not { } room || MapConfig.IsRoomOpen(room.Id))
            return;

        foreach (var style in ActivityManager.Instance.HandBookLogic.GetSubHandbookDataBySuitId(room.num * firstSuit)?.FurnitureSkins ?? [])
        {
            if (DataTransfer.GetSkinId(style) != piece)
                Try(DataTransfer.GetSkinId(style), DataTransfer.GetSkinIdx(style));
        }
    }

    void ClearTheView()
    {
        var rooms = furns.Keys.Select(MapConfig.instance.GetRoomBySkinId).ToHashSet();
        var rest = Table.MapObj.GetAll().Where(thing => isRoom && rooms.Contains(thing.District.Trim()) && !furns.ContainsKey(thing.SkinId)).Select(static thing => thing.Id);
        foreach (var part in rest.Concat(inTheWay).Distinct().GroupBy(MapConfig.GetRoomByObjId))
        {
            hidden.Add((part.Key, [.. part]));
            MapManager.viewRoot?.SetMapObjectActive(part.Key, part, false);
        }
    }
}
