/*
 * Replaces the clothing tables of the test game with a few small rows, so that expected results
 * can be worked out by hand. The constructor writes the tables, drops the cached ones and then
 * sets up storage. The static members reach the current game through its managers, so an instance
 * must exist before they are used.
 */
using Petalwheel.Avatar;
using Petalwheel.Events;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Avatar;

/// <summary>A game with a small wardrobe of its own: base clothes ending in 0, and a suit in two pieces.</summary>
public sealed class TestWardrobe : TestGame
{
    /// <summary>
    /// The part number is the id divided by 10000: 170002 is part 17. Row gets the part separately,
    /// so both must be kept in step.
    /// </summary>
    public const int Hair = 10000, Top = 40000, Pants = 50000, Blouse = 40001, Jeans = 50001, Sweater = 40002, Shorts = 50002, Suit = 100002, Cap = 170002, Gown = 40005, Frock = 20001;
    public const int Coin = 1, Clover = 9, SeaWindow = 500001, RoseWall = 500002, IvyWall = 500003;

    public TestWardrobe()
    {
        // Only doubled braces insert values here; single ones are plain JSON.
        Write("Dress", $$"""
            [{{Row(Hair, 1)}}, {{Row(Top, 4)}}, {{Row(Pants, 5)}}, {{Row(Blouse, 4)}}, {{Row(Jeans, 5)}},
            {{Row(Sweater, 4, "1", 150)}}, {{Row(Shorts, 5, "1", 200)}}, {{Row(Cap, 17, "9", 12)}}, {{Row(Gown, 4, "9", 20, unlock: 1035)}}, {{Row(Frock, 2, "1", 250)}},
            {{Row(Suit, 10, "9", 15, children: $"{Sweater},{Shorts}")}}]
            """);
        Write("DressWallpaper", $$"""[{{Row(SeaWindow, 50)}}, {{Row(RoseWall, 50, "1", 300)}}, {{Row(IvyWall, 50, "1", 300)}}]""");
        // Row 0 lists the base clothes, row 1 the first outfit, and row 7 mixes a garment with a
        // base piece.
        Write("DefaultDress", $$"""
            [{"Id":0,"DefaultAvatarIds":"{{Hair}},{{Top}},{{Pants}}"}, {"Id":1,"DefaultAvatarIds":"{{Blouse}},{{Jeans}}"}, {"Id":7,"DefaultAvatarIds":"{{Sweater}},{{Pants}}"}]
            """);
        Write("AvatarDataAdapter", $$"""[{"Id":40099,"NewIDs":"{{Sweater}},{{Cap}}"}]""");
        Write("DressTail", $$"""[{"Id":{{Cap}},"TailName":"petals"}]""");
        // This must follow the writes, or rows read earlier would stay in use.
        Table.Clear();
        StorageManager.Instance.Init();
    }

    public static DressLogic Wardrobe => ActivityManager.Instance.DressLogic;

    public static string Worn
    {
        get => StorageManager.User.RoleUseAvatar["1"];
        set => StorageManager.User.RoleUseAvatar["1"] = value;
    }

    public static StorageList<int> Owned => StorageManager.User.ExistAvatar;

    public static void Give(int id) => DataManager.userInfo.ChangeGoodsCount(Table.GoodsId.Avatar, 1, id, []);

    /// <summary>
    /// Currency is written without quotes and so becomes a number. The path takes the last two
    /// digits of the id: 500002 gives wallpaper_02.
    /// </summary>
    static string Row(int id, int part, string currency = "0", int price = 0, int unlock = 101, string children = "") => $$"""
        {"Id":{{id}},"RoleId":"1","AvatarPartID":{{part}},"CurrencyType":{{currency}},"Price":{{price}},"UnlockCondition":{{unlock}},"ChildId":"{{children}}","IsVisible":true,
        "ActorModelPath":"{{DrawingOf(part)}}","Icon":"{{DrawingOf(part)}}","AvatarSize":1,"AvatarCameraId":3,"Path":"wallpaper_{{id % 100:00}}"}
        """;

    /// <summary>
    /// Clothes of one part share a drawing; the suit, part 10, takes the last case.
    /// </summary>
    static string DrawingOf(int part) => part switch { 1 => "hair_1", 2 => "dress_1", 4 => "top_1", 5 => "pants_1", 17 => "cap_1", 50 => "wallpaper_icon_01", _ => "suit_1" };

    void Write(string table, string rows) => Loop.Assets.Add($"TableJsons/{table}.json", rows);
}
