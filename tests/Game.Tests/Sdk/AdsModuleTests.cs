/*
 * Checks the ads module behind VELADS: what is ready and when, and on which thread and in what
 * order the end of a film is told. Start puts the module in place and initialises VELADS; before
 * that, nothing counts as loaded.
 */
using Petalwheel.Sdk;

namespace Petalwheel.Tests.Sdk;

public sealed class AdsModuleTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Nothing_is_ready_before_the_start_or_in_a_space_without_a_name()
    {
        Assert.Equal((false, "0"), (VELADS.isLoaded("reward"), VELADS.fetchAdEcpm("reward")));
        Start();
        Assert.Equal((true, "1"), (VELADS.isLoaded("reward"), VELADS.fetchAdEcpm("reward")));
        Assert.Equal((false, "0"), (VELADS.isLoaded(""), VELADS.fetchAdEcpm(null)));

        var loaded = 0;
        // Loading answers through the event once a frame has run. A request with an empty or null
        // name must bring no answer at all.
        VELADS.getInstance().onAdLoadedAction += _ => loaded++;
        VELADS.loadAd("");
        VELADS.loadAd(null);
        game.Frame();
        Assert.Equal(0, loaded);
        VELADS.loadAd("reward");
        game.Frame();
        Assert.Equal(1, loaded);
    }

    [Fact]
    public void How_a_film_ended_is_told_on_the_main_thread_and_the_reward_first()
    {
        var told = new List<(string What, bool IsHere)>();
        var here = Environment.CurrentManagedThreadId;
        var ads = VELADS.getInstance();
        ads.onAdDisplayedAction += ad => Note($"displayed in {ad.positionId}");
        ads.onUserEarnedReward += item => Note($"reward of {item.velPosId}");
        ads.onAdClosedAction += _ => Note("closed");
        Start();
        VELADS.displayAd("reward");
        game.Run(8);
        // The display is told from another thread, which is why Note takes a lock; reward and
        // closing arrive on the test's own thread, in that order.
        Assert.Equal([("displayed in reward", false), ("reward of reward", true), ("closed", true)], told);

        void Note(string what)
        {
            lock (told)
                told.Add((what, Environment.CurrentManagedThreadId == here));
        }
    }

    void Start()
    {
        _ = game.Screens;
        SDKIniter.StandIn(static loop => new AdsModule(loop), VELADS.ModuleClass, VELADS.LogicClass);
        VELADS.init("petalwheel", isDebug: false);
    }
}
