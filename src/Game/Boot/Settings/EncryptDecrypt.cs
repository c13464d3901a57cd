using System.Security.Cryptography;
using System.Text;

namespace Petalwheel.Boot;

/// <summary>Makes texts unreadable for a casual eye. Whoever has the game has the key too, so no secret is safe in them.</summary>
public static class EncryptDecrypt
{
    static readonly LoopLocal<Aes> cipher = new(static () =>
    {
        var made = Aes.Create();
        made.Key = Encoding.UTF8.GetBytes(GameConfig.Instance.CipherKey);
        return made;
    });

    public static string? Encrypt(string? text) => string.IsNullOrEmpty(text) ? null : Convert.ToBase64String(EncryptBytes(Encoding.UTF8.GetBytes(text))!);

    public static string? Decrypt(string? text) => string.IsNullOrEmpty(text) ? null : Encoding.UTF8.GetString(DecryptBytes(Convert.FromBase64String(text))!);

    public static byte[]? EncryptBytes(byte[]? bytes) => bytes is null ? null : cipher.Value.EncryptEcb(bytes, PaddingMode.PKCS7);

    public static byte[]? DecryptBytes(byte[]? bytes) => bytes is null ? null : cipher.Value.DecryptEcb(bytes, PaddingMode.PKCS7);
}
