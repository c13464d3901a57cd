using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Petalwheel.Engine;

/// <summary>Keeps finished music by its text, so that the next start is quick. Safe on any thread.</summary>
sealed class SoundCache(string? folder)
{
    /// <summary>Rises when the same text sounds differently than before.</summary>
    const int Version = 1;
    static readonly TimeSpan keptUnused = TimeSpan.FromDays(30);

    public short[]? Find(string text)
    {
        if (folder is null || !File.Exists(PathOf(text)))
            return null;

        try
        {
            var bytes = File.ReadAllBytes(PathOf(text));
            File.SetLastWriteTimeUtc(PathOf(text), DateTime.UtcNow);
            return MemoryMarshal.Cast<byte, short>(bytes).ToArray();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public void Keep(string text, short[] samples)
    {
        if (folder is null || File.Exists(PathOf(text)))
            return;

        try
        {
            Directory.CreateDirectory(folder);
            foreach (var file in new DirectoryInfo(folder).EnumerateFiles().Where(file => DateTime.UtcNow - file.LastWriteTimeUtc > keptUnused))
                file.Delete();

            var draft = $"{PathOf(text)}.{Environment.CurrentManagedThreadId}";
            File.WriteAllBytes(draft, MemoryMarshal.AsBytes(samples.AsSpan()));
            File.Move(draft, PathOf(text), overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A full or locked disk only makes the next start slower.
        }
    }

    string PathOf(string text) => Path.Combine(folder!, Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Version + text))[..16]));
}
