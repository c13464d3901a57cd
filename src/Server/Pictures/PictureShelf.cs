using System.Buffers.Binary;
using System.Text.RegularExpressions;

namespace Petalwheel.Server.Pictures;

/// <summary>Pictures of outfits that players send to show them to others. Each waits ten minutes here for the podium that shows it.</summary>
sealed partial class PictureShelf(DataStore data, ServerClock clock, string? folder)
{
    /// <summary>In bytes.</summary>
    public const int Largest = 4 << 20;

    const int Widest = 2048, Highest = 4096, MostWaiting = 20, MostArriving = 8;
    static readonly TimeSpan patience = TimeSpan.FromMinutes(10);

    static readonly byte[] beginning = [0x89, .. "PNG\r\n"u8, 0x1A, .. "\n\0\0\0\rIHDR"u8];

    readonly Lock turn = new();
    readonly HashSet<int> arriving = [];

    /// <summary>The file of a picture, or null when there is none of this name.</summary>
    public string? Find(string name) => folder is not null && Name().IsMatch(name) && File.Exists(Path.Combine(folder, name)) ? Path.Combine(folder, name) : null;

    public static bool IsNameOf(int account, string name) => Name().IsMatch(name) && name.StartsWith($"{account}_", StringComparison.Ordinal);

    /// <summary>A player begins to send a picture; false when that has to wait. <see cref="Close"/> ends it.</summary>
    public bool Expect(int account)
    {
        lock (arriving)
            return arriving.Count < MostArriving && arriving.Add(account);
    }

    public void Close(int account)
    {
        lock (arriving)
            arriving.Remove(account);
    }

    /// <summary>Keeps a picture. One that is there already is never replaced.</summary>
    public Reply Add(string name, byte[] picture)
    {
        if (folder is null)
            return Reply.Refused(Code.NotOffered);

        if (!IsPicture(picture))
            return Reply.Refused(Code.NotUnderstood);

        lock (turn)
        {
            Directory.CreateDirectory(folder);
            var path = Path.Combine(folder, name);
            RemoveForgotten(folder);
            if (File.Exists(path))
                return Reply.Refused(File.ReadAllBytes(path).AsSpan().SequenceEqual(picture) ? Code.Done : Code.NotOffered);

            if (Directory.GetFiles(folder, name[..name.IndexOf('_')] + "_*").Count(MayWait) >= MostWaiting)
                return Reply.Refused(Code.TooBusy);

            var draft = Path.Combine(folder, $"{Guid.NewGuid():N}.new");
            File.WriteAllBytes(draft, picture);
            File.SetLastWriteTimeUtc(draft, clock.GetUtcNow().UtcDateTime);
            File.Move(draft, path);
            return Reply.Done;
        }
    }

    void RemoveForgotten(string shelf)
    {
        var old = Directory.GetFiles(shelf).Where(file => !MayWait(file)).ToList();
        foreach (var file in data.Read(rows => old.FindAll(file => !Outfits.Shows(rows, Path.GetFileName(file)))))
            File.Delete(file);
    }

    bool MayWait(string file) => clock.GetUtcNow().UtcDateTime - File.GetLastWriteTimeUtc(file) <= patience;

    /// <summary>A PNG begins with its signature and a chunk that tells its size.</summary>
    static bool IsPicture(ReadOnlySpan<byte> bytes) =>
        bytes.Length is > 24 and <= Largest
        && bytes.StartsWith(beginning)
        && BinaryPrimitives.ReadUInt32BigEndian(bytes[16..]) is > 0 and <= Widest
        && BinaryPrimitives.ReadUInt32BigEndian(bytes[20..]) is > 0 and <= Highest;

    [GeneratedRegex(@"\A[1-9][0-9]{0,8}_[0-9]{1,19}\.png\z")]
    private static partial Regex Name();
}
