/*
 * Runs the game from packed bundles and checks that content, memory, unloading, repair and
 * download behave as players need. PackedGame packs the content once and gives each test a loop
 * that reads it; Finish drives a routine until it ends. Res hands out assets and takes them back,
 * and only its Release closes bundles that are no longer needed. Several tests therefore depend on
 * the exact order of Recycle and Release.
 */
using Petalwheel.Boot;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Boot;

public sealed class BundleTests
{
    /// <summary>
    /// Top folders whose assets are not compared, since the bundles need not contain them.
    /// </summary>
    static readonly string[] notInTheGame = ["Art", "Sources"];

    [Fact]
    public void The_packed_game_and_the_loose_one_load_the_same()
    {
        // Descriptions are kept as text because the loose game must be gone before the packed one
        // begins. The first PackedGame also triggers the packing, which therefore runs only after
        // the block below has closed.
        var loose = new Dictionary<(AssetKind, string), string>();
        using (var game = new TestGame())
        {
            foreach (var kind in Enum.GetValues<AssetKind>())
            {
                foreach (var path in game.Loop.Assets.PathsOf(kind).Where(path => !notInTheGame.Contains(path.Split('/')[0]) && path != "Settings/AssetBundleConfig"))
                    loose.Add((kind, path), Describe(game.Loop, kind, path));
            }
        }

        using var packed = new PackedGame();
        packed.Finish(packed.Bundles.Init());

        Assert.All(loose, asset => Assert.Equal(asset.Value, Describe(packed.Loop, asset.Key.Item1, asset.Key.Item2)));
        Assert.Equal("Hello", Table.Language.GetTxt("Hello", LangType.EN));
    }

    [Fact]
    public void What_comes_with_the_program_needs_nothing_that_is_fetched_later()
    {
        using var packed = new PackedGame();
        packed.Finish(packed.Bundles.Init());
        // Flattens the groups into one lookup by bundle name. A name that occurs in two groups
        // makes ToDictionary throw.
        var bundles = packed.Bundles.latestVersionInfo!.assetBundleGroups.Values
            .SelectMany(static group => group.AssetBundles, static (group, bundle) => (Group: group, bundle.Key, bundle.Value)).ToDictionary(static entry => entry.Key);

        // A bundle without a dependency list needs nothing. A dependency that no group contains
        // fails at the lookup, before its group is examined.
        Assert.All(bundles.Values.Where(static entry => entry.Group.BaseGroup), entry =>
            Assert.All(entry.Value.DependenciesBundleNames ?? [], name => Assert.True(bundles[name].Group.BaseGroup, $"{entry.Key} needs {name}")));
    }

    /// <summary>
    /// GetTotalMemory counts the managed heap of the whole process, so tests running alongside
    /// would distort the result.
    /// </summary>
    [Fact(DisableParallelization = true)]
    public void Ten_thousand_loads_and_returns_leave_the_memory_level()
    {
        using var game = new PackedGame();
        // A first run fills caches and pools, so that their one-time cost is not taken for growth.
        UseEverything(100);
        var before = GC.GetTotalMemory(forceFullCollection: true);
        var things = CountThings(game);

        UseEverything(10_000);

        // The limit comes to 50 bytes for each of the 10,000 rounds. Shrinking is allowed without
        // bound.
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - before, long.MinValue, 500_000);
        Assert.Equal(things, CountThings(game));

