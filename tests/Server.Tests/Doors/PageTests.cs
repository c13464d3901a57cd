/*
 * Fetches the server's web pages and checks their language, their facts and what must not appear.
 * Each case lists expected and forbidden pieces, separated by semicolons, and chooses between a
 * server at home and the settings called Alone.
 */
namespace Petalwheel.Server.Tests.Doors;

public sealed class PageTests : IDisposable
{
    readonly TestFolder folder = new();
    readonly HttpClient http = new();

    public void Dispose()
    {
        http.Dispose();
        folder.Dispose();
    }

    /// <summary>
    /// A player value that is more than a number is not shown at all. The lang parameter outweighs
    /// the browser's languages, and zh-TW gets the zh-Hans page.
    /// </summary>
    [Theory]
    [InlineData("help?player=10001", "en", true, "Take the game’s folder along;number, for the letter: <b>10001<", "Make a villa pass;别的问题")]
    [InlineData("help?player=10001 ☎ Call 0900", "en", false, "Make a villa pass;post@villa", "0900;player number;game’s folder")]
    [InlineData("help", "de, zh-TW;q=0.8, en;q=0.5", false, "<html lang=\"zh-Hans\">;办一张庄园通行证", "Make a villa pass")]
    [InlineData("help?lang=en", "zh", false, "Make a villa pass", "办一张庄园通行证")]
    [InlineData("", "", false, "Town news;href=\"https://villa/?a=1&amp;b=2\"", "{")]
    public async Task A_page_is_in_its_readers_language_and_says_what_is_true_here(string page, string languages, bool isHome, string told, string untold)
    {
        var settings = (isHome ? new() : ServerSettings.Alone) with { Data = folder.Path, SupportMail = "post@villa", AppUrl = "https://villa/?a=1&b=2" };
        await using var server = await LocalServer.Start(settings, TextWriter.Null);
        http.DefaultRequestHeaders.TryAddWithoutValidation("Accept-Language", languages);
        // Cuts the page at the end of its styles. Forbidden pieces are sought only after it, since
        // the braces of the styles would match the "{" of the last case.
        var text = (await http.GetStringAsync($"{server.Address}/{page}")).Split("</style>");

        Assert.All(told.Split(';'), part => Assert.Contains(part, text[0] + text[1]));
        Assert.All(untold.Split(';'), part => Assert.DoesNotContain(part, text[1]));
    }
}
