/*
 * Shows a list of suits as tiles and the pieces of the selected one below. Open hands the list to
 * Show, which fills the tiles and selects one; a tap on a tile comes back through Chosen to
 * Select, and a tap on a piece through its callback to Use. Use checks the piece and the area,
 * then hides the window and runs the work, or leaves it to follow on arrival. PutUp is the routine
 * that saves a variant, shows it landing and then calls what comes next.
 */
namespace Petalwheel.Map;

/// <summary>Suits whose pieces come with the levels that the player has passed.</summary>
public sealed partial class UIFurnitureSuits : BaseUI
{
    const double ViewSeconds = 0.5;

    [Bind("Bg/Close")] Button close = null!;
    [Bind("Bg/Progress")] Text textProgress = null!;
    [Bind("Bg/Suits/Viewport/Content/Suit")] SuitTile suitModel = null!;
    [Bind("Bg/Pieces")] ScrollArea scroll = null!;
    [Bind("Bg/Pieces/Viewport/Content/Piece")] SuitPiece furnitureModel = null!;

    [NotCopied] List<SuitTile> tiles = [];
    [NotCopied] List<TableFurnitureSuits> suits = [];
    [NotCopied] SuitTile selected = null!;

    static UserInfo Player => DataManager.userInfo;

    /// <param name="chosen">The suit whose pieces are seen; the first unless given.</param>
    public static void Open(List<TableFurnitureSuits> suits, TableFurnitureSuits? chosen = null) =>
        UIManager.Instance.ShowUI<UIFurnitureSuits>(UIModuleEnum.UIFurnitureSuits, screen => screen.Show(suits, chosen));

    protected override void OnAwake() => close.Clicked += () => Hide();

    void Show(List<TableFurnitureSuits> shown, TableFurnitureSuits? chosen)
    {
        suits = shown;
        tiles = [.. suitModel.Object.Repeat(suits.Count).Select(static tile => tile.Get<SuitTile>()!)];
        foreach (var (tile, suit) in tiles.Zip(suits))
        {
            tile.SetData(suit);
            // Assigned and not added, so a tile that is filled again still calls Select once for a
            // tap.
            tile.Chosen = Select;
        }

        // A chosen suit that is not in the list falls back to the first tile, so the list must
        // hold at least one suit.
        Select(tiles.Find(tile => tile.Suit == chosen) ?? tiles[0]);
    }

    /// <summary>A suit of the haunted feast can be had while that goes on, and by whoever has won something there.</summary>
    public static List<TableFurnitureSuits> GetOpen() => Table.FurnitureSuits.GetAll().FindAll(static suit =>
        suit.isOpen && (!suit.isActivity || HalloweenActivityLogic.Passed > 0 || ActivityManager.Instance.HalloweenActivityLogic.IsOpen));

    /// <summary>How many of its pieces the player has, from wherever they are.</summary>
    internal static int CountHeld(TableFurnitureSuits suit) => suit.Furniture.Count(static style => Player.HasSkin(style));

    void Select(SuitTile chosen)
    {
        // Has to be set before ShowPieces, which reads the suit from it.
        selected = chosen;
        tiles.ForEach(tile => tile.IsSelected = tile == chosen);
        ShowPieces();
        scroll.Offset = default;
    }

    void ShowPieces()
    {
        var (suit, extra) = (selected.Suit, ReadyFurniture.ExtraLevel(selected.Suit));
        // For the story this is the level being played, one more than the levels won; for the
        // feast it is the number of levels passed there.
        var (words, level) = suit.isActivity ? ("UI_Furniture_FeastLevel", ReadyFurniture.LevelsWon(suit)) : ("UI_Furniture_CurLevel", Player.Level);
        var isComplete = CountHeld(suit) == suit.Furniture.Length;
        // The 1 is joined to the key as text: a story suit brought forward by 3 at level 12 uses
        // UI_Furniture_CurLevel1 with 12 and 3. A complete suit has its own words, whatever the
        // extra levels are.
        textProgress.Value = string.Format(LanguageTool.Get(isComplete ? "UI_Furniture_Complete" : extra > 0 ? words + 1 : words), level, extra);
        foreach (var (order, piece) in furnitureModel.Object.Repeat(suit.Furniture.Length).Index())
            piece.Get<SuitPiece>()!.SetData(suit, order, Use);
    }

    /// <summary>Puts a piece up where it stands. It is the player's from then on.</summary>
    void Use(int style)
    {
        var (skin, index) = (DataTransfer.GetSkinId(style), DataTransfer.GetSkinIdx(style));
        // Asks only about the piece in the villa. That the player has the variant was settled by
        // SuitPiece, whose button is active for nothing else.
        if (!Player.SkinIsUnlock(skin, index))
        {
            UISkinShopItemLockTip.Say(LanguageTool.Get("SkinShop_Locked"));
            return;
        }

        var work = new AOPFurniture(style, suits, selected.Suit);
        // False means that the area is locked, which the tip has told, or that the player has set
        // out and the work follows on arrival. Executing it here as well would do it twice.
        if (!FurnitureTrip.IsThere(style, work))
            return;

        Hide();
        work.execute();
    }

