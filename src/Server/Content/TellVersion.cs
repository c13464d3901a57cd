using System.Text.Json;

namespace Petalwheel.Server.Content;

/// <summary>
/// Offers the newest published content, and tells the owner of an old app where to find the new one.
/// One that is too old gets no further, and a notice; for the others the game has words of its own.
/// </summary>
sealed class TellVersion(AssetShelf shelf, ServerSettings settings) : IHandler
{
    /// <summary>Older than every client: there is nothing to fetch.</summary>
    const string Nothing = "0.0.0";

    /// <summary>Shown as it is, before the game knows its player's language.</summary>
    const string NoticeTitle = "A new Petalwheel is here · 新版本来了";
    const string NoticeText = "This copy is too old to go on. Fetch the new one: your villa comes along.\n此版本太旧，无法继续。请下载新版，庄园会跟你一起来。";

    public string Request => "QCheckVersion";
    public bool NeedsSession => false;

    public ValueTask<Reply> Answer(Call call)
    {
        var app = Version.TryParse(call.Text("appVer"), out var sent) && sent.Build >= 0 ? sent : new Version(Nothing);
        var oldest = Version.Parse(settings.OldestApp);
        var newest = new[] { app, oldest, Version.Parse(settings.NewestApp) }.Max()!;
        var tooOld = app < oldest;
        var assets = shelf.Newest;
        return new(Reply.With(json =>
        {
            json.WriteString("assetUrl", assets is null ? "" : $"{(call.Headers.IsSecure ? "https" : "http")}://{call.Headers.Host ?? "localhost"}/assets/{assets}");
            json.WriteString("assetVersion", assets ?? Nothing);
            json.WriteNumber("assetUpdateType", 0);
            json.WriteString("appUrl", app < newest ? settings.AppUrl : "");
            json.WriteString("appVersion", app.ToString(3));
            json.WriteString("appNewestVersion", newest.ToString(3));
            json.WriteNumber("appUpdateType", tooOld ? 1 : 0);
            WriteNotice(json, "appNotice", tooOld ? NoticeTitle : "", tooOld ? NoticeText : "");
            WriteNotice(json, "assetNotice", "", "");
        }, 512));
    }

    static void WriteNotice(Utf8JsonWriter json, string name, string title, string text)
    {
        json.WriteStartObject(name);
        json.WriteString("noticeTitle", title);
        json.WriteString("noticeContent", text);
        json.WriteEndObject();
    }
}
