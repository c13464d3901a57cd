/*
 * Lists the variants stored for a closed room: Open has the UI manager show the screen and hands
 * the room to Show, which fills the title and one piece per variant.
 */
namespace Petalwheel.Map;

/// <summary>What waits for a closed room.</summary>
public sealed class UILockRoomPackage : BaseUI
{
    [Bind("Bg/Title/Text")] Text title = null!;
    [Bind("Bg/Ok")] Button ok = null!;
    [Bind("Bg/Pieces/Viewport/Content/Piece")] SceneObject model = null!;

    public static void Open(string room) => UIManager.Instance.ShowUI<UILockRoomPackage>(UIModuleEnum.UILockRoomPackage, screen => screen.Show(room));

    protected override void OnAwake() => ok.Clicked += () => Hide();

    void Show(string room)
    {
        title.Value = LanguageTool.Get(Table.MapLockPackRoom.Get(room)?.Name);
        // Joins the lists under all keys into one, so [11, 12] and [20] give [11, 12, 20]; a room
        // without an entry gives an empty list.
        List<int> styles = [.. StorageManager.User.LockRoomsData.GetValueOrDefault(room)?.skinIDs.Values.SelectMany(static skins => skins) ?? []];
        foreach (var (piece, style) in model.Repeat(styles.Count).Zip(styles))
        {
            piece.Name = $"{style}";
            piece.Child<Picture>("Icon")!.Sprite = CommonUtil.GetSkinSprite(style);
            piece.Child<Text>("Name")!.Value = LanguageTool.Get(Table.MapSkin.Get(style)?.Name);
        }
    }
}
