/*
 * Plays one large cutscene asset at different frame rates, by jumping, skipping, replaying and
 * stopping, and compares what is left behind. OutcomeOf runs a given way of playing to its end and
 * lets everything settle, and Places then turns the scene into text, so that two outcomes can be
 * compared as strings. StopHere is an item that stops the cutscene from inside its own timeline.
 * Two further tests read small cutscenes from XML to check how paths to actors are resolved and
 * reported.
 */
using System.Text;
using Petalwheel.Story;

namespace Petalwheel.Tests.Story;

/// <summary>A cutscene with every kind of item, played in every way.</summary>
public class ShowcaseTests
{
    const string Path = "Gallery/Showcase";
    const double UntilAllRests = 8;

    [Fact]
    public void However_it_is_played_it_ends_the_same()
    {
        var expected = OutcomeOf(Forward, 60);

        // Shows that the reference run has really changed something; without it, runs that all did
        // nothing would compare as equal.
        Assert.Contains("Gift off", expected);
        Assert.Equal(expected, OutcomeOf(Forward, 15));
        Assert.Equal(expected, OutcomeOf(static (_, cutscene) =>
        {
            cutscene.Play(false);
            // Jumps to just before the end, so what lies between has to take effect within one
            // leap.
            cutscene.SetRunningTime(cutscene.Duration - 0.01f);
        }));
        Assert.Equal(expected, OutcomeOf(static (game, cutscene) =>
        {
            cutscene.Play(false);
            game.Run(4.5);
            cutscene.Skip();
        }));
        Assert.Equal(expected, OutcomeOf(static (_, cutscene) => cutscene.Replay()));
    }

    /// <summary>Only a new parent stays: the cat on the bench.</summary>
    [Fact]
    public void Back_at_its_beginning_everything_is_as_it_was()
    {
        using var game = new TestGame();
        var cutscene = game.Loop.Assets.Copy(Path)!.Get<Cutscene>()!;
        cutscene.Play(false);
        game.Run(0.2);
        var before = PlacesWithoutCat();

        cutscene.SetRunningTime(11.9f);
        cutscene.SetRunningTime(0.2f);

        Assert.Equal(before, PlacesWithoutCat());

        // Each line of Places begins with the path of its object, so this drops the lines with
        // "Comma" in the path, whose parent stays changed.
        string PlacesWithoutCat() => string.Join('\n', Places(cutscene.Object).Split('\n').Where(static line => !line.Contains("Comma")));
    }

    [Fact]
    public void Stopped_from_inside_any_item_it_leaves_nothing_running()
    {
        // Stops at 0.25, 1, 1.75 and so on up to 11.5, which makes 16 runs, each with a fresh game
        // because a stopped cutscene has already changed its scene.
        for (var moment = 0.25f; moment < 12; moment += 0.75f)
        {
            using var game = new TestGame();
            var cutscene = game.Loop.Assets.Copy(Path)!.Get<Cutscene>()!;
            // The item has to be in place before Play and below the cutscene, because StopHere
            // looks upward for the one it stops.
            var stopper = new SceneObject("Stopper", cutscene.Object.Child("House/Sound")).Add<StopHere>();
            stopper.at = moment;
            var ends = 0;
            cutscene.CutsceneFinished += _ => ends++;

            cutscene.Play(false);
            game.RunUntil(() => cutscene.State == CutsceneState.Inactive, "the stop");
            // Six more seconds give anything still running the time to show itself, for instance
            // by a second end event.
            game.Run(6);

            Assert.Equal(1, ends);
            // Linnet may be hidden only if the stop came before 0.5, and the gift only if it came
            // at 7 or later.
            Assert.True(cutscene.Object.Child("People/Linnet")!.Active || moment < 0.5f);
            Assert.True(cutscene.Object.Child("People/Gift")!.Active || moment >= 7);
            Assert.False(cutscene.Object.GetBelow<Emitter>()!.IsPlaying);
            Assert.Null(cutscene.Object.GetBelow<ViewCamera>()!.Get<Visual>());
        }
    }