    /// <summary>The player sees it land, and then chooses the next one.</summary>
    internal static IEnumerator<Wait> PutUp(int style, Action goOn)
    {
        var (group, index) = (new SkinGroup(DataTransfer.GetSkinId(style)), DataTransfer.GetSkinIdx(style));
        // Saved before the first wait, so the choice does not depend on the routine reaching its
        // end.
        group.Save(index);
        MapManager.LookSkin(DataTransfer.GetSkinId(style), index);
        group.Show(index);
        group.Appear();
        // Covers both waits, and is released before goOn so that the player can choose again.
        var hold = GameLoop.Current.InputBlocks.Hold("furniture that comes into its place", MapManager.viewRoot);
        yield return Wait.Seconds(ViewSeconds);
        yield return Wait.Until(static () => MapManager.IsSettled);
        hold.Release();
        // The player may have left the map during the waits; then nothing more is opened.
        if (MapManager.isInMap)
            goOn();
    }
}

/// <summary>A suit, and how many of its pieces the player has.</summary>
public sealed class SuitTile : Component
{
    const string Icons = "Texture/Base/FurnitureSuitIcon/";

    [Bind] Button button = null!;
    [Bind("Select")] SceneObject select = null!;
    [Bind("Icon")] Picture imageSuitIcon = null!;
    [Bind("Name")] Text textSuitName = null!;
    [Bind("Progress")] Slider progress = null!;
    [Bind("Progress/Text")] Text textProgressValue = null!;

    [NotCopied] public Action<SuitTile>? Chosen { get; set; }

    [NotCopied] public TableFurnitureSuits Suit { get; private set; } = null!;

    public bool IsSelected { set => select.Active = value; }

    public void SetData(TableFurnitureSuits suit)
    {
        Suit = suit;
        Object.Name = $"{suit.Id}";
        var held = UIFurnitureSuits.CountHeld(suit);
        imageSuitIcon.Sprite = Res.LoadResource<Sprite>(Icons + suit.SuitIcon);
        textSuitName.Value = LanguageTool.Get(suit.SuitName);
        textProgressValue.Value = $"{held}/{suit.Furniture.Length}";
        // Without the cast the division would be of whole numbers, and 3 of 8 would give 0 instead
        // of 0.375.
        progress.Value = (float)held / suit.Furniture.Length;
    }

    /// <summary>
    /// Added once, and Chosen is read at the tap, so Show can replace it at any time.
    /// </summary>
    protected override void OnCreated() => button.Clicked += () => Chosen?.Invoke(this);
}

/// <summary>A piece: with the level that it waits for, ready to be put up, or in use.</summary>
public sealed class SuitPiece : Component
{
    [Bind("Icon")] Picture imageFurnitureIcon = null!;
    [Bind("Name")] Text nameText = null!;
    [Bind("Lock")] SceneObject padlock = null!;
    [Bind("Use")] Button button = null!;
    [Bind("Have")] SceneObject gou = null!;

    [NotCopied] int style;
    [NotCopied] Action<int>? use;

    /// <summary>
    /// Furniture and Complete run side by side: the piece at order 2 waits for the condition at
    /// order 2.
    /// </summary>
    public void SetData(TableFurnitureSuits suit, int order, Action<int> use)
    {
        (style, this.use, var condition) = (suit.Furniture[order], use, suit.Complete[order]);
        Object.Name = $"{style}";
        var hasCome = DataManager.userInfo.HasSkin(style);
        // A style holds both a skin and an index. The piece is in use when the index now set for
        // that skin is its own.
        var isUsed = DataManager.userInfo.GetSkinIndex(DataTransfer.GetSkinId(style)) == DataTransfer.GetSkinIdx(style);
        imageFurnitureIcon.Sprite = CommonUtil.GetSkinSprite(style);
        CommonUtil.SetImgGray(imageFurnitureIcon, !hasCome);
        nameText.Value = hasCome
            ? LanguageTool.Get(Table.MapSkin.Get(style)?.Name)
            : string.Format(LanguageTool.Get(suit.isActivity ? "Condition_FeastLevel" : "Condition_Level"), Table.Condition.Get(condition)?.Param);
        // Just one of the three is seen: the padlock without the variant, the button when it is
        // there but not in use, the mark when it is in use.
        padlock.Active = !hasCome;
        button.Object.Active = hasCome && !isUsed;
        gou.Active = hasCome && isUsed;
    }

    /// <summary>
    /// Reads style at the tap, so the piece that was set last is the one used.
    /// </summary>
    protected override void OnCreated() => button.Clicked += () => use?.Invoke(style);
}
