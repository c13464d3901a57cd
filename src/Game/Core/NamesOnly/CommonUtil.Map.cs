// The game itself calls nothing in this folder: it stays for its names. Each summary tells what to use instead.

namespace Petalwheel.Core;

/// <summary>See <see cref="Previews"/>, <see cref="WonFurniture"/> and <see cref="MapConfig"/>.</summary>
public static partial class CommonUtil
{
    public static bool IsPreview(Goods show) => Previews.Has(show);
    /// <summary>
    /// The three overloads differ in the first argument only. A bare null there does not compile,
    /// since it fits both the list and the array.
    /// </summary>
    public static void ShowPreview(Goods show, float[]? camPosSize = null, bool isRoom = false, string[]? hideList = null) => Previews.Show(show, camPosSize, isRoom, hideList);
    public static void ShowPreview(List<Goods> showList, float[]? camPosSize = null, bool isRoom = false, string[]? hideList = null) => Previews.Show(showList, camPosSize, isRoom, hideList);
    public static void ShowPreview(int[] showList, float[]? camPosSize = null, bool isRoom = false, string[]? hideList = null) => Previews.Show(showList, camPosSize, isRoom, hideList);
    public static void ShowProfile(int id) => Previews.ShowProfile(id);
    /// <summary>
    /// The room is named by a string, while its area, from the method below, is a number.
    /// </summary>
    public static bool isRoomOpened(string pRoomID) => MapConfig.IsRoomOpen(pRoomID);
    public static int getRoomAreaID(string pRoomID) => MapConfig.AreaOfRoom(pRoomID);
    /// <summary>
    /// Passes the choice to WonFurniture.Choose alone; the variants further down that also set the
    /// map go to ChooseAndShow.
    /// </summary>
    public static void SetUserInfoSkin(Goods skin) => WonFurniture.Choose(skin);
    public static void SetUserInfoSkin(List<Goods> skins) => WonFurniture.Choose(skins);
    public static void SetMapSkinAppear(Goods skin) => WonFurniture.PointOut(skin);
    /// <summary>
    /// Goes to Visit and can hand over a camera position; the NotMoveCam methods go to Show, which
    /// is given none.
    /// </summary>
    public static void SetMapSkin(IEnumerable<Goods> list, float[]? CamPosSize = null) => WonFurniture.Visit(list, CamPosSize);
    /// <summary>
    /// Takes a furniture id and an index as two plain numbers, so swapping them still compiles.
    /// </summary>
    public static void SetMapSkinNotMoveCam(int skinId, int idx) => WonFurniture.Show(skinId, idx);
    public static void SetMapSkinNotMoveCam(Goods skin) => WonFurniture.Show(skin);
    public static void SetMapSkinNotMoveCam(List<Goods> skins) => WonFurniture.Show(skins);
    public static void SetUserInfoSkinAndSetMapNotMoveCam(Goods skin) => WonFurniture.ChooseAndShow(skin);
    public static void SetUserInfoSkinAndSetMapNotMoveCam(List<Goods> skins) => WonFurniture.ChooseAndShow(skins);
    /// <summary>
    /// Despite the end of its name this goes to a choosing method too: ChooseAndShowAll, where the
    /// method above uses ChooseAndShow.
    /// </summary>
    public static void SetUserInfoSkinAndSetMapNotMoveCamJustShow(List<Goods> skins) => WonFurniture.ChooseAndShowAll(skins);
}