    [Fact]
    public void The_scene_is_found_again_by_its_paths()
    {
        using var game = new TestGame();
        game.Loop.Assets.Add("Cutscenes/Test.xml", """
            <Cutscene MapActors="3">
              <Group name="None"><Track><PlayMusic at="2"/></Track></Group>
              <Group name="Calla" actor="@/MapRoot/Actors/3"><Track><SetParent at="1" parent="@/MapRoot/Boat"/><MoveActor at="4" length="2" segmentationRunTime="false"/></Track></Group>
            </Cutscene>
            """);
        var map = new SceneObject("MapRoot");
        var boat = new SceneObject("Boat", map);
        var cutscene = game.Loop.Assets.Copy("Cutscenes/Test")!.Get<Cutscene>()!;
        // This actor comes into being after the cutscene has been read, so its group can find it
        // only through the LoadReference call below.
        var actor = new SceneObject("3", new SceneObject("Actors", map));

        cutscene.LoadReference(clear: true);

        // A group without an actor is listed as "null", and paths appear without the leading "@".
        Assert.Equal(["null", "", "/MapRoot/Actors/3", "", "/MapRoot/Boat", ""], cutscene.ActorIds);
        // The points are sorted, though the item at 2 stands first in the file. The one at 4 is
        // missing because of segmentationRunTime="false".
        Assert.Equal([1, 2], cutscene.timePoint);
        Assert.Equal(actor, cutscene.Object.Child<TrackGroup>("Calla")!.actor);
        Assert.Equal(boat, cutscene.Object.GetBelow<SetParent>()!.parent);
    }

    [Fact]
    public void Who_takes_part_without_being_named_is_told_when_the_file_is_read()
    {
        using var game = new TestGame();
        game.Expect("line 1: MapActors lacks 3, who takes part");
        game.Loop.Assets.Add("Cutscenes/Test.xml", """<Cutscene MapActors="2"><Group actor="@/MapRoot/Actors/3"/><Group actor="@/MapRoot/Actors/2/Head"/></Cutscene>""");

        game.Loop.Assets.Copy("Cutscenes/Test");

        // One message and no more: "Actors/2/Head" lies below actor 2, who is named, and so gives
        // no cause for another.
        Assert.Single(game.Lines, static line => line.Message.Contains("MapActors"));
    }

    static void Forward(TestGame game, Cutscene cutscene) => cutscene.Play(false);

    static string OutcomeOf(Action<TestGame, Cutscene> play, double frameRate = 30)
    {
        using var game = new TestGame { FrameRate = frameRate };
        var cutscene = game.Loop.Assets.Copy(Path)!.Get<Cutscene>()!;
        play(game, cutscene);
        game.RunUntil(() => cutscene.State == CutsceneState.Inactive, "its end");
        game.Run(UntilAllRests);
        return Places(cutscene.Object) + $"music {game.Loop.Speaker.Music?.Clip.Name}";
    }

    /// <summary>How everything stands, looks and moves.</summary>
    static string Places(SceneObject root)
    {
        var text = new StringBuilder();
        // These three branches are compared; others, such as House with its sounds, are left out.
        foreach (var name in (string[])["Hall", "People", "Words"])
            Tell(root.Child(name)!);

        return text.ToString();

        void Tell(SceneObject thing)
        {
            var place = thing.Place;
            // The rounding is part of the comparison: it hides the tiny differences that different
            // frame rates leave in positions and scales.
            text.Append($"{thing.Path} {(thing.Active ? "on" : "off")} {place.Position:0.00} {place.Turn.Y:0} {place.WorldScale.X:0.000}");
            foreach (var part in thing.Components)
            {
                // The first arm that fits wins, so the special kinds must stay ahead of the
                // general Visual arm. A component of no listed kind adds nothing.
                text.Append(part switch
                {
                    Text words => $" '{words.Value}' {words.Color}",
                    Puppet puppet => $" {puppet.Current()?.Name} {puppet.Current(1)?.Name}",
                    Emitter emitter => $" {emitter.IsPlaying}",
                    Visual visual => $" {visual.Color}",
                    MotionPlayer player => $" {player.Current?.Name}",
                    ViewCamera camera => $" {camera.Size:0.00}",
                    _ => "",
                });
            }

            text.AppendLine();
            foreach (var child in thing.Children)
                Tell(child);
        }
    }
}

/// <summary>
/// Stops the cutscene above it in the middle of that cutscene's own update, the hardest moment for
/// cleaning up. It must lie somewhere below a Cutscene.
/// </summary>
sealed class StopHere : TimelineItem
{
    protected override void Trigger() => Object.GetAbove<Cutscene>()!.Stop();
}
