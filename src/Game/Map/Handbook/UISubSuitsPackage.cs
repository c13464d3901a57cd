/*
 * Lists the pieces of one suit, each with its icon, name and a mark if the player has it. Open
 * pushes the screen and hands the suit id to Show, which repeats the pattern once per skin and
 * lets Fill write each copy. The id is kept between calls, so that showing the same suit again
 * leaves the scroll position alone.
 */
namespace Petalwheel.Map;

/// <summary>All pieces of a suit; those that the player lacks are grey.</summary>
public sealed class UISubSuitsPackage : BaseUI
{
    [Bind("Bg/Title/Text")] Text title = null!;
    [Bind("Bg/Ok")] Button okButton = null!;
    [Bind("Bg/Pieces")] ScrollArea scroll = null!;
    [Bind("Bg/Pieces/Viewport/Content/Piece")] SceneObject pattern = null!;

    [NotCopied] int suitId;

    public static void Open(int handbookSuit) => UIManager.Instance.PushUI<UISubSuitsPackage>(UIModuleEnum.UISubSuitsPackage, suit => suit.Show(handbookSuit));

    protected override void OnAwake() => okButton.Clicked += () => Hide();

    void Show(int id)
    {
        // Compared before suitId is overwritten; afterwards the two would always be equal and the
        // list would never return to its start.
        var isLastSuit = id == suitId;
        suitId = id;
        if (ActivityManager.Instance.HandBookLogic.GetSubHandbookData(suitId) is not { } suit)
            return;

        title.Value = LanguageTool.Get(suit.tableSuit.NameKey);
        foreach (var (piece, style) in pattern.Repeat(suit.FurnitureSkins.Count).Zip(suit.FurnitureSkins))
            Fill(piece, style);

        if (!isLastSuit)
            scroll.Offset = default;
    }

    static void Fill(SceneObject piece, int style)
    {
        piece.Name = $"{style}";
        var icon = piece.Child<Picture>("Icon")!;
        var isGot = HandBookLogic.CheckFurnitureSkinGotState(style);
        icon.Sprite = CommonUtil.GetSkinSprite(style);
        CommonUtil.SetImgGray(icon, !isGot);
        piece.Child<Text>("Name")!.Value = LanguageTool.Get(Table.MapSkin.Get(style)!.ObjId);
        piece.Child("Got")!.Active = isGot;
    }
}
