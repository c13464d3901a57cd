/*
 * Tests the way of a purchase from Buy through a question to an answer. A question is settled by a
 * call to Answer, by the Decide function or by closing the game, and the result reaches the
 * Answered event when a frame runs. Open hooks the answers list to that event, so a test runs a
 * frame and then looks at the list. Paid orders are also kept in Prefs until Finish is called.
 */
namespace Petalwheel.Engine.Tests;

public class PurchasesTests
{
    readonly List<PurchaseAnswer> answers = [];

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_purchase_is_answered_once_in_a_later_frame(bool buys)
    {
        using var host = Open();
        host.Loop.Purchases.Buy("gems", 499, "12");
        host.Run(1);
        Assert.Equal("4.99", host.Loop.Purchases.Question!.Price);

        host.Loop.Purchases.Answer(buys);
        // The question is already settled, so this second call must not lead to a second answer.
        host.Loop.Purchases.Answer(buys);
        Assert.Empty(answers);
        host.Run(1);

        var answer = Assert.Single(answers);
        Assert.Equal((buys, "12", "gems", "0"), (answer.Success, answer.StoreId, answer.ProductId, answer.PaymentType));
        // A refused purchase must make the right side false, as an empty OrderId does. A
        // successful one needs an order number that differs from the shop's.
        Assert.Equal(buys, answer.OrderId.Length > 0 && answer.ShopOrderId != answer.OrderId);
    }

    [Fact]
    public void Closing_the_game_is_a_no_to_every_open_question()
    {
        using var host = Open();
        host.Loop.App.HasUnfinishedBusiness = () => false;
        host.Loop.Purchases.Buy("gems", 499, "12");
        host.Loop.Purchases.Buy("coins", 99, "13");

        host.Loop.App.Quit();
        host.Frame();

        Assert.Equal([(false, "12"), (false, "13")], answers.Select(answer => (answer.Success, answer.StoreId)));
    }

    [Fact]
    public void What_is_bought_from_within_an_answer_waits_for_the_next_frame()
    {
        using var host = Open();
        // Decide settles questions without a player: 99 cents is bought, and the 500 asked for
        // inside the handler is refused one frame later.
        host.Loop.Purchases.Decide = question => question.Cents < 100;
        host.Loop.Purchases.Answered += answer =>
        {
            if (answer.StoreId == "1")
                host.Loop.Purchases.Buy("more", 500, "2");
        };
        host.Loop.Purchases.Buy("gems", 99, "1");

        host.Frame();
        Assert.Single(answers);
        host.Frame();

        Assert.Equal([true, false], answers.Select(answer => answer.Success));
    }

    [Fact]
    public void What_is_paid_stays_open_until_it_is_delivered_also_in_the_next_run()
    {
        using var host = Open();
        host.Loop.Purchases.Decide = question => question.Cents > 100;
        var file = Path.Combine(host.Loop.Files.Persistent, "preferences.json");
        host.Loop.Prefs = new Prefs(file);
        host.Loop.Purchases.Buy("gems", 499, "12", "a bow");
        host.Loop.Purchases.Buy("coins", 99, "13");
        host.Frame();

        using var next = new TestHost();
        // No Flush is called here, so the purchase itself has to bring about the write. The wait
        // allows for it to happen in the background.
        Assert.True(SpinWait.SpinUntil(() => File.Exists(file), TimeSpan.FromSeconds(20)), "What was paid is not written at once.");
        next.Loop.Prefs = new Prefs(file);
        var order = Assert.Single(next.Loop.Purchases.Paid);
        // The second host has no handler on answers, so answers[0] is still what the first game
        // was told.
        Assert.Equal(answers[0], order);

        next.Loop.Purchases.Finish(order.OrderId);
        Assert.False(next.Loop.Purchases.IsPaid(order.OrderId));
    }

    TestHost Open()
    {
        var host = new TestHost();
        host.Loop.Purchases.Answered += answers.Add;
        return host;
    }
}
