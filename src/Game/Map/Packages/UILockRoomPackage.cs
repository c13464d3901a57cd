namespace Petalwheel.Map;

/// <summary>What waits for a closed room.</summary>
public sealed class UILockRoomPackage : BaseUI
{
    [Bind("Bg/Title/Text")] Text title = null!;
    [Bind("Bg/Ok")] Button ok = null!;
    [Bind("Bg/Pieces/Viewport/Content")] Grid modelParent = null!;
    [Bind("Bg/Pieces/Viewport/Content/Piece")] SceneObject model = null!;

    [NotCopied] readonly List<SceneObject> destroyList = [];

    public static void Open(string room) => UIManager.Instance.ShowUI(UIModuleEnum.UILockRoomPackage, room);

    protected override void OnAwake()
    {
        ok.Clicked += () => Hide();
        model.Active = false;
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        var room = (string)objs[0]!;
        title.Value = LanguageTool.Get(Table.MapLockPackRoom.Get(room)?.Name);
        foreach (var style in StorageManager.User.LockRoomsData.GetValueOrDefault(room)?.skinIDs.Values.SelectMany(static skins => skins) ?? [])
        {
            var piece = model.Copy(modelParent.Object);
            piece.Name = $"{style}";
            piece.Child<Picture>("Icon")!.Sprite = CommonUtil.GetSkinSprite(style);
            piece.Child<Text>("Name")!.Value = LanguageTool.Get(Table.MapSkin.Get(style)?.Name);
            piece.Active = true;
            destroyList.Add(piece);
        }
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        destroyList.ForEach(static piece => piece.Destroy());
        destroyList.Clear();
    }
}
