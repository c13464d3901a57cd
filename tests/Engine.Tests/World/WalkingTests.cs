/*
 * Checks how ways are found over walkable ground with furniture on it, and how people follow them.
 * Furnish lays out two rooms with GroundShapes that either carry or block; the tests then ask
 * Ground.FindWay directly, or set agents walking and let the host run. FindWay fills the list it
 * is handed with corners up to the goal, or as near to it as can be reached, and returns whether
 * the goal itself was reached.
 */
using System.Numerics;

namespace Petalwheel.Engine.Tests.World;

public sealed class WalkingTests : IDisposable
{
    readonly TestHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_way_leads_around_furniture_and_through_the_door()
    {
        Furnish();
        List<Vector3> way = [];

        Assert.True(host.Loop.Ground.FindWay(new(-8, 0, -3), new(8, 0, -3), way));
        // The wall ends at z = 3, so a corner near x = 0 beyond z = 2 shows that the way bends
        // around it. By that corner it is about 10 + 10 long, against 16 straight through the
        // wall.
        Assert.Contains(way, static corner => MathF.Abs(corner.X) < 1 && corner.Z > 2);
        Assert.Equal(new(8, 0, -3), way[^1]);
        Assert.InRange(Length(new(-8, 0, -3), way), 20, 23);
    }

    [Fact]
    public void A_place_out_of_reach_is_approached()
    {
        Furnish();
        List<Vector3> way = [];

        // This goal is the middle of the table, whose nearest edges are 1 away, so the way must
        // stop just outside. The goal at x = 40 lies off the floor, which ends at x = 10.
        Assert.False(host.Loop.Ground.FindWay(new(-8, 0, -3), new(-5, 0, 0), way));
        Assert.InRange(Vector3.Distance(way[^1], new(-5, 0, 0)), 1, 2.3f);

        Assert.False(host.Loop.Ground.FindWay(new(-8, 0, -3), new(40, 0, 0), way));
        Assert.InRange(way[^1].X, 8, 10);
    }

    [Fact]
    public void What_comes_and_goes_opens_and_closes_ways()
    {
        Furnish();
        List<Vector3> way = [];
        // The chest covers z from 3 to 5 and so fills the door. Nothing calls Rebuild here: the
        // next FindWay must notice by itself that a shape has come or been hidden.
        Block("Chest", 0, 4, 1.2f, 2);
        Assert.False(host.Loop.Ground.FindWay(new(-8, 0, -3), new(8, 0, -3), way));

        host.Loop.Scenes.Find("/Chest", inactiveToo: true)!.Active = false;
        Assert.True(host.Loop.Ground.FindWay(new(-8, 0, -3), new(8, 0, -3), way));
    }

    /// <summary>Ten minutes of four people in two small rooms with one door.</summary>
    [Fact]
    public void Nobody_stands_in_furniture_or_stops_for_good()
    {
        Furnish();
        // A fixed seed gives the same goals in each run, so a failure can be repeated.
        host.Loop.Random = new Random(5);
        var arrivals = new int[4];
        var last = new double[4];
        var people = Enumerable.Range(0, 4).Select(number => Person(number, new(-8 + 5 * number, 0, -3))).ToArray();
        for (var number = 0; number < people.Length; number++)
        {
            // The loop variable is shared by all handlers and would be 4 by the time they run, so
            // each handler gets copies of its own.
            var (own, person) = (number, people[number]);
            person.Arrived += () =>
            {
                arrivals[own]++;
                last[own] = host.Clocks.Game;
                Send(person);
            };
            Send(person);
        }

        for (var second = 0; second < 600; second++)
        {
            host.Run(1);
            Assert.All(people, static person => Assert.True(person.IsOnGround, $"{person} stands in furniture"));
            // Nobody may go longer than a minute without arriving, counted from the start until
            // the first arrival. This finds people who block each other in the door.
            Assert.All(last, time => Assert.InRange(host.Clocks.Game - time, 0, 60));
        }

        Assert.All(arrivals, static count => Assert.InRange(count, 30, 200));

        void Send(MapAgent person)
        {
            Vector3 goal;
            // Draws until a free spot comes up, at least 1 inside the edge of the floor. Goals in
            // furniture could not be reached and might never raise Arrived.
            do
                goal = new(host.Loop.Random.NextSingle() * 18 - 9, 0, host.Loop.Random.NextSingle() * 12 - 6);
            while (!host.Loop.Ground.IsFree(goal));

            person.SetDestination(goal);
        }
    }

