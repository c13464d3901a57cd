/*
 * Tests the reward screens, where what a player owns and what the counters show part for a while.
 * Grant raises the owned coins at once and announces them as still to fly; ShowCoin follows when
 * they land or when the screen is left early. Open shows a screen and counts in closed how often
 * it reports its end. The tests leave at different moments and check that the counter is right,
 * that closing is reported once and that no mask remains.
 */
using System.Numerics;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Ui;

public sealed class RewardTests : IDisposable
{
    readonly TestGame game = new();
    int closed;

    public RewardTests()
    {
        StorageManager.Instance.Init();
        game.Screens.Object.Get<UICommonLogic>()!.Init();
        // All sums below start from these 100 coins.
        Player.SetGoodsCount(Coin, 100);
    }

    static UserInfo Player => DataManager.userInfo;
    static int Coin => Table.GoodsId.Coin;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Rewards_fly_once_to_their_counters_and_then_the_screen_closes()
    {
        var screen = Open(UIModuleEnum.UIGetReward, Grant(30), "For you!");
        Assert.Equal(100, Player.ShowCoin);

        game.Press("RewardPanel/Ok");
        // The second press must neither pay again nor close twice: 130 coins and one closing.
        game.Press("RewardPanel/Ok");
        game.Run(4);

        Assert.Equal((130, 1, false), (Player.ShowCoin, closed, game.Screens.IsUIVisible(screen)));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(0.3, true)]
    [InlineData(0, false)]
    [InlineData(0.3, false)]
    public void Whoever_leaves_early_has_everything_all_the_same(double after, bool collects)
    {
        var screen = Open(UIModuleEnum.UIGetReward, Grant(30), "For you!");
        if (collects)
            game.Press("RewardPanel/Ok");

        game.Run(after);
        // With no time run, the whole interface is destroyed; otherwise only this screen is
        // hidden. Both ways have to settle the coins.
        if (after == 0)
            game.Screens.DestroyAllUI();
        else
            screen.Hide(true);

        // Opened with game.Show and not Open, so its end would not raise closed. It must outlast
        // the four seconds: something left over from the first screen could close it. Grant(0)
        // keeps the sum at 130.
        var next = game.Show(UIModuleEnum.UIGetReward, Grant(0), "Next");
        game.Run(4);
        Assert.Equal((130, 1, true), (Player.ShowCoin, closed, game.Screens.IsUIVisible(next)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_comes_in_exchange_is_counted_also_for_who_leaves_early(bool hasBox)
    {
        // Picks a skin that the player lacks and that pays something when it comes twice.
        var chair = Table.MapSkin.GetAll().Find(static skin => !Player.HasSkin(skin.Id) && skin.RepeatedReward.Count > 0)!;
        var again = new Goods(Table.GoodsId.Skin, 1, chair.Id);
        Player.Give(again, []);
        // The first gift brings the skin itself; the second is a repeat and is exchanged for the
        // RepeatedReward.
        Player.Give(again, []);
        var screen = hasBox ? UIGetReward.OpenBox([again], Vector3.Zero) : UIGetReward.Open([again]);
        game.Run(1);
        var counter = UITopBar.Instance.GetTopBarItem(CommonUtil.GetTopbarType(chair.RepeatedReward.Kind))!;
        // The exchange has been made, but its counter stays at 0 until the goods fly or the screen
        // is left.
        Assert.Equal(0, counter.GetShowNum());
        Assert.Equal("For you!", screen!.Object.Child("RewardPanel/Ribbon/Text")!.Get<Text>()!.Value);

        screen.Hide(true);
        Assert.Equal(chair.RepeatedReward.Count, counter.GetShowNum());
    }

    [Fact]
    public void A_box_waits_to_be_opened_and_blocks_nothing_when_it_is_left()
    {
        var screen = Open(UIModuleEnum.UIGetRewardWithBox, Grant(30), new Vector3(1, 1, 0), "For you!");
        game.Run(1);
        Assert.False(game.Shows("RewardPanel"));

        game.Press("BoxPanel");
        game.Run(0.2);
        // While the box opens one mask is up, and leaving in that moment has to take it down
        // again.
        Assert.Equal(1, game.Screens.MaskCount);
        screen.Hide(true);
        Assert.Equal((0, 130), (game.Screens.MaskCount, Player.ShowCoin));

        Open(UIModuleEnum.UIGetRewardWithBox, Grant(20), Vector3.Zero, "For you!");
        ((UIGetRewardWithBox)game.Screens.GetUI(UIModuleEnum.UIGetRewardWithBox)!).SetAutoOpenBoxState();
        // The box is not pressed this time: SetAutoOpenBoxState has it open by itself, so Ok can
        // be reached after three seconds.
        game.Run(3);
        game.Press("RewardPanel/Ok");
        game.Run(4);
        Assert.Equal((150, 2), (Player.ShowCoin, closed));
    }

    [Fact]
    public void Whoever_closes_a_box_just_before_it_lands_can_go_on()
    {
        var screen = Open(UIModuleEnum.UIGetRewardWithBox, Grant(30), Vector3.Zero, "For you!");
        ((UIGetRewardWithBox)screen).SetAutoOpenBoxState();
        game.Run(0.8);
        // Hides with the animation and not at once, so the box is still on its way while the
        // screen closes.
        screen.Hide();
        game.Run(3);
        Assert.Equal((0, 130, 1), (game.Screens.MaskCount, Player.ShowCoin, closed));
    }

    UIGetReward Open(string name, params object[] arguments)
    {
        var screen = game.Show<UIGetReward>(name, arguments);
        screen.CloseCallBack += () => closed++;
        return screen;
    }

    /// <summary>
    /// Sets the owned count first and then announces the same coins as flying. They count once:
    /// from 100, a grant of 30 ends at 130 and not 160. The MultiHint is only listed for display;
    /// the player is not given one here.
    /// </summary>
    static List<Goods> Grant(int count)
    {
        Player.SetGoodsCount(Coin, Player.Coins + count);
        Player.ChangeGoodsCountWithFly(Coin, count);
        return [new(Coin, count), new(Table.GoodsId.MultiHint, 1)];
    }
}
