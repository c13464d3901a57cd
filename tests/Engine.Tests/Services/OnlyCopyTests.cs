/*
 * Checks that a folder admits one copy at a time: Enter returns null while another copy holds the
 * folder and raises Knocked there, and disposing the holder frees it.
 */
namespace Petalwheel.Engine.Tests;

public sealed class OnlyCopyTests : IDisposable
{
    readonly string folder = Path.Combine(Path.GetTempPath(), $"petalwheel-copy-{Guid.NewGuid():N}");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void The_second_copy_calls_the_first_and_may_only_stay_when_that_has_ended()
    {
        using var knocked = new ManualResetEventSlim();
        using (var first = OnlyCopy.Enter(folder, TimeSpan.Zero)!)
        {
            first.Knocked += knocked.Set;
            Assert.Null(OnlyCopy.Enter(folder, TimeSpan.Zero));
            // Knocked may be raised after Enter has returned, hence the wait.
            Assert.True(knocked.Wait(TimeSpan.FromSeconds(20)));
        }

        using var next = OnlyCopy.Enter(folder, TimeSpan.Zero);
        Assert.NotNull(next);
    }
}
