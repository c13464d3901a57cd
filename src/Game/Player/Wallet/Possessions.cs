namespace Petalwheel.Player;

/// <summary>Goods of which each is a thing of its own, with a row in a table. Most can be had only once.</summary>
/// <param name="kind">Their number, which the tables say.</param>
public sealed class Possession(Func<TableGoodsId, int> kind)
{
    public int Kind => kind(Table.GoodsId);

    /// <summary>Makes it the player's, with the reason and the source for the reports. Who has it already gets <see cref="Price"/> instead.</summary>
    public required Action<UserInfo, Goods, Dictionary<string, string>, int> Give { get; init; }

    /// <summary>Its own picture, name and price; without them those of its kind are shown, and nothing is paid back.</summary>
    public Func<int, Sprite?>? Picture { get; init; }
    public Func<int, string?>? Name { get; init; }
    public Func<int, Goods?>? Price { get; init; }

    public Func<UserInfo, int, bool> IsOwned { get; init; } = static (_, _) => false;

    /// <summary>There is more of it to see than its picture: in the villa, on the heroine, or among others.</summary>
    public bool CanBeSeen { get; init; }

    /// <summary>Nobody says how many.</summary>
    public bool IsSingle { get; init; }

    /// <summary>Two kinds may share a number; then the thing's own decides.</summary>
    public Func<int, bool> Holds { get; init; } = static _ => true;
}

/// <summary>All kinds of things that the player can own. A new one is a line here; what is counted stands in <see cref="Currencies"/>.</summary>
public static class Possessions
{
    public static IReadOnlyList<Possession> All { get; } =
    [
        new(static ids => ids.Skin)
        {
            Give = static (player, goods, reason, source) => player.AddSkin(goods.Item, reason, source), IsOwned = static (player, style) => player.HasSkin(style),
            Picture = CommonUtil.GetSkinSprite, Name = static style => Table.MapSkin.Get(style)?.Name, Price = static style => Table.MapSkin.Get(style)?.RepeatedReward,
            CanBeSeen = true, IsSingle = true,
        },
        new(static ids => ids.Avatar)
        {
            Holds = UserInfo.IsWallpaper,
            Give = static (player, goods, reason, source) => player.AddDress(goods.Item, reason, source), IsOwned = static (player, paper) => player.HasAvatar(paper),
            Picture = CommonUtil.GetDressWallpaperSpriteIcon, Name = static paper => Table.DressWallpaper.Get(paper)?.Name, Price = static paper => Table.DressWallpaper.Get(paper)?.RepeatedReward,
            CanBeSeen = true, IsSingle = true,
        },
        new(static ids => ids.Avatar)
        {
            Give = static (player, goods, reason, source) => player.AddDress(goods.Item, reason, source), IsOwned = static (player, dress) => player.HasAvatar(dress),
            Picture = CommonUtil.GetDressSprite, Name = static dress => Table.Dress.Get(dress)?.Name, Price = static dress => Table.Dress.Get(dress)?.RepeatedReward,
            CanBeSeen = true, IsSingle = true,
        },
        new(static ids => ids.Profile)
        {
            Give = static (player, goods, reason, source) => player.AddProfile(goods.Item, reason, source), IsOwned = static (player, head) => player.IsExistProfile(head),
            Picture = CommonUtil.GetProfileSprite, Price = static head => Table.Head.Get(head)?.RepeatedReward, CanBeSeen = true,
        },
        new(static ids => ids.PaidCutScene)
        {
            Give = static (player, goods, reason, source) => player.AddPaidCutScene(goods.Kind, goods.Count, goods.Item, reason, source), IsOwned = static (player, pack) => player.IsExistPaidCutScene(pack),
            Picture = CommonUtil.GetPaidCutSceneSprite,
        },
        new(static ids => ids.Gift)
        {
            Give = static (player, goods, reason, source) => player.ChangeGoodsCount(CommonUtil.Unpacked([goods]), reason, source),
            IsOwned = static (_, box) => Table.Gift.Get(box) is { } gift && gift.GiftGoods.Exists(CommonUtil.IsExistGoods),
            Picture = CommonUtil.GetGiftSprite, Name = static box => Table.Gift.Get(box)?.GiftName,
        },
        new(static ids => ids.Chapter) { Give = static (player, goods, reason, source) => player.AddChapter(goods.Item, reason, source) },
        new(static ids => ids.BattlePass) { Give = static (player, goods, reason, source) => player.AddBattlePass(goods.Item, reason, source) },
    ];

    public static Possession? Of(int kind, int item) => All.FirstOrDefault(possession => possession.Kind == kind && possession.Holds(item));

    public static Possession? Of(Goods goods) => Of(goods.Kind, goods.Item);
}
