/*
 * Checks measures taken from shapes: whether a screen is a tall one with a notch, whether a box
 * has a size, and which box holds the pictures below an object.
 */
using System.Numerics;

namespace Petalwheel.Tests.Core;

public class MeasureTests
{
    /// <summary>
    /// The ratio of height to width has a lower and an upper limit: 1559 / 720 is about 2.165 and
    /// counts, 1570 / 720 is about 2.181 and does not.
    /// </summary>
    [Theory]
    [InlineData(720, 1280, false)]
    [InlineData(720, 1559, true)]
    [InlineData(1559, 720, false)]
    [InlineData(720, 1570, false)]
    public void Tall_screens_with_a_notch_are_known_by_their_shape(int width, int height, bool isTall)
    {
        using var game = new TestGame();
        game.Loop.Stage.Fit(new Vector2(width, height), new Vector2(width, height));

        Assert.Equal(isTall, Utils.IsIphoneX());
    }

    [Theory]
    [InlineData(1, 1, 1, false)]
    [InlineData(0, 1, 1, true)]
    [InlineData(1, 1e-7f, 1, true)]
    [InlineData(1, 1, 0, true)]
    public void A_box_needs_a_size_in_each_direction(float x, float y, float z, bool isInvalid) =>
        Assert.Equal(isInvalid, MathUtil.IsBoundsInvalide(new Bounds(Vector3.One, new Vector3(x, y, z))));

    [Fact]
    public void The_box_of_an_object_holds_all_its_pictures_and_is_seen_from_the_object()
    {
        using var game = new TestGame();
        game.Loop.Assets.Add("Leaf.svg", """<svg width="128" height="256"/>""");
        var bush = new SceneObject("Bush");
        bush.Place.Position = new Vector3(10, 20, 30);
        Assert.Equal(default, GameObjectUtil.GetGameObjectBounds(bush));

        AddLeaf(new Vector3(-2, 0, 0));
        AddLeaf(new Vector3(3, 1, 4)).Active = false;
        AddLeaf(Vector3.Zero).Get<SpriteView>()!.Sprite = null;

        // A leaf of 128 by 256 pixels measures 1 by 2, so x runs from -2.5 to 3.5 and y from -1 to
        // 2. The inactive leaf counts, and the place of the bush does not.
        Assert.Equal(new Bounds(new Vector3(0.5f, 0.5f, 2), new Vector3(6, 3, 4)), GameObjectUtil.GetGameObjectBounds(bush));

        SceneObject AddLeaf(Vector3 at)
        {
            var leaf = new SceneObject("Leaf", bush);
            leaf.Place.LocalPosition = at;
            leaf.Add<SpriteView>().Sprite = game.Loop.Pictures.Get("Leaf");
            return leaf;
        }
    }
}
