using Petalwheel.Events;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Events;

public sealed class RiddleTests : IDisposable
{
    readonly TestGame game = new();

    public RiddleTests()
    {
        StorageManager.Instance.Init();
        _ = game.Screens;
        EventRehearsal.Begin(Riddles, days: 14);
    }

    static DailyChallengeActivityLogic Riddles => ActivityManager.Instance.DailyChallengeActivity;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_solved_day_pays_once_and_a_missed_one_can_be_opened_for_its_price()
    {
        Assert.Equal((RiddleState.Open, RiddleState.Ahead), (Riddles.StateOf(0), Riddles.StateOf(1)));
        Win(DailyChallengeActivityLogic.Days[0].LevelNum);
        var reward = DailyChallengeActivityLogic.Days[0].Reward;
        Assert.True(Riddles.Collect(0));
        Assert.False(Riddles.Collect(0));
        Assert.Equal(reward.Count, DataManager.userInfo.GetGoodsCount(reward.Kind));

        game.DeviceTime += TimeSpan.FromDays(2);
        SystemClock.SetServerTime(SystemClock.ServerTime + 2 * SystemClock.secondsOfDay);
        Assert.Equal((RiddleState.Taken, RiddleState.Missed, RiddleState.Open), (Riddles.StateOf(0), Riddles.StateOf(1), Riddles.StateOf(2)));

        var price = Math.Abs(DailyChallengeActivityLogic.Days[1].Cost.Count);
        DataManager.userInfo.SetGoodsCount(DailyChallengeActivityLogic.Days[1].Cost.Kind, price);
        Riddles.PlayPast(1, static () => { });
        if (game.Screens.IsUIVisible(UIModuleEnum.UIConfirmTips))
            game.Screens.GetUI(UIModuleEnum.UIConfirmTips)!.Object.Child<Button>("Bg/Buttons/Ok")!.Press();

        game.Run(1);
        Assert.Equal((RiddleState.Open, 0), (Riddles.StateOf(1), DataManager.userInfo.GetGoodsCount(DailyChallengeActivityLogic.Days[1].Cost.Kind)));
    }

    [Fact]
    public void A_level_of_the_calendar_counts_for_its_day()
    {
        game.Loop.Assets.Add("Scenes/Main.xml", """<Scene><Object name="Map"/></Scene>""");
        game.Screens.ShowUI(Riddles.Config!.UIName);
        Riddles.Play(0);
        game.Arrive();
        game.RunUntil(static () => LevelManager.CurBasePlay is BasePlay, "the level");
        game.Run(1);
        game.SpellEveryAnswer();
        Assert.Equal(1, Riddles.ProgressOf(0));
    }

    [Fact]
    public void Furniture_among_the_presents_calls_the_player_into_the_shop()
    {
        var shop = ActivityManager.Instance.SkinShopLogic;
        var last = DailyChallengeActivityLogic.Days.Count - 1;
        foreach (var (day, calls) in ((int, bool)[])[(0, false), (last, true)])
        {
            SystemClock.SetServerTime(SystemClock.ServerTime + day * SystemClock.secondsOfDay);
            Win(DailyChallengeActivityLogic.Days[day].LevelNum);
            Assert.True(Riddles.Collect(day));
            Assert.Equal(calls, shop.isNeedDCRed);
        }
    }

    static void Win(int levels)
    {
        for (var i = 0; i < levels; i++)
            EventDispatcher.TriggerEvent(EventKey.ActyLevelChange, Riddles.ID, i, i + 1, new List<Goods>());
    }
}
