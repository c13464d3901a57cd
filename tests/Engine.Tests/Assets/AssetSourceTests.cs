/*
 * Checks how assets are found, built and complained about, through the loop of a TestHost. A test
 * lays small files in a folder of its own, or hands their text straight to the asset source, then
 * compares what it gets back and what the log holds. Complaints that belong to a test are
 * announced with Expect before the assets are loaded. xUnit makes a new instance for each test, so
 * no host or folder is shared. The classes at the end are those that the XML and JSON texts call
 * by name.
 */
using System.Numerics;

namespace Petalwheel.Engine.Tests.Assets;

public sealed class AssetSourceTests : IDisposable
{
    readonly TestHost host = new();
    readonly string folder = Directory.CreateTempSubdirectory("petalwheel-assets-").FullName;

    AssetSource Assets => host.Loop.Assets;

    public void Dispose()
    {
        host.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Art_of_a_run_never_seen_before_is_the_shared_one()
    {
        // The widths tell the files apart: 70 is the shared picture, 77 that of run 7.
        Write("UIs/Limited/Shared/Atlas/bg.svg", """<svg width="70" height="40"/>""");
        Write("UIs/Limited/7/Atlas/bg.svg", """<svg width="77" height="40"/>""");
        Write("Table/Bonus.txt", "words");
        Write("Aliases.txt", """
            # a comment
            Bonus = Table/Bonus
            MoreBonus = Bonus
            UIs/Limited/{id}/Atlas/* = UIs/Limited/Shared/Atlas/*
            """);

        Assets.AddFolder(folder);

        // Run 99 has no files, so the {id} pattern leads to the shared picture.
        Assert.Equal(("bg", 70), (Assets.Get<Sprite>("UIs/Limited/99/Atlas/bg")!.Name, Assets.Get<Sprite>("UIs/Limited/99/Atlas/bg")!.Size.X));
        // Run 7 fits the pattern too, but a file that is there goes before an alias.
        Assert.Equal(77, Assets.Get<Sprite>("UIs/Limited/7/Atlas/bg")!.Size.X);
        // Two aliases in a row: MoreBonus leads to Bonus, and that to Table/Bonus.
        Assert.Equal("words", Assets.GetText("MoreBonus"));
        // The pattern fits here as well, but its target does not exist, and an alias alone must
        // not count as an asset.
        Assert.False(Assets.Has(AssetKind.Sprite, "UIs/Limited/99/Atlas/other"));
    }

    [Fact]
    public void The_art_catalogue_gives_package_pictures_a_path_and_a_shadow()
    {
        Write("Texture/tile.svg", """<svg width="70" height="40"/>""");
        Write("Texture/drawn.svg", """<svg width="10" height="10"/>""");
        Write("Texture/drawn.png", "an older one");
        Write("Art/Icons.txt", """
            Texture/coin = fluent 1fa99 size=128
            Texture/red = own Texture/tile size=35x20 tint=#ff0000
            Texture/drawn = fluent 1fa99
            Texture/lost = fluent nothing
            Texture/odd = own Texture/tile sice=35
            """);
        // Lines of the catalogue count from 1: "lost" is the fourth, "odd" the fifth.
        host.Expect("line 4: the package has no picture nothing");
        host.Expect("line 5: 'sice' says nothing about a picture; did you mean 'size'?");

        Assets.AddFolder(folder);
        var coin = host.Loop.Pictures.Find("Texture/coin")!;
        var red = host.Loop.Pictures.Find("Texture/red")!;

        Assert.Equal(new SoftShadow(6.4f, 6.4f, 0.33f), coin.Shadow);
        Assert.Equal((new Vector2(35, 20), Color.Parse("#ff0000"), true), (red.Size, red.Tint, red.IsVector));
        Assert.Equal(("coin", 128), (Assets.Get<Sprite>("Texture/coin")!.Name, Assets.Get<Sprite>("Texture/coin")!.Size.X));
        // Three things claim this name: the SVG, the PNG and a line of the catalogue. The width 10
        // shows that the SVG wins.
        Assert.Equal(10, Assets.Get<Sprite>("Texture/drawn")!.Size.X);
        Assert.Equal(2, host.Lines.Count);
    }

    [Fact]
    public void Drawings_lie_on_each_other_and_keep_their_own_colours()
    {
        Write("floor.svg", Square("#ff0000", "0 0"));
        Write("chair.svg", Square("#0000ff", "-4 -4"));
        // The floor covers x from 0 to 10 and the first chair from 10 to 20. The second chair
        // would reach to 26,15, beyond the pile, whose size must stay 20x10 all the same.
        Write("Art/Piles.txt", "room = pile 20x10 floor@0,0 chair@10,0 chair@16,5");

        Assets.AddFolder(folder);
        using var room = new OpenPicture(host.Loop.Pictures.Find("room")!);
        var raster = room.Draw(1);

        Assert.Equal(new Vector2(20, 10), room.Size);
        Assert.Equal(((byte)255, (byte)0, (byte)0), ColorAt(4, 4));
        Assert.Equal(((byte)0, (byte)0, (byte)255), ColorAt(14, 4));

        // Both drawings call their gradient p0, so a pile that mixed up the names would paint one
        // in the other's colour. The rectangle starts at the corner of the viewBox, so it fills
        // the picture even where that corner is -4 -4.
        static string Square(string color, string corner) => $"""
            <svg width="10" height="10" viewBox="{corner} 10 10"><defs><linearGradient id="p0"><stop stop-color="{color}"/></linearGradient></defs>
            <rect x="{corner.Split(' ')[0]}" y="{corner.Split(' ')[1]}" width="10" height="10" fill="url(#p0)"/></svg>
            """;

        (byte, byte, byte) ColorAt(int x, int y)
        {
            // A pixel takes four bytes, and the pile's own corner lies at the frame's X and Y
            // within the raster. With a frame at 2,3 and a width of 30, point 4,4 starts at byte
            // ((3 + 4) * 30 + 2 + 4) * 4 = 864.
            var at = (((int)raster.Frame.Y + y) * raster.Width + (int)raster.Frame.X + x) * 4;
            return (raster.Pixels[at], raster.Pixels[at + 1], raster.Pixels[at + 2]);
        }
    }

    [Fact]
    public void What_is_missing_is_none_and_one_line()
    {
        // Asked three times, yet warned of once: a miss that is looked up again and again must not
        // fill the log.
        for (var i = 0; i < 3; i++)
            Assert.Null(Assets.Get<Template>("UIs/Nowhere"));

        Assert.Equal(LogKind.Warning, Assert.Single(host.Lines).Kind);
    }

    [Fact]
    public void Data_assets_name_their_class_and_hold_others()
    {
        // The JSON names classes as mere text. This assembly also holds the gates, so one call
        // makes them known too.
        Assets.Classes.Add(typeof(TestTable).Assembly);
        Assets.Add("Icon.svg", """<svg width="70" height="40"/>""");
        Assets.Add("Tables/Gates.json", """
            { "class": "TestTable",
              "rows": [ { "class": "LevelGate", "Id": 3, "level": 12 }, { "class": "TimeGate", "Id": 4, "hours": [1, 2.5], "icon": "Icon", "tint": "#ff0000" } ],
              "names": { "1": "one" } }
            """);
        Assets.Add("Broken.json", """{ "class": "TestTable", "rows": [ { "class": "LevelGat" } ] }""");
        Assets.Add("Odd.json", """{ "class": "TestTable", "row": 1 }""");
        host.Expect("Broken.json: rows[0]: there is no TestGate called LevelGat");
        host.Expect("Odd.json: row: TestTable has no such field; did you mean 'rows'?");

        var table = Assets.Get<TestTable>("Tables/Gates")!;

        Assert.Equal(("Gates", 3, 12, "one"), (table.Name, table.rows[0].Id, ((LevelGate)table.rows[0]).level, table.names[1]));
        var gate = (TimeGate)table.rows[1];
        Assert.Equal([1, 2.5f], gate.hours);
        Assert.Equal(("Icon", Color.Parse("#ff0000")), (gate.icon!.Name, gate.tint));
        // Asking again gives the same object, so whoever changes a table changes it for its other
        // holders.
        Assert.Same(table, Assets.Get<TestTable>("Tables/Gates"));
        // An unknown class costs the whole asset, an unknown field only itself.
        Assert.Null(Assets.Get<TestTable>("Broken"));
        Assert.NotNull(Assets.Get<TestTable>("Odd"));
    }

    [Fact]
    public void A_scene_is_a_template_whose_things_stand_at_the_top()
    {
        Assets.Classes.Add(typeof(PathSeeker));
        // The seeker stands before the things it looks for, so both its reference and its search
        // succeed only if the whole scene is built before OnCreated runs.
        Assets.Add("Scenes/Login.xml", """
            <Scene>
              <Object name="Seeker"><PathSeeker friend="@~/UISystem/MainCanvas"/></Object>
              <Object name="UISystem"><Object name="MainCanvas"><Canvas/><Object name="Common"/></Object></Object>
            </Scene>
            """);

        host.Loop.Scenes.Load("Login");
        host.Run(0.1);

        var seeker = host.Loop.Scenes.Find("/Seeker", inactiveToo: true)!.Get<PathSeeker>()!;
        Assert.Equal(["Seeker", "UISystem"], host.Loop.Scenes.Current.Roots.Select(root => root.Name));
        Assert.Equal("/UISystem/MainCanvas/Common", seeker.Found);
        Assert.Equal("/UISystem/MainCanvas", seeker.friend!.Path);
    }

    void Write(string path, string text)
    {
        var file = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}

public sealed class PathSeeker : Component
{
    public SceneObject? friend;
    public string? Found { get; private set; }

    /// <summary>
    /// Searches just once, on creation. Found stays null if the path does not lead anywhere by
    /// then, which is how the scene test notices a wrong order.
    /// </summary>
    protected override void OnCreated() => Found = Loop.Scenes.Find("/UISystem/MainCanvas/Common", inactiveToo: true)?.Path;
}

public sealed class TestTable : DataAsset
{
    public List<TestGate> rows = [];
    public Dictionary<int, string> names = [];
}

/// <summary>
/// Abstract, so each row in the JSON has to say which kind of gate it is.
/// </summary>
public abstract class TestGate
{
    public int Id;
}

public sealed class LevelGate : TestGate
{
    public int level;
}

public sealed class TimeGate : TestGate
{
    public float[] hours = [];
    public Sprite? icon;
    public Color tint;
}
