using Petalwheel.Shop;
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Shop;

public sealed class AdTests : IDisposable
{
    const int SeenAll = 8, Level = 24;
    const string Video = "UILayer/Skills/WatchVideo";

    readonly TestGame game = new();

    static UserInfo Player => DataManager.userInfo;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_a_film_seen_to_its_end_brings_its_gift(bool stays)
    {
        game.EnterLevel(Level);
        var gifts = Table.AdsReward.GetAll().SelectMany(static row => row.Reward).ToList();
        var before = Player.GetGoodsCount(gifts[0].Kind);

        Press(Video);
        game.Run(stays ? SeenAll : 3);
        if (!stays)
            game.Screens.GetUI(UIModuleEnum.UIFilm)!.Object.Child<Button>("Leave")!.Press();

        Assert.Equal(before + (stays ? gifts[0].Count : 0), Player.GetGoodsCount(gifts[0].Kind));
        Assert.Equal($"{gifts.Count - (stays ? 1 : 0)}", StorageManager.User.LevelWatchAdRecord!.Split(':')[0]);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIFilm));
        if (!stays)
            return;

        // The next one has to wait, and comes in its turn.
        Press(Video);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIFilm));
        game.DeviceTime += TimeSpan.FromHours(1);
        before = Player.GetGoodsCount(gifts[1].Kind);
        Press(Video);
        game.Run(SeenAll);
        Assert.Equal(before + gifts[1].Count, Player.GetGoodsCount(gifts[1].Kind));
    }

    [Fact]
    public void A_premiere_brings_a_surprise_and_the_next_one_takes_its_time()
    {
        game.EnterLevel(Level);
        Assert.True(AdPreciousManager.Check());
        game.Run(2);
        Press(Video);
        game.Run(SeenAll);
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIGetReward));
        Assert.Equal((false, 2), (AdPreciousManager.Check(), StorageManager.User.PreciousAdsCount));

        game.DeviceTime += TimeSpan.FromHours(2);
        Assert.True(AdPreciousManager.Check());
        StorageManager.User.PreciousAdsCount = 0;
        Assert.False(AdPreciousManager.Check());
        game.DeviceTime += TimeSpan.FromDays(1);
        Assert.True(AdPreciousManager.Check());
    }

    [Fact]
    public void Between_levels_a_film_is_due_now_and_then_and_never_in_quiet_days()
    {
        game.EnterLevel(Level);
        SystemClock.SetServerTime(SystemClock.Now);
        Assert.True(CommonUtil.TriggerInterstitialAd());

        game.SpellEveryAnswer();
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIFilm), "the film");
        game.Run(SeenAll);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIFilm));
        Assert.False(CommonUtil.TriggerInterstitialAd());

        game.DeviceTime += TimeSpan.FromDays(1);
        Assert.True(CommonUtil.TriggerInterstitialAd());
        Player.NoAdExp = SystemClock.ServerTime + 60;
        Assert.False(CommonUtil.TriggerInterstitialAd());
    }

    void Press(string path) => ((BaseUI)LevelManager.CurBasePlay!).Object.Child<Button>(path)!.Press();
}
