/*
 * Drives the screen manager of a TestGame the way a player would and reads back its stack, its
 * masks, its input blocks and its top bar. The constructor only registers small screens as assets,
 * each with its own settings, so a test picks a behaviour by picking a name. Tests open screens
 * through game.Show or Screens.ShowUI, let time pass with game.Run, and then compare what is
 * visible. Entrances and exits take time, so whether a run stands between two calls is often the
 * very point of a test. The last test mixes the same calls at random and checks that nothing stays
 * behind.
 */
using System.Numerics;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Ui;

/// <summary>What players do with screens: tap beside them, press Escape, open and close in any order.</summary>
public sealed class ScreenHabitTests : IDisposable
{
    readonly TestGame game = new();

    /// <summary>
    /// xUnit builds a new instance for each test, so each begins with a fresh game and these
    /// screens registered but none of them shown.
    /// </summary>
    public ScreenHabitTests()
    {
        StorageManager.Instance.Init();
        Write("Plain", "");
        Write("Tappable", "tapOutside='true'");
        Write("Bright", "dim='false'");
        Write("Kept", "pool='keep' tapOutside='true'");
        Write("Still", "animation='NONE'");
        // The exit lasts 0.2 seconds, which leaves time for a second key press while the screen is
        // still leaving.
        Write("Sliding", "enter='MOVE_FROM_LEFT' exit='MOVE_FROM_TOP' enterTime='0.3' exitTime='0.2' exitEase='InQuad'");
        Write("Many", "many='true'");
        Write("Tip", "layer='TIPS'");
        Write("Stubborn", "back='None'");
        Write("Tips/UIGameFailed", "");
        Write("UIMainGameView", "layer='MAP' pool='keep' dim='false'");
    }

    UIManager Screens => game.Screens;
    SceneObject Mask => Screens.MaskPanelControl.Object;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_mask_lies_below_the_topmost_screen_that_wants_it()
    {
        var plain = game.Show("Plain");
        game.Show("Bright");
        Assert.True(Mask.Active);
        // Bright lies on top but has dim='false', so the mask stays one position below Plain,
        // under the same parent.
        Assert.Equal((plain.Object.Parent, plain.Object.Position - 1), (Mask.Parent, Mask.Position));
        Assert.Equal(0.5f, Mask.Get<Picture>()!.Alpha);

        game.Show("Tips/UIGameFailed");
        // This screen is written with the same empty settings as Plain, so the darker 0.7 does not
        // come from its markup.
        Assert.Equal(0.7f, Mask.Get<Picture>()!.Alpha);

        Screens.HideAllUI(immediately: true);
        Assert.False(Mask.Active);
    }

    [Fact]
    public void A_screen_on_its_way_out_takes_no_more_presses()
    {
        game.Loop.Assets.Add("UIs/FunctionUIs/Asking.xml", "<Screen><Panel style='card' size='400'><Button name='Yes' size='200'/></Panel></Screen>");
        var asking = game.Show("Asking");
        var presses = 0;
        asking.Object.Child("Panel/Yes")!.Get<Button>()!.Clicked += () =>
        {
            presses++;
            // The screen closes from within its own button's handler, so the press by position
            // that follows meets a screen already leaving, and the count must stay at 1.
            asking.Hide();
        };
        game.Press("Panel/Yes");
        game.PressAt(game.Find("Panel/Yes").Box.StageCenter);
        Assert.Equal(1, presses);

        game.Run(1);
        game.Show("Asking");
        game.Press("Panel/Yes");
        // The handler was attached once, before the first closing. A count of 2 therefore needs
        // the reopened screen to bring back the same button, while 1 would mean that the button
        // stayed dead or was replaced.
        Assert.InRange(presses, 2, 3);
    }

    [Fact]
    public void A_tap_beside_a_screen_closes_it_only_when_it_says_so()
    {
        game.Show("Plain");
        game.PressAt(new Vector2(10, 10));
        Assert.True(Screens.IsUIVisible("Plain"));

        game.Show("Tappable");
        game.PressAt(new Vector2(10, 10));
        // The second tap follows with no time run in between, and Plain, which has no tapOutside,
        // must still be open afterwards.
        game.PressAt(new Vector2(10, 10));
        game.Run(1);
        Assert.Equal((true, false), (Screens.IsUIVisible("Plain"), Screens.IsUIVisible("Tappable")));
    }

