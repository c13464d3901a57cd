/*
 * Checks what the device service reports and opens: an id that follows the persistent folder of a
 * TestHost, a Locale parsed from a setting such as "de_AT.UTF-8", and links that are filtered
 * before they reach the host's list of opened ones.
 */
namespace Petalwheel.Engine.Tests;

public class DeviceTests
{
    [Fact]
    public void A_device_keeps_its_name_from_start_to_start()
    {
        using var host = new TestHost();
        using var again = new TestHost();
        // Only the persistent folder is shared, so an equal id has to come from there; the third
        // host keeps its own folder and must get another id.
        again.Loop.Files.Persistent = host.Loop.Files.Persistent;
        using var other = new TestHost();

        Assert.Equal(host.Loop.Device.Id, again.Loop.Device.Id);
        Assert.NotEqual(host.Loop.Device.Id, other.Loop.Device.Id);
    }

    [Theory]
    [InlineData("de_AT.UTF-8", "German", "AUT")]
    [InlineData("en_GB", "English", "GBR")]
    [InlineData("fr", "French", "")]
    [InlineData("C.UTF-8", "English", "")]
    [InlineData(null, "English", "")]
    public void Language_and_country_are_read_from_the_system(string? setting, string language, string region) =>
        Assert.Equal(new Locale(language, region), Locale.Parse(setting));

    [Theory]
    [InlineData("https://example.org/help?a=1 2", "https://example.org/help?a=1%202")]
    [InlineData("mailto:help@example.org?subject=A word", "mailto:help@example.org?subject=A%20word")]
    [InlineData("file:///etc/passwd", null)]
    [InlineData("/bin/sh", null)]
    [InlineData("--help", null)]
    public void Only_pages_and_letters_are_opened_and_by_a_double_click_once(string address, string? opened)
    {
        using var host = new TestHost();

        Assert.Equal(opened is not null, host.Loop.Device.OpenLink(address));
        // The repeat follows at once and must add nothing, since SingleOrDefault throws when the
        // list holds two entries.
        host.Loop.Device.OpenLink(address);
        Assert.Equal(opened, host.OpenedLinks.SingleOrDefault()?.AbsoluteUri);
    }
}
