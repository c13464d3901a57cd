/*
 * Tests the file helpers on a real disk: listing, deleting, replacing and packing. xUnit builds
 * the class anew for each test, so each gets its own Files instance, whose Persistent folder is
 * the place to work in, and Dispose releases it afterwards.
 */
using System.Text;

namespace Petalwheel.Engine.Tests;

public sealed class FilesTests : IDisposable
{
    readonly Files files = new();

    public void Dispose() => files.Dispose();

    [Fact]
    public void Files_are_listed_with_those_of_subfolders_first()
    {
        foreach (var name in (string[])["b.txt", "a/z.txt", "a/c/y.txt"])
            Files.Replace(Path.Combine(files.Persistent, name), name);

        // The link leads back to the root, so a listing that followed it would go round in circles
        // or name files twice.
        Directory.CreateSymbolicLink(Path.Combine(files.Persistent, "a/round"), files.Persistent);

        Assert.Equal(["y.txt", "z.txt", "b.txt"], Files.ListBelow(files.Persistent).Select(Path.GetFileName));
        Assert.Empty(Files.ListBelow("/no/such/folder"));
    }

    [Fact]
    public void Deleting_a_folder_spares_what_its_links_point_to()
    {
        var (kept, gone) = (Path.Combine(files.Persistent, "kept"), Path.Combine(files.Persistent, "gone"));
        Files.Replace(Path.Combine(kept, "a.txt"), "a");
        Directory.CreateDirectory(gone);
        Directory.CreateSymbolicLink(Path.Combine(gone, "link"), kept);

        Files.DeleteFolder(gone);

        Assert.False(Directory.Exists(gone));
        Assert.True(File.Exists(Path.Combine(kept, "a.txt")));
    }

    [Fact]
    public void Readers_never_see_half_a_file()
    {
        var path = Path.Combine(files.Persistent, "a.txt");
        // The two contents differ in letter and in length, so a mixed or cut-off read equals
        // neither of them.
        string[] contents = [new('a', 100_000), new('b', 200_000)];
        Files.Replace(path, contents[0]);
        var writing = Task.Run(() =>
        {
            for (var i = 0; i < 100; i++)
                Files.Replace(path, contents[i % 2]);
        }, TestContext.Current.CancellationToken);

        while (!writing.IsCompleted)
            Assert.Contains(File.ReadAllText(path), contents);

        // After 101 replacements only the target may remain, with no temporary file beside it.
        Assert.Single(Directory.GetFiles(files.Persistent));
    }

    [Fact]
    public void What_is_packed_comes_back_unless_it_is_damaged_or_too_much()
    {
        var content = Encoding.UTF8.GetBytes(string.Concat(Enumerable.Repeat("petal ", 1000)));
        var packed = Files.Pack(content);

        Assert.Equal(content, Files.Unpack(packed));
        // "petal " is 6 bytes, repeated 1000 times makes 6000, so this limit is one byte too
        // small.
        Assert.Throws<InvalidDataException>(() => Files.Unpack(packed, atMost: 5999));
        packed[0] = 0;
        Assert.Throws<InvalidDataException>(() => Files.Unpack(packed));
    }
}
