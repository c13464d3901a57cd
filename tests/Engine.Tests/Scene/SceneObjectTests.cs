/*
 * Checks the life of scene objects and their components: switching on and off, copying,
 * destroying, changing parents and loading scenes. Tests open a TestHost before they create
 * objects, then act on the tree directly. Activation and copying take effect inside the call and
 * are checked without a frame, while scene loads and the final removal of destroyed objects need
 * frames to pass. The private components at the end either record what happens to them or provoke
 * hard cases by moving, destroying or switching off their own object in a callback.
 */
using System.Numerics;
using CsCheck;

namespace Petalwheel.Engine.Tests;

public class SceneObjectTests
{
    [Fact]
    public void Enabled_and_disabled_alternate_whatever_is_done_to_the_tree()
    {
        // A deed is an action from 0 to 5 and two places in the list of twelve; 300 random
        // sequences of 1 to 60 deeds are tried, one after another on one thread.
        Gen.Select(Gen.Int[0, 5], Gen.Int[0, 11], Gen.Int[0, 11]).Array[1, 60].Sample(deeds =>
        {
            using var host = new TestHost();
            var things = new List<SceneObject>();
            for (var i = 0; i < 12; i++)
            {
                // The first three are roots and the others hang below things[i / 3]: 3 to 5 under
                // 1, 6 to 8 under 2 and 9 to 11 under 3, which makes three levels.
                things.Add(new SceneObject($"{i}", i < 3 ? null : things[i / 3]));
                things[i].Add<Alternating>();
            }

            foreach (var (deed, one, other) in deeds)
            {
                switch (deed)
                {
                    case 0: things[one].Active = !things[one].Active; break;
                    case 1: things[one].SetParent(things[other]); break;
                    case 2: things[one].Get<Alternating>()?.Enabled ^= true; break;
                    case 3: things[one].Destroy(); break;
                    // The entry replaced here is not destroyed, only dropped from the list, so the
                    // checks inside its Alternating go on but the last loop passes it by.
                    case 4 when things[one].IsAlive: things[other] = things[one].Copy(); break;
                    case 5: host.Frame(); break;
                }
            }

            foreach (var thing in things.Where(thing => thing.IsAlive))
                Assert.Equal(thing.IsActiveInTree && thing.Get<Alternating>()!.Enabled, thing.Get<Alternating>()!.IsOn);
        }, iter: 300, threads: 1);
    }

    [Fact]
    public void Nobody_is_passed_over_when_a_step_rearranges_the_others()
    {
        using var host = new TestHost();
        var parent = new SceneObject("Parent") { Active = false };
        foreach (var name in (string[])["One", "Two", "Three"])
        {
            var child = new SceneObject(name, parent);
            // Fleeting comes before Alternating, so each child changes the order of its siblings
            // and loses a component while the activation is still going through them.
            child.Add<Fleeting>();
            child.Add<Alternating>();
        }

        var copy = parent.Copy();
        copy.Active = true;

        Assert.All(copy.Children, child => Assert.True(child.Get<Alternating>()!.IsOn));
    }

    [Fact]
    public void A_copy_has_the_present_values_its_own_lists_and_references_into_itself()
    {
        using var host = new TestHost();
        var outside = new SceneObject("Outside");
        var original = new SceneObject("Original");
        var child = new SceneObject("Child", original);
        var holder = original.Add<Holder>();
        holder.Number = 7;
        holder.Inside = child;
        holder.Outside = outside;
        holder.Many.Add(child);
        holder.Fixed = [child, outside];
        holder.Note = new Note { Target = child, Text = "hello" };
        holder.Rung += () => holder.Number++;

        var copy = original.Copy().Get<Holder>()!;
        copy.Many.Add(outside);
        // The handler captured the original holder, and both numbers are still 7 afterwards, so a
        // copy does not take over the handlers of a signal.
        copy.Rung.Raise();

        Assert.Equal(7, copy.Number);
        Assert.Equal(7, holder.Number);
        // A reference to something inside the copied tree leads to its counterpart in the copy,
        // also from within a Note; one that points outside stays as it was.
        Assert.Same(copy.Object.Child("Child"), copy.Inside);
        Assert.Same(copy.Inside, copy.Note!.Target);
        Assert.Same(outside, copy.Outside);
        Assert.Equal([copy.Inside!, outside], copy.Many);
        Assert.Equal([child], holder.Many);
        Assert.Equal([copy.Inside!, outside], copy.Fixed);
    }

    [Fact]
    public void What_is_saved_switched_off_is_created_at_its_first_activation()
    {
        using var host = new TestHost();
        var original = new SceneObject("Original");
        new SceneObject("Hidden", original) { Active = false }.Add<Holder>();

        var copy = original.Copy();
        var hidden = copy.Child<Holder>("Hidden")!;
        // Copying a switched-off object does not call OnCreated. The first activation does, and
        // later ones do not repeat it.
        Assert.Equal(0, hidden.Created);

        hidden.Object.Active = true;
        hidden.Object.Active = false;
        hidden.Object.Active = true;
        Assert.Equal(1, hidden.Created);
    }

    [Fact]
    public void What_switches_itself_off_as_it_is_created_stays_off()
    {
        using var host = new TestHost();
        var original = new SceneObject("Original");
        new SceneObject("Shy", original) { Active = false }.Add<Shy>();

        var shy = original.Copy().Child("Shy")!;
        // OnCreated runs inside this assignment and sets Active back to false; the activation
        // under way must not override that.
        shy.Active = true;
        Assert.Equal((false, false), (shy.Active, shy.IsActiveInTree));
    }

