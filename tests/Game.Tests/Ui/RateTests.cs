/*
 * Tests when RateLogic asks the player for a rating and what follows from the answer. The
 * constructor makes a player who qualifies, one level above the limit and with the required task
 * finished, so each test changes only the condition it is about. EnterMap stages an arrival that
 * may bring the question, and ComeBackAfter a return from the rating page. Waiting is done by
 * moving DeviceTime, while game.Run only lets the screens play.
 */
using Petalwheel.Boot;
using Petalwheel.Events;
using Petalwheel.Shop;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Ui;

public sealed class RateTests : IDisposable
{
    readonly TestGame game = new();
    readonly RateLogic rate;

    public RateTests()
    {
        StorageManager.Instance.Init();
        ParamConfig.Instance.ReviewURL = "https://example.org/reviews";
        rate = ActivityManager.Instance.RateLogic;
        rate.Init();
        DataManager.userInfo.Level = Rules.LevelLimit + 1;
        StorageManager.Instance.GetStorage<StorageTaskInfo>().FinishedTask.Add(Rules.TaskLimit);
        game.Root = game.Screens.Object;
    }

    /// <summary>
    /// Limits are read from the table, so the tests hold when its numbers change; the list of days
    /// is the exception.
    /// </summary>
    static TableRate Rules => Table.Rate.Get(1)!;
    bool IsAsking => game.Screens.IsUIVisible(UIModuleEnum.UIRateTips);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Only_a_player_who_has_come_some_way_is_asked()
    {
        // Exactly at the limit is not enough; the level must be above it.
        DataManager.userInfo.Level = Rules.LevelLimit;
        EnterMap();
        Assert.False(IsAsking);

        DataManager.userInfo.Level++;
        EnterMap();
        Assert.True(IsAsking);
    }

    [Fact]
    public void Nobody_is_asked_right_after_a_film()
    {
        AdManager.Instance.ShowRewardAd(static () => { }, CommonUtil.AdFormatParams("GamePlay", AdStep.Click, AdScene.Level, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, "", ""));
        game.Run(0.1);
        Assert.False(rate.IsCanShowRateUI());

        game.DeviceTime += TimeSpan.FromSeconds(Rules.AdInterval + 1);
        Assert.True(rate.IsCanShowRateUI());
    }

    [Fact]
    public void The_waits_between_two_questions_grow()
    {
        List<int> days = [];
        for (var day = 0; day < 40; day++)
        {
            EnterMap();
            if (IsAsking)
                days.Add(day);

            // Closes the question at once, or IsAsking would still be true on the next day without
            // a new one.
            game.Screens.HideAllUI(immediately: true);
            // The extra minute makes sure that a wait of whole days is over when the day is
            // counted.
            game.DeviceTime += TimeSpan.FromDays(1) + TimeSpan.FromMinutes(1);
        }

        // The gaps are 1, 3, 14 and 14 days: they grow and then stay at two weeks.
        Assert.Equal([0, 1, 4, 18, 32], days);
    }

    [Fact]
    public void Who_stays_away_long_enough_has_rated_the_game_and_is_thanked()
    {
        EnterMap();
        game.TurnTo(UIModuleEnum.UIRateTips);
        game.Press("Bg/Buttons/Go");
        // One second short of StayTime changes nothing and the question stays open; exactly
        // StayTime, below, is enough.
        ComeBackAfter(Rules.StayTime - 1);
        Assert.Equal((true, false), (IsAsking, StorageManager.User.Rated));

        game.Press("Bg/Buttons/Go");
        ComeBackAfter(Rules.StayTime);

        Assert.Equal((false, true), (IsAsking, StorageManager.User.Rated));
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIRateBackTips));
        Assert.Equal(2, game.OpenedLinks.Count);
        Assert.False(rate.IsCanShowRateUI());
    }

    [Fact]
    public void A_second_tap_does_not_choose_something_else()
    {
        EnterMap();
        game.TurnTo(UIModuleEnum.UIRateTips);
        game.Press("Bg/Buttons/Cancel");
        // Pressed with no time between, while the screen is still closing: the first choice has to
        // hold, so no link opens.
        game.Press("Bg/Buttons/Go");

        Assert.Empty(game.OpenedLinks);
    }

    void EnterMap()
    {
        // The event lets the question into the queue and Pop brings it out, so both are needed, in
        // this order.
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, "Main");
        PopStackManager.Instance.Pop();
        game.Run(0.6);
    }

    void ComeBackAfter(int seconds)
    {
        // The clock moves before the event, because the time away is measured when the event
        // arrives.
        game.DeviceTime += TimeSpan.FromSeconds(seconds);
        EventDispatcher.TriggerEvent(EventKey.OnBackGame);
        game.Run(0.6);
    }
}
