using System.Text.Json;

namespace Petalwheel.Engine;

/// <param name="Cents">The price in hundredths of a US dollar.</param>
/// <param name="StoreId">Whatever the buyer wants to have back with the answer.</param>
/// <param name="Extra">What is promised with this purchase alone. It comes back too, also with an order that is delivered by a later run.</param>
public sealed record PurchaseQuestion(string ProductId, int Cents, string StoreId, string Extra = "")
{
    public string Price => Purchases.Write(Cents);
}

/// <param name="ShopOrderId">The number under which the shop itself keeps the order.</param>
/// <param name="PaymentType">"1" would be real money; here it is always "0".</param>
public sealed record PurchaseAnswer(bool Success, string StoreId, string ProductId, string OrderId = "", string ShopOrderId = "", string PaymentType = "0", string Extra = "");

/// <summary>What the question says; the game translates it.</summary>
public sealed record PurchaseWords(string Title, string Remark, string Yes, string No);

public sealed record ProductDetails(string Price, string Currency, string CurrencySymbol);

/// <summary>
/// The shop of the platform, played with play money: it asks the player and answers every purchase exactly once, in a later frame.
/// Closing the game is a no. What has been paid is remembered until the game says that it is delivered, also over a crash.
/// </summary>
public sealed class Purchases
{
    const string PaidKey = "Purchases.Paid";

    readonly GameLoop loop;
    readonly Queue<PurchaseQuestion> questions = new();
    readonly Queue<PurchaseAnswer> answers = new();

    internal Purchases(GameLoop owner) => loop = owner;

    public bool IsAvailable { get; set; } = true;

    public Signal<PurchaseAnswer> Answered = new();

    /// <summary>What the player is being asked just now.</summary>
    public PurchaseQuestion? Question => questions.TryPeek(out var question) ? question : null;

    public PurchaseWords Words { get; set; } = new("Buy this?", "This is play money. Nothing is charged.", "Buy", "No, thanks");

    /// <summary>Answers in the player's place; a test or a robot sets it.</summary>
    public Func<PurchaseQuestion, bool>? Decide { get; set; }

    /// <summary>The price of a product in US cents, or none when the shop does not have it. The game says it.</summary>
    public Func<string, int?> PriceOf { get; set; } = static _ => null;

    public ProductDetails? Find(string productId) => PriceOf(productId) is { } cents ? new ProductDetails(Write(cents), "USD", "$") : null;

    public void Buy(string productId, int cents, string storeId, string extra = "") => questions.Enqueue(new PurchaseQuestion(productId, cents, storeId, extra));

    /// <summary>The player's answer to <see cref="Question"/>.</summary>
    public void Answer(bool buys)
    {
        if (!questions.TryDequeue(out var question))
            return;

        var answer = buys
            ? new PurchaseAnswer(true, question.StoreId, question.ProductId, $"{Guid.NewGuid():N}", $"PLAY-{Guid.NewGuid():N}", Extra: question.Extra)
            : new PurchaseAnswer(false, question.StoreId, question.ProductId);
        answers.Enqueue(answer);
        if (!buys)
            return;

        Remember([.. Paid, answer]);
        loop.Prefs.Hurry();
    }

    /// <summary>Paid and not delivered yet.</summary>
    public bool IsPaid(string orderId) => Paid.Exists(order => order.OrderId == orderId);

    /// <summary>The player has what was paid for. Said just before the goods are saved, so that both are written together.</summary>
    public void Finish(string orderId) => Remember(Paid.FindAll(order => order.OrderId != orderId));

    /// <summary>What has been paid and not delivered; at the start of the game, what an earlier run has left.</summary>
    public List<PurchaseAnswer> Paid
    {
        get
        {
            try
            {
                return JsonSerializer.Deserialize<List<PurchaseAnswer>>(loop.Prefs.GetText(PaidKey, "[]")) ?? [];
            }
            catch (JsonException error)
            {
                Log.Error("The paid orders cannot be read: " + error.Message);
                return [];
            }
        }
    }

    void Remember(List<PurchaseAnswer> orders)
    {
        if (orders.Count == 0)
            loop.Prefs.Delete(PaidKey);
        else
            loop.Prefs.SetText(PaidKey, JsonSerializer.Serialize(orders));
    }

    internal static string Write(int cents) => (cents / 100m).ToString("0.00");

    internal void Drain()
    {
        while (Question is { } question && (loop.App.IsClosing || Decide is not null))
            Answer(!loop.App.IsClosing && Decide!(question));

        for (var count = answers.Count; count > 0; count--)
            Answered.Raise(answers.Dequeue());
    }
}
