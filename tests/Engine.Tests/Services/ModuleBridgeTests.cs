/*
 * Exercises the bridge by which the game calls module objects by name, and the way back to the
 * main thread. A module is registered with Add, found with Class and used through Call or Get,
 * where argument types choose the overload. In the other direction, CallbackQueue accepts work
 * from other threads and runs it in Drain, while SendMessage reaches a component of a named scene
 * object when a frame runs.
 */
namespace Petalwheel.Engine.Tests;

public class ModuleBridgeTests
{
    [Fact]
    public void A_module_is_called_by_names_and_exact_types()
    {
        using var host = new TestHost();
        host.Loop.Modules.Add("ads", new Ads());
        var ads = host.Loop.Modules.Class("ads");

        Assert.Equal("2 of a b", ads.Call<string>("load", "a", "b"));
        // The cast keeps the array as one argument; without it C# would spread it into two
        // strings, which setTags does not take.
        Assert.Equal("tags x y", ads.Call<string>("setTags", (object)new[] { "x", "y" }));
        // The returned object comes back as a ModuleObject and can be called in turn. 5L must
        // reach the long overload and 5 the int one.
        Assert.Equal("long 5", ads.Call<ModuleObject>("getInstance").Call<string>("price", 5L));
        Assert.Equal("int 5", ads.Get<ModuleObject>("instance").Call<string>("price", 5));
        // The brackets pass a single null argument, where a bare null would stand for the whole
        // argument array. Null suits both overloads of show, and the one that returns a string
        // must be taken.
        Assert.Equal("nothing", ads.Call<string>("show", [null]));
        Assert.Equal(2, ads.Call<int>("show", host.Loop.Modules.CurrentActivity));
    }

    [Fact]
    public void A_call_that_fits_nothing_names_what_was_asked_for()
    {
        using var host = new TestHost();
        host.Loop.Modules.Add("ads", new Ads());

        Assert.Contains("ads has no method price(String)", Assert.Throws<ModuleException>(() => host.Loop.Modules.Class("ads").Call("price", "5")).Message);
        Assert.Contains("maps", Assert.Throws<ModuleException>(() => host.Loop.Modules.Class("maps")).Message);
        // Assert.Throws wants the exact type, so the module's own exception has to arrive without
        // a wrapper.
        Assert.Throws<TimeoutException>(() => host.Loop.Modules.Class("ads").Call("fail"));
    }

    [Fact]
    public void Ten_threads_at_once_lose_nothing_and_run_nothing_themselves()
    {
        using var host = new TestHost();
        var queue = new CallbackQueue();
        var runs = new List<(int Thread, int Number)>();
        var foreign = 0;

        var threads = Enumerable.Range(0, 10).Select(thread => new Thread(() =>
        {
            for (var i = 0; i < 200; i++)
            {
                // The work runs later, when i has moved on, so each closure needs a copy of its
                // own.
                var number = i;
                queue.Add(() => { runs.Add((thread, number)); foreign += host.Loop == GameLoop.CurrentOrNone ? 0 : 1; });
            }
        })).ToList();
        threads.ForEach(thread => thread.Start());
        // Draining goes on while the threads still add. The list and the counter need no lock
        // because only the queued work touches them, and that runs here in Drain.
        while (threads.Exists(thread => thread.IsAlive))
            queue.Drain();

        // Fetches what was added between the last drain in the loop and the end of the last
        // thread.
        queue.Drain();

        Assert.Equal(0, foreign);
        Assert.Equal(2000, runs.Count);
        Assert.All(runs.GroupBy(run => run.Thread), ofThread => Assert.Equal(Enumerable.Range(0, 200), ofThread.Select(run => run.Number)));
    }

    [Fact]
    public void Work_added_by_work_runs_in_the_same_drain_also_after_a_failure()
    {
        using var host = new TestHost();
        host.Expect("broken");
        var queue = new CallbackQueue();
        var heard = new List<string>();
        // Adds more work and then fails; neither the waiting item nor the new one may be lost. New
        // work goes behind what already waits, so "second" comes before "added".
        queue.Add(() => { queue.Add(() => heard.Add("added")); throw new InvalidOperationException("broken"); });
        queue.Add(() => heard.Add("second"));

        queue.Drain();
        queue.Drain();

        Assert.Equal(["second", "added"], heard);
    }

    [Fact]
    public void A_message_from_a_module_reaches_its_object_on_the_main_thread()
    {
        using var host = new TestHost();
        host.Expect("Nobody hears");
        var listener = new SceneObject("Login").Add<Listener>();
        var modules = host.Loop.Modules;
        var answeredAt = 0;

        modules.RunAway(() =>
        {
            answeredAt = Environment.CurrentManagedThreadId;
            modules.SendMessage("Login", "LoginResult", "{}");
            modules.SendMessage("Login", "Unknown", "");
        });
        modules.WaitForModules();
        // The module's thread has finished, yet the message is only delivered by the next frame.
        Assert.Null(listener.Heard);
        host.Frame();

        Assert.NotEqual(Environment.CurrentManagedThreadId, answeredAt);
        Assert.Equal(("{}", Environment.CurrentManagedThreadId), listener.Heard);
        Assert.Contains(host.Lines, line => line.Message == "Nobody hears the message Unknown to Login.");
    }

    /// <summary>
    /// Members are looked up by these exact names, and the results of price and show tell which
    /// overload ran.
    /// </summary>
    class Ads
    {
        public Ads instance => this;
        public Ads getInstance() => this;
        public string load(params string[] ids) => $"{ids.Length} of {string.Join(' ', ids)}";
        public string setTags(string[] tags) => $"tags {string.Join(' ', tags)}";
        public string price(long cents) => $"long {cents}";
        public string price(int cents) => $"int {cents}";
        public string show(string? id) => id ?? "nothing";
        public int show(ModuleActivity activity) => activity is null ? 1 : 2;
        public void fail() => throw new TimeoutException();
    }

    class Listener : Component
    {
        public (string Text, int Thread)? Heard { get; private set; }

        /// <summary>
        /// The method is private, and SendMessage must find it all the same.
        /// </summary>
        void LoginResult(string text) => Heard = (text, Environment.CurrentManagedThreadId);
    }
}
