/*
 * Dresses one actor in clothes from the Dress table and checks what of body and clothes is then
 * present or seen. Wear replaces the whole outfit in one batch; ChangeAvatar and RemoveAvatar then
 * alter single pieces, and the assertions read AvatarDict, which holds one entry for each filled
 * place on the body. xUnit makes a new instance for each test case, so game, actor and outfit
 * start afresh. Two tests stand apart: the mask tests call AvatarHelper alone, and the portrait
 * test takes the outfit from storage instead of from the actor.
 */
using System.Numerics;
using Petalwheel.Avatar;
using Petalwheel.Tables;
using static Petalwheel.Avatar.AvatarPartID;

namespace Petalwheel.Tests.Avatar;

/// <summary>The heroine in the real clothes.</summary>
public sealed class FigureTests : IDisposable
{
    /// <summary>
    /// These are row ids of the Dress table and go into the avatar system as they are, so removing
    /// or renumbering a row in the content breaks the tests here.
    /// </summary>
    const int Blouse = 40001, Jersey = 40007, Jeans = 50021, Skirt = 50001, TeaDress = 20003, Apron = 30002, Oilskin = 30007;
    const int Flats = 70001, Boots = 70007, OperaGloves = 200006, Bob = 10007, Bun = 10005, StrawHat = 170003, KneeSocks = 1104, BareTop = 40000, BarePants = 50000;

    readonly TestGame game = new();
    readonly Actor actor;

    public FigureTests() => actor = new Actor(game.Loop.Assets.Copy("Avatar/Dodera/AvatarPart/bace/dodera_body_0")!);

    AvatarSystem Figure => actor.ActorAvatarSystem;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Where two pieces claim the same place, the later one wins: Jersey then Blouse leaves the
    /// forearms bare, as Blouse alone does. In the last case the dress drives out the jersey, and
    /// its long sleeves go with it.
    /// </summary>
    [Theory]
    [InlineData(new[] { Blouse }, true)]
    [InlineData(new[] { Jersey }, false)]
    [InlineData(new[] { Jersey, Blouse }, true)]
    [InlineData(new[] { Blouse, OperaGloves }, false)]
    [InlineData(new[] { Jersey, TeaDress }, true)]
    public void Forearms_are_bare_where_neither_sleeve_nor_glove_reaches(int[] clothes, bool isBare)
    {
        Wear(clothes);
        Assert.Equal(isBare, Figure.AvatarDict.ContainsKey(E_AVATAR_FOREARM));
    }

    /// <summary>
    /// The socks are drawn in two sheets, and only the ankle sheet depends on the rest. Boots or
    /// jeans take it away, but with Jeans and then TeaDress it is back, because the dress has
    /// removed the jeans.
    /// </summary>
    [Theory]
    [InlineData(new[] { Skirt, Flats }, true, true)]
    [InlineData(new[] { Skirt, Boots }, false, true)]
    [InlineData(new[] { Jeans, Flats }, false, true)]
    [InlineData(new[] { Jeans, TeaDress, Flats }, true, true)]
    public void Socks_are_seen_as_far_as_shoes_and_trousers_let_them(int[] clothes, bool ankles, bool higher)
    {
        Wear([KneeSocks, .. clothes]);
        var seen = Figure.AvatarDict[E_AVATAR_SOCKS].Sheets.Select(static sheet => sheet.Model!.Name).ToArray();
        Assert.Equal((ankles, higher), (seen.Contains("socks_4"), seen.Contains("socks_4_high")));
    }

    [Fact]
    public void A_dress_takes_the_place_of_top_and_trousers_and_gives_it_back()
    {
        Wear(Blouse, Jeans);
        Figure.ChangeAvatar(TeaDress);
        Assert.DoesNotContain(Figure.AvatarDict.Keys, static place => place is E_AVATAR_TOP or E_AVATAR_PANTS);

        // A top cannot be worn with the dress, so the dress goes, and the empty trouser place is
        // filled with BarePants. The Jeans from before the dress are not remembered.
        Figure.ChangeAvatar(Jersey);
        Assert.Equal((false, true, true), (Figure.IsExistAvatar(TeaDress), Figure.IsExistAvatar(Jersey), Figure.IsExistAvatar(BarePants)));

        Figure.ChangeAvatar(TeaDress);
        Figure.RemoveAvatar(E_AVATAR_ROMPERS);
        Assert.True(Figure.IsExistAvatar(BareTop) && Figure.IsExistAvatar(BarePants));
    }

