/*
 * Runs tweens against a simulated host whose frames the tests step by hand, and checks where a
 * moved object stands, when callbacks are heard and what is left over. Each test of movement makes
 * its own TestHost, starts tweens on scene objects and lets time pass with Frame, Run or RunUntil,
 * so results depend on the host's clock and not on real time. The table of recipes feeds one
 * theory that replays them at several frame rates; the other tests take up delays, chains,
 * restarts, dying targets and overlapping pushes. The last two call easing and curves directly,
 * without a host.
 */
using System.Numerics;

namespace Petalwheel.Engine.Tests;

public class TweenTests
{
    /// <summary>Movements as the game's screens use them: how long they take, and where they must be after half of that (unless chance decides) and at the end.</summary>
    public static TheoryData<string, Func<SceneObject, Tween>, double, Vector3?, Vector3> Recipes => new()
    {
        { "screen opens", thing => thing.ScaleTo(1, 0.5).From(new(0, 0, 0)).With(Ease.OutBack), 0.5, new(1.0877f), new(1) },
        { "pop-up comes", thing => thing.ScaleTo(1, 1).From(new(0, 0, 0)).With(Ease.OutElastic), 1, new(1.0156f), new(1) },
        { "letter flies into its cell", thing => thing.MoveTo(new Vector3(3, 4, 0), 0.25).After(0.1).With(Ease.Linear), 0.35, new(0.9f, 1.2f, 0), new(3, 4, 0) },
        { "found word again", thing => thing.PunchPosition(new Vector3(10, 0, 0), 0.8, 8, 1).Whole(), 0.8, new(7, 0, 0), new(0) },
        { "word shakes", thing => thing.PunchTurn(new Vector3(0, 0, 25), 1), 1, new(0, 0, 15), new(0) },
        { "wrong word", thing => thing.TurnTo(new Vector3(0, 0, 20), 0.1).ThereAndBack(6), 0.6, new(0, 0, 20), new(0) },
        { "board drops", thing => thing.MoveBy(new Vector3(0, -400, 0), 0.3).After(0.15).Real(), 0.45, new(0, -175, 0), new(0, -400, 0) },
        { "furniture is tapped", thing => thing.ShakeScale(new Vector3(0.3f), 0.3), 0.3, null, new(1) },
        { "phone rings", thing => thing.ShakeTurn(new Vector3(0, 0, 50), 1, 30, 180, fades: false).AddingUp(3), 3, null, new(0) },
        { "prize wheel", thing => thing.TurnBy(new Vector3(0, 0, -45 * 3 - 1097), 9).With(Ease.OutSine), 9, new(0, 0, -871.1556f), new(0, 0, -1232) },
        { "token hops", thing => thing.MoveAlong(Course.Smooth(new(1, 4, 0), new(2, 0, 0)), 0.4).With(Ease.Linear), 0.4, new(1, 4, 0), new(2, 0, 0) },
        { "goods fly at a steady speed", thing => thing.MoveTo(new Vector3(10, 0, 0), 0).AtSpeed(20), 0.5, new(7.5f, 0, 0), new(10, 0, 0) },
    };

    /// <summary>
    /// Half and end follow from the recipe. The letter waits 0.1 and flies 0.25, so at half of 0.35
    /// it has flown 0.075, which is 0.3 of the way to (3, 4, 0). Where no ease is named the numbers
    /// fit OutQuad: the dropping board is then a quarter through its 0.3, 1 - 0.75² = 0.4375, and
    /// 0.4375 * -400 = -175. At speed 20 the 10 units of the goods take 0.5, although the length
    /// given is 0.
    /// </summary>
    [Theory]
    [MemberData(nameof(Recipes))]
    public void Each_movement_arrives_exactly_and_on_time(string name, Func<SceneObject, Tween> start, double seconds, Vector3? half, Vector3 end)
    {
        // The last rate cuts the movement into ten frames, so that the five frames run below end
        // at its half. The other rates rarely divide the length evenly and so test the arrival
        // between two frames.
        foreach (var rate in (double[])[15, 30, 60, 10 / seconds])
        {
            using var host = new TestHost { FrameRate = rate };
            var thing = new SceneObject(name);
            // NaN sorts below all numbers, so a completion that is never heard fails the range
            // check at the end.
            var doneAt = double.NaN;
            host.Frame();
            var begun = host.Clocks.Game;

            start(thing).Then(() => doneAt = host.Clocks.Game);
            for (var frame = 0; frame < 5; frame++)
                host.Frame();

            // The middle is compared only at the rate where five frames are half the time, and
            // only if the recipe names one; shakes pass null because chance decides. The tolerance
            // grows with the distance from zero.
            if (half is { } middle && rate == 10 / seconds)
                Assert.InRange(Vector3.Distance(middle, Reached()), 0, 0.001f * (1 + middle.Length()));

            host.Run(seconds + 0.2);
            // Completion may be noticed up to one frame late, but no earlier than a rounding error
            // before its time. The end itself is compared without tolerance.
            Assert.InRange(doneAt - begun - seconds, -1e-5, 1 / rate);
            Assert.Equal(end, Reached());

            // Reads back the property that the recipe moves. A new recipe that scales or turns
            // must be named here, or its position is compared instead.
            Vector3 Reached() => name switch
            {
                "screen opens" or "pop-up comes" or "furniture is tapped" => thing.Place.LocalScale,
                "word shakes" or "wrong word" or "phone rings" or "prize wheel" => thing.Place.LocalTurn,
                _ => thing.Place.Position,
            };
        }
    }

