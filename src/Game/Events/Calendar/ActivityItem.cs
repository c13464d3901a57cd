namespace Petalwheel.Events;

/// <summary>One run of an event: seen from its first time to its last, played between the two in the middle. All are seconds of the server's clock.</summary>
public sealed class ActivityItem
{
    public string activity_id;
    public int activity_type, activity_id_int, activity_show_start, activity_start, activity_end, activity_show_end, activity_state;

    public ActivityItem(JsonTree run)
    {
        activity_id = run["activity_id"].Text;
        _ = int.TryParse(activity_id, out activity_id_int);
        activity_type = run["activity_type"].Int;
        activity_show_start = run["activity_show_start"].Int;
        activity_start = run["activity_start"].Int;
        activity_end = run["activity_end"].Int;
        activity_show_end = run["activity_show_end"].Int;
        activity_state = run["activity_state"].Int;
    }

    /// <summary>A run that the game schedules by itself.</summary>
    public ActivityItem(int id, int type, int start, int duration)
    {
        activity_id = id.ToString();
        (activity_id_int, activity_type) = (id, type);
        activity_show_start = activity_start = start;
        activity_end = activity_show_end = start + duration;
    }

    internal bool IsOpen => activity_start < SystemClock.ServerTime && SystemClock.ServerTime < activity_end;

    internal bool IsShown => activity_show_start < SystemClock.ServerTime && SystemClock.ServerTime < activity_show_end;
}
