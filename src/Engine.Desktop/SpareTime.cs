namespace Petalwheel.Engine.Desktop;

/// <summary>Clears up young memory while the game waits for its next frame, so that the collector need not stop one.</summary>
sealed class SpareTime(Pictures pictures)
{
    /// <summary>Bytes that make it worthwhile. Of a picture in the making much is still in use that is rubbish a moment later, so it waits for its end.</summary>
    const long Worthwhile = 1_000_000, WorthwhileMeanwhile = 8 * Worthwhile;

    /// <summary>In seconds. It takes half of that, seldom all.</summary>
    const double Needed = 0.006;

    long cleared;
    int clearings;

    public void Use(double seconds)
    {
        if (GC.CollectionCount(0) == clearings)
        {
            if (seconds < Needed || GC.GetTotalAllocatedBytes() - cleared < (pictures.Busy ? WorthwhileMeanwhile : Worthwhile))
                return;

            GC.Collect(0);
        }

        // The collector may also have come by itself since the last frame.
        (cleared, clearings) = (GC.GetTotalAllocatedBytes(), GC.CollectionCount(0));
    }
}