    /// <summary>
    /// The wait is registered first and still has to be heard second, so the order comes from the
    /// loop and not from who began earlier. RunUntil stops at the first sound, hence both must come
    /// in the same frame.
    /// </summary>
    [Fact]
    public void A_tween_and_a_wait_that_began_together_end_together_the_tween_first()
    {
        using var host = new TestHost();
        var heard = "";
        host.Loop.Routines.After(0.5, () => heard += "wait ");
        new SceneObject("Thing").ScaleTo(2, 0.5).Then(() => heard += "tween ");

        host.RunUntil(() => heard != "", "an end");

        Assert.Equal("tween wait ", heard);
    }

    /// <summary>
    /// The delay of 1 is still running when the thing is put at 6, and at 0.9 it must be there
    /// untouched. At 1.5 half of the linear way from 6 to 10 is done, which gives 8; a start read
    /// too early, at 0, would give 5.
    /// </summary>
    [Fact]
    public void The_start_is_read_when_the_delay_has_passed_and_nothing_is_written_before()
    {
        using var host = new TestHost();
        var thing = new SceneObject("Thing");
        thing.MoveTo(new Vector3(10, 0, 0), 1).After(1).With(Ease.Linear);

        host.Run(0.5);
        thing.Place.Position = new Vector3(6, 0, 0);
        host.Run(0.4);
        Assert.Equal(6, thing.Place.Position.X);

        host.Run(0.6);
        Assert.Equal(8, thing.Place.Position.X, 2);
    }

    /// <summary>
    /// The value is there before any frame has run, while the completion waits for the next frame,
    /// so that a caller can still add Then after the call.
    /// </summary>
    [Fact]
    public void Zero_length_writes_at_once_and_tells_at_the_next_step()
    {
        using var host = new TestHost();
        var thing = new SceneObject("Thing");
        var done = false;

        thing.ScaleTo(3, 0).Then(() => done = true);

        Assert.Equal(3, thing.Place.LocalScale.X);
        Assert.False(done);
        host.Frame();
        Assert.True(done);
    }

    /// <summary>
    /// Both tweens would end at 0.5 and are disturbed at 0.2. Destroying the target drops the
    /// completion, whereas hiding it does not hold the tween back.
    /// </summary>
    [Fact]
    public void A_dying_target_ends_its_tween_silently_and_a_hidden_one_arrives()
    {
        using var host = new TestHost();
        var (dying, hidden) = (new SceneObject("Dying"), new SceneObject("Hidden"));
        var heard = "";
        dying.ScaleTo(2, 0.5).Then(() => heard += "dying");
        hidden.ScaleTo(2, 0.5).Then(() => heard += "hidden");

        host.Run(0.2);
        dying.Destroy();
        hidden.Active = false;
        host.Run(0.5);

        Assert.Equal("hidden", heard);
    }

    /// <summary>
    /// Rounds of 0.3 follow each other for 3.05 in all, which makes about ten. The handle of the
    /// first round is long done when Kill and Restart are called on it, and neither may touch the
    /// round that runs by then.
    /// </summary>
    [Fact]
    public void A_completion_may_start_over_and_an_old_handle_harms_nobody()
    {
        using var host = new TestHost();
        var thing = new SceneObject("Thing");
        var rounds = 0;
        var first = Round();

        host.Run(2.05);
        first.Kill();
        first.Restart();
        host.Run(1);

        Assert.Equal(10, rounds, 1.0);
        Assert.False(first.IsAlive);

        // Starts the next round from within the completion of the last one, so the tween list
        // changes while it is being worked through. The goal alternates between 1 and 2.
        Tween Round() => thing.ScaleTo(rounds % 2 + 1, 0.3).Then(() =>
        {
            rounds++;
            Round();
        });
    }

