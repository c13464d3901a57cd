using Petalwheel.Avatar;
using Petalwheel.Boot;
using Petalwheel.Events;
using Petalwheel.Sdk;
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Wordplay.Win;

public sealed class GameWinTests : IDisposable
{
    readonly TestGame game = new();

    public GameWinTests()
    {
        StorageManager.Instance.Init();
        game.Screens.Object.Get<UICommonLogic>()!.Init();
        game.Loop.Assets.Add("Scenes/Main.xml", """<Scene><Object name="Map"/></Scene>""");
    }

    static UserInfo Player => DataManager.userInfo;
    static int Coin => Table.GoodsId.Coin;

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_was_paid_flies_to_its_counters_and_then_the_player_goes_home()
    {
        Win(12, new(Table.GoodsId.Star, 3), new(Coin, 25));
        Assert.Equal((0, 0), (Player.ShowStar, Player.ShowCoin));

        game.Run(7);
        Assert.Equal((3, 0), (Player.ShowStar, Player.ShowCoin));
        Assert.Equal("12/20", game.TextOf("Panel/Progress/Gift/Text"));

        game.Press("Panel/Confirm");
        game.Press("Panel/Confirm");
        game.RunUntil(() => SceneLoadManager.Instance.CurrentSceneName == SceneName.MapScene, "the villa");
        game.Arrive();
        game.Run(1);
        Assert.Equal((3, 25, 0), (Player.ShowStar, Player.ShowCoin, game.Screens.MaskCount));
    }

    [Fact]
    public void The_button_stays_below_the_bars_when_rewards_fill_two_rows()
    {
        Win(60, new(Table.GoodsId.Star, 6), new(Coin, 40), new(Table.GoodsId.Flower, 94), new(Table.GoodsId.Flower, 80), new(Coin, 1));
        game.Run(5);
        Assert.True(Middle("Progress/Milestone/Slider") - Half("Progress/Milestone/Slider") > Middle("Confirm") + Half("Confirm"));

        float Middle(string part) => game.Find("Panel/" + part).Box.StageCenter.Y;
        float Half(string part) => game.Find("Panel/" + part).Box.Height / 2;
    }

    [Fact]
    public void Whoever_presses_at_once_goes_home_at_once_and_a_tap_lets_go_sooner()
    {
        Win(12, new(Table.GoodsId.Star, 3), new(Coin, 25));
        game.Run(0.3);
        game.Press("Panel/Confirm");
        Assert.False(SceneLoadManager.Instance.IsChanging);

        game.PressAt(default);
        Assert.True(SceneLoadManager.Instance.IsChanging);
        game.Arrive();
        game.Run(1);
        Assert.Equal((3, 25), (Player.ShowStar, Player.ShowCoin));
    }

    [Fact]
    public void A_hard_level_that_leads_straight_on_pays_everything_once_and_begins_the_next()
    {
        const int hard = 9;
        LevelManager.StoryScreen = "UICommonPlayColorName";
        game.EnterLevel(hard);
        game.RunUntil(() => game.Screens.IsTopUI(game.Play), "the end of the introduction");
        var (before, extra) = (Player.Flowers, Table.LevelDegree.Get(hard)!.Reward.Find(static goods => goods.Kind == Table.GoodsId.Flower)!.Count);
        var reports = new Reports();
        game.Loop.Modules.Add(ZQDSdk.ModuleClass, reports);
        reports.Begin();
        game.SpellEveryAnswer();
        var grown = Player.Flowers - before;
        Assert.Equal($"{grown}", reports.Of("LevelByActivity", $"{Table.GoodsId.Flower}").Last());
        var raised = (int)Math.Ceiling((Table.GameConst.ComboFlower * (game.Play.GetHighestCombo() - 1) + 1) * grown);
        Assert.True(raised > grown);
        game.RunUntil(() => game.Screens.IsUIVisible("UIGameWin"), "the win");
        Assert.Equal(before + raised + extra, Player.Flowers);

        game.Run(1);
        game.TurnTo("UIGameWin");
        var looksUp = false;
        game.Play.GameWinDicClick = () => looksUp = true;
        game.Press("Panel/Dictionary");
        Assert.True(looksUp);

        game.Press("Panel/Buttons/NextLevel");
        game.RunUntil(() => game.Play.GetCurLevel() == hard + 1, "the next level");
        Assert.Equal(Player.Flowers, Player.ShowFlower);
    }

