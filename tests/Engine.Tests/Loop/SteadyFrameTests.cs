/*
 * Checks that RunSteadily throws and names the step when a component allocates in every frame, and
 * accepts one that stops allocating after a while.
 */
namespace Petalwheel.Engine.Tests;

public class SteadyFrameTests
{
    [Fact]
    public void A_step_that_takes_memory_in_every_frame_is_named()
    {
        using var host = new TestHost();
        new SceneObject("Wheel").Add<Boxing>();

        var problem = Assert.Throws<InvalidOperationException>(() => host.RunSteadily(60));

        // One boxed number takes 24 bytes on a 64-bit runtime, and 60 frames give 60 * 24 = 1440.
        Assert.Contains("/Wheel (Boxing).Update: 1440 bytes", problem.Message);
    }

    [Fact]
    public void What_is_only_filled_at_first_is_steady()
    {
        using var host = new TestHost();
        var filling = new SceneObject("Cache").Add<Filling>();

        host.RunSteadily(30);

        // One object is added per update, so reaching 100 shows that more frames ran than the 30
        // asked for.
        Assert.Equal(100, filling.Count);
    }

    sealed class Boxing : Component
    {
        public object? Last { get; private set; }

        protected override void Update() => Last = Clocks.FrameNumber;
    }

    sealed class Filling : Component
    {
        readonly List<object> cache = [];

        public int Count => cache.Count;

        protected override void Update()
        {
            if (cache.Count < 100)
                cache.Add(new object());
        }
    }
}
