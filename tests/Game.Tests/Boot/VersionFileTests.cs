/*
 * Tests how AssetBundleVersionInfo reads a version file, finds the bundle of an asset, writes
 * itself back and refuses damage. The good cases share one small file; Parse answers a bad one
 * with null instead of an exception.
 */
using Petalwheel.Boot;

namespace Petalwheel.Tests.Boot;

public sealed class VersionFileTests
{
    /// <summary>
    /// The bundles ui and ui/common overlap, so a lookup has to choose between them.
    /// </summary>
    const string File = """
        {"Version":"1.2.10","assetBundleGroups":{
          "base":{"BaseGroup":true,"GroupName":"base","AssetBundles":{
            "ui/common":{"releaseMode":1,"AssetBundleName":"ui/common","DependenciesBundleNames":null,"HashString":"ab","Size":12},
            "ui":{"releaseMode":3,"AssetBundleName":"ui","HashString":"cd","Size":7}}},
          "area_2":{"BaseGroup":false,"GroupName":"area_2","AssetBundles":{
            "rooms/hall":{"releaseMode":1,"AssetBundleName":"rooms/hall","DependenciesBundleNames":["ui"],"HashString":"ef","Size":90}}}},
         "preloadBundleConditions":null,"mustloadBundleConditions":[{"chapterCondition":1,"bundles":["rooms/hall"]}]}
        """;

    /// <summary>
    /// The longest match wins: ui/common/icon finds ui/common, while ui/other/icon falls back to
    /// ui. Whole folder names count, from the start of the path, so uix and build/ui match nothing.
    /// With a slash at the end, ui/common/ gives ui.
    /// </summary>
    [Theory]
    [InlineData("ui/common/icon", "ui/common")]
    [InlineData("ui/common", "ui/common")]
    [InlineData("ui/other/icon", "ui")]
    [InlineData("ui/common/", "ui")]
    [InlineData("build/ui/common/icon", null)]
    [InlineData("uix/icon", null)]
    [InlineData("", null)]
    public void An_asset_lies_in_the_first_bundle_named_like_a_folder_above_it(string asset, string? bundle) =>
        Assert.Equal(bundle, AssetBundleVersionInfo.Parse(File)!.GuessBundleByAssetName(asset).AssetBundleName);

    [Fact]
    public void A_version_file_reads_back_as_it_was_written()
    {
        var version = AssetBundleVersionInfo.Parse(File)!;

        Assert.Equal(version.ToString(), AssetBundleVersionInfo.Parse(version.ToString())!.ToString());
        Assert.Equal(["ui"], version.GetAssetBundleInfo("rooms/hall").DependenciesBundleNames!);
        Assert.Equal(1, version.mustloadBundleConditions![0].chapterCondition);
    }

    /// <summary>
    /// In order: a version of two parts, a path that climbs out of its folder, an absolute path as
    /// a name, groups as a list, two bundles that depend on each other, a null group, and text that
    /// is no JSON.
    /// </summary>
    [Theory]
    [InlineData("{\"Version\":\"1.2\",\"assetBundleGroups\":{}}")]
    [InlineData("{\"Version\":\"1.2.3\",\"assetBundleGroups\":{\"a\":{\"AssetBundles\":{\"../x\":{\"AssetBundleName\":\"../x\"}}}}}")]
    [InlineData("{\"Version\":\"1.2.3\",\"assetBundleGroups\":{\"a\":{\"AssetBundles\":{\"x\":{\"AssetBundleName\":\"/etc/x\"}}}}}")]
    [InlineData("{\"Version\":\"1.2.3\",\"assetBundleGroups\":[]}")]
    [InlineData("{\"Version\":\"1.2.3\",\"assetBundleGroups\":{\"a\":{\"AssetBundles\":{\"x\":{\"AssetBundleName\":\"x\",\"DependenciesBundleNames\":[\"y\"]},\"y\":{\"AssetBundleName\":\"y\",\"DependenciesBundleNames\":[\"x\"]}}}}}")]
    [InlineData("{\"Version\":\"1.2.3\",\"assetBundleGroups\":{\"a\":null}}")]
    [InlineData("<html>")]
    public void A_damaged_version_file_is_refused_whole(string text) => Assert.Null(AssetBundleVersionInfo.Parse(text));
}
