namespace Petalwheel.Core;

/// <summary>What the two numbers mean by which levels know the event they belong to.</summary>
public static class ActivityNames
{
    extension(Int2 activity)
    {
        public ActivityId Kind => (ActivityId)activity.field1;

        /// <summary>The number of its run; for a story pack that of the pack.</summary>
        public int Run => activity.field2;
    }
}
