/*
 * Pins how JsonBody writes a request: properties before fields, members of the derived class
 * before inherited ones, and null written out. The url marked JsonIgnore and the internal field
 * must not appear.
 */
using System.Text.Json.Serialization;

namespace Petalwheel.Engine.Tests;

public class JsonBodyTests
{
    [Fact]
    public void A_request_carries_its_public_members_under_their_names()
    {
        var body = new Letter { name = "QLetter", url = "http://localhost", text = "\"½ 花\"", time = new DateTimeOffset(2026, 3, 2, 10, 0, 0, TimeSpan.FromHours(2)), goods = { [7] = 2 } };

        Assert.Equal("""{"text":"\"½ 花\"","sign":null,"time":"2026-03-02T10:00:00+02:00","player":9007199254740993,"goods":{"7":2},"name":"QLetter"}""", JsonBody.Write(body));
    }

    class Envelope
    {
        public string? name;
        [JsonIgnore] public string? url;
    }

    sealed class Letter : Envelope
    {
        public string? text { get; init; }
        public string? sign { get; init; }
        public DateTimeOffset time;
        /// <summary>
        /// This is 2 to the power of 53 plus 1, which a double cannot hold.
        /// </summary>
        public long player = 9007199254740993;
        public Dictionary<int, int> goods = [];
        internal int secret = 3;
    }
}
