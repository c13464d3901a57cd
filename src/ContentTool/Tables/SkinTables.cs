/*
 * Makes the rows for each variant of furniture and decorations, for the handbook's sets, and for
 * the flower shop and suit shop. Themes are numbered: 0 to Nocturne are the regular ones, and
 * those above are festival dresses. StyleOf and SuitOf turn such a number into the ids by which
 * the tables refer to each other, and PriceOf is the one source of furniture prices for the
 * variants and both shops. The row makers also add the texts that their rows name, so a text
 * appears only when its row is really enumerated.
 */
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>The variants of the furniture, the handbook that lists them and the two shops that sell them.</summary>
static class SkinTables
{
    const int Clover = 9, Blossom = 3, Emerald = 5, EventsOnly = 1001;
    /// <summary>
    /// These are theme indexes from the villa's themes. Their order matters, since "up to Nocturne"
    /// decides what is regular and gets into the handbook.
    /// </summary>
    const int Tidewater = 1, Marigold = 2, Nocturne = 3;
    /// <summary>
    /// The skin of the first room's door: PriceOf gives it away, and both shops leave it out.
    /// </summary>
    const int FirstSkin = 1001;

    /// <summary>
    /// Indexed by the piece's size, so sizes run from 0 to 2; PriceOf adds a surcharge for the
    /// room's chapter.
    /// </summary>
    static readonly int[] cloverPrices = [8, 12, 18], blossomPrices = [80, 120, 180], emeraldPrices = [15, 25, 40];

    public static void Write(Villa villa, TableFiles files, TextCollection texts)
    {
        files.Add<TableMapSkin>(villa.Furniture.SelectMany(piece => VariantsOf(piece, villa, texts))
            .Concat(villa.Decorations.SelectMany(piece => piece.Variants.Select(index => DecorationRow(piece, index, texts)))));
        WriteHandbook(villa, files, texts);
        WriteFlowerShop(villa, files, texts);
        WriteSuitShop(villa, files, texts);
    }

    /// <summary>
    /// Skin 1002 in variant 3 becomes 1002003. The index has to stay below 1000, or the ids would
    /// run into those of the next skin. VariantRow and the decorations use the same formula.
    /// </summary>
    static int StyleOf(Furniture piece, int index) => piece.Skin * 1000 + index;

    /// <summary>
    /// Room 4 in theme 2 becomes suit 4002, the number that variants, handbook and suit shop share.
    /// </summary>
    static int SuitOf(Room room, int index) => room.Number * 1000 + index;

    static IEnumerable<TableCells> VariantsOf(Furniture piece, Villa villa, TextCollection texts)
    {
        foreach (var theme in villa.Themes)
        {
            var index = theme.Int("index");
            var isFestival = index > Nocturne;
            // A piece without a festival dress gets no row and no name for that theme.
            if (isFestival && !piece.HasFestivalDress)
                continue;

            texts.Add($"SkinName_{StyleOf(piece, index)}", $"{theme["EN"]} {piece.English}", theme["CHA"] + piece.Chinese);
            // Festival variants skip PriceOf, whose last case would otherwise sell them for
            // emeralds.
            var (channel, price) = isFestival ? (EventsOnly, 0) : PriceOf(piece, index);
            yield return VariantRow(piece.Skin, index, piece.Object, piece.Room.Id, piece.Room, channel, price, isFestival ? 10 : 5, piece.Camera, SuitOf(piece.Room, index), BroughtBy(piece, index, villa));
        }
    }

    /// <summary>The currency and the amount that one variant costs. The first room's door is a present.</summary>
    static (int Channel, int Price) PriceOf(Furniture piece, int index) => index switch
    {
        _ when index == 0 || piece.Skin == FirstSkin => (0, 0),
        Tidewater => (0, cloverPrices[piece.Size] + piece.Room.Chapter),
        Marigold => (Blossom, blossomPrices[piece.Size] + 20 * piece.Room.Chapter),
        _ => (Emerald, emeraldPrices[piece.Size] + 2 * piece.Room.Chapter),
    };

    /// <summary>
    /// Gives the id of variant 0 of the decoration that comes along with this variant, or an empty
    /// text. First throws if the villa has no decoration of that name.
    /// </summary>
    static string BroughtBy(Furniture piece, int index, Villa villa) =>
        piece.Brings is { } brought && brought.Variant == index ? $"{villa.Decorations.First(other => other.Object == brought.Object).Skin * 1000}" : "";