    [Fact]
    public void A_reward_that_comes_while_the_last_one_fades_is_seen_whole()
    {
        Goods[] coins = [new(Table.GoodsId.Coin, 5)];
        game.Show(UIModuleEnum.UIGetReward, coins, "");
        Screens.HideUI(UIModuleEnum.UIGetReward);
        // Stops in the middle of the fade. Showing the screen again must set its alpha to 1 at
        // once instead of going on from the half-faded value.
        game.Run(0.15);

        Assert.Equal(1, game.Show(UIModuleEnum.UIGetReward, coins, "").Get<GroupFade>()!.Alpha);
    }

    [Fact]
    public void Escape_closes_one_screen_at_a_time_and_none_while_input_is_blocked()
    {
        game.Show("Still");
        game.Show("Kept");
        // Showing a screen that is already open moves it to the top and adds no second entry:
        // Still, Kept, Still gives the stack Kept, Still.
        game.Show("Still");
        Screens.MaskUI(true, "busy");
        game.Press(Key.Escape);
        Assert.Equal(["Kept", "Still"], Screens.UIStack);

        Screens.MaskUI(false, "busy");
        game.Press(Key.Escape);
        Assert.Equal(["Kept"], Screens.UIStack);
        game.Press(Key.Escape);
        game.Run(1);
        Assert.Empty(Screens.UIStack);

        game.Show("Plain");
        game.Show("Sliding");
        game.Press(Key.Escape);
        // Sliding is still on its way out when this second Escape comes. The press must not pass
        // through to Plain, which is why Plain is still on the stack at the end.
        game.Press(Key.Escape);
        game.Run(1);
        Assert.Equal(["Plain"], Screens.UIStack);

        game.Show("Stubborn");
        game.Press(Key.Escape);
        game.Run(1);
        Assert.True(Screens.IsUIVisible("Stubborn"));
    }

    [Fact]
    public void What_opens_below_a_notice_has_its_turn_after_it()
    {
        var notice = game.Show("Tip");
        game.Show("Plain");
        // Plain was opened later, but Tip is in the TIPS layer above it. Mask and Escape follow
        // what lies on top, not what was opened last.
        Assert.Equal((notice.Object.Parent, notice.Object.Position - 1), (Mask.Parent, Mask.Position));

        game.Press(Key.Escape);
        game.Run(1);
        Assert.Equal((false, true), (Screens.IsUIVisible("Tip"), Screens.IsUIVisible("Plain")));
    }

    [Fact]
    public void A_block_with_a_key_ends_only_with_that_key()
    {
        Screens.MaskUI(true, "flight");
        Screens.MaskUI(true);
        // Ending a key that was never started changes nothing, so the blocks counted are still
        // "flight" and the one without a key.
        Screens.MaskUI(false, "other");
        Assert.Equal((2, true), (Screens.MaskCount, Screens.MaskEventPanel.Active));

        Screens.MaskUI(false, "flight");
        Screens.MaskUI(false);
        // One call more than there are blocks: the count must stop at 0, or the next block would
        // start from a negative number and fail to hold.
        Screens.MaskUI(false);
        Assert.Equal((0, false), (Screens.MaskCount, Screens.MaskEventPanel.Active));
    }

    [Fact]
    public void A_short_wait_for_the_server_is_not_noticed()
    {
        Screens.NetMask(true);
        game.Run(0.3);
        Screens.NetMask(false);
        // By now 0.6 seconds have passed since the wait began, as long as the later wait that does
        // bring the panel up. The panel stays away only because ending the wait also cancels its
        // delayed appearance.
        game.Run(0.3);
        Assert.False(Screens.NetMaskEventPanel.Active);

        Screens.NetMask(true);
        game.Run(0.6);
        Assert.True(Screens.NetMaskEventPanel.Active);
        Assert.True(game.Loop.InputBlocks.Any);
    }