    [Fact]
    public void What_a_bonus_adds_is_counted_up()
    {
        Player.Level = 13;
        SystemClock.SetServerTime(1_800_000_000);
        ActivityManager.Instance.BuffRewardLogic.Init();
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, SceneName.MapScene);
        Win(13, new(Table.GoodsId.Flower, 40), new(Coin, 25));
        var numbers = game.Find("Panel/Rewards").Children.Where(static item => item.Active).Select(static item => item.Child<Text>("Num")!).ToList();
        Assert.Equal(["+20", "+25"], numbers.Select(static number => number.Value));

        game.Run(2);
        Assert.Equal(["+40", "+25"], numbers.Select(static number => number.Value));
    }

    [Fact]
    public void The_gift_of_a_level_is_the_players_before_the_win_screen_opens_it()
    {
        var gift = Table.LevelProgressRewards.GetAll().Find(row => row.Level == 20)!.Awards;
        Win(20, new Goods(Table.GoodsId.Star, 3));
        Assert.All(gift, goods => Assert.Equal(goods.Count, Player.GetGoodsCount(goods.Kind)));

        var win = game.Root;
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGetRewardWithBox), "the box");
        Assert.Equal("20/20", game.TextOf("Panel/Progress/Gift/Text"));

        game.Screens.HideUI(UIModuleEnum.UIGetRewardWithBox, immediately: true);
        game.Root = win;
        game.Run(0.1);
        Assert.Equal("20/30", game.TextOf("Panel/Progress/Gift/Text"));
        Assert.All(gift, goods => Assert.Equal(goods.Count, Player.GetGoodsCount(goods.Kind)));
    }

    [Fact]
    public void A_new_chapter_is_offered_and_leads_home_where_it_opens()
    {
        game.Loop.Assets.Add("UIs/FunctionUIs/UIStory/UIStoryChapterPanel_New.xml", """<Screen class="BaseUI"/>""");
        Win(16, new Goods(Table.GoodsId.Star, 3));
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIFuncUnlockTip), "the chapter");
        Assert.Equal("16/16", game.TextOf("Panel/Progress/Milestone/Text"));

        game.Run(1);
        game.TurnTo(UIModuleEnum.UIFuncUnlockTip);
        game.Press("Bg/Buttons/Ok");
        game.RunUntil(() => SceneLoadManager.Instance.CurrentSceneName == SceneName.MapScene, "the villa");
        game.Run(1);
        PopStackManager.Instance.Pop();
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIStoryChapterPanel_New));
    }

    [Fact]
    public void The_dressing_room_opens_with_a_notice_and_later_clothes_with_a_badge_in_it()
    {
        Win(10, new Goods(Table.GoodsId.Star, 3));
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGetRewardWithBox), "the box");
        game.Screens.HideUI(UIModuleEnum.UIGetRewardWithBox, immediately: true);
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIFuncUnlockTip), "the notice");
        game.Screens.HideAllUI(immediately: true);
        Assert.False(RedPointSystem.FirstUnlock.CheckNewFirstUnlockRedPoint());

        Win(34, new Goods(Table.GoodsId.Star, 3));
        game.Run(7);
        Assert.True(RedPointSystem.FirstUnlock.CheckNewFirstUnlockByAvatarPartID((int)DressUIShortType.Jacket));
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIFuncUnlockTip));
    }

    [Theory]
    [InlineData(1, "0 -190")]
    [InlineData(4, "-180 -190; -60 -190; 60 -190; 180 -190")]
    [InlineData(5, "-120 -151; 0 -151; 120 -151; -60 -271; 60 -271")]
    public void Rewards_stand_in_one_row_or_in_two(int count, string places)
    {
        Win(12, [.. Enumerable.Repeat(new Goods(Coin, 1), count)]);
        game.Run(5);

        var shown = game.Find("Panel/Rewards").Children.Where(static item => item.Active).Select(static item => item.Box.AnchoredPosition);
        Assert.Equal(places, string.Join("; ", shown.Select(static place => $"{place.X} {place.Y}")));
    }

    void Win(int level, params Goods[] rewards)
    {
        StorageManager.User.Level = level;
        Player.Give(rewards, []);
        LevelManager.HandleNextLevel();
        game.Root = GameWinNew.Open([.. rewards], [])!.Object;
        game.Run(0.1);
    }
}
