/*
 * Guards the values in tables that code uses directly: goods numbers, unlock conditions, exchange
 * rates, sounds and gifts. Check calls the parts one after another, and each only adds to the
 * findings, so one fault does not hide the next. Several parts go through the properties of a
 * table class by reflection, so a new property is checked as soon as it exists. Such a property
 * must have the type that the part casts to.
 */
using System.Text.RegularExpressions;
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.ContentTool;

static partial class ConstantRules
{
    /// <summary>Numbers that code and saves rely on.</summary>
    static readonly (int Id, Func<TableGoodsId, int> Read, string Key)[] fixedGoods =
    [
        (1, ids => ids.Coin, "Coin"), (2, ids => ids.Star, "Star"), (3, ids => ids.Flower, "Flower"), (4, ids => ids.Crown, "Crown"),
        (5, ids => ids.ACoin, "ACoin"), (9, ids => ids.Ornament, "Ornament"), (13, ids => ids.AvatarLeaderboardTicket, "AvatarLeaderboardTicket"),
        (101, ids => ids.MultiHint, "MultiHint"), (102, ids => ids.RandomHint, "RandomHint"), (103, ids => ids.AppointedHint, "AppointedHint"),
        (104, ids => ids.ComboHint, "ComboHint"), (142, ids => ids.Dice, "Dice"), (201, ids => ids.Skin, "Skin"), (401, ids => ids.Avatar, "Avatar"),
    ];

    /// <summary>Gifts that are drawn on a wheel.</summary>
    static readonly int[] wheels = [11005, 12000, 2100001, 3400001];

    /// <summary>Conditions that code asks for by their number.</summary>
    static readonly int[] fixedConditions = [98, 101, 182, 8001, 8003, 8004, 9003];

    public static void Check(Findings findings)
    {
        CheckGoods(findings);
        CheckConstants(findings);
        CheckSounds(findings);
        // The three values must rise: showing the shop strictly before opening it, while the suit
        // shop may open together with it. 5, 8, 8 passes; 8, 8, 9 does not.
        var unlocks = Table.UnlockConfig;
        if (unlocks.MainUI_ExchangeShop >= unlocks.MainUI_Unlock_ExchangeShop || unlocks.MainUI_Unlock_ExchangeShop > unlocks.MainUI_Unlock_SkinShop)
            findings.Add("UnlockConfig.json: the shop must show before it opens, and the suit shop not open before it.");

        foreach (var condition in fixedConditions.Where(condition => !Conditions.Exists(condition)))
            findings.Add($"There is no condition {condition}, which the game asks for.");

        foreach (var condition in (int[])[unlocks.MainUI_SignIn, unlocks.MainUI_Avatar, unlocks.MainUI_Furniture, unlocks.CharacterStoryButtonUnLockConditionID])
        {
            if (!Conditions.Exists(condition))
                findings.Add($"UnlockConfig.json: there is no condition {condition}.");
        }
    }

    /// <summary>Every sound can be read, or the log says why not. What plays before the content is there is known by its name.</summary>
    static void CheckSounds(Findings findings)
    {
        var sounds = Table.Sound;
        foreach (var sound in typeof(TableSound).GetProperties())
        {
            // The prefix BGM_ decides between the folders for music and sound. Each property of
            // the table is cast to string here.
            var path = SoundPlay.PathOf(sound.Name.StartsWith("BGM_", StringComparison.Ordinal) ? "Music" : "Sound", (string)sound.GetValue(sounds)!);
            // The clip is fetched only for what that writes to the log. ContentCheck.Look listens
            // there and turns errors into findings, so this call must run while it listens.
            if (!GameLoop.Current.Assets.Has(AssetKind.Sound, path))
                findings.Add($"Sound.json: {sound.Name} names no clip: there is no {path}.");
            else
                GameLoop.Current.Sounds.Get(path);
        }

        foreach (var clip in (string[])[sounds.BGM_entergame, sounds.BGM_entergame2, sounds.sfx_entergame])
        {
            if (!clip.Contains("entergame"))
                findings.Add($"Sound.json: the clip {clip} of the title must have entergame in its name.");
        }
    }

