using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// What moves in fixed steps is shown between its last two states, or it would tremble at frame rates other than theirs.
/// </summary>
sealed class BetweenSteps
{
    readonly List<Track> tracks = [];

    public Track Follow(Place place)
    {
        var track = new Track(place) { From = place.LocalPosition, To = place.LocalPosition };
        tracks.Add(track);
        return track;
    }

    public Track? Forget(Track? track)
    {
        if (track is not null)
            tracks.Remove(track);

        return null;
    }

    /// <summary>Puts everything where it truly is, before it moves on.</summary>
    public void BeginStep()
    {
        foreach (var track in tracks)
        {
            track.From = track.To;
            track.Place.ShowAt(track.To);
        }
    }

    public void Show(float share)
    {
        for (var i = tracks.Count - 1; i >= 0; i--)
        {
            var track = tracks[i];
            track.Place.ShowAt(Vector3.Lerp(track.From, track.To, share));
            if (track.From != track.To && track.Place.IsAlive)
                continue;

            track.Place.LoseTrack();
            tracks.RemoveAt(i);
        }
    }

    public sealed class Track(Place place)
    {
        public Place Place => place;
        public Vector3 From, To;
    }
}
