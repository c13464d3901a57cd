/*
 * Swaps open eyes and closed lids on a figure in an endless routine, begun at each enabling.
 */
namespace Petalwheel.Avatar;

/// <summary>Closes the eyes of a figure for a moment, every few seconds.</summary>
public sealed class AvatarBlink : Component
{
    const string Open = "eyes", Closed = "lids";
    const double Shut = 0.12, Shortest = 3, Longest = 5;

    [Bind("Figure")] SheetFigure figure = null!;

    protected override void OnEnabled()
    {
        // Ends a routine from an earlier enabling, so that two never run at once.
        StopRoutines();
        Run(Blink());
    }

    IEnumerator<Wait> Blink()
    {
        while (true)
        {
            Show(isOpen: true);
            // A draw of 0.5 gives 3 + 0.5 * 2 = 4 seconds.
            yield return Wait.Seconds(Shortest + Loop.Random.NextDouble() * (Longest - Shortest));
            Show(isOpen: false);
            yield return Wait.Seconds(Shut);
        }
    }

    void Show(bool isOpen)
    {
        figure.Hide(Open, !isOpen);
        figure.Hide(Closed, isOpen);
    }
}
