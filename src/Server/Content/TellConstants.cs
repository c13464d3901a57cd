using System.Text.Json;

namespace Petalwheel.Server.Content;

/// <summary>
/// Sends the constants of <c>constants.json</c>, all as texts. A name that ends in "_*" is sent for the client's region.
/// </summary>
sealed class TellConstants(ServerContent content, ServerClock clock, string supportMail) : IHandler
{
    const string RegionMark = "*";

    public string Request => "QGetConst";
    public bool NeedsSession => false;

    public ValueTask<Reply> Answer(Call call) => new(Reply.With(json =>
    {
        json.WriteStartArray("data");
        foreach (var (name, value) in content.Constants)
        {
            json.WriteStartObject();
            json.WriteString("const", name.Replace(RegionMark, call.Region));
            json.WriteString("value", Fill(value!.GetValue<string>()));
            json.WriteEndObject();
        }
        json.WriteEndArray();
    }, 2048));

    string Fill(string value) => value switch
    {
        "{support mail}" => supportMail,
        "{story events}" => string.Join(',', Calendar.Listed(content.Events.Where(plan => plan.Family == "Choice"), clock.Now).Select(run => run.Id)),
        _ => value,
    };
}
