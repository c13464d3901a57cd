/*
 * Parses a file into a JSON tree, which ReadObject then maps to a type; a JsonException from
 * either step becomes an InvalidDataException.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Petalwheel.Server.Content;

/// <summary>Reads the JSON files that people write: comments and a last comma are welcome, mistakes name the file.</summary>
static class ContentFile
{
    static readonly JsonDocumentOptions forgiving = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    /// <summary>
    /// A member that the type lacks fails the read, so a misspelt name is not silently dropped.
    /// </summary>
    static readonly JsonSerializerOptions members = new(JsonSerializerDefaults.Web)
    {
        UnmappedMemberHandling = System.Text.Json.Serialization.JsonUnmappedMemberHandling.Disallow,
    };

    public static JsonNode Read(string path)
    {
        try
        {
            return JsonNode.Parse(File.ReadAllBytes(path), documentOptions: forgiving)!;
        }
        catch (JsonException fault)
        {
            throw new InvalidDataException($"{path}: {fault.Message}", fault);
        }
    }

    public static T ReadObject<T>(string path)
    {
        try
        {
            // A syntax error leaves Read as InvalidDataException, which the catch below lets pass,
            // so the path is put in front only once.
            return Read(path).Deserialize<T>(members)!;
        }
        catch (JsonException fault)
        {
            throw new InvalidDataException($"{path}: {fault.Message}", fault);
        }
    }
}