    /// <summary>
    /// Finish is called from inside each kind of callback in turn. Whichever it is, the completion
    /// must come exactly once, even when Finish is called by the completion itself, and the tween
    /// must end at 2 and leave the list.
    /// </summary>
    [Theory]
    [InlineData("started")]
    [InlineData("stepped")]
    [InlineData("looped")]
    [InlineData("done")]
    public void A_callback_may_finish_its_own_tween(string when)
    {
        using var host = new TestHost();
        var thing = new SceneObject("Thing");
        var (tween, done) = (thing.ScaleTo(2, 0.2).Repeating(3), 0);
        tween.WhenStarted(() => Hear("started")).WhenStepped(() => Hear("stepped")).WhenLooped(() => Hear("looped")).Then(() =>
        {
            done++;
            Hear("done");
        });

        host.Run(1);

        Assert.Equal((1, 2, 0), (done, thing.Place.LocalScale.X, host.Loop.Tweens.Count));

        void Hear(string now)
        {
            // Lets through the one callback under test; the others are attached as well but do
            // nothing.
            if (now != when)
                return;

            tween.Play();
            tween.Finish();
        }
    }

    /// <summary>
    /// The joined move runs beside the first scaling and ends at 0.1, before it, hence b before a.
    /// Then c follows at 0.3 and d at 0.5. The endless chain takes 0.5 a round and blinks at 0.25,
    /// 0.75, 1.25 and 1.75, so four times within 2.1.
    /// </summary>
    [Fact]
    public void A_chain_plays_in_order_and_an_endless_one_begins_again()
    {
        using var host = new TestHost();
        var thing = new SceneObject("Thing");
        var heard = "";
        var done = 0;
        host.Loop.Tweens.Chain()
            .Append(thing.ScaleTo(2, 0.2).Then(() => heard += "a"))
            .Join(thing.MoveTo(Vector3.One, 0.1).Then(() => heard += "b"))
            .Wait(0.1).Call(() => heard += "c")
            .Append(thing.ScaleTo(1, 0.2).Then(() => heard += "d"))
            .Then(() => done++);
        var blinks = 0;
        host.Loop.Tweens.Chain().Wait(0.25).Call(() => blinks++).Wait(0.25).Endless();

        host.Run(2.1);

        Assert.Equal("bacd", heard);
        Assert.Equal(1, done);
        Assert.Equal(4, blinks);
        Assert.Equal(Vector3.One, thing.Place.LocalScale);
    }

    [Fact]
    public void A_call_at_the_beginning_of_a_chain_comes_once_a_round()
    {
        using var host = new TestHost();
        var rounds = 0;
        host.Loop.Tweens.Chain().Call(() => rounds++).Wait(0.5).Endless();

        // With the clock stopped, frames pass but no time does. The call must come once and not
        // again with each frame.
        host.Clocks.Scale = 0;
        host.Run(1);
        Assert.Equal(1, rounds);

        host.Clocks.Scale = 1;
        host.Run(2.1);
        // Rounds begin anew at 0.5, 1, 1.5 and 2, which adds four to the first.
        Assert.Equal(5, rounds);
    }

    [Fact]
    public void A_chain_ends_silently_with_what_it_moves()
    {
        using var host = new TestHost();
        var thing = new SceneObject("Thing");
        var heard = 0;
        var chain = host.Loop.Tweens.Chain().Append(thing.ScaleTo(2, 0.5)).Append(thing.ScaleTo(0, 0)).Call(() => heard++).Then(() => heard++);
        // A tween of zero length writes at once when it stands alone, but inside a chain it has to
        // wait for its turn, so the scale is still 1 here.
        Assert.Equal(1, thing.Place.LocalScale.X);

        host.Run(0.2);
        thing.Destroy();
        host.Run(1);

        // Neither the chain's Call nor its Then is heard, yet the chain counts as done.
        Assert.Equal((0, true), (heard, chain.IsDone));
    }

    [Fact]
    public void A_rolling_number_goes_on_to_another_end_from_where_it_is()
    {
        using var host = new TestHost();
        var shown = new List<double>();
        var roll = host.Loop.Tweens.Number(0, 100, 1, shown.Add).With(Ease.Linear);

        host.Run(0.5);
        // The number stands near 50 when its goal changes. The next value heard must go on from
        // there: one below 50 would mean a jump back towards 0.
        roll.RestartTo(new Amounts(200));
        var next = shown.Count;
        host.Run(1.1);

        Assert.InRange(shown[next], 50, 60);
        Assert.Equal(200, shown[^1]);
    }

