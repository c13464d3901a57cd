using System.Text.Json.Nodes;

namespace Petalwheel.Server.Content;

/// <summary>
/// Sends the constants of <c>constants.json</c>, all as texts. Those in a list take turns, season by season. A name that ends in "_*" is sent for the client's region.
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
            json.WriteString("value", Fill(InTurn(value!).GetValue<string>()));
            json.WriteEndObject();
        }
        json.WriteEndArray();
    }, 2048));

    JsonNode InTurn(JsonNode value) => value is JsonArray turns ? turns[Math.Max(0, Calendar.DayOf(clock.Now)) / Calendar.SeasonDays % turns.Count]! : value;

    string Fill(string value) => value switch
    {
        "{support mail}" => supportMail,
        "{story events}" => string.Join(',', Calendar.Listed(content.Events.Where(plan => plan.Family == "Choice"), clock.Now).Select(run => run.Id)),
        _ => value,
    };
}
