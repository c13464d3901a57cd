/*
 * Checks how looks change what is drawn, by their numbers, their pixels and their copies. Draw
 * adds one more square to the list and returns the packed colour and effects of its last vertex,
 * so a test can compare several calls.
 */
namespace Petalwheel.Engine.Tests;

public class LookTests
{
    readonly DrawList list = new();
    readonly Looks looks = new TestHost().Loop.Looks;

    [Theory]
    [InlineData("Blink", "_BlinkFactor")]
    [InlineData("Night", "_Weight")]
    public void A_number_of_0_leaves_the_picture_as_it_is_and_1_changes_it(string name, string key)
    {
        var look = looks.Find(name)!;
        var plain = Draw(null);

        look[key] = 1;
        Assert.NotEqual(plain, Draw(look));
        look[key] = 0;
        Assert.Equal(plain, Draw(look));
    }

    [Theory]
    [InlineData(1.5f, 0)]
    [InlineData(0.5f, 255)]
    [InlineData(0, 255)]
    public void The_ring_closes_from_the_corners(float radius, int alphaAtTheCorner)
    {
        var look = looks.Find("RiviVavade/BlackScreen")!;
        look["_Radius"] = radius;
        list.Picture(new Brush { Color = Color.Black, Look = look }, Sprite.Plain, new Area(0, 0, 720, 1280));

        var pixels = new SoftPainter().Paint(list, 720, 1280);

        // The first index is the alpha of the corner pixel, the second that of row 640, column
        // 360, the middle of the picture. At a radius of 0.5 only the corner is black, at 0 the
        // middle is too.
        Assert.Equal((alphaAtTheCorner, radius > 0 ? 0 : 255), (pixels[3], pixels[(640 * 720 + 360) * 4 + 3]));
    }

    [Fact]
    public void A_copy_goes_its_own_way()
    {
        var shared = looks.Find("FlowLight")!;
        var own = shared.Copy();

        own["_LightPower"] = 0.2f;

        Assert.Equal((1, 0.2f), (shared.Sweep!.Power, own.Sweep!.Power));
        // Writing to the copy must not even create the key in the look that others share.
        Assert.False(shared.Has("_LightPower"));
    }

    (uint, uint) Draw(Look? look)
    {
        list.Fill(new Brush { Color = Color.Parse("#4080c0"), Look = look }, new Area(0, 0, 9, 9));
        return (list.Vertices[^1].Color, list.Vertices[^1].Effects);
    }
}
