/*
 * Checks how long the effects of PlayEffectManager last, both standing and flying, by looking at
 * effectObj after simulated time has passed.
 */
using System.Numerics;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Wordplay;

public sealed class EffectTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A time of -1 does not run out; one of 2 is over by second 3, unless a callback takes the
    /// object, which then stays.
    /// </summary>
    [Theory]
    [InlineData(-1, false, true)]
    [InlineData(2, false, false)]
    [InlineData(2, true, true)]
    public void An_effect_stays_or_goes_in_its_time_unless_somebody_takes_it_over(float seconds, bool isTaken, bool stays)
    {
        SceneObject? taken = null;
        var effect = New();
        PlayEffectManager.PlayNormalEffect(effect, seconds, isTaken ? thing => taken = thing : null);
        game.Run(1);
        Assert.True(effect.effectObj.Exists());
        game.Run(2);
        Assert.Equal((stays, isTaken), (effect.effectObj.Exists(), taken is not null));
    }

    [Fact]
    public void An_effect_grows_on_its_flight_and_is_gone_at_its_end()
    {
        var effect = New();
        // The scale grows towards 3 in a flight of 1 second, so at 0.9 it has to lie between 2 and
        // 3.
        effect.destScale = new Vector3(3);
        PlayEffectManager.PlayFlyEffect(effect, Vector3.Zero, Vector3.UnitX, 1);
        game.Run(0.9);
        Assert.InRange(effect.effectObj!.Place.LocalScale.X, 2, 3);
        Assert.InRange(effect.effectObj.Place.Position.X, 0.9f, 1);
        game.Run(0.5);
        Assert.False(effect.effectObj.Exists());
    }

    EffectInfo New() => new(PlayEffectManager.EF_tuoWei, game.Screens.TipLayer);
}
