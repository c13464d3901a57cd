namespace Petalwheel.Ui;

public static class TweenExtensions
{
    /// <summary>
    /// For a thing that is turned into the direction of its way. In the last step there is none any more, so in the end it leans as it did before.
    /// </summary>
    public static Tween KeepRotaion(this Tween way, IPlaced thing)
    {
        var (before, last) = (0f, 0f);
        return way.WhenStepped(() => (before, last) = (last, thing.Place.LocalTurn.Z))
            .Then(() => thing.Place.LocalTurn = thing.Place.LocalTurn with { Z = before });
    }
}
