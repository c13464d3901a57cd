/*
 * Packs a few loose assets into bundle files below a temporary folder and checks that a game which
 * opens those files shows the same things. Fill adds the assets to a host, Pack groups them by
 * their first two folders and writes one bundle per group to Target, and Look takes the screen
 * size and the picture that are compared. Packing and reading back mostly use two separate hosts,
 * so nothing loaded for packing can stand in for what a bundle should deliver.
 */
using System.Numerics;

namespace Petalwheel.Engine.Tests.Assets;

public sealed class BundleTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("petalwheel-bundles-").FullName;

    string Target => Path.Combine(folder, "packed");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void The_packed_game_shows_what_the_loose_one_shows()
    {
        // Kept outside the block because the packing host is disposed before the second one
        // starts.
        IReadOnlyList<PackedBundle> bundles;
        (Vector2, PictureFile) loose;
        using (var host = new TestHost())
        {
            Fill(host.Loop.Assets);
            bundles = Pack(host);
            loose = Look(host.Loop);
        }

        using var other = new TestHost();
        var opened = new List<string?>();
        // The theme lies in no folder, so the grouping rule in Pack gives null for it and it lands
        // in no bundle. The second host needs it added loose for the style "card".
        other.Loop.Assets.Add("Theme.xml", Theme);
        foreach (var bundle in bundles)
            other.Loop.Assets.OpenBeside(Path.Combine(Target, bundle.Name), found => opened.Add(found?.Name));

        // OpenBeside answers through its callback, so the host has to run until each bundle has
        // reported. A bundle that fails adds null and still counts, which the comparison of names
        // then shows.
        other.Await(() => opened.Count == bundles.Count, "the bundles");

        Assert.Equal(["texture/ui", "uis/mail"], bundles.Select(bundle => bundle.Name));
        Assert.Equal(bundles.Select(bundle => bundle.Name), opened);
        // Mail.xml doesn't name the tile itself: its style "card" does, through the theme. The
        // dependency must be found along that way.
        Assert.Equal(["texture/ui"], bundles[1].Dependencies);
        Assert.All(bundles, bundle => Assert.Matches("^[0-9a-f]{32}$", bundle.Md5));
        var (size, picture) = Look(other.Loop);
        Assert.Equal((loose.Item1, loose.Item2.Shadow, loose.Item2.Size, loose.Item2.IsVector), (size, picture.Shadow, picture.Size, picture.IsVector));
    }

    [Fact]
    public void A_closed_bundle_leaves_what_was_taken_from_it()
    {
        using var host = new TestHost();
        Fill(host.Loop.Assets);
        Pack(host);
        host.Loop.Pictures.LoadAtOnce();
        using var other = new TestHost();
        other.Loop.Pictures.LoadAtOnce();
        var bundle = other.Loop.Assets.Open(Path.Combine(Target, "texture/ui"))!;
        var sprite = bundle.Get<Sprite>("tile")!;

        other.Loop.Assets.Close(bundle);

        // The texture is wider than the drawing by its rims; without them the 30 units of the svg
        // remain. The sprite must still answer this after its bundle is closed.
        Assert.Equal(30, sprite.Texture.Width - sprite.Rim.Left - sprite.Rim.Right);
        Assert.False(other.Loop.Assets.Has(AssetKind.Sprite, "Texture/Ui/tile"));
    }

    [Fact]
    public void Clashing_names_and_circles_are_refused()
    {
        using var host = new TestHost();
        Fill(host.Loop.Assets);
        // One asset causes both faults. Its name differs from tile.svg just in case, and it uses
        // the mail screen, whose style leads back to Texture/Ui. Both complaints are expected in a
        // single exception.
        host.Loop.Assets.Add("Texture/Ui/Tile.xml", """<Object><Use template="UIs/Mail/Mail"/></Object>""");

        var fault = Assert.Throws<InvalidDataException>(() => Pack(host));

        Assert.Equal("""
            Texture/Ui has several assets called Tile: Tile.xml, tile.svg
            these need each other: Texture/Ui → UIs/Mail → Texture/Ui
            """, fault.Message);
    }

    [Fact]
    public void One_wrong_bit_anywhere_refuses_the_whole_bundle()
    {
        using var host = new TestHost();
        host.Expect("it is damaged");
        Fill(host.Loop.Assets);
        var file = Path.Combine(Target, Pack(host)[0].Name);
        var content = File.ReadAllBytes(file);
        // Tries one byte in 97, from byte 0 on. The second XOR undoes the first, so each file
        // written has exactly one wrong bit.
        for (var at = 0; at < content.Length; at += 97)
        {
            content[at] ^= 4;
            File.WriteAllBytes(file, content);
            Assert.Null(host.Loop.Assets.Open(file));
            content[at] ^= 4;
        }

        // The last file written in the loop is still a damaged one, so the good bytes go back
        // before the bundle must open.
        File.WriteAllBytes(file, content);
        Assert.NotNull(host.Loop.Assets.Open(file));
    }

    [Theory]
    [InlineData("no archive at all")]
    [InlineData(null)]
    public void A_broken_or_missing_bundle_is_none(string? content)
    {
        using var host = new TestHost();
        host.Expect("cannot be opened");
        var file = Path.Combine(folder, "broken");
        // With null no file is written, which makes this the case of the missing bundle.
        if (content is not null)
            File.WriteAllText(file, content);

        Assert.Null(host.Loop.Assets.Open(file));
    }

    /// <summary>Two folders deep.</summary>
    IReadOnlyList<PackedBundle> Pack(TestHost host) =>
        new BundlePacker(host.Loop.Assets, static path => path.Split('/') is [var top, var below, ..] ? $"{top}/{below}" : null).Pack(Target);

    const string Theme = """<Theme><Panel name="card" sprite="Texture/Ui/tile"/></Theme>""";

    static void Fill(AssetSource assets)
    {
        assets.Add("Theme.xml", Theme);
        assets.Add("Texture/Ui/tile.svg", """<svg width="30" height="20"><rect width="30" height="20"/></svg>""");
        assets.Add("UIs/Mail/Atlas/icon.svg", """<svg width="10" height="10"/>""");
        assets.Add("UIs/Mail/Mail.xml", """<Panel style="card"><Picture sprite="UIs/Mail/Atlas/icon"/></Panel>""");
    }

    static (Vector2 Size, PictureFile Picture) Look(GameLoop loop) => (loop.Assets.Copy("UIs/Mail/Mail")!.Box.Size, loop.Pictures.Find("Texture/Ui/tile")!);
}
