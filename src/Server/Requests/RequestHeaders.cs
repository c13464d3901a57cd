using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Petalwheel.Server.Requests;

/// <summary>What the server wants to know about a request beside its body.</summary>
public readonly record struct RequestHeaders
{
    public string? AppId { get; init; }
    public string? Time { get; init; }
    public string? Signature { get; init; }
    public string? Session { get; init; }
    public string? Device { get; init; }

    /// <summary>Under which name and port the client reaches this server.</summary>
    public string? Host { get; init; }
    public bool IsSecure { get; init; }

    /// <summary>Where the client sits; null inside the process.</summary>
    public IPAddress? Client { get; init; }

    /// <param name="header">Gives the value of a header, or null.</param>
    public static RequestHeaders Read(Func<string, string?> header) => new()
    {
        AppId = header("appid"),
        Time = header("time"),
        Signature = header("sign"),
        Session = header("session"),
        Device = header("devId"),
    };

    /// <summary>
    /// The signature tells builds apart, never people. The time in it is the device's, which may be wrong or days old.
    /// </summary>
    internal bool IsSigned(string appId, string clientKey)
    {
        if (AppId != appId || Time is null || Signature is not { Length: 32 })
            return false;

        var signed = AppId.Length + Time.Length + clientKey.Length;
        if (signed > 256)
            return false;

        Span<byte> text = stackalloc byte[3 * signed];
        var length = Encoding.UTF8.GetBytes(AppId, text);
        length += Encoding.UTF8.GetBytes(Time, text[length..]);
        length += Encoding.UTF8.GetBytes(clientKey, text[length..]);
        return IsMd5(text[..length], Signature);
    }

    /// <summary>Whether the digest, as lower-case hexadecimal text, is that of the content. Takes the same time for any answer.</summary>
    internal static bool IsMd5(ReadOnlySpan<byte> content, string digest)
    {
        Span<byte> hash = stackalloc byte[MD5.HashSizeInBytes];
        Span<char> expected = stackalloc char[2 * MD5.HashSizeInBytes];
        MD5.HashData(content, hash);
        Convert.TryToHexStringLower(hash, expected, out _);
        return CryptographicOperations.FixedTimeEquals(
            System.Runtime.InteropServices.MemoryMarshal.AsBytes(expected),
            System.Runtime.InteropServices.MemoryMarshal.AsBytes(digest.AsSpan()));
    }
}
