/*
 * Checks what CommonUtil and PathMapper make of table rows and names: gift contents, the open
 * piggy bank, price texts and picture paths. Tests that need a table first put a small JSON
 * version of it into the game's assets; the path tests need no game.
 */
using Petalwheel.Boot;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Core;

public sealed class GoodsTests
{
    /// <summary>
    /// The first number says how many goods are drawn, the rest weigh the goods in their order. So
    /// "2,0,5,5" gives goods 2 and 3. "3,0,5,5" wants three where two have weight, and "1,5" has
    /// one weight for three goods; both report an error and give nothing. Without weights all three
    /// are given.
    /// </summary>
    [Theory]
    [InlineData("2,0,5,5", 2)]
    [InlineData("3,0,5,5", 0)]
    [InlineData("1,5", 0)]
    [InlineData("", 3)]
    public void A_gift_gives_as_many_things_as_it_says_and_never_one_without_weight(string weights, int count)
    {
        using var game = new TestGame();
        if (count == 0)
            game.Expect("gift weight config error");

        game.Loop.Assets.Add("TableJsons/Gift.json", $$"""[{"Id": 7, "GiftGoods": "1:10:0,2:20:0,3:30:0", "RandomGiftGoods": "{{weights}}"}]""");

        var given = CommonUtil.AnalysisGift(7, true);

        Assert.Equal(count, given.Select(goods => goods.Kind).Distinct().Count());
        Assert.True(weights == "" || given.TrueForAll(goods => goods.Kind != 1));
    }

    [Fact]
    public void A_gift_in_a_gift_is_drawn_once_and_never_opens_itself()
    {
        using var game = new TestGame();
        game.Expect("gift holds itself");
        var gift = Table.GoodsId.Gift;
        // Both draws take two of two. With weights of 1000 to 1, putting gift 8 back would nearly
        // always draw it twice. Gift 9 leads back to 7, which is reported and left out, so 1:10:0
        // and 2:20:0 remain.
        game.Loop.Assets.Add("TableJsons/Gift.json", $$"""
            [{"Id": 7, "GiftGoods": "{{gift}}:1:8,{{gift}}:1:9", "RandomGiftGoods": "2,1000,1"},
             {"Id": 8, "GiftGoods": "1:10:0"}, {"Id": 9, "GiftGoods": "2:20:0,{{gift}}:1:7", "RandomGiftGoods": "2,1,1"}]
            """);

        Assert.Equal(["1:10:0", "2:20:0"], CommonUtil.AnalysisGift(7, true).Select(goods => $"{goods}").Order());
    }

    [Fact]
    public void The_next_piggy_bank_begins_when_the_time_of_the_last_one_is_over()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        game.Loop.Assets.Add("TableJsons/PiggyBank.json", """[{"Id": 1, "TriggerLevel": 1, "RemainTime": 100}, {"Id": 2, "TriggerLevel": 9, "RemainTime": 100}]""");

        Assert.Equal(1, CommonUtil.IsOpenedPiggyBank());
        StorageManager.User.PiggyBankCoin = 50;
        game.DeviceTime += TimeSpan.FromSeconds(99);
        Assert.Equal(1, CommonUtil.IsOpenedPiggyBank());
        game.DeviceTime += TimeSpan.FromSeconds(1);
        // The tuple is evaluated from left to right, so the coins are read after the call that
        // finds the 100 seconds over.
        Assert.Equal((-1, 0), (CommonUtil.IsOpenedPiggyBank(), StorageManager.User.PiggyBankCoin));

        StorageManager.User.Level = 9;
        Assert.Equal(2, CommonUtil.IsOpenedPiggyBank());
    }

    /// <summary>
    /// Prices are in cents: 499 becomes $4.99. An original price of 0 gives an empty text.
    /// </summary>
    [Theory]
    [InlineData(499, 999, "0.5", "$4.99", "$9.99", "50%")]
    [InlineData(499, 0, "0", "$4.99", "", "0%")]
    public void Prices_are_shown_as_the_shop_writes_them(int price, int original, string discount, string shown, string before, string percent)
    {
        using var game = new TestGame();
        game.Loop.Assets.Add("TableJsons/Store.json", $$"""[{"Id": 1, "ProductIdGoogle": "p1", "Price": {{price}}, "OriginalPrice": {{original}}, "DisCount": {{discount}}}]""");

        Assert.Equal(shown, CommonUtil.GetProductSymbolPriceStr(1));
        Assert.Equal((before, percent), (CommonUtil.GetProductSymbolOriginalPriceStr(1, out var told), told));
    }

    [Theory]
    [InlineData("t_a_11", "Texture/TaskIcons/Addition/t_a_11")]
    [InlineData("t_a_x", "Texture/TaskIcons/Base/t_a_x")]
    [InlineData("", "")]
    public void Task_icons_lie_in_two_folders(string name, string path) => Assert.Equal(path, PathMapper.getTaskIconByName(name));

    [Fact]
    public void Photos_lie_five_to_a_folder()
    {
        // 10007 falls into the second group of five, 10005 still into the first, and a name
        // without a number into Photo001. BG123 goes under its tens, 0120.
        Assert.Equal("Texture/TaskPhotoIcons/Photo002/photo_10007", PathMapper.getPhotoIconByName("photo_10007"));
        Assert.Equal("Texture/TaskPhotoIcons/Photo001/photo_x", PathMapper.getPhotoIconByName("photo_x"));
        Assert.Equal("Spine/PhotoSpines/Photo001/a_b_10005_c", PathMapper.getPhotoSpineByName("a_b_10005_c"));
        Assert.Equal("Spine/StorySpines/Story0120/BG123_SkeletonData", PathMapper.getStoryBackgroundByName("BG123"));
    }
}
