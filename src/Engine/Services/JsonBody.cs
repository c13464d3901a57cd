using System.Text.Encodings.Web;
using System.Text.Json;

namespace Petalwheel.Engine;

/// <summary>
/// Writes what is sent to a server: every public member under its own name, null where it has no value, times with their offset.
/// <see cref="System.Text.Json.Serialization.JsonIgnoreAttribute"/> keeps a member at home.
/// </summary>
public static class JsonBody
{
    static readonly JsonSerializerOptions form = new() { IncludeFields = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string Write(object body) => JsonSerializer.Serialize(body, body.GetType(), form);

    public static byte[] WriteBytes(object body) => JsonSerializer.SerializeToUtf8Bytes(body, body.GetType(), form);
}