    [Fact]
    public void A_hat_flattens_the_hair_until_it_is_taken_off()
    {
        Wear(StrawHat, Bun);
        Assert.NotNull(MaskOfHair());
        // The mask must be laid on whatever hair is worn under the hat, so changing the hair while
        // the hat stays on may not lose it.
        Figure.ChangeAvatar(Bob);
        Assert.NotNull(MaskOfHair());
        Figure.RemoveAvatar(E_AVATAR_CAP);
        Assert.Null(MaskOfHair());

        Sprite? MaskOfHair() => Figure.AvatarDict[E_AVATAR_HAIR].Sheets.First().OwnLook.PictureOf(SheetFigure.Mask);
    }

    /// <summary>
    /// The text has 32 characters, the first for the feet, and a 1 gives alpha 0. Height 0.03 falls
    /// on character 0 (0.03 * 32 = 0.96), a 1; height 0.1 falls on character 3 (3.2), a 0, so alpha
    /// is 1; height 0.99 falls on character 31, the last.
    /// </summary>
    [Theory]
    [InlineData("11000000000000000000000000000000", 0.03f, 0)]
    [InlineData("11000000000000000000000000000000", 0.1f, 1)]
    [InlineData("00000000000000000000000000000001", 0.99f, 0)]
    public void A_mask_is_written_from_the_feet_up(string text, float height, float hidden) =>
        Assert.Equal(hidden, AvatarHelper.GetMaskTextureByPlaceHolder(text)!.AlphaAt(new Vector2(0.5f, height)));

    /// <summary>
    /// Ranges include both ends: 0-32, 4-16 and 8-30 share 8 to 16, which are the nine ones in the
    /// text. Assert.Same also demands that equal patterns yield one shared texture, not two equal
    /// ones.
    /// </summary>
    [Fact]
    public void A_mask_shows_what_all_ranges_have_in_common() =>
        Assert.Same(AvatarHelper.GetMaskTextureByPlaceHolder("00000000111111111000000000000000"), AvatarHelper.GetMaskTextureByRangeData([new(0, 32)], [new(4, 16)], [new(8, 30)]));

    [Fact]
    public void What_a_garment_hides_is_still_worn_and_comes_back_with_its_end()
    {
        var table = game.Loop.Assets.GetText("TableJsons/Dress")!;
        // The search relies on the table having one row to a line and on this exact spacing. If
        // the empty conflict field is not found in the row, the replacement changes nothing and
        // the assertions below fail.
        var row = table.Split('\n').First(static line => line.Contains($"\"Id\": {Oilskin},"));
        game.Loop.Assets.Add("TableJsons/Dress.json", table.Replace(row, row.Replace("\"ConflictAvatarPartIDs\": \"\"", $"\"ConflictAvatarPartIDs\": \"17:1,{Flats}:2\"")));
        // Rows already read would hide the new text, so the tables are dropped before anything is
        // worn.
        Table.Clear();

        Wear(StrawHat, Flats, Oilskin);
        // The two conflict entries act differently: 17:1 leaves the hat worn but inactive, while
        // the one ending in :2 takes the flats off altogether.
        Assert.Equal((true, false, false), (Figure.IsExistAvatar(StrawHat), Figure.AvatarDict[E_AVATAR_CAP].IsActive, Figure.IsExistAvatar(Flats)));

        // The conflict names the flats by their id and not the place for shoes, so the boots
        // survive when the coat is put on again.
        Figure.ChangeAvatar(Boots);
        Figure.ChangeAvatar(Oilskin);
        Assert.True(Figure.IsExistAvatar(Boots));

        Figure.RemoveAvatar(E_AVATAR_COAT);
        Assert.True(Figure.AvatarDict[E_AVATAR_CAP].IsActive);
    }

    [Fact]
    public void An_outfit_comes_back_from_its_text_and_the_bare_clothes_from_none()
    {
        Wear(Blouse, Skirt, Flats, StrawHat, Apron);
        var text = Figure.GetSerializeAvatarData();
        var worn = Figure.CurrentAvatarIdSet.Order().ToArray();

        // An empty text for the whole body means the default clothes, not an unchanged outfit.
        Figure.ChangeAvatarBatch("", isWholeBody: true);
        Assert.Equal(AvatarSystem.DefaultAvatarDict.Values.Order(), Figure.CurrentAvatarIdSet.Order());

        // Every comma becomes ",,x,", so "40001,50001" would read "40001,,x,50001". Empty and
        // non-numeric entries must be skipped without losing their neighbours.
        Figure.ChangeAvatarBatch(text.Replace(",", ",,x,"), isWholeBody: true);
        Assert.Equal(worn, Figure.CurrentAvatarIdSet.Order());
    }

