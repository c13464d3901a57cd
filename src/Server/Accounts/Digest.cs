/*
 * Hashes a secret as UTF-8 and holds the 32 bytes as two numbers, which makes digests comparable
 * by value. ToArray returns the same bytes for storage.
 */
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Petalwheel.Server.Accounts;

/// <summary>The SHA-256 of a secret, which the server keeps in its place.</summary>
readonly record struct Digest(UInt128 First, UInt128 Second)
{
    public static Digest Of(string secret)
    {
        Span<byte> hash = stackalloc byte[SHA256.HashSizeInBytes];
        SHA256.HashData(Encoding.UTF8.GetBytes(secret), hash);
        return MemoryMarshal.Read<Digest>(hash);
    }

    /// <summary>
    /// Reverses ToArray; an array shorter than 32 bytes throws.
    /// </summary>
    public static Digest Of(byte[] stored) => MemoryMarshal.Read<Digest>(stored);

    public byte[] ToArray()
    {
        var bytes = new byte[SHA256.HashSizeInBytes];
        MemoryMarshal.Write(bytes, this);
        return bytes;
    }
}
