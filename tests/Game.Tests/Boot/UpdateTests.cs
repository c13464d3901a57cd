/*
 * Packs small versions of the game's content and checks how their bundles reach the player from
 * the app's package, the device's folder and the server. Publish builds a version and returns the
 * folder that a PackedGame takes as its package; what stays in the shared folder is what
 * LocalServer offers. StartUp.Run goes through a whole start, Bundles.Init sets up the bundles
 * alone, and Res.LoadResource then shows which text won. A second PackedGame on the same Device is
 * the next start of that installation.
 */
using Petalwheel.Boot;
using Petalwheel.ContentTool;
using Petalwheel.Map;
using Petalwheel.Server;
using Petalwheel.Server.Testing;

namespace Petalwheel.Tests.Boot;

/// <summary>A game of a few toys, its next version, and the server that offers it.</summary>
public sealed class UpdateTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("petalwheel-update-").FullName;

    string Device => Path.Combine(folder, "device");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task The_second_start_fetches_what_is_new_on_the_server_and_keeps_it()
    {
        var packaged = Publish("1.0.0", "\"mustChapter\": -1", ("Toys/Kite.txt", "red"), ("Toys/Ball.txt", "round"));
        // The returned folder is not used: this version reaches the game through the server alone.
        Publish("1.0.1", "\"mustChapter\": 0", ("Toys/Kite.txt", "blue"), ("Toys/Ball.txt", "round"), ("Garden/Swing.txt", "high"),
            ("TableJsons/MapObj.json", """[{"Id": "Swing", "SkinId": 7}]"""));
        await using var server = await LocalServer.Start(new ServerSettings { Data = folder });

        using (var game = new PackedGame(Device, packaged))
        {
            game.Loop.Web.StandIn = null;
            GameConfig.Instance.OwnGateway = server.Gateway;
            // The first start ends with the packaged content, though the newer version is already
            // on offer.
            game.Finish(StartUp.Run());
            Assert.Equal("red", Res.LoadResource<string>("Toys/Kite"));
            Assert.Empty(MapConfig.instance.GetObjsBySkinId(7));

            game.Finish(StartUp.Run());
            Assert.Equal(["Swing"], MapConfig.instance.GetObjsBySkinId(7));
            Assert.Equal(("blue", "high"), (Res.LoadResource<string>("Toys/Kite"), Res.LoadResource<string>("Garden/Swing")));
            Assert.Empty(game.Bundles.GetNecessaryBundles());
        }

        // Init alone, with no gateway set here, has to find the newer version on the device,
        // although the package still holds 1.0.0.
        using var again = new PackedGame(Device, packaged);
        again.Finish(again.Bundles.Init());
        Assert.Equal("1.0.1", AssetBundleManager.GetVersion());
        Assert.Equal("blue", Res.LoadResource<string>("Toys/Kite"));
    }

    [Fact]
    public void A_newer_app_brings_its_bundles_and_leaves_those_that_only_the_device_has()
    {
        const string group = "\"BaseGroup\": true";
        var old = Publish("1.0.0", group, ("Toys/Kite.txt", "red"), ("Garden/Swing.txt", "high"), ("Attic/Chest.txt", "old"));
        var young = Publish("1.1.0", group, ("Toys/Kite.txt", "blue"));
        // The young app's settings name the attic by folder and by bundle, so it goes, while the
        // garden, which that app merely lacks, stays.
        Files.Replace(Path.Combine(young, "Settings", "AssetAssignConfig.json"), """{"AdapterDeleteFolders": ["Attic"], "AdapterDeleteFiles": ["attic"]}""");
        // Puts the older version where an earlier game would have downloaded it.
        Copy(Path.Combine(old, "android"), Path.Combine(Device, "DownLoad", "android"));

        using var game = new PackedGame(Device, young);
        game.Finish(game.Bundles.Init());

        Assert.Equal(("blue", "high", null), (Res.LoadResource<string>("Toys/Kite"), Res.LoadResource<string>("Garden/Swing"), Res.LoadResource<string>("Attic/Chest")));
        Assert.Equal("1.1.0", AssetBundleVersionInfo.Parse(File.ReadAllText(Path.Combine(Device, "DownLoad", "android", "Version.txt")))!.Version);
    }

    [Fact]
    public void What_the_newer_app_could_not_put_in_place_is_copied_at_the_next_start()
    {
        const string group = "\"BaseGroup\": true";
        Copy(Path.Combine(Publish("1.0.0", group, ("Toys/Kite.txt", "red")), "android"), Path.Combine(Device, "DownLoad", "android"));
        var young = Publish("1.1.0", group, ("Toys/Kite.txt", "blue"), ("Garden/Swing.txt", "high"));
        // A folder where the bundle file belongs keeps it from being copied, while the toys still
        // arrive.
        var inTheWay = Directory.CreateDirectory(Path.Combine(Device, "DownLoad", "android", "garden"));
        using (var game = new PackedGame(Device, young))
        {
            game.Finish(game.Bundles.Init());
            Assert.Equal("blue", Res.LoadResource<string>("Toys/Kite"));
        }

        // Delete without recursion succeeds only if the folder is still empty.
        inTheWay.Delete();
        using var next = new PackedGame(Device, young);
        next.Finish(next.Bundles.Init());

        Assert.Equal("high", Res.LoadResource<string>("Garden/Swing"));
    }

    [Fact]
    public async Task A_bundle_that_the_player_needs_is_fetched_though_the_newest_version_is_not_known()
    {
        var packaged = Publish("1.0.0", "\"mustChapter\": 0", ("Toys/Kite.txt", "red"), ("Garden/Swing.txt", "high"));
        // The package's version file still lists the bundle, so the game can tell that it is
        // missing, and the server has it.
        File.Delete(Path.Combine(packaged, "android", "garden"));
        await using var server = await LocalServer.Start(new ServerSettings { Data = folder });
        using var game = new PackedGame(Device, packaged);
        game.Expect("Version.txt");
        game.Loop.Web.StandIn = null;
        GameConfig.Instance.OwnGateway = server.Gateway;
        game.Finish(StartUp.Run());
        Assert.Null(Res.LoadResource<string>("Garden/Swing"));

        // The single failure falls on the request for Version.txt, as the expected message shows;
        // the bundle asked for after it is delivered.
        server.Game.Faults.Plan(Faults.Assets, FaultKind.Http500, 1);
        game.Finish(StartUp.Run());

        Assert.Equal("high", Res.LoadResource<string>("Garden/Swing"));
    }

    [Fact]
    public void Of_a_small_download_the_player_sees_every_step()
    {
        using var host = new TestHost();
        host.Run(1);
        // A quarter of the 200 in progress and the 100 already done make 150 of 300, a share of
        // 0.5. Over the one second that the host has run this gives a speed of 0.15.
        var progress = new ProgressInfo { doneSize = 100, currentFileSize = 200, curProgress = 0.25f };
        progress.initDownload(300, 0);

        Assert.Equal((0.5f, "150KB/300KB", 0.15f), (progress.Share, progress.Sizes, progress.downloadSpeed));
    }

    [Fact]
    public void A_feature_fetches_its_own_before_what_can_wait_and_tries_again_after_damage()
    {
        var packaged = Publish("1.0.0", "\"preChapter\": 0", ("Toys/Kite.txt", "red"), ("Wardrobe/Hat.txt", "tall"));
        var bundles = Path.Combine(packaged, "android");
        var version = AssetBundleVersionInfo.Parse(File.ReadAllText(Path.Combine(bundles, "Version.txt")))!;
        // Publish takes no tag, so the wardrobe is marked here as belonging to AVATAR, and the
        // changed version file is written back below.
        var hat = version.GetAssetBundleInfo("wardrobe") with { AssetTag = DownloadKey.AVATAR };
        version.GetGroup("toys")!.AssetBundles["wardrobe"] = hat;
        var served = Path.Combine(folder, "served");
        // Copied while both bundles are still there; afterwards the app has neither and must fetch
        // them.
        Copy(bundles, served);
        File.Delete(Path.Combine(bundles, "wardrobe"));
        File.Delete(Path.Combine(bundles, "toys"));
        File.WriteAllText(Path.Combine(bundles, "Version.txt"), version.ToString());

        using var game = new PackedGame(Device, packaged);
        StorageManager.Instance.Init();
        game.Finish(game.Bundles.Init());
        List<string> asked = [];
        // Calls are told apart by their number: the first, for toys, gets no reply, the second
        // gets three bytes that are no bundle, and the later ones get the true file. So the
        // wardrobe is fetched twice in a row, and toys is tried again after it.
        game.Loop.Web.StandIn = call =>
        {
            var name = call.Address.Split('/')[^1];
            asked.Add(name);
            return name == "toys" && asked.Count == 1 ? null : WebReply.Of(200, asked.Count == 2 ? [1, 2, 3] : File.ReadAllBytes(Path.Combine(served, name)));
        };
        var quiet = QuietDownLoadManager.Instance;
        quiet.isAllowed = true;
        game.Bundles.assetUrl = "https://content.test/1";

        Assert.False(game.Bundles.IsAssetDone(DownloadKey.AVATAR, check: true));
        Assert.True(quiet.StartQuietDownload());
        Assert.True(quiet.StartSpecifiedDownload(DownloadKey.AVATAR));
        // The same key has just been asked for, so a second request starts nothing.
        Assert.False(quiet.StartSpecifiedDownload(DownloadKey.AVATAR));
        game.Finish(LoaderTests.Until(() => quiet.GetProgressInfo() is null));

        Assert.Equal(["toys", "wardrobe", "wardrobe", "toys"], asked);
        Assert.Equal(("tall", "red"), (Res.LoadResource<string>("Wardrobe/Hat"), Res.LoadResource<string>("Toys/Kite")));
    }

    [Theory]
    [InlineData(DownloadKey.AVATAR, 30, "DressBtnContent/DressBtn")]
    [InlineData(DownloadKey.LEVEL + "20", 20, "PlayBtnContent/PlayBtn")]
    public void What_is_wanted_before_it_is_here_is_seen_to_come(string key, int level, string button)
    {
        string served, small = Path.Combine(folder, "small");
        // The small package is the whole one without the bundles tagged with the key; the whole
        // one's folder goes on serving as the source of the downloads.
        using (var whole = new PackedGame())
        {
            Copy(whole.Loop.Files.Packaged, small);
            served = Path.Combine(whole.Loop.Files.Packaged, "android");
            foreach (var (name, _) in whole.Bundles.latestVersionInfo!.assetBundleGroups.Values.SelectMany(static group => group.AssetBundles).Where(bundle => bundle.Value.AssetTag == key))
                File.Delete(Path.Combine(small, "android", name));
        }

        using var game = new PackedGame(Device, small);
        game.Finish(game.Bundles.Init());

        const string address = "https://content.test/1";
        // What follows the base address, slash included, is the bundle's path below served; other
        // calls get no reply.
        game.Loop.Web.StandIn = call => call.Address.StartsWith(address) ? WebReply.Of(200, File.ReadAllBytes(served + call.Address[address.Length..])) : null;
        StorageManager.Instance.Init();
        StorageManager.User.Level = level;
        game.Root = UIManager.Make().Object;
        (QuietDownLoadManager.Instance.isAllowed, game.Bundles.assetUrl) = (true, address);
        UIManager.Instance.ShowUI(UIModuleEnum.UIMainGameView);
        game.Run(10);
        const string view = "Common/UIMainGameView/", bag = view + "RightPouchBg/Viewport/RightToolBtns/DownloadBtnContent/DownloadBtn";
        // Missing bundles alone do not show the download button; it appears once the player asks
        // for what is in them.
        Assert.False(game.Shows(bag));

        game.Press(view + "BottomBtns/" + button);
        game.Frame();
        Assert.True(game.Shows(bag));
        Assert.True(UIManager.Instance.IsUIVisible(UIModuleEnum.UIABDownload));
        game.Finish(LoaderTests.Until(() => !UIManager.Instance.IsUIVisible(UIModuleEnum.UIABDownload)));
        game.Frame();

        Assert.False(game.Shows(bag));
        Assert.True(game.Bundles.IsAssetDone(key, check: true));
    }

    static void Copy(string from, string to)
    {
        foreach (var file in Files.ListBelow(from))
            FileUtil.CopyFile(file, Path.Combine(to, Path.GetRelativePath(from, file)));
    }

    /// <summary>Packs a version and gives the folder that comes with the app.</summary>
    string Publish(string version, string group, params (string File, string Text)[] files)
    {
        var content = Path.Combine(folder, "source", version);
        foreach (var file in Directory.GetFiles(Path.Combine(TestGame.FindRoot(), "content", "Settings")))
            FileUtil.CopyFile(file, Path.Combine(content, "Settings", Path.GetFileName(file)));

        foreach (var (file, text) in files)
            Files.Replace(Path.Combine(content, file), text);

        // Written last, over the copied settings. The group text goes in as it is, so it must be
        // JSON members without a comma at the end.
        Files.Replace(Path.Combine(content, "Settings", "AssetBundleConfig.json"), $$"""
            {"AssetVersion": "{{version}}", "CompleteAsset": true, "Packs": [{"groups": [{"GroupName": "toys", "GroupTag": "Toys", {{group}}, "bundleInfos": [{"Path": "", "Multiple": true}]}]}]}
            """);
        PackCommand.Pack(content, folder);
        var packaged = Path.Combine(folder, "packaged", version);
        Directory.CreateDirectory(Path.GetDirectoryName(packaged)!);
        // The packed content is moved aside so that its name is free for the next version. Move
        // fails if the target exists, so a test can publish each version number once.
        Directory.Move(Path.Combine(folder, "content"), packaged);
        return packaged;
    }
}
