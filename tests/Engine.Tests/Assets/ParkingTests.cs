/*
 * Checks what parking does to a copy that is still busy. Park moves an object below an inactive
 * holder, ends its routines, timers and tweens and leaves its fields as they are, so that it can
 * be brought back later. Diary records the lifecycle calls and counts frames, which shows what ran
 * and when it stopped.
 */
using System.Numerics;

namespace Petalwheel.Engine.Tests.Assets;

public sealed class ParkingTests
{
    sealed class Diary : Component
    {
        public readonly List<string> Steps = [];
        public int Pages { get; set; }

        public IEnumerator<Wait> Write()
        {
            // Runs without end, so Pages grows with each step and stands still just when something
            // else stops the routine.
            while (true)
            {
                Pages++;
                yield return Wait.Frame;
            }
        }

        protected override void OnCreated() => Steps.Add("created");
        protected override void OnStarted() => Steps.Add("started");
        protected override void OnEnabled() => Steps.Add("enabled");
        protected override void OnDisabled() => Steps.Add("disabled");
    }

    [Fact]
    public void A_parked_copy_rests_and_comes_back_with_its_fields()
    {
        using var host = new TestHost();
        host.Loop.Assets.Classes.Add(typeof(Diary));
        host.Loop.Assets.Add("Screen.xml", """<Object><Diary pages="5"/><Object name="Icon"/></Object>""");
        host.Loop.Assets.Add("Petals.xml", "<Emitter/>");
        var holder = new SceneObject("Holder") { Active = false };
        var screen = host.Loop.Assets.Copy("Screen")!;
        var (diary, icon) = (screen.Get<Diary>()!, screen.Child("Icon")!);
        var petals = host.Loop.Assets.Copy("Petals", icon)!;
        var calls = 0;
        diary.Run(diary.Write());
        // Routine, timer, tweens and chain belong partly to the screen and partly to its child, so
        // parking has to reach the whole tree.
        host.Loop.Routines.Every(0.1, 0.1, () => calls++, icon);
        icon.MoveTo(new Vector3(3, 0, 0), 1);
        icon.ScaleTo(2, 1).ThereAndBack();
        host.Loop.Tweens.Chain().Append(diary.MoveTo(new Vector3(0, 5, 0), 0.4)).Wait(1).Endless();
        host.Run(0.5);
        // Taken before parking: any later growth would mean that something lived on, either in the
        // holder or after the return.
        var (pages, heard) = (diary.Pages, calls);

        Assert.Equal([petals], screen.LentEffects());
        screen.Park(holder);
        host.Run(1);
        screen.SetParent(null);
        host.Run(1);

        Assert.Equal((pages, heard), (diary.Pages, calls));
        // Half-run tweens go to where they would have ended: the move to 3, the scale there and
        // back to 1. The endless chain has no end, so its object returns to its start at 0.
        Assert.Equal((3, 1, 0), (icon.Place.LocalPosition.X, icon.Place.LocalScale.X, screen.Place.LocalPosition.Y));
        // A return from parking enables the copy again but neither creates nor starts it a second
        // time.
        Assert.Equal(["created", "enabled", "started", "disabled", "enabled"], diary.Steps);
    }

    [Fact]
    public void What_begins_when_a_value_arrives_ends_with_it()
    {
        using var host = new TestHost();
        var (list, cell) = (new SceneObject("List"), new SceneObject("Cell"));
        cell.SetParent(list);
        host.Loop.Tweens.Number(0, 1, 5, share =>
        {
            // The share is 1 just at the end, so parking the list reaches this line when it
            // finishes the tween. That starts a new tween on the cell in the middle of the
            // clean-up, and it must be finished too: x is 1 and no tween is left.
            if (share == 1)
                cell.MoveTo(Vector3.UnitX, 1);
        }, list);
        host.Run(0.5);

        list.Park(new SceneObject("Holder") { Active = false });
        host.Frame();

        Assert.Equal((1, 0), (cell.Place.LocalPosition.X, host.Loop.Tweens.Count));
    }
}