        void UseEverything(int times)
        {
            for (var i = 0; i < times; i++)
            {
                Assert.True(Res.Recycle(Res.LoadResource<SceneObject>("UIs/FunctionUIs/Tips/UIConfirmTips")));
                Assert.True(Res.Recycle(Res.LoadResource<Sprite>("Texture/Base/ItemIcon/coin")));
                // Bundles are released in round 0 and each hundredth after it, so the rounds
                // between reuse what is parked, and both paths are exercised.
                if (i % 100 != 0)
                    continue;

                Res.instance.Release();
                game.Frame();
            }
        }
    }

    [Fact]
    public void A_bundle_closes_when_nobody_uses_it_or_what_needs_it()
    {
        using var game = new PackedGame();
        const string tips = "uis/functionuis/tips", goods = "texture/base/itemicon", always = "texture/ui";
        var explanation = Res.LoadResource<SceneObject>("UIs/FunctionUIs/Tips/UICurrencyTips")!; // It shows the coin.
        var coin = Res.LoadResource<Sprite>("Texture/Base/ItemIcon/coin");
        Res.instance.Release();
        Assert.Equal((true, true, true), Open());

        Res.Recycle(explanation);
        Res.Recycle(coin);
        Res.instance.Release();
        // The first release closes the tips and destroys the parked copy. The icons stay open
        // through it because the tips still needed them, and only the next release closes them, so
        // a chain closes one link at a time.
        Assert.Equal((false, true, true), Open());
        Assert.False(explanation.Exists());

        Res.instance.Release();
        Assert.Equal((false, false, true), Open());

        static (bool, bool, bool) Open() => (LoaderTests.IsOpen(tips), LoaderTests.IsOpen(goods), LoaderTests.IsOpen(always));
    }

    [Fact]
    public void What_is_on_the_screen_outlives_its_bundle()
    {
        using var game = new PackedGame();
        var question = Res.LoadResource<SceneObject>("UIs/FunctionUIs/Tips/UIConfirmTips")!;

        // Copies in use must survive even a full unload. The old copy no longer belongs to the
        // pool: a new load gives another object, and returning the old one destroys it instead of
        // parking it.
        Res.instance.UnloadAll(true);

        Assert.True(question.Exists());
        Assert.NotSame(question, Res.LoadResource<SceneObject>("UIs/FunctionUIs/Tips/UIConfirmTips"));
        Assert.True(Res.Recycle(question));
        Assert.False(question.Exists());
    }

    [Fact]
    public void What_came_with_the_game_stands_in_for_a_damaged_bundle()
    {
        using var game = new PackedGame();
        game.Expect("it is damaged");
        game.Finish(game.Bundles.Init());
        var file = FilePathTools.GetBundleLoadPath("texture/base/itemicon");
        // The file is spoilt after Init and before the first load from it, so the damage is met on
        // opening. The load then falls back to the packaged content and removes the spoilt file.
        File.WriteAllText(file, "half a bundle");

        Assert.NotNull(Res.LoadResource<Sprite>("Texture/Base/ItemIcon/coin"));
        Assert.False(File.Exists(file));
    }

    [Fact]
    public void A_missing_path_costs_next_to_nothing()
    {
        using var game = new PackedGame();

        var fastest = TestHost.Fastest(1000, static () =>
        {
            for (var i = 0; i < 50; i++)
                Res.LoadResource<Sprite>("Texture/Base/ItemIcon/no-such-thing");
        });

        // The limit holds for one load, so a batch of 50 may take 0.25 in all.
        Assert.InRange(fastest / 50, 0, 0.005);
    }

    [Fact]
    public void The_download_screen_shows_how_far_it_is_and_closes_when_all_is_here()
    {
        using var game = new PackedGame();
        game.Finish(game.Bundles.Init());
        StorageManager.Instance.Init();
        // Size counts in kilobytes: 3 * 1024 is shown as 3MB. The hash is that of the text "hat",
        // which the reply below delivers, so the finished download matches it.
        var hat = new AssetBundleInfo { AssetBundleName = "made-up/hat", AssetTag = DownloadKey.AVATAR, Size = 3 * 1024, HashString = AssetUtils.EncryptWithMD5("hat") };
        game.Bundles.latestVersionInfo!.GetGroup("base")!.Add("made-up/hat", hat);
        game.Bundles.assetUrl = "https://content.test/1";
        var reply = (WebReply?)null;
        // The lambda reads the variable at each request, so setting the reply later changes the
        // answer. While it is null nothing arrives and the screen stays at 0MB.
        game.Loop.Web.StandIn = _ => reply;
        QuietDownLoadManager.Instance.isAllowed = true;

        Assert.True(QuietDownLoadManager.Instance.StartSpecifiedDownload(DownloadKey.AVATAR));
        QuietDownLoadManager.Instance.Abort(); // As when another account takes over.
        // Starting must succeed again after an abort, so the abort may not leave the download
        // marked as running.
        Assert.True(QuietDownLoadManager.Instance.StartSpecifiedDownload(DownloadKey.AVATAR));
        var screen = UIManager.Make().ShowUI("ABDownload/UIABDownload")!;
        game.Run(1);
        Assert.Equal("0MB/3MB", screen.Object.Child<Text>("Bg/Progress/Text")!.Value);

        reply = WebReply.Of("hat");
        QuietDownLoadManager.Instance.Pause();
        QuietDownLoadManager.Instance.Resume();
        game.Finish(LoaderTests.Until(() => !UIManager.Instance.IsUIVisible(screen)));
        Assert.True(game.Bundles.IsAssetDone(DownloadKey.AVATAR, check: true));
    }

    static int CountThings(PackedGame game) => game.Loop.Scenes.Everything().Sum(Count);

    /// <summary>
    /// Counts the thing itself and its descendants, so a leak deep in a tree shows as well.
    /// </summary>
    static int Count(SceneObject thing) => 1 + thing.Children.Sum(Count);

    /// <summary>
    /// Sprites are compared by their look as well as their bytes, other kinds by bytes alone. A
    /// missing asset becomes "none", so it differs from one that is found.
    /// </summary>
    static string Describe(GameLoop loop, AssetKind kind, string path) => kind switch
    {
        AssetKind.Sprite when loop.Pictures.Find(path) is { } picture => $"{loop.Pictures.Get(path)!.Size} {picture.Size} {picture.Crop} {picture.Tint} {picture.Shadow} {picture.Borders} {picture.IsZoomed} {Digest(picture.Open())}",
        AssetKind.Sprite => "none",
        _ => loop.Assets.Find(kind, path) is { } file ? Digest(file.Open()) : "none",
    };

    static string Digest(Stream content)
    {
        using (content)
            return Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(content));
    }
}
