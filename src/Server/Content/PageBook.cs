using System.Net;
using System.Text.RegularExpressions;

namespace Petalwheel.Server.Content;

/// <summary>
/// Pages that players read in their browser, each within <c>frame.html</c>. A line that begins with an element in another language is left out, and so
/// is one whose <c>data-if</c> names something that is not there: a mail address, an app to fetch, the reader's player number, a server at "home" in
/// the game or one that is "shared".
/// </summary>
sealed partial class PageBook(ServerContent content, ServerSettings settings)
{
    public const string English = "en", Chinese = "zh-Hans";

    /// <param name="player">The reader's number; "" when it is not known.</param>
    public string Write(string page, string language, string player)
    {
        var words = new Dictionary<string, string>
        {
            ["language"] = language,
            ["player"] = player,
            ["mail"] = settings.SupportMail,
            ["app"] = settings.AppUrl,
            ["folder"] = Path.GetDirectoryName(settings.Data) ?? "",
            [settings.IsAlone ? "shared" : "home"] = "yes",
        };
        var lines = content.PageOf("frame").Replace("{page}", content.PageOf(page)).Split('\n').Where(line => IsFor(Beginning().Match(line)));
        return Word().Replace(string.Join('\n', lines), word => WebUtility.HtmlEncode(words.GetValueOrDefault(word.Groups[1].Value, word.Value)));

        bool IsFor(Match line) =>
            line.Groups["language"].Value is var own && (own == "" || own == language)
            && line.Groups["needs"].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries).All(need => words.GetValueOrDefault(need, "") != "");
    }

    /// <summary>The game's own fonts, for who has the packages that hold them.</summary>
    public string? FontOf(string name) => name switch
    {
        "title" => content.Package("@expo-google-fonts/baloo-2/800ExtraBold/Baloo2_800ExtraBold.ttf"),
        "body" => content.Package("@expo-google-fonts/nunito/600SemiBold/Nunito_600SemiBold.ttf"),
        _ => null,
    };

    [GeneratedRegex("""^\s*<\w+( class="\w+")?( data-if="(?<needs>[\w ]+)")?( lang="(?<language>[\w-]+)")?""")]
    private static partial Regex Beginning();

    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex Word();
}
