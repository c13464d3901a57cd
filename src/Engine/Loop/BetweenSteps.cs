using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>Something that moves in fixed steps: a place, or what a camera sees.</summary>
interface IStepped
{
    bool IsAlive { get; }

    /// <summary>Writes what is shown, and nothing else.</summary>
    void ShowAt(Vector3 value);

    void LoseTrack();
}

/// <summary>
/// What moves in fixed steps is shown between its last two states, or it would tremble at frame rates other than theirs.
/// </summary>
sealed class BetweenSteps
{
    readonly List<Track> tracks = [];
    readonly Stack<Track> spares = [];

    public Track Follow(IStepped thing, Vector3 now)
    {
        var track = spares.TryPop(out var spare) ? spare : new Track();
        (track.Thing, track.From, track.To) = (thing, now, now);
        tracks.Add(track);
        return track;
    }

    public Track? Forget(Track? track)
    {
        if (track is not null && tracks.Remove(track))
            Spare(track);

        return null;
    }

    /// <summary>Puts everything where it truly is, before it moves on.</summary>
    public void BeginStep()
    {
        foreach (var track in tracks)
        {
            track.From = track.To;
            track.Thing.ShowAt(track.To);
        }
    }

    public void Show(float share)
    {
        for (var i = tracks.Count - 1; i >= 0; i--)
        {
            var track = tracks[i];
            track.Thing.ShowAt(Vector3.Lerp(track.From, track.To, share));
            if (track.From != track.To && track.Thing.IsAlive)
                continue;

            track.Thing.LoseTrack();
            tracks.RemoveAt(i);
            Spare(track);
        }
    }

    void Spare(Track track)
    {
        track.Thing = null!;
        spares.Push(track);
    }

    public sealed class Track
    {
        public IStepped Thing = null!;
        public Vector3 From, To;
    }
}