    static void CheckGoods(Findings findings)
    {
        // Compares the number in the table with the one written above, since a changed number
        // would no longer match the code and saves that rely on it.
        foreach (var (id, read, key) in fixedGoods)
        {
            if (read(Table.GoodsId) != id)
                findings.Add($"GoodsId.json: {key} must be {id}.");
        }

        // Takes all named goods, not just the fixed ones, for the two checks that follow.
        var named = typeof(TableGoodsId).GetProperties().Select(property => (property.Name, Id: (int)property.GetValue(Table.GoodsId)!)).ToArray();
        foreach (var (name, id) in named)
        {
            if (id == 0 || Table.Goods.Get(id) is null)
                findings.Add($"GoodsId.json: {name} names no goods.");
        }

        // Two names for one number would make different goods the same. Names left at 0 fall into
        // one group too and are reported here once more.
        foreach (var same in named.GroupBy(goods => goods.Id).Where(group => group.Count() > 1))
            findings.Add($"GoodsId.json: {string.Join(" and ", same.Select(goods => goods.Name))} are both {same.Key}.");

        // The three kinds must be different numbers, and each must be the Type of at least one row
        // in Goods.
        var kinds = new[] { Table.GameConst.CurrencyType, Table.GameConst.ItemType, Table.GameConst.SkinType };
        if (kinds.Distinct().Count() != kinds.Length || kinds.Any(kind => !Table.Goods.GetAll().Exists(goods => goods.Type == kind)))
            findings.Add("GameConst.json: CurrencyType, ItemType and SkinType must differ and occur among the goods.");

        // On a wheel each prize has its weight, and their count must divide 360: 8 prizes take 45
        // degrees each, 7 leave a remainder. For other gifts the first number is how many are
        // drawn: 2, 5, 0, 3 with three things passes, as two weights are above 0 and two are
        // drawn. With 3 draws it would fail. An empty list passes for these gifts. Only a gift
        // directly within itself is found, not a circle through another.
        new SheetRules<TableGift, int>(Table.Gift, findings)
            .Must("RandomGiftGoods", "must hold a weight for each prize, and prizes that fill the wheel evenly",
                gift => !wheels.Contains(gift.Id) || (gift.RandomGiftGoods.Length == gift.GiftGoods.Count && gift.GiftGoods.Count > 0 && 360 % gift.GiftGoods.Count == 0))
            .Must("RandomGiftGoods", "must hold the number of draws, then a weight for each thing",
                gift => wheels.Contains(gift.Id) || gift.RandomGiftGoods is not [var draws, .. var weights] || (weights.Length == gift.GiftGoods.Count && weights.Count(weight => weight > 0) >= draws))
            .Must("GiftGoods", "a gift cannot hold itself", gift => !gift.GiftGoods.Exists(item => item.Kind == Table.GoodsId.Gift && item.Item == gift.Id));
    }

    static void CheckConstants(Findings findings)
    {
        var constants = Table.GameConst;
        // Chooses the rates by the start of their name, so a new constant beginning with Exchange
        // must be a string as well.
        foreach (var exchange in typeof(TableGameConst).GetProperties().Where(property => property.Name.StartsWith("Exchange", StringComparison.Ordinal)))
        {
            var text = (string)exchange.GetValue(constants)!;
            // ExchangeGreenToKey is the one exception to the common form.
            if (exchange.Name != nameof(constants.ExchangeGreenToKey) && !Exchange().IsMatch(text))
                findings.Add($"GameConst.json: {exchange.Name} must read id:n_id:n, not '{text}'.");
        }

        // The lowest values that pass are 2 for the first and 1 for the second.
        if (constants.comboAwardFlowerParam < 2 || constants.HardLimitCount < 1)
            findings.Add("GameConst.json: comboAwardFlowerParam must be 2 or more, HardLimitCount 1 or more.");
    }

    /// <summary>
    /// Both ends are anchored, so exactly two pairs pass: 1:100_101:5 does, while 1:100 alone or a
    /// third pair does not.
    /// </summary>
    [GeneratedRegex(@"^\d+:\d+_\d+:\d+$")]
    private static partial Regex Exchange();
}
