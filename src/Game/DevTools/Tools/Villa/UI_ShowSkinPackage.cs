/*
 * Steps through the suits of the rooms in this area and dresses a room with one suit at a time.
 * Begin groups the skins by suit and shows the first; DrawTool then passes the index chosen by
 * DrawSteps to LoadUI. That index points into suits, whose entries are the keys of
 * skinsBySuitIdData.
 */
namespace Petalwheel.DevTools;

/// <summary>Shows one suit of furniture after the other, each alone in its room, whether the player owns it or not.</summary>
public sealed class UI_ShowSkinPackage : VillaTool
{
    /// <summary>By the suit's number. Pieces without a suit are left out.</summary>
    SortedDictionary<int, List<TableMapSkin>> skinsBySuitIdData = [];
    List<int> suits = [];
    int index;

    protected override string Title => "Suits";
    protected override int Lines => 1;

    protected override void Begin()
    {
        var here = Rooms.Select(static room => room.RoomId).ToHashSet();
        // Keeping to the rooms found here leaves out suits that LoadUI could not show.
        skinsBySuitIdData = new(Table.MapSkin.GetAll().Where(skin => skin.SuitID > 0 && here.Contains(skin.RoomType)).GroupBy(static skin => skin.SuitID).ToDictionary(static suit => suit.Key, static suit => suit.ToList()));
        suits = [.. skinsBySuitIdData.Keys];
        LoadUI(0);
    }

    protected override void DrawTool(PanelGui gui)
    {
        DrawAreas(gui);
        if (suits.Count == 0)
            return;

        using var row = gui.Row();
        var next = DrawSteps(gui, suits, index);
        if (next != index)
            LoadUI(next);

        gui.Label($"{suits[index]}  {skinsBySuitIdData[suits[index]][0].RoomType}");
    }

    void LoadUI(int shown)
    {
        index = shown;
        // The room of the suit's first skin stands for the whole suit.
        if (suits.Count == 0 || skinsBySuitIdData[suits[index]] is not [var first, ..] suit || MapManager.viewRoot?.GetMapViewRoomByRoomID(first.RoomType) is not { } room)
            return;

        MapManager.LookRoom(room.RoomId, 0);
        // Everything in the room is hidden first, so that just the suit's pieces appear; the loop
        // below switches those on again.
        foreach (var thing in room.Pieces)
            thing.SetSelfActive(false);

        foreach (var skin in suit)
        {
            // A skin without a piece in this room is logged, and the rest of the suit is still
            // shown.
            if (room.PiecesOf(skin.SkinId) is not { Count: > 0 } things)
                Log.Error($"SkinID:{skin.SkinId}");
            else
                things.ForEach(thing => Show(thing, skin.Idx));
        }
    }

    static void Show(MapViewObject thing, int variant)
    {
        thing.SetSelfActive(true);
        thing.SetSkin(variant);
    }
}