    static TableCells DecorationRow(Decoration piece, int index, TextCollection texts)
    {
        texts.Add($"SkinName_{piece.Skin * 1000 + index}", piece.English, piece.Chinese);
        // Skins from 8000 to 8999 get a group of their own by their last three digits: 8012 gives
        // Decorate12. Other decorations are listed under their room.
        var group = piece.Skin / 1000 == 8 ? $"Decorate{piece.Skin % 1000}" : piece.Room.Id;
        // Only variant 0 of a free decoration gets channel 0. Decorations have no price and belong
        // to no suit, hence the zeros.
        return VariantRow(piece.Skin, index, piece.Object, group, piece.Room, piece.IsFree && index == 0 ? 0 : EventsOnly, 0, 10, piece.Camera, 0, "");
    }

    static TableCells VariantRow(int skin, int index, string thing, string roomType, Room room, int channel, int price, int clovers, double[] camera, int suit, string bound) => new()
    {
        { "Id", skin * 1000 + index },
        { "SkinId", skin },
        { "Idx", index },
        { "SortIndex", index },
        { "Name", $"SkinName_{skin * 1000 + index}" },
        { "Icon", $"{thing}_{index}" },
        { "RoomType", roomType },
        { "AreaID", room.Area },
        { "EditorIcon", $"edit_{thing}" },
        { "Channel", channel },
        { "Price", price },
        { "RepeatedReward", $"{Clover}:{clovers}:0" },
        { "CamPosSize", camera },
        { "SuitID", suit },
        { "ObjId", thing },
        { "BindSkins", bound },
    };

    static void WriteHandbook(Villa villa, TableFiles files, TextCollection texts)
    {
        // FurnitureSuit lists the suits 0 to Nocturne, the same ones for which the handbook suits
        // below get rows; the two limits must change together.
        files.Add<TableHandbookArea>(villa.RoomsToMend.Select(room => new TableCells
        {
            { "Id", room.Number },
            { "AreaId", room.Number },
            { "OpenCondition", villa.MainTaskBefore(room.FirstTask) },
            { "LockKey", "Handbook_Locked" },
            { "TitleKey", $"Room_{room.Number}" },
            { "TipsKey", "Handbook_Tip" },
            { "AreaIcon", $"page_{room.Id}" },
            { "FurnitureSuit", Enumerable.Range(0, Nocturne + 1).Select(index => SuitOf(room, index)) },
        }));
        texts.Add("Handbook_Locked", "Finish the room before this one", "先完成前一个房间");
        texts.Add("Handbook_Tip", "Collect a whole set for a present", "集齐一套家具就有礼物");

        files.Add<TableHandbookSuit>(
            from room in villa.RoomsToMend
            from theme in villa.Themes
            where theme.Int("index") <= Nocturne
            select SuitEntry(room, theme, texts));
    }

    static TableCells SuitEntry(Room room, SourceRow theme, TextCollection texts)
    {
        var suit = SuitOf(room, theme.Int("index"));
        texts.Add($"Suit_{suit}", $"{theme["EN"]} {room.English}", theme["CHA"] + room.Chinese);
        return new TableCells
        {
            { "Id", suit }, { "SuitId", suit }, { "NameKey", $"Suit_{suit}" }, { "PreViewIcon", $"suit_{suit}" }, { "SuitRewards", "1:30:0,9:10:0" },
        };
    }