    [Fact]
    public void The_main_view_makes_room_for_screens_and_comes_back()
    {
        UseMap();
        Assert.True(Screens.IsUIVisible("UIMainGameView"));

        game.Show("Plain");
        game.Run(1);
        Assert.False(Screens.IsUIVisible("UIMainGameView"));

        Screens.HideUI("Plain");
        // No time runs between hiding Plain and showing Still, so the main view must not slip back
        // in between them.
        Screens.ShowUI("Still");
        game.Run(1);
        Assert.False(Screens.IsUIVisible("UIMainGameView"));

        Screens.HideUI("Still");
        game.Run(1);
        Assert.True(Screens.IsUIVisible("UIMainGameView"));

        Screens.ShowUI("Still");
        // After only 0.1 seconds the change is hardly under way. Hiding Still now checks that an
        // interrupted change also brings the main view back.
        game.Run(0.1);
        Screens.HideUI("Still");
        game.Run(1);
        Assert.True(Screens.IsUIVisible("UIMainGameView"));
    }

    [Fact]
    public void The_top_bar_shows_what_the_topmost_screen_wants()
    {
        Write("Shop", "topBar='Coin|Star' animation='NONE'");
        Write("Note", "ignoreTopBar='true' animation='NONE'");
        StorageManager.Instance.Init();
        var logic = Screens.Object.Get<UICommonLogic>()!;
        logic.Init();
        game.Frame();

        Screens.ShowUI("Shop");
        Screens.ShowUI("Note");
        Screens.ShowUI("Still");
        // Leaves Shop with Note above it. Note has ignoreTopBar, so the bar looks past it and
        // takes Coin and Star from Shop; once Shop is hidden, only Note remains and the bar shows
        // none.
        Screens.HideUI("Still");
        game.Frame();
        Assert.Equal(TopBarType.Coin | TopBarType.Star, logic.topBar.CurrentShowType);

        Screens.HideUI("Shop");
        game.Frame();
        Assert.Equal(TopBarType.None, logic.topBar.CurrentShowType);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    public void Whatever_a_player_does_nothing_is_left_hanging(int seed)
    {
        UseMap();
        // A fixed seed repeats the same steps, so a failing case can be run again.
        var chance = new Random(seed);
        string[] names = ["Plain", "Tappable", "Bright", "Kept", "Still", "Sliding", "Many", "Tip", "Stubborn"];
        var (opened, closed) = (0, 0);
        for (var i = 0; i < 400; i++)
        {
            var name = names[chance.Next(names.Length)];
            switch (chance.Next(12))
            {
                case < 4:
                    Await(Screens.ShowUI(name));
                    break;
                case 4:
                    Await(Screens.PushUI(name));
                    break;
                case 5 or 6:
                    Screens.HideUI(name, immediately: chance.Next(2) == 0);
                    break;
                case 7:
                    Screens.Back();
                    break;
                case 8:
                    game.Press(Key.Escape);
                    break;
                case 9:
                    game.PressAt(new Vector2(chance.Next(720), chance.Next(1280)));
                    break;
                // When the guard fails, a 10 goes on to default and lets time run. Closing
                // everything thus happens about once in 60 steps, often enough to be tried and
                // rare enough for screens to pile up.
                case 10 when chance.Next(5) == 0:
                    Screens.HideAllUI();
                    break;
                default:
                    game.Run(chance.NextDouble() / 2);
                    break;
            }
        }

        Screens.HideAllUI();
        game.Run(2);

        // Each opening adds one handler, even on a screen that is already open. The totals agree
        // only if each handler runs once: one that stayed on a reused screen would count again,
        // and one that was dropped unheard would be missing.
        Assert.Equal(opened, closed);
        Assert.Empty(Screens.UIStack);
        Assert.Equal(["UIMainGameView"], Screens.UIModulesList.FindAll(Screens.IsUIVisible).ConvertAll(screen => screen.m_PrefabName));
        Assert.False(Mask.Active);

        void Await(BaseUI? screen)
        {
            opened++;
            screen!.closedEvent += () => closed++;
        }
    }

    /// <summary>
    /// Sets the scene first, then starts the common logic and shows the main view, with a second
    /// for it to settle, so that tests start from a view that is fully there.
    /// </summary>
    void UseMap()
    {
        game.Loop.Scenes.Current = new Scene("Main");
        Screens.Object.Get<UICommonLogic>()!.Init();
        Screens.ShowUI("UIMainGameView");
        game.Run(1);
    }

    /// <summary>
    /// The settings go into the root element as they are, so they must be written as attributes in
    /// single quotes. The name may hold a folder, as in Tips/UIGameFailed.
    /// </summary>
    void Write(string name, string settings) =>
        game.Loop.Assets.Add($"UIs/FunctionUIs/{name}.xml", $"<Screen {settings}><Panel name='Bg' size='400 400'/></Screen>");
}
