/*
 * Checks how Res lends assets and takes them back. Scene objects are copies: Recycle parks one,
 * and a later LoadResource of the same path hands it out again. Sprites are shared, and Res counts
 * how often each is out. Assets.Add supplies small made-up objects, and Expect announces a logged
 * message before the call that causes it.
 */
using Petalwheel.Boot;

namespace Petalwheel.Tests.Boot;

public sealed class ResTests : TestGame
{
    [Fact]
    public void A_copy_that_was_given_back_is_handed_out_again_as_it_was_left()
    {
        Loop.Assets.Add("Toys/Kite.xml", "<Object><Object name=\"Tail\"/></Object>");

        var kite = Res.LoadResource<SceneObject>("Toys/Kite")!;
        var other = Res.LoadResource<SceneObject>("Toys/Kite")!;
        Assert.NotSame(kite, other);
        Assert.Equal("Kite", kite.Name);

        // Recycling does not reset a copy, so whoever changes one must expect to meet the change
        // again.
        kite.Tag = "torn";
        Assert.True(Res.Recycle(kite));
        Assert.False(kite.IsActiveInTree);
        Expect("not in assetBook");
        Assert.False(Res.Recycle(kite));

        var again = Res.LoadResource<SceneObject>("Toys/Kite");
        Assert.Same(kite, again);
        Assert.True(kite.IsActiveInTree);
        Assert.Equal("torn", kite.Tag);
    }

    [Fact]
    public void What_must_be_fresh_is_made_anew_each_time()
    {
        // The pool attribute opts out of reuse: recycling destroys the copy, and the next load
        // starts with an empty tag.
        Loop.Assets.Add("Toys/Bubble.xml", "<Object pool=\"fresh\"/>");
        var bubble = Res.LoadResource<SceneObject>("Toys/Bubble")!;
        bubble.Tag = "burst";

        Assert.True(Res.Recycle(bubble));

        Assert.Equal((false, ""), (bubble.Exists(), Res.LoadResource<SceneObject>("Toys/Bubble")!.Tag));
    }

    [Fact]
    public void A_shared_asset_is_out_as_often_as_it_was_loaded()
    {
        var coin = Res.LoadResource<Sprite>("Texture/Ui/coin")!;
        Assert.Same(coin, Res.LoadResource<Sprite>("Texture/Ui/coin"));

        // Two loads allow two returns; the third finds nothing on loan and fails.
        Assert.True(Res.Recycle(coin));
        Assert.True(Res.Recycle(coin));
        Expect("not in assetBook");
        Assert.False(Res.Recycle(coin));
    }

    [Fact]
    public void Copies_that_died_elsewhere_are_neither_handed_out_nor_kept_in_mind()
    {
        Loop.Assets.Add("Toys/Kite.xml", "<Object/>");
        var parked = Res.LoadResource<SceneObject>("Toys/Kite")!;
        var lost = Res.LoadResource<SceneObject>("Toys/Kite")!;
        Res.Recycle(parked);
        // One copy dies while parked and the other while on loan. The next load must pass over the
        // dead parked one, and returning the lost one gives false.
        parked.Destroy();
        lost.Destroy();

        Assert.False(Res.Recycle(lost));
        Assert.True(Res.LoadResource<SceneObject>("Toys/Kite")!.IsAlive);
    }

    [Fact]
    public void An_effect_on_a_copy_goes_back_with_it()
    {
        Loop.Assets.Add("Toys/Kite.xml", "<Object/>");
        Loop.Assets.Add("Toys/Sparks.xml", "<Emitter/>");
        var kite = Res.LoadResource<SceneObject>("Toys/Kite")!;
        var sparks = Res.LoadResource<SceneObject>("Toys/Sparks")!;
        sparks.SetParent(kite);

        Res.Recycle(kite);

        // The effect has returned to its own pool although only its parent was recycled. Left
        // attached, it would turn up again on the next kite.
        Assert.Same(sparks, Res.LoadResource<SceneObject>("Toys/Sparks"));
        Assert.Empty(Res.LoadResource<SceneObject>("Toys/Kite")!.Children);
    }

    [Fact]
    public void What_is_missing_or_something_else_is_nothing()
    {
        Assert.Null(Res.LoadResource<Sprite>("Texture/Ui/no-such-picture"));
        // The path exists but holds a picture, so asking for it as a scene object gives null, just
        // as a missing path does.
        Assert.Null(Res.LoadResource<SceneObject>("Texture/Ui/coin"));
        Assert.False(Res.Recycle(null));
    }
}
