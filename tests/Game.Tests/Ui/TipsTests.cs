/*
 * Checks the small windows that speak to the player: questions, notices, exchanges, gift bubbles,
 * explanations, passing messages, the black screen and the freeze. Most tests open one through
 * game.Show, or through its own static method, and then press its buttons by path or let time run.
 * Several open the same window twice, because width, answers or counters from the first use must
 * not leak into the second. Tests that bypass game.Show read game.Screens beforehand and then use
 * TurnTo to point the paths at the window.
 */
using System.Numerics;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Ui;

public sealed class TipsTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_question_reports_the_answer_once_and_closes()
    {
        List<string> answers = [];
        var question = game.Show<UIConfirmTips>("Tips/UIConfirmTips");
        question.SetData(() => answers.Add("yes"), () => answers.Add("no"), "Shall we?", "Button_ok", "Button_No");
        // Two buttons share the row at 203 each; the single button further down gets 305.
        Assert.Equal((203, 203), (game.Find("Bg/Buttons/Ok").Box.Width, game.Find("Bg/Buttons/Cancel").Box.Width));

        // The right button is Ok. While it is grey, a press on it must neither report an answer
        // nor close the question.
        question.setRightGrey(true);
        game.Press("Bg/Buttons/Ok");
        Assert.Empty(answers);

        question.setRightGrey(false);
        game.Press("Bg/Buttons/Ok");
        game.Frame();
        Assert.Equal(["yes"], answers);
        Assert.False(game.Screens.IsUIVisible(question));

        // Without a first callback there is no Ok, so Cancel stands alone and takes the wider
        // size.
        game.Show<UIConfirmTips>("Tips/UIConfirmTips").SetData(null, () => answers.Add("only"), "", "Button_ok", "Button_No");
        Assert.Equal(305, game.Find("Bg/Buttons/Cancel").Box.Width);
        Assert.False(game.Find("Bg/Buttons/Ok").Active);
        game.Press("Bg/Buttons/Cancel");
        Assert.Equal(["yes", "only"], answers);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_double_click_on_one_question_leaves_what_comes_next_to_who_has_read_it(bool isNotice)
    {
        var isAnswered = false;
        Action answer = () => isAnswered = true;
        game.Show<UIConfirmTips>("Tips/UIConfirmTips").SetData(Next, null, "Shall we?");
        game.Run(1);

        // The button of a notice stands a little lower.
        var place = game.Find("Bg/Buttons/Ok").Box.StageCenter - new Vector2(0, 27);
        game.PressAt(place);
        game.Run(0.4);
        // The second press of the double click lands 0.4 seconds later on the window that has just
        // opened in the same place. That window must stay open and must not count the press as its
        // answer.
        game.PressAt(place);
        game.Frame();
        Assert.Equal((true, false), (game.Screens.IsUIVisible(isNotice ? UIModuleEnum.UICommonTipWithTitle : UIModuleEnum.UIConfirmTips), isAnswered));

        // Runs as the answer to the first question, so the next window opens while that one is
        // closing.
        void Next()
        {
            if (isNotice)
                UICommonTipWithTitle.Say("Well", "It is done.", then: answer);
            else
                UIConfirmTips.Ask(answer, null, "And this?");
        }
    }

    [Fact]
    public void A_question_about_a_price_stands_beside_what_the_player_has()
    {
        StorageManager.Instance.Init();
        // Opened below the questions and given the star counter, so that the bar has something to
        // return to when a question closes.
        game.Show("UICommonTipWithTitle", "A letter!", "", "Lovely").m_TopBarType = TopBarType.Star;
        UICommonLogic.Instance.Init();

        Assert.Equal((TopBarType.ACoin, TopBarType.Star), Ask(static tip => tip.ShowCounters(TopBarType.ACoin)));
        Assert.Equal((TopBarType.ACoin, TopBarType.Coin), Ask(static tip => tip.ShowCounters(TopBarType.ACoin, TopBarType.Coin)));
        // The order of these three calls matters. The first returns to the Star of the letter, the
        // second names Coin for afterwards, and the third asks for no counter and so finds the
        // Coin that the second left behind.
        Assert.Equal((TopBarType.Coin, TopBarType.Coin), Ask(static _ => { }));

        (TopBarType Meanwhile, TopBarType Afterwards) Ask(Action<UIConfirmTips> showCounters)
        {
            game.Show(() => game.Screens.ShowUI("Tips/UIConfirmTips", showCounters)).SetData(() => { }, null, "Spend 20 emeralds?", "Button_ok", "Button_No");
            game.Run(1);
            // Read while the question is still open; the value returned next to it is read a
            // second after the answer.
            var meanwhile = UITopBar.Instance.CurrentShowType;
            game.Press("Bg/Buttons/Ok");
            game.Run(1);
            return (meanwhile, UITopBar.Instance.CurrentShowType);
        }
    }

    [Fact]
    public void A_question_grows_with_its_text_and_no_further_than_the_stage()
    {
        var question = game.Show<UIConfirmTips>("Tips/UIConfirmTips");
        question.SetData(() => { }, null, "", "Button_ok", "Button_No");
        // The height with an empty text is the base from which both growths are measured.
        var least = game.Find("Bg").Box.Height;

        question.SetContent(string.Concat(Enumerable.Repeat("One more line of a long story. ", 25)));
        var more = game.Find("Bg").Box.Height;
        question.SetContent(string.Concat(Enumerable.Repeat("One more line of a long story. ", 500)));

        // The text area starts at m_ContentMinHeight and stops at 1280, so the window can grow by
        // the difference at most: a minimum of 200 would allow 1080. The second text, of 15,500
        // letters, is far more than that.
        Assert.Equal(1280 - question.m_ContentMinHeight, game.Find("Bg").Box.Height - least, 0.1);
        Assert.InRange(more, least + 100, least + 900);
    }

    [Fact]
    public void An_exchange_takes_the_price_gives_the_gain_and_needs_enough()
    {
        StorageManager.Instance.Init();
        var (coin, star) = (Table.GoodsId.Coin, Table.GoodsId.Star);
        var player = DataManager.userInfo;
        player.SetGoodsCount(coin, 100);
        player.SetGoodsCount(star, 0);
        var price = new Goods(coin, 60);

        // The first round takes 60 of the 100 coins and gives 2 stars. In the second only 40 are
        // left, so nothing changes hands and the window stays open. Both rounds share one price
        // object, whose count ends at -60, so the second must not turn the sign back.
        for (var i = 0; i < 2; i++)
        {
            game.Expect("cannot be opened");
            game.Show(() => UIConfirmExchangeTip.Open(price, new Goods(star, 2), "Swap?", [], 0, default));
            game.Press("Bg/Buttons/Ok");
        }

        Assert.Equal((40, 2, -60), (player.GetGoodsCount(coin), player.GetGoodsCount(star), price.Count));
        Assert.True(game.Screens.IsUIVisible("UIConfirmExchangeTip"));
    }

    [Fact]
    public void A_price_shows_the_counter_of_its_goods_alone()
    {
        StorageManager.Instance.Init();
        foreach (var (goods, counter) in new[] { (Table.GoodsId.Coin, TopBarType.Coin), (Table.GoodsId.ACoin, TopBarType.ACoin) })
        {
            var question = game.Show(() => UITip.Open(new Goods(goods, 20), "The gardener's fee", null));
            Assert.Equal(counter, question.m_TopBarType);
            // Hidden at once, so that the next price opens with no earlier question still fading.
            question.Hide(true);
        }
    }

    [Theory]
    [InlineData(0, 0, 1), InlineData(2, -3, 1), InlineData(0, 6, -1)]
    public void The_bubble_of_a_gift_stands_over_it_or_under_it(float x, float y, int side)
    {
        _ = game.Screens;
        UIReward.Open([new(Table.GoodsId.Coin, 5)], new System.Numerics.Vector3(x, y, 0), 40);
        game.TurnTo(UIModuleEnum.UIReward);
        game.Run(1);
        var (bubble, arrow) = (game.Find("Bubble").Box, game.Find("Arrow").Box);
        // Half of both heights is the distance at which bubble and arrow just touch: 100 and 20
        // would give 60. The side is 1 with the bubble above the arrow and -1 below it, as for the
        // gift high up at 6.
        Assert.Equal(side * (bubble.Height + arrow.Height) / 2, bubble.AnchoredPosition.Y - arrow.AnchoredPosition.Y, 0.5f);
        // The tip of the arrow must stay within the width of the bubble even for a gift that lies
        // off to the side.
        Assert.InRange(arrow.AnchoredPosition.X, bubble.AnchoredPosition.X - bubble.Width / 2, bubble.AnchoredPosition.X + bubble.Width / 2);
    }

    [Fact]
    public void A_bubble_makes_room_for_what_opens_by_itself()
    {
        _ = game.Screens;
        UIReward.Open([new(Table.GoodsId.Coin, 5)], default, 40);
        game.Run(1);
        game.Screens.ShowUI("UICommonTipWithTitle", "A letter!", "", "Lovely");
        // Checked before any time runs: the bubble must be gone as soon as the letter opens, not
        // after a fade.
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIReward));
        game.Run(1);
        game.TurnTo("UICommonTipWithTitle");
        game.Press("Bg/Button");
    }

    [Theory]
    [InlineData(4, 4), InlineData(8, 0)]
    public void A_bubble_shows_nothing_of_more_goods_than_fit_beside_each_other(int count, int seen)
    {
        game.Expect("ChapterAward Too Much");
        _ = game.Screens;
        UIReward.Open(Enumerable.Repeat(new Goods(Table.GoodsId.Coin, 5), count), default, 40);
        game.TurnTo(UIModuleEnum.UIReward);
        // Eight goods show none at all, rather than the first few that would fit.
        Assert.Equal(seen, game.Find("Bubble").Children.Count(static item => item.Active));
    }

    [Fact]
    public void A_wide_explanation_leaves_the_next_one_as_it_is()
    {
        var usual = WidthOf();
        Assert.True(WidthOf(558) > usual);
        // The width of 558 must not stay on the window when it is opened again without one.
        Assert.Equal(usual, WidthOf());

        float WidthOf(float? wanted = null)
        {
            var tip = game.Show(() => wanted is { } wide ? UIUnlockTip.Open("What to do", game.Screens, width: wide) : UIUnlockTip.Open("What to do", game.Screens));
            var width = game.Find("Box").Box.Width;
            tip.Hide(true);
            return width;
        }
    }

    [Theory]
    [InlineData(new object[] { }, true)]
    [InlineData(new object[] { false }, true)]
    [InlineData(new object[] { true }, false)]
    public void A_notice_calls_back_once_and_may_hold_the_queue_up(object[] stop, bool goesOn)
    {
        game.Loop.Assets.Add("UIs/FunctionUIs/Next.xml", "<Screen animation='NONE'/>");
        var calls = 0;
        // The values of stop are spread in as the last arguments. None or false lets the queue go
        // on after the notice; true holds it, so "Next" stays closed.
        var notice = game.Show("UICommonTipWithTitle", ["Title", "Text", "Well", (Action)(() => calls++), .. stop]);
        PopStackManager.Instance.Push("Next");

        notice.Hide();
        // Hiding twice in a row must still run the callback only once.
        notice.Hide();
        game.Run(1);

        Assert.Equal((1, goesOn), (calls, game.Screens.IsUIVisible("Next")));
    }

    [Fact]
    public void The_second_message_takes_the_place_of_the_first()
    {
        var toasts = game.Screens.Object.Get<UICommonLogic>()!;
        toasts.ShowMessage("First");
        game.Run(0.5);
        toasts.ShowMessage("Second", isShowLock: true);
        game.Frame();

        game.Root = game.Screens.TipLayer;
        Assert.Equal("Second", game.TextOf("DefaultTipMessage"));
        Assert.True(game.Shows("DefaultTipMessage/parentObj/ImageBg/TextTitle/Lock"));
        // The first message is half a second old when the second comes, and it must be removed
        // rather than left beside it.
        Assert.Single(game.Screens.TipLayer.Children);
        game.Run(2);
        Assert.Empty(game.Screens.TipLayer.Children);
    }

    [Fact]
    public void The_dark_closes_in_and_opens_again()
    {
        var isOver = false;
        game.Screens.Object.Get<UICommonLogic>()!.ShowBlackScreen(0.5f, 1, () => isOver = true);
        game.Run(1);
        game.Root = game.Screens.Object;
        Assert.True(game.Shows("BlackScreen"));

        // Closing in for 0.5 seconds, staying dark for 1 and opening for 0.5 makes 2 in all. So
        // the callback has not run at 1.9 seconds, and by 2.1 it has run and the object is gone.
        game.Run(0.9);
        Assert.False(isOver);
        game.Run(0.2);
        Assert.True(isOver);
        Assert.Null(game.Screens.Object.Child("BlackScreen"));
    }

    [Fact]
    public void A_freeze_goes_by_itself_after_its_own_or_the_given_time()
    {
        game.Show("UIFreeze");
        // The freeze lasts about a second when no time is given: still there after 0.9, gone after
        // 1.1. The zero passed further down must count as a given time and not fall back to that
        // second.
        game.Run(0.9);
        Assert.True(game.Screens.IsUIVisible("UIFreeze"));
        game.Run(0.2);
        Assert.False(game.Screens.IsUIVisible("UIFreeze"));

        game.Show("UIFreeze", 0f);
        game.Frame();
        game.Frame();
        Assert.False(game.Screens.IsUIVisible("UIFreeze"));
    }
}