    /// <summary>
    /// Frames of 0.1 show the swings one by one. Those forward are 10 and 5; the one backward is
    /// half of the 7.5 between them, in line with the 0.5 passed last. The fourth frame is the end,
    /// and the fifth shows that it stays at rest.
    /// </summary>
    [Fact]
    public void A_punch_swings_ever_less_to_both_sides_and_ends_where_it_began()
    {
        using var host = new TestHost { FrameRate = 10 };
        var thing = new SceneObject("Thing");
        thing.PunchPosition(new Vector3(10, 0, 0), 0.4, 10, 0.5);
        var seen = new List<float>();

        for (var i = 0; i < 5; i++)
        {
            host.Frame();
            seen.Add(MathF.Round(thing.Place.Position.X, 3));
        }

        Assert.Equal([10, -3.75f, 5, 0, 0], seen);
    }

    /// <summary>
    /// A push lasts 0.4 and the next comes after 0.07, so each begins while the size is still off.
    /// If a push took that size for its resting place, the icon would end bigger or smaller than 1.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Something_that_is_pushed_again_and_again_keeps_its_size(bool replaces)
    {
        using var host = new TestHost { FrameRate = 60 };
        var icon = new SceneObject("Icon");
        for (var coin = 0; coin < 5; coin++)
        {
            var push = icon.PunchScale(new Vector3(0.3f), 0.4);
            if (replaces)
                push.Replacing();

            host.Run(0.07);
        }

        host.Run(1);

        Assert.Equal(Vector3.One, icon.Place.LocalScale);
    }

    [Fact]
    public void A_won_board_may_go_while_everything_flies()
    {
        using var host = new TestHost();
        var (board, counter) = (new SceneObject("Board"), new SceneObject("Counter"));
        int arrived = 0, called = 0, lost = 0;
        for (var i = 0; i < 100; i++)
        {
            var cell = new SceneObject("Cell", board);
            // These punches end between 0.3 and 1.29, and the board goes at about 1, so some 70 of
            // them are heard.
            cell.PunchScale(new Vector3(0.2f), 0.3 + i * 0.01).Then(() => lost++);
            // These would end from 1.1 on, after the board has gone with its cells, so none may be
            // heard. Without that rule the count would reach 200.
            cell.MoveTo(new Vector3(0, 9, 0), 1.1 + i * 0.01).Then(() => lost++);
            // The counter is no child of the board, so all hundred must arrive, although they move
            // the same scale at the same time.
            counter.ScaleTo(2, i * 0.02).Then(() => arrived++);
        }

        for (var i = 0; i < 20; i++)
            host.Loop.Routines.After(i * 0.1, () => called++);

        counter.ScaleTo(1, 1).Then(board.Destroy);
        host.Run(3);

        Assert.Equal((100, 20), (arrived, called));
        Assert.InRange(lost, 60, 100);
        Assert.Equal(0, host.Loop.Tweens.Count);
    }

    [Fact]
    public void Steady_tweens_allocate_nothing()
    {
        using var host = new TestHost();
        for (var i = 0; i < 100; i++)
            new SceneObject("Thing").TurnBy(new Vector3(0, 0, 360), 1).Repeating();

        // The first second takes in what is allocated only once. The three measured after it
        // include the turn of each tween into its next rounds.
        host.Run(1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        host.Run(3);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// OutBack passes 1 and InElastic falls below 0 on the way, so At must not clamp its result.
    /// InCirc gives 1 - √0.75 = 0.13397.
    /// </summary>
    [Theory]
    [InlineData(Ease.OutQuad, 0.75)]
    [InlineData(Ease.InOutSine, 0.5)]
    [InlineData(Ease.OutBack, 1.0877)]
    [InlineData(Ease.InElastic, -0.015625)]
    [InlineData(Ease.OutBounce, 0.765625)]
    [InlineData(Ease.InCirc, 0.13397)]
    public void Eases_are_where_they_should_be_half_way(Ease ease, double half) => Assert.Equal(half, ease.At(0.5), 4);

    /// <summary>
    /// Keys are pairs of time and value. From 2 at time 1 to 6 at time 3 the slope is 2, so 1.5
    /// gives 3; before the first and after the last key the nearest value holds.
    /// </summary>
    [Fact]
    public void A_curve_through_two_keys_is_a_straight_line_and_constant_outside()
    {
        var curve = Curve.Parse("1 2; 3 6");

        Assert.Equal([2, 2, 3, 4, 6, 6], new[] { 0, 1, 1.5, 2, 3, 9 }.Select(curve.At));
    }
}
