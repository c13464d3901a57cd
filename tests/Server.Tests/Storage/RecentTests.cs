using Petalwheel.Server.Storage;

namespace Petalwheel.Server.Tests.Storage;

public class RecentTests
{
    /// <summary>Stands still until it is moved; in seconds.</summary>
    sealed class Time : TimeProvider
    {
        public long Now { get; set; }
        public override long GetTimestamp() => Now;
        public override long TimestampFrequency => 1;
    }

    [Fact]
    public void What_nobody_uses_goes_and_the_rest_stays()
    {
        var time = new Time();
        var recent = new Recent<int, string>(time, TimeSpan.FromMinutes(10));
        recent.GetOrAdd(1, _ => "used");
        recent.GetOrAdd(2, _ => "forgotten");
        for (var minute = 1; minute <= 11; minute++)
        {
            time.Now = minute * 60;
            Assert.Equal("used", recent.GetOrAdd(1, _ => "made anew"));
        }

        recent.GetOrAdd(3, _ => "new");
        Assert.Equal(["new", "used"], recent.Values.Order());
    }
}