    /// <summary>
    /// Flower-shop pieces in building order: the next one always asks for a little more patience. Below them stand decorations that were won.
    /// </summary>
    static void WriteFlowerShop(Villa villa, TableFiles files, TextCollection texts)
    {
        // The rank is counted after the free door is left out and the rest is sorted by first
        // task, so the unlock prices run 120, 240, 360 and so on. Furniture rows use the skin as
        // Id and decoration rows the longer variant id. A free decoration's variant 0 is not
        // listed, as nobody has to win it.
        files.Add<TableSkinShop>(villa.Furniture.Where(piece => piece.Skin != FirstSkin).OrderBy(piece => piece.Tasks[0]).Select((piece, order) => new TableCells
        {
            { "Id", piece.Skin },
            { "GoodId", StyleOf(piece, Marigold) },
            { "Price", PriceOf(piece, Marigold).Price },
            { "UnlockPrice", 120 * (order + 1) },
            { "UnlocKey", "SkinShop_Locked" },
            { "IsNormal", true },
        }).Concat(
            from piece in villa.Decorations
            where piece.Kind != "Don'tSetSkin"
            from index in piece.Variants
            where !(piece.IsFree && index == 0)
            select new TableCells
            {
                { "Id", piece.Skin * 1000 + index }, { "GoodId", piece.Skin * 1000 + index }, { "Price", 0 }, { "UnlockPrice", 0 }, { "UnlocKey", "SkinShop_Locked" }, { "IsNormal", false },
            }));
        texts.Add("SkinShop_Locked", "Build this piece first", "先把这件家具装好");
    }

    static void WriteSuitShop(Villa villa, TableFiles files, TextCollection texts)
    {
        files.Add<TableSuitRoom>(villa.RoomsToMend.Select(room => new TableCells
        {
            { "Id", room.Number },
            { "MapRoomID", room.Id },
            { "UnlockConditionID", Villa.ConditionOfTask(villa.MainTaskBefore(room.FirstTask)) },
            { "RoomIcon", $"room_{room.Id}" },
            { "AreaName", $"Area_{room.Area}" },
            { "UnlockTips", "Handbook_Locked" },
            { "RoomName", $"Room_{room.Number}" },
        }));
        texts.Add("SuitShop_Unlock", "For sale once all is built", "全部装好后出售");
        texts.Add("SuitShop_Progress", "Pieces built", "已装好的家具");

        List<TableCells> suits = [], items = [];
        foreach (var room in villa.RoomsToMend)
        {
            // Marigold is missing because the flower shop sells it piece by piece.
            foreach (var index in (int[])[Tidewater, Nocturne])
            {
                var pieces = villa.Furniture.Where(piece => piece.Room == room && piece.Skin != FirstSkin).ToArray();
                // Has to come before AddRange: items.Count + 1 is the place of this suit's first
                // item only while its items are not yet in the list. With six pieces in the first
                // room, Tidewater gets 1:6 and Nocturne 7:12.
                suits.Add(SuitRow(room, index, pieces, items.Count + 1));
                items.AddRange(pieces.Select(piece => ItemRow(piece, index, SuitOf(room, index))));
            }
        }

        files.Add<TableSuitSkinShop>(suits);
        files.Add<TableSuitSkinItem>(items);
    }

    /// <summary>A whole suit costs four fifths of its pieces, in emeralds; a clover counts as two.</summary>
    static TableCells SuitRow(Room room, int index, Furniture[] pieces, int firstItem)
    {
        // In chapter 1, pieces of size 0 and 1 cost 9 + 13 = 22 clovers in Tidewater, which count
        // as 44 emeralds; times 0.8 that is 35.2, so the suit costs 35.
        var emeralds = pieces.Sum(piece => PriceOf(piece, index).Price) * (index == Tidewater ? 2 : 1);
        // The Id leaves one digit for the theme: room 3 gives 31 for Tidewater and 33 for
        // Nocturne.
        return new TableCells
        {
            { "Id", room.Number * 10 + index },
            { "GoodId", pieces.Select(piece => StyleOf(piece, index)) },
            { "Price", (int)Math.Round(emeralds * 0.8) },
            { "CameraPos", room.Camera },
            { "SuitName", $"Suit_{SuitOf(room, index)}" },
            { "UnlockDesc", "SuitShop_Unlock" },
            { "UnlockIcon", $"suit_{SuitOf(room, index)}" },
            { "ProcessDesc", "SuitShop_Progress" },
            { "SuitRoomID", room.Number },
            { "IndexNum", $"{firstItem}:{firstItem + pieces.Length - 1}" },
        };
    }

    /// <summary>
    /// A single item keeps its full price, in clovers for Tidewater and emeralds for Nocturne; the
    /// discount is only in SuitRow.
    /// </summary>
    static TableCells ItemRow(Furniture piece, int index, int suit) => new()
    {
        { "Id", StyleOf(piece, index) },
        { "SuitId", suit },
        { "GoodsId", index == Tidewater ? Clover : Emerald },
        { "Price", PriceOf(piece, index).Price },
    };
}
