/*
 * Checks the callbacks of asynchronous loading: who is told, when and in what order. The tests
 * collect the calls in a list or counter, and game.Finish runs the game until the condition
 * wrapped by Until holds. IsOpen looks into the bundle cache and is shared with BundleTests.
 */
using Petalwheel.Boot;

namespace Petalwheel.Tests.Boot;

public sealed class LoaderTests
{
    [Fact]
    public void Everyone_who_waits_for_a_bundle_is_told_once_in_turn_and_finds_it_open()
    {
        using var game = new PackedGame();
        List<string> told = [];
        AssetModule.Instance.LoadAssetBundleAsync("uis/functionuis/tips", (_, bundle) => told.Add($"first {bundle?.Name} {IsOpen("uis/functionuis/tips")} {IsOpen("texture/ui")}"));
        AssetModule.Instance.LoadAssetBundleAsync("uis/functionuis/tips", (_, _) => told.Add("second"));
        Res.instance.LoadResourcesAsync<Sprite>("Texture/Ui/coin", sprite => told.Add($"third {sprite?.Name}"));
        Res.instance.LoadResourcesAsync<Sprite>("Nowhere/coin", sprite => told.Add(sprite is null ? "nothing" : "?"));
        // A path that does not exist is answered within the call itself, while the others wait for
        // the game to run.
        Assert.Equal(["nothing"], told);

        game.Finish(Until(() => told.Count == 4));
        AssetModule.Instance.LoadAssetBundleAsync("texture/ui", (name, _) => told.Add(name));

        // The sprite's place among the answers is not fixed, so it is filtered out and checked
        // separately; Skip drops "nothing". The bundle asked for last is already open and answers
        // at once.
        Assert.Equal(["first uis/functionuis/tips True True", "second", "texture/ui"], told.Where(line => line != "third coin").Skip(1));
        Assert.Contains("third coin", told);
    }

    [Fact]
    public void Opening_many_bundles_tells_how_far_it_is_and_goes_on_without_those_that_are_missing()
    {
        using var game = new PackedGame();
        game.Expect("no/such/bundle is Null");
        List<float> progress = [];
        var ends = 0;

        AssetModule.Instance.PreloadAssetBundles(["audios/base", "no/such/bundle", "audios/base"], progress.Add, () => ends++);
        Assert.Equal(0, ends);
        game.Finish(Until(() => ends > 0));
        AssetModule.Instance.PreloadAssetBundles([], progress.Add, () => ends++);
        game.Finish(Until(() => ends > 1));

        // The repeated name counts once and the missing one still counts as a step, so two names
        // give 0.5 and 1. The empty list adds no progress but still ends.
        Assert.Equal([0.5f, 1], progress);
        Assert.True(IsOpen("audios/base"));
    }

    internal static bool IsOpen(string bundle) => AssetAdapter.AssetAdapterEvents.GetCachedAssetBundle.SafeInvoke(bundle) is not null;

    internal static IEnumerator<Wait> Until(Func<bool> holds)
    {
        yield return Wait.Until(holds);
    }
}