    /// <summary>
    /// A hidden person accepts a goal but stays put, and the refused NaN must not replace the goal
    /// set before. From z = -3 to 4 the way is free and straight, hence 7. Shown again, the person
    /// walks there without being told twice.
    /// </summary>
    [Fact]
    public void A_destination_is_kept_while_it_is_hidden()
    {
        Furnish();
        var person = Person(1, new(-8, 0, -3));
        person.Object.Active = false;
        Assert.True(person.SetDestination(new(-8, 0, 4)));
        Assert.False(person.SetDestination(new(float.NaN, 0, 0)));
        host.Run(1);
        Assert.Equal((new(-8, 0, -3), 7), (person.Place.Position, person.RemainingDistance));

        person.Object.Active = true;
        host.RunUntil(() => person.RemainingDistance == 0, "the arrival");
        Assert.InRange(Vector3.Distance(person.Place.Position, new(-8, 0, 4)), 0, 0.06f);
    }

    [Fact]
    public void A_villa_is_measured_within_a_blink()
    {
        Walkable("Villa", 0, 0, 80, 80);
        // Sets a grid of ten by ten, 8 apart, from -36 to 36; i = 37 lands at x = 20, z = -12.
        for (var i = 0; i < 100; i++)
            Block($"Thing {i}", i % 10 * 8 - 36, i / 10 * 8 - 36, 3, 2);

        // The fastest of twenty runs is taken, so that a pause of the machine does not fail the
        // test.
        Assert.InRange(TestHost.Fastest(20, host.Loop.Ground.Rebuild), 0, 15);
    }

    static float Length(Vector3 from, List<Vector3> way)
    {
        var length = 0f;
        foreach (var corner in way)
        {
            length += Vector3.Distance(from, corner);
            from = corner;
        }

        return length;
    }

    /// <summary>Two rooms of 10 by 14 with a wall between them, which has a door at its far end.</summary>
    void Furnish()
    {
        Walkable("Floor", 0, 0, 20, 14);
        // The wall covers z from -7 to 3 and the far wall from 5 to 7, which leaves a door 2 wide
        // around z = 4. The tests count on these numbers.
        Block("Wall", 0, -2, 0.4f, 10);
        Block("Far wall", 0, 6, 0.4f, 2);
        Block("Table", -5, 0, 3, 2);
        Block("Sofa", 5, -1, 4, 1.5f);
        Block("Plant", 4, 4, 1, 1);
    }

    void Walkable(string name, float x, float z, float width, float depth) => Shape(name, x, z, width, depth, blocks: false);

    void Block(string name, float x, float z, float width, float depth) => Shape(name, x, z, width, depth, blocks: true);

    static void Shape(string name, float x, float z, float width, float depth, bool blocks)
    {
        var shape = new SceneObject(name).Add<GroundShape>();
        shape.Place.Position = new(x, 0, z);
        var (right, far) = (width / 2, depth / 2);
        (shape.Outline, shape.Blocks) = ([new(-right, -far), new(right, -far), new(right, far), new(-right, far)], blocks);
    }

    static MapAgent Person(int number, Vector3 place)
    {
        var thing = new SceneObject($"Person {number}");
        thing.Place.Position = place;
        return thing.Add<MapAgent>();
    }
}
