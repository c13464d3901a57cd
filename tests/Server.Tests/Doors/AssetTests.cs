/*
 * Checks which asset version QCheckVersion offers and which files the server hands out over HTTP.
 * Publish writes a version into a temporary data folder: a bundle, a file missing from the list,
 * and the list Version.txt itself. The tests then ask a LocalServer on that folder, either through
 * its game object or with real requests. The last test needs no files and looks only at the notice
 * for old apps.
 */
using System.Net;
using System.Net.Http.Headers;

namespace Petalwheel.Server.Tests.Doors;

public sealed class AssetTests : IDisposable
{
    readonly TestFolder folder = new();
    readonly HttpClient http = new();

    public void Dispose()
    {
        http.Dispose();
        folder.Dispose();
    }

    /// <summary>
    /// The second entry names a path outside the version's folder, to show that being listed is not
    /// enough to be served.
    /// </summary>
    const string Index = """
        {"Version":"VERSION","assetBundleGroups":{"Base":{"GroupName":"Base","AssetBundles":{
            "ui/common":{"AssetBundleName":"ui/common","HashString":"0123abcd","Size":1},
            "../../server.db":{"AssetBundleName":"../../server.db","HashString":"0","Size":1}}}}}
        """;

    void Publish(string version)
    {
        folder.Write($"assets/{version}/ui/common", $"bundle of {version}");
        folder.Write($"assets/{version}/unlisted", "secret");
        folder.Write($"assets/{version}/Version.txt", Index.Replace("VERSION", version));
    }

    [Fact]
    public async Task The_newest_version_is_offered_once_it_is_whole()
    {
        await using var server = await LocalServer.Start(new() { Data = folder.Path });
        var player = new TestPlayer(server.Game);
        Assert.Equal(("", "0.0.0"), Offer());

        Publish("1.0.9");
        // As text "1.0.9" would be the greater one. The offer of 1.0.10 below shows that the parts
        // are compared as numbers.
        Publish("1.0.10");
        // Three versions that are not whole: 1.0.11 has a bundle but no list, 1.0.12 a list but no
        // bundle, and the list of 1.0.13 breaks off after 40 characters. None of them may hide
        // 1.0.10.
        folder.Write("assets/1.0.11/ui/common", "still being packed");
        folder.Write("assets/1.0.12/Version.txt", Index);
        folder.Write("assets/1.0.13/Version.txt", Index[..40]);
        Assert.Equal("1.0.10", Offer().Version);
        Assert.EndsWith("/assets/1.0.10", Offer().Url);

        // Completes the version that was passed over, which must then be offered without a
        // restart.
        Publish("1.0.12");
        Assert.Equal("1.0.12", Offer().Version);

        (string Url, string Version) Offer()
        {
            var reply = server.Game.Answer(player.Headers(), TestPlayer.Body("QCheckVersion")).AsTask().GetAwaiter().GetResult().Json();
            return (reply["assetUrl"]!.GetValue<string>(), reply["assetVersion"]!.GetValue<string>());
        }
    }

    [Fact]
    public async Task Only_listed_files_are_served()
    {
        Publish("1.0.0");
        folder.Write("server.txt", "secret");
        // A relative data path must work too, whatever form the server compares paths in.
        await using var server = await LocalServer.Start(new() { Data = Path.GetRelativePath(Environment.CurrentDirectory, folder.Path) });

        Assert.Equal("bundle of 1.0.0", await http.GetStringAsync($"{server.Address}/assets/1.0.0/ui/common"));
        Assert.Contains("0123abcd", await http.GetStringAsync($"{server.Address}/assets/1.0.0/Version.txt"));
        // No folder of this name was written; the suffix leads to the files of 1.0.0.
        Assert.Equal("bundle of 1.0.0", await http.GetStringAsync($"{server.Address}/assets/1.0.0_low/ui/common"));
        // The slashes are written as %2F because the client would resolve a plain "../" itself and
        // never send it. The climbing paths include the one that stands in the list.
        foreach (var name in (string[])["1.0.0/unlisted", "1.0.0/ui", "1.0.0/", "1.0.1/ui/common", "1.0.0/..%2F..%2Fserver.db", "1.0.0/%2Fetc%2Fpasswd", "..%2Fserver.txt/x"])
            Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync($"{server.Address}/assets/{name}")).StatusCode);
    }

    [Fact]
    public async Task A_file_can_be_continued_and_recognised_and_may_break_off_in_a_test()
    {
        Publish("1.0.0");
        await using var server = await LocalServer.Start(new() { Data = folder.Path });
        // "bundle of 1.0.0" has 15 bytes, and from offset 10 the rest is "1.0.0". The hash from
        // the list serves as the ETag, in quotes.
        using var request = new HttpRequestMessage(HttpMethod.Get, $"{server.Address}/assets/1.0.0/ui/common") { Headers = { Range = new RangeHeaderValue(10, null) } };

        using var rest = await http.SendAsync(request);
        Assert.Equal((HttpStatusCode.PartialContent, "1.0.0", "\"0123abcd\""), (rest.StatusCode, await rest.Content.ReadAsStringAsync(), $"{rest.Headers.ETag}"));

        // The transfer breaks off once, which the client notices as an exception. The next request
        // gets all 15 bytes.
        server.Game.Faults.Plan(Faults.Assets, FaultKind.HalfFile, times: 1);
        await Assert.ThrowsAsync<HttpRequestException>(() => http.GetByteArrayAsync($"{server.Address}/assets/1.0.0/ui/common"));
        Assert.Equal(15, (await http.GetByteArrayAsync($"{server.Address}/assets/1.0.0/ui/common")).Length);
    }

    /// <summary>
    /// 1.1.9 is below the oldest app allowed, while 1.2.0 is just enough. 1.10.0 is above both
    /// limits when compared by number, and is told its own version as the newest.
    /// </summary>
    [Theory]
    [InlineData("1.1.9", 1, "1.3.0")]
    [InlineData("1.2.0", 0, "1.3.0")]
    [InlineData("1.10.0", 0, "1.10.0")]
    public void Only_an_app_that_is_too_old_gets_a_notice(string app, int forced, string newest)
    {
        using var server = new GameServer(new() { OldestApp = "1.2.0", NewestApp = "1.3.0", AppUrl = "https://example.org" });
        var reply = new TestPlayer(server).Send("QCheckVersion", new() { ["appVer"] = app });

        Assert.Equal((forced, newest), (reply["appUpdateType"]!.GetValue<int>(), reply["appNewestVersion"]!.GetValue<string>()));
        Assert.Equal(forced == 1, reply["appNotice"]!["noticeContent"]!.GetValue<string>() != "");
    }
}
