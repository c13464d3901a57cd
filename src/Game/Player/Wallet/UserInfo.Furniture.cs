/*
 * Stores the chosen variant of each piece by its skin number and works out which one stands in the
 * villa. SetSkin writes the choice, makes a variant that lay ready the player's own, and takes
 * bound variants along. GetObjIndex weighs the choice against the tasks of the object;
 * GetSkinIndex, SkinIsUnlock and CanSelectSkin all build on its sign, so a result below 0 must go
 * on meaning locked.
 */
namespace Petalwheel.Player;

// Which variant of each piece of furniture the player has chosen.
public sealed partial class UserInfo
{
    const int TaskThatShowsAtOnce = 3;

    public void SetSkin(int skinId, int skinidx)
    {
        Save.Skins[skinId] = skinidx;
        var style = DataTransfer.SkinStyleId(skinId, skinidx);
        TableBI.Furniture_Selected(style, 0);
        if (Table.MapSkin.Get(style) is not { } skin)
        {
            DebugUtil.LogError("  tableMapSkin==null   MapSkinID:  " + style);
            return;
        }

        KeepReadySkin(style);
        // Bound variants are written straight to the save, not through SetSkin, so their own bound
        // ones do not follow and two that name each other cannot loop. Those the player lacks are
        // left out.
        foreach (var bound in skin.BindSkins.Where(style => HasSkin(style)))
            Save.Skins[DataTransfer.GetSkinId(bound)] = DataTransfer.GetSkinIdx(bound);
    }

    /// <summary>What lay ready is the player's for good, whatever becomes of the levels or stars that have brought it.</summary>
    public void KeepReadySkin(int style)
    {
        // The save is asked first, so Take is not called for a style that is kept already.
        if (!Save.ExistingSkins.Contains(style) && ReadyFurniture.Take(style))
            KeepSkin(style, Const.FormatAction(DataAction.BuySkin));
    }

    public void SetSkin(Goods skin)
    {
        if (skin.Kind == Ids.Skin)
            SetSkin(DataTransfer.GetSkinId(skin.Item), DataTransfer.GetSkinIdx(skin.Item));
    }

    public void SetSkin(List<Goods> list) => list.ForEach(SetSkin);

    /// <summary>The variant that stands in the villa; below 0 while so many of its tasks are unfinished.</summary>
    public int GetObjIndex(string objId)
    {
        if (Table.MapObj.Get(objId) is not { TaskIds: { Length: > 0 } tasks } thing)
            return 0;

        var unfinished = tasks.Count(task => !DataManager.taskInfo.TaskIsFinshed(task));
        var showsAtOnce = Table.Task.Get(tasks[0])?.Type == TaskThatShowsAtOnce;
        // With 2 of 3 tasks unfinished this gives -2, or the choice if the first task is of the
        // type that shows at once. With all finished and nothing chosen it gives 0.
        return (unfinished == 0 || showsAtOnce) && Save.Skins.TryGetValue(thing.SkinId, out var chosen) ? chosen : -unfinished;
    }

    public int GetSkinIndex(int skinId)
    {
        if (Table.MapObj.GetAll().Find(thing => thing.SkinId == skinId) is { } thing)
            return GetObjIndex(thing.Id);

        DebugUtil.LogError("找不到skinId为[" + skinId + "]的物品");
        return 0;
    }

    public bool SkinIsUnlock(int skinID, int index) => GetSkinIndex(skinID) >= 0;
    public bool SkinIsUnlock(Goods skin) => skin.Kind == Ids.Skin && GetSkinIndex(DataTransfer.GetSkinId(skin.Item)) >= 0;

    public bool CanSelectSkin(int skin_id)
    {
        if (skin_id <= 0 || Table.MapObj.GetAll().Exists(thing => thing.SkinId == skin_id && thing.SkinType is "Collection" or "Don'tSetSkin"))
            return false;

        // GetSkinIndex also gives 0 for a number that no object has, so the variant must have a
        // row as well.
        return GetSkinIndex(skin_id) is >= 0 and var index && Table.MapSkin.Get(DataTransfer.SkinStyleId(skin_id, index)) is not null;
    }

    /// <summary>The room whose furniture has this icon.</summary>
    public string getRoomNameOfSkinIcon(string pIconName)
    {
        // The last row with the icon wins; without one the answer is an empty text.
        var room = Table.MapSkin.GetAll().FindLast(skin => skin.Icon == pIconName)?.RoomType ?? "";
        return room.Contains("Decorate") ? "GardenLeft" : room;
    }
}