    [Fact]
    public void A_destroyed_object_is_gone_at_once_and_inert_but_counted_until_the_frame_ends()
    {
        using var host = new TestHost();
        var parent = new SceneObject("Parent");
        var child = new SceneObject("Child", parent);
        var holder = child.Add<Holder>();

        child.Destroy();
        child.Active = true;
        child.Place.LocalPosition = Vector3.One;

        Assert.False(child.Exists());
        Assert.False(holder.Exists());
        // Looking up by name passes the dead child over, while Children still counts it until the
        // frame ends.
        Assert.Null(parent.Child("Child"));
        Assert.Single(parent.Children);
        Assert.Equal(Vector3.Zero, child.Place.LocalPosition);

        host.Frame();
        Assert.Empty(parent.Children);
    }

    [Fact]
    public void The_second_of_what_there_may_be_only_one_of_goes_without_a_trace()
    {
        using var host = new TestHost();
        host.Loop.Scenes.Build = static _ => true;
        // One is static and outlives a host, so it is cleared before the objects are made.
        Only.One = null;
        var (one, two) = (new SceneObject("One").Add<Only>(), new SceneObject("Two").Add<Only>());

        host.Loop.Scenes.Load("Other");
        host.Run(0.1);

        // Two destroys itself in OnCreated and gets neither OnStarted nor Update. One has been
        // kept, so it outlives the load of the other scene.
        Assert.Equal((true, false, 0), (one.Exists(), two.Exists(), two.Steps));
        Assert.Equal([one.Object], host.Loop.Scenes.Everything());
    }

    [Fact]
    public void Turns_read_as_written_and_world_places_survive_a_new_parent()
    {
        using var host = new TestHost();
        var parent = new SceneObject("Parent");
        parent.Place.LocalTurn = new Vector3(20, 170, 300);
        parent.Place.LocalPosition = new Vector3(3, 4, 5);
        parent.Place.LocalScale = new Vector3(2);
        var child = new SceneObject("Child");
        child.Place.LocalPosition = new Vector3(1, 2, 3);
        child.Place.LocalTurn = new Vector3(0, 90, 0);

        child.SetParent(parent);

        // The three angles come back as written, though others could describe the same rotation.
        // The child's world values are calculated, so Near compares them with a tolerance.
        Assert.Equal(new Vector3(20, 170, 300), parent.Place.LocalTurn);
        Near(new Vector3(1, 2, 3), child.Place.Position);
        Near(new Vector3(1, 0, 0), Vector3.Transform(Vector3.UnitZ, child.Place.Rotation));
        Near(Vector3.One, child.Place.WorldScale);
    }

    [Fact]
    public void All_components_of_a_copy_run_when_one_moves_it_to_the_lasting_scene_as_it_is_made()
    {
        using var host = new TestHost();
        var original = new SceneObject("Original");
        original.Add<Settler>();
        original.Add<Alternating>();

        // Settler moves the copy to the lasting scene from OnCreated, while its components are
        // still being brought up; Alternating, which follows it, must not be left out.
        Assert.True(original.Copy().Get<Alternating>()!.IsOn);
    }

    static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 1e-4, $"{actual} is not {expected}");

    [Fact]
    public void A_scene_that_fails_leaves_nothing_behind_and_room_for_the_next()
    {
        using var host = new TestHost();
        // The object is made before its name is tested, so Bad throws with a root already in the
        // scene, and that root must not remain.
        host.Loop.Scenes.Build = static name => new SceneObject(name).Name == "Good" ? true : throw new InvalidOperationException("no ground");
        host.Expect("no ground");
        host.Expect("There is no scene Bad");

        foreach (var name in new[] { "Bad", "Good" })
        {
            var load = host.Loop.Scenes.Load(name);
            host.Run(0.1);
            // A load that failed is done too, so whoever waits for it can go on.
            Assert.True(load.IsDone);
        }

        Assert.Equal(["Good"], host.Loop.Scenes.Everything().Select(static root => root.Name));
    }

    sealed class Alternating : Component
    {
        /// <summary>
        /// If this were copied, the copy of an enabled component would start as on, and its first
        /// OnEnabled would fail the check.
        /// </summary>
        [NotCopied] public bool IsOn;

        protected override void OnEnabled()
        {
            Assert.False(IsOn);
            IsOn = true;
        }

        protected override void OnDisabled()
        {
            Assert.True(IsOn);
            IsOn = false;
        }
    }

    sealed class Fleeting : Component
    {
        protected override void OnEnabled()
        {
            Object.MoveToFront();
            // Removes only this component; the object and its Alternating stay.
            Destroy();
        }
    }

    sealed class Shy : Component
    {
        protected override void OnCreated() => Object.Active = false;
    }

    sealed class Only : Component
    {
        public static Only? One;
        public int Steps;

        protected override void OnCreated()
        {
            if (One.Exists())
            {
                Object.Destroy();
                return;
            }

            One = this;
            Loop.Scenes.Keep(Object);
        }

        protected override void OnStarted() => Steps++;
        protected override void Update() => Steps++;
    }

    sealed class Settler : Component
    {
        protected override void OnCreated() => Loop.Scenes.Keep(Object);
    }

    sealed class Holder : Component
    {
        public int Number;
        [NotCopied] public int Created;
        public SceneObject? Inside, Outside;
        public readonly List<SceneObject> Many = [];
        public IReadOnlyList<SceneObject> Fixed = [];
        public Note? Note;
        public Signal Rung = new();

        protected override void OnCreated() => Created++;
    }

    [Record]
    sealed class Note
    {
        public SceneObject? Target;
        public string Text = "";
    }
}