    [Fact]
    public void Whatever_is_tried_on_in_whatever_order_nothing_of_her_is_missing()
    {
        Wear();
        // Rows with children are left out, so only single pieces are tried on.
        var clothes = Table.Dress.GetAll().Where(static dress => dress.ChildId is []).ToArray();
        // The fixed seed repeats the same sequence on each run, so a failure can be reproduced.
        var random = new Random(7);
        for (var i = 0; i < 400; i++)
        {
            var dress = clothes[random.Next(clothes.Length)];
            // Each fourth step takes a place off instead of filling it, unless the place has a
            // default piece; then the garment is put on as in the other steps.
            if (i % 4 == 3 && !AvatarSystem.DefaultAvatarDict.ContainsKey((AvatarPartID)dress.AvatarPartID))
                Figure.RemoveAvatar((AvatarPartID)dress.AvatarPartID);
            else
                Figure.ChangeAvatar(dress.Id);

            var isInDress = Figure.AvatarDict.ContainsKey(E_AVATAR_ROMPERS);
            // Either a dress is worn, or top and trousers both are; a mixture or a gap fails.
            Assert.Equal((!isInDress, !isInDress), (Figure.AvatarDict.ContainsKey(E_AVATAR_TOP), Figure.AvatarDict.ContainsKey(E_AVATAR_PANTS)));

            // A dress packs two lengths into one number, sleeve in the tens and leg in the units:
            // 21 means sleeve 2 and leg 1. Tops and trousers hold just their own length.
            var (sleeve, leg) = isInDress ? (Length(E_AVATAR_ROMPERS) / 10, Length(E_AVATAR_ROMPERS) % 10) : (Length(E_AVATAR_TOP), Length(E_AVATAR_PANTS));
            // Sleeve and glove cover the arm when their lengths add up to 3 or more; below that
            // the forearm must be there. The leg follows the same sum with the shoe, but there the
            // socks must also be active and have a sheet.
            Assert.True(sleeve + Length(E_AVATAR_HANDS) >= 3 || Figure.AvatarDict.ContainsKey(E_AVATAR_FOREARM), $"no forearms after {dress.Id}");
            Assert.True(leg + Length(E_AVATAR_SHOE) >= 3 || Figure.AvatarDict[E_AVATAR_SOCKS] is { IsActive: true } socks && socks.Sheets.Any(), $"no ankles after {dress.Id}");
        }

        int Length(AvatarPartID place) => Figure.AvatarDict[place].AvatarConfig.AvatarSize;
    }

    [Fact]
    public void She_stands_does_something_special_and_stands_again_and_shows_what_is_new()
    {
        Wear(Blouse, Skirt, Flats, 170004);
        actor.PlayAvatarSystemAnimation();
        Assert.Equal("idleloop", Playing());

        game.Run(4.2);
        // Which of the four clips comes is left open, so the test accepts any of them.
        Assert.Contains(Playing(), (string[])["wave", "look", "step", "salute"]);
        game.RunUntil(() => Playing() == "idleloop", "her standing again");

        actor.PlayAvatarSystemAnimation(170004);
        Assert.Equal("salute", Playing());
        // Blouse is on her and Oilskin is not. The pair is accepted and starts the clip, while
        // Oilskin alone is turned down below.
        Assert.True(actor.ActorAnimationController.OnAcquireAvatars([Blouse, Oilskin]));
        Assert.Equal("delight", Playing());
        Assert.False(actor.ActorAnimationController.OnAcquireAvatars([Oilskin]));

        string Playing() => actor.ActorObject.Get<BoneClips>()!.Current!.Clip.Name;
    }

    [Fact]
    public void She_talks_in_what_she_wears_and_others_as_they_are()
    {
        StorageManager.Instance.Init();
        var plain = game.Loop.Assets.Get<PuppetData>("Roles/Cast/linnet")!;
        StorageManager.User.RoleUseAvatar["1"] = $"{Blouse},{StrawHat}";
        var dressed = Talking("1");
        Assert.NotSame(plain, dressed);
        // The portrait is kept as long as the stored outfit text stays the same; the new text
        // further down must give another one. Role 2 has no outfit set here and gets the plain
        // data back itself.
        Assert.Same(dressed, Talking("1"));
        Assert.Same(plain, Talking("2"));

        StorageManager.User.RoleUseAvatar["1"] = $"{TeaDress}";
        Assert.NotSame(dressed, Talking("1"));

        PuppetData? Talking(string role) => AvatarPortrait.Instance.Dress(role, plain);
    }

    /// <summary>
    /// Whatever is not listed falls back to its default, so Wear() without arguments gives the bare
    /// clothes.
    /// </summary>
    void Wear(params IEnumerable<int> clothes) => Figure.ChangeAvatarBatch(clothes.Select(static id => new AvatarData(id)), isWholeBody: true);
}
