/*
 * Plays the film from the content folder on a test host, through a pause and on to its end, and
 * checks how its children are left.
 */
using System.Numerics;

namespace Petalwheel.Engine.Tests;

public class FilmTests
{
    [Fact]
    public void It_plays_when_it_appears_and_leaves_its_last_picture()
    {
        using var host = new TestHost();
        host.Loop.Assets.AddFolder(TestContent.Folder);
        var film = host.Loop.Assets.Copy("Gallery/Film", Canvas.Make().Object)!.Get<Film>()!;
        var lamp = film.Object.Child<Picture>("Lamp")!;

        host.Run(3);
        Assert.Equal(1, lamp.Alpha);
        Assert.InRange(lamp.Box.AnchoredPosition.X, -100, 100);

        film.Pause();
        // Five seconds pass while paused, yet RunningTime stays at 3, because paused time isn't
        // counted.
        host.Run(5);
        Assert.Equal(3, film.RunningTime, 0.05f);

        film.Play();
        host.Run(4);
        Assert.False(film.IsPlaying);
        Assert.Equal(0, Vector2.Distance(new(250, 140), lamp.Box.AnchoredPosition), 0.01f);
        Assert.Equal(0, film.Object.Child<Text>("Title")!.Alpha);
    }
}
