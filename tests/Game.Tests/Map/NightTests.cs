/*
 * Tests when the villa is dark and which lamps shine, through the evening, night and day modes of
 * DayCycleController. Darkness is read from the camera and the light of a lamp from its sprite, so
 * the checks concern what is seen. Each test finishes its tasks or sets its chapter before
 * entering the villa.
 */
using Petalwheel.Map;
using Petalwheel.Story;

namespace Petalwheel.Tests.Map;

public sealed class NightTests : IDisposable
{
    readonly TestGame game = new();

    public NightTests() => StorageManager.Instance.Init();

    /// <summary>
    /// A camera without a grade counts as 0, the same as full daylight.
    /// </summary>
    static float Darkness => MapManager.Camera!.Grade?["_Weight"] ?? 0;

    public void Dispose() => game.Dispose();

    [Fact]
    public void In_the_evening_only_lamps_are_not_chosen_in_daylight()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList([10001, 10002]);
        game.EnterVilla();
        DayCycleController.Instance.ChangeToEvening(0);
        Assert.Equal((true, true, false), (Darkness > 0, Shines("HallLamp"), Shines("KitStove")));

        // Choosing this piece turns the evening into day until the screen is hidden. Piece 1002 is
        // chosen next and the evening stays.
        Choose(1001);
        Assert.Equal((0, false), (Darkness, Shines("HallLamp")));
        game.Screens.HideUI(UIModuleEnum.UISetSkin, immediately: true);
        game.Run(1);
        Assert.True(Darkness > 0);
        Choose(1002);
        Assert.Equal((true, true), (Darkness > 0, Shines("HallLamp")));

        void Choose(int piece)
        {
            UISetSkin.Open(piece);
            game.Run(1);
        }
    }

    [Fact]
    public void A_lamp_shines_and_what_carries_it_does_not()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList([10001, 10002]);
        game.EnterVilla();
        var lamp = MapManager.viewRoot!.GetObj("HallLamp")!.Object;
        DayCycleController.Instance.ChangeToNightMode(0);
        var arm = lamp.Child("Post")!.Get<SpriteView>()!;
        // Both parts have a sprite, but only the lamp itself has the look Fade; the post that
        // carries it has none.
        Assert.Equal(("Fade", null, true), (lamp.Get<SpriteView>()!.Look?.Name, arm.Look?.Name, arm.Sprite is not null));

        lamp.Get<MapViewObject>()!.PlayAnimShake();
        game.Run(0.1);
        game.Root = lamp;
        Assert.True(game.IsInFront("Post", "HallLamp_0"));

        DayCycleController.Instance.ChangeToDayMode(0);
        Assert.Null(arm.Sprite);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(21)]
    public void Night_is_only_in_a_story_whatever_the_clock_says(int hour)
    {
        game.DeviceTime = new DateTimeOffset(2026, 6, 1, hour, 30, 0, game.DeviceTime.Offset);
        // The chapter is written to storage directly, so Refresh has to run before the villa is
        // entered.
        StorageManager.Instance.GetStorage<StorageTaskInfo>().ChapterId = 5;
        DataManager.taskInfo.Refresh();
        game.EnterVilla();
        Assert.Equal(0, Darkness);
        CutsceneManager.Play("T_task10050");
        game.Run(1);
        Assert.Equal(1, Darkness);

        CutsceneManager.StopAll();
        game.Run(1);
        Assert.Equal(0, Darkness);
    }

    [Fact]
    public void Lamps_put_out_for_a_story_shine_again_the_next_night()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList([10001, 10002]);
        game.EnterVilla();
        // The flag holds for one night only: after a change to day and back the lamp shines
        // without the flag being cleared here.
        DayCycleController.Instance.AreLampsOut = true;
        DayCycleController.Instance.ChangeToNightMode(0);
        Assert.Equal((1, false), (Darkness, Shines("HallLamp")));

        DayCycleController.Instance.ChangeToDayMode(0);
        DayCycleController.Instance.ChangeToNightMode(0);
        Assert.True(Shines("HallLamp"));
    }

    /// <summary>
    /// Single makes the test fail if the thing has no light or more than one.
    /// </summary>
    static bool Shines(string thing) => MapManager.viewRoot!.Object.GetAllBelow<NightModeLight>().Single(light => light.ObjId == thing).Object.Get<SpriteView>()!.Alpha > 0;
}
