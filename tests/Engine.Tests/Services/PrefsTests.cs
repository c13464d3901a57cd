/*
 * Tests how Prefs keeps named numbers and texts on disk through restarts, damage and failed
 * writes. A test sets values, calls Flush to have them written, and opens a second Prefs on the
 * same path, which knows nothing but what the disk holds. Keep is handed the time as a number, so
 * the tests jump ahead instead of waiting. xUnit makes a new instance per test, so each works in a
 * temporary folder of its own, which Dispose deletes with its contents.
 */
namespace Petalwheel.Engine.Tests;

public sealed class PrefsTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("petalwheel-prefs-").FullName;

    /// <summary>
    /// Hides System.IO.File inside this class, which is why calls to that class are written out in
    /// full.
    /// </summary>
    string File => Path.Combine(folder, "prefs.json");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Values_of_each_kind_come_back()
    {
        var prefs = new Prefs(File);
        prefs.SetInt("int", 7);
        prefs.SetFloat("float", 2);
        prefs.SetFloat("endless", float.PositiveInfinity);
        prefs.SetText("text", "{\"a\":\"花\"}");
        prefs.SetInt("gone", 1);
        prefs.Delete("gone");
        prefs.Flush();

        var again = new Prefs(File);
        Assert.Equal((7, 2f, "{\"a\":\"花\"}", false), (again.GetInt("int"), again.GetFloat("float"), again.GetText("text"), again.Has("gone")));
        // A key read as the wrong kind gives the caller's fallback: the text read as a number
        // gives 5, the number read as a text gives "x".
        Assert.Equal((5, "x"), (again.GetInt("text", 5), again.GetText("int", "x")));
    }

    [Fact]
    public void A_change_is_written_soon_without_being_asked()
    {
        var prefs = new Prefs(File);
        prefs.SetInt("a", 1);
        prefs.Keep(10);
        prefs.Keep(10.4);
        // The first Keep saw the change at 10, and 0.4 later it is still too early to write.
        Assert.False(System.IO.File.Exists(File));

        prefs.Keep(10.5);
        prefs.Flush();
        Assert.Equal(1, new Prefs(File).GetInt("a"));
    }

    [Fact]
    public void A_long_text_is_made_when_it_is_written_however_often_it_has_changed()
    {
        var (prefs, made) = (new Prefs(File), 0);
        // Each round replaces the Lazy before it. Had an earlier one been made too, the counter
        // would have passed 1 and the last text would differ.
        for (var i = 0; i < 3; i++)
            prefs.SetText("letters", new Lazy<string>(() => $"{++made}"));

        Assert.Equal(0, made);
        prefs.Flush();
        Assert.Equal(("1", "1"), (new Prefs(File).GetText("letters"), prefs.GetText("letters")));
    }

    [Theory]
    [InlineData("{\"a\":1,")]
    [InlineData("")]
    [InlineData("[1]")]
    public void A_damaged_file_is_set_aside_and_the_copy_before_is_used(string damage)
    {
        var prefs = new Prefs(File);
        // Two flushes leave 2 in the file and 1 in the copy before, so 1 must come back once the
        // file is damaged.
        foreach (var value in (int[])[1, 2])
        {
            prefs.SetInt("a", value);
            prefs.Flush();
        }

        System.IO.File.WriteAllText(File, damage);

        Assert.Equal(1, new Prefs(File).GetInt("a"));
        Assert.Equal(damage, System.IO.File.ReadAllText(Assert.Single(Directory.GetFiles(folder, "*.damaged-*"))));
    }

    /// <summary>The copy before is put away first, and then the newest takes its place.</summary>
    [Fact]
    public void Who_is_ended_between_two_files_goes_on_with_the_newest()
    {
        var prefs = new Prefs(File);
        prefs.SetInt("a", 1);
        prefs.Flush();
        prefs.SetInt("a", 2);
        prefs.Flush();
        // Leaves the disk as it is between the two moves: 1 in the copy before, 2 under the
        // draft's name, nothing under the real one.
        System.IO.File.Move(File, File + ".new");
        Assert.Equal(2, new Prefs(File).GetInt("a"));
    }

    [Fact]
    public void A_damaged_file_without_a_good_copy_is_named()
    {
        System.IO.File.WriteAllText(File, "{");
        var lost = new Prefs(File).LostFile;

        Assert.Equal("{", System.IO.File.ReadAllText(lost!));
        Assert.Null(new Prefs(File).LostFile);
    }

    [Theory]
    [InlineData(true, WriteProblem.DiskFull)]
    [InlineData(false, WriteProblem.Refused)]
    public void What_cannot_be_written_is_told_and_tried_again(bool isFull, WriteProblem problem)
    {
        // Blocks the draft's path. On Linux a write to /dev/full fails as on a full disk, and a
        // folder cannot be opened as a file.
        var draft = File + ".new";
        if (isFull)
            System.IO.File.CreateSymbolicLink(draft, "/dev/full");
        else
            Directory.CreateDirectory(draft);

        var prefs = new Prefs(File);
        prefs.SetInt("a", 1);
        prefs.Flush();
        Assert.Equal(problem, prefs.Problem);

        if (isFull)
            System.IO.File.Delete(draft);
        else
            Directory.Delete(draft);

        prefs.Keep(10);
        prefs.Keep(16);
        prefs.Flush();

        Assert.Equal(WriteProblem.None, prefs.Problem);
        Assert.Equal(1, new Prefs(File).GetInt("a"));
    }

    [Fact]
    public void A_value_that_is_no_number_keeps_nothing_else_from_being_saved()
    {
        var path = Path.Combine(folder, "broken.json");
        var prefs = new Prefs(path);
        prefs.SetFloat("share", float.NaN);
        prefs.SetText("save", "precious");
        prefs.Flush();

        // NaN comes back as 0 and not as the fallback 1, so the key itself was saved.
        Assert.Equal(("precious", 0f), (new Prefs(path).GetText("save"), new Prefs(path).GetFloat("share", 1)));
    }
}
