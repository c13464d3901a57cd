/*
 * Checks the films that pay: the reward video in a level, the premiere with its surprise, and the
 * film between levels. Tests enter a level, press the video button or finish the level, and run
 * the game for the length of a film. They compare goods, stored records and the steps that the
 * nested Reports class collects for one AdScene. Waiting times are passed by moving DeviceTime.
 */
using Petalwheel.Sdk;
using Petalwheel.Shop;
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Shop;

public sealed class AdTests : IDisposable
{
    /// <summary>
    /// SeenAll is the number of seconds that sees a film through to its end.
    /// </summary>
    const int SeenAll = 8, Level = 24, WithoutGift = 26;
    const string Video = "UILayer/Skills/WatchVideo";

    readonly TestGame game = new();

    static UserInfo Player => DataManager.userInfo;

    static string LeftInStep => ((BaseUI)LevelManager.CurBasePlay!).Object.Child<Text>(Video + "/Badge/Text")!.Value;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_a_film_seen_to_its_end_brings_its_gift(bool stays)
    {
        var reports = Listen(AdScene.Level);
        SoundPlay.Init();
        // With sound off effects stay muted throughout, so the music alone shows that the film
        // mutes it and gives it back.
        SoundPlay.isSoundOpen = false;
        game.EnterLevel(Level);
        // The gifts of all rows in one line, in table order: the first film pays gifts[0], the
        // second gifts[1].
        var gifts = Table.AdsReward.GetAll().SelectMany(static row => row.Reward).ToList();
        var before = Player.GetGoodsCount(gifts[0].Kind);

        Assert.Equal("2", LeftInStep);
        Press(Video);
        game.Run(3);
        Assert.Equal((true, true), (game.Loop.Speaker.MutesMusic, game.Loop.Speaker.MutesEffects));
        if (!stays)
            game.Screens.GetUI(UIModuleEnum.UIFilm)!.Object.Child<Button>("Leave")!.Press();

        // Three seconds have run since the press; the rest makes up the full length, also for the
        // film that was left.
        game.Run(SeenAll - 3);
        Assert.Equal((false, true), (game.Loop.Speaker.MutesMusic, game.Loop.Speaker.MutesEffects));
        // Step 3 stands for a film seen to its end and step 4 for one that was left; the other
        // steps are the same.
        Assert.Equal(stays ? ["1 worth ", "2 worth 1", "3 worth 1", "9 worth 1"] : ["1 worth ", "2 worth 1", "4 worth 1", "9 worth 1"], reports.Steps);
        Assert.Equal(before + (stays ? gifts[0].Count : 0), Player.GetGoodsCount(gifts[0].Kind));
        // The part before the colon counts the gifts still to come, and falls by one only when a
        // gift was paid.
        Assert.Equal($"{gifts.Count - (stays ? 1 : 0)}", StorageManager.User.LevelWatchAdRecord!.Split(':')[0]);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIFilm));
        if (!stays)
            return;

        // The next one has to wait, and comes in its turn. After the second film a new step begins.
        Assert.Equal("1", LeftInStep);
        // Pressed too early, the button opens no film; an hour later the same press does.
        Press(Video);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIFilm));
        game.DeviceTime += TimeSpan.FromHours(1);
        before = Player.GetGoodsCount(gifts[1].Kind);
        Press(Video);
        game.Run(SeenAll);
        Assert.Equal(before + gifts[1].Count, Player.GetGoodsCount(gifts[1].Kind));
        Assert.Equal("2", LeftInStep);
    }

    [Fact]
    public void A_premiere_brings_a_surprise_and_the_next_one_takes_its_time()
    {
        var reports = Listen(AdScene.HighPrice);
        game.EnterLevel(Level);
        Assert.True(AdPreciousManager.check());
        // Gives the video button time to turn to the premiere before it is pressed.
        game.Run(2);
        Press(Video);
        game.Run(SeenAll);
        Assert.Equal(["8", "7", "1", "2", "3", "9", "8"], reports.Steps.Select(static step => step.Split(' ')[0]));
        Assert.All(reports.Steps, static step => Assert.EndsWith("worth 10", step));
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIGetReward));
        // One premiere has just been seen, so the next must wait although two are left for the
        // day.
        Assert.Equal((false, 2), (AdPreciousManager.check(), StorageManager.User.PreciousAdsCount));

        game.DeviceTime += TimeSpan.FromHours(2);
        Assert.True(AdPreciousManager.check());
        // With none left even a long wait does not help; the next day brings new ones.
        StorageManager.User.PreciousAdsCount = 0;
        Assert.False(AdPreciousManager.check());
        game.DeviceTime += TimeSpan.FromDays(1);
        Assert.True(AdPreciousManager.check());
    }

    [Fact]
    public void Between_levels_a_film_is_due_now_and_then_and_never_in_quiet_days()
    {
        game.EnterLevel(WithoutGift);
        SystemClock.SetServerTime(SystemClock.Now);
        Assert.True(CommonUtil.TriggerInterstitialAd());

        game.SpellEveryAnswer();
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIFilm), "the film");
        // Seeing the film starts a new wait, so none is due straight afterwards.
        game.Run(SeenAll);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIFilm));
        Assert.False(CommonUtil.TriggerInterstitialAd());

        game.DeviceTime += TimeSpan.FromDays(8);
        Assert.True(CommonUtil.TriggerInterstitialAd());
        // Eight days on a film is due again, and a quiet minute is enough to hold it back.
        Player.NoAdExp = SystemClock.ServerTime + 60;
        Assert.False(CommonUtil.TriggerInterstitialAd());
    }

    [Theory]
    [InlineData("AdChannel", "other,fb", true), InlineData("PlatChanel", "other", false), InlineData("Zqdid", "elsewhere", false), InlineData("Country", "nowhere", false)]
    public void A_premiere_is_only_for_whom_its_row_names(string column, string wanted, bool isFor)
    {
        // The row names one condition, and columns it leaves out do not limit anyone. A list such
        // as "other,fb" fits when one of its entries does.
        game.Loop.Assets.Add("TableJsons/PreciousAdsCondition.json", $$"""[{"Id": 1, "{{column}}": "{{wanted}}", "PreciousValue": 10, "LimitCountPerDay": 3}]""");
        game.EnterLevel(Level);
        (StorageManager.Account.adChannel, StorageManager.Account.adPlatform) = ("fb", "meta");
        Assert.Equal(isFor, AdPreciousManager.check());
    }

    Reports Listen(AdScene scene)
    {
        var reports = new Reports(scene);
        game.Loop.Modules.Add(ZQDSdk.ModuleClass, reports);
        ZQDSdk.init("app", "key", "AVST");
        return reports;
    }

    void Press(string path) => ((BaseUI)LevelManager.CurBasePlay!).Object.Child<Button>(path)!.Press();

    /// <summary>
    /// Hides the Reports class of the outer namespace. It keeps only reward-video reports of the
    /// given scene, which are sent with the scene as a number, so other scenes cannot disturb the
    /// expected steps.
    /// </summary>
    public sealed class Reports(AdScene scene) : DataModule
    {
        public List<string> Steps { get; } = [];

        public override void logCustomEvent(string eventName, string eventId, string customParams)
        {
            var report = JsonTree.Parse(customParams);
            if (eventName == nameof(TableBI.ad_rewardvideo) && report["scene"].Text == $"{(int)scene}")
                Steps.Add($"{report["step"].Text} worth {report["v1"].Text}");
        }
    }
}
