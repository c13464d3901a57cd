/*
 * Checks which milestones reach the marketing service, with what values, and how the first
 * campaign is kept. The constructor adds the Marketing module before SDKIniter.Init, then starts
 * storage, clock and SpecialEventLogger. Tests trigger game events or send attribution data, and
 * read what Marketing heard or what the account stored.
 */
using Petalwheel.Sdk;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Sdk;

public sealed class MilestoneTests : IDisposable
{
    readonly TestGame game = new();
    readonly Marketing marketing = new();

    public MilestoneTests()
    {
        game.Loop.Modules.Add(ZQDSdk.ModuleClass, marketing);
        SDKIniter.Init();
        StorageManager.Instance.Init();
        SystemClock.SetServerTime(SystemClock.Now);
        // The install moment is now, so purchases fall into the first week until a test moves the
        // clock.
        StorageManager.Account.InstallTime = SystemClock.Now;
        SpecialEventLogger.Init();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Levels_are_told_unless_the_player_does_not_share()
    {
        Win(34);
        Win(35);
        // From here the player shares nothing, so the win at level 40 adds no third name.
        StorageManager.User.IsOpenDoNotSend = true;
        Win(40);
        Assert.Equal([NameOf(SpecialEventKey.CompleteRegistration), NameOf(SpecialEventKey.CompleteLV35)], marketing.Heard);

        static void Win(int level) => EventDispatcher.TriggerEvent(EventKey.MainLevelChange, level, level + 1);
    }

    [Fact]
    public void A_purchase_tells_its_price_and_only_the_first_week_counts()
    {
        var product = Table.Store.GetAll().Find(static row => row is { IsCoinSale: 0, Price: 199 })!;
        Buy();
        Assert.Equal([NameOf(SpecialEventKey.FirstPay), NameOf(SpecialEventKey.PayAction), NameOf(SpecialEventKey.AddToCart)], marketing.Heard);
        // The table holds the price in hundredths: 199 is told as 1.99.
        Assert.Equal(("1.99", "USD"), (marketing.Last(SpecialEventKey.PayAction)["revenue"].Text, marketing.Last(SpecialEventKey.PayAction)["currency"].Text));

        marketing.Heard.Clear();
        // Seven days after the install only the plain payment is told; the first-pay and cart
        // milestones are left out.
        game.DeviceTime += TimeSpan.FromDays(7);
        Buy();
        Assert.Equal([NameOf(SpecialEventKey.PayAction)], marketing.Heard);

        void Buy()
        {
            DataManager.userInfo.AddPurchaseProduct(product);
            EventDispatcher.TriggerEvent(EventKey.OnRechargeResult, true, product);
        }
    }

    [Fact]
    public void Every_milestone_has_a_name_at_each_service()
    {
        foreach (var key in Enum.GetValues<SpecialEventKey>().Except([SpecialEventKey.Rate]))
            Assert.True(SpecialEventConfig.Instance.getEvent($"{key}") is { appsflyerEvent.Length: > 0, facebookEvent.Length: > 0, firebaseEvent.Length: > 0 }, $"{key}");
    }

    [Theory]
    [InlineData("Auto_a_b_c_d_e_Fb+Meta", "fb", "meta")]
    [InlineData("a_b_c_d_e_gg", "gg", "")]
    [InlineData("summer_sale", null, null)]
    public void The_first_campaign_says_where_the_player_came_from(string campaign, string? channel, string? platform)
    {
        // The last part of the name is split at the plus sign and put in lower case: Fb+Meta gives
        // fb and meta, and gg alone gives an empty platform. A name with too few parts stores
        // nothing.
        Come(campaign);
        // A second campaign must not replace the first. It is sent only where the first one left
        // something to replace.
        if (channel is not null)
            Come("a_b_c_d_e_other");

        Assert.Equal((channel, platform), (StorageManager.Account.adChannel, StorageManager.Account.adPlatform));

        void Come(string name)
        {
            ZQDSdk.sendAttributeData("", $$$"""{"attribution": {"campaign": "{{{name}}}", "campaign_id": "7"}}""");
            game.Run(0.1);
        }
    }

    static string NameOf(SpecialEventKey key) => SpecialEventConfig.Instance.getEvent($"{key}")!.appsflyerEvent;

    public sealed class Marketing : DataModule
    {
        /// <summary>
        /// Keeps the newest values for each event name, while Heard keeps every call in order,
        /// repeats included.
        /// </summary>
        readonly Dictionary<string, JsonTree> last = [];

        public List<string> Heard { get; } = [];

        public JsonTree Last(SpecialEventKey key) => last[NameOf(key)];

        public override void afSendEvent(string eventName, string customParams)
        {
            Heard.Add(eventName);
            last[eventName] = JsonTree.Parse(customParams);
        }
    }
}
