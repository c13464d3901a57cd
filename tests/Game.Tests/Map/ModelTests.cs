/*
 * Tests that an actor can change its figure without becoming another actor. One way is progress in
 * the tasks, seen in the next scene; the other is a direct call on MapManager, whose effect
 * depends on whether a scene is running. Both tests play the cutscene that the constructor adds
 * after entering the villa.
 */
using System.Numerics;
using Petalwheel.Map;
using Petalwheel.Story;

namespace Petalwheel.Tests.Map;

/// <summary>People of the villa who come to look like somebody else.</summary>
public sealed class ModelTests : IDisposable
{
    const string Oswin = "2";

    readonly TestGame game = new();

    public ModelTests()
    {
        StorageManager.Instance.Init();
        game.EnterVilla();
        // Nine seconds are longer than either test lets the scene run, so it ends only through
        // StopAll.
        game.Loop.Assets.Add("Cutscenes/C/C_long.xml", """<Cutscene duration="9" MapActors="1; 2"/>""");
    }

    static MapViewRoot Villa => MapManager.viewRoot!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Oswin_has_a_new_coat_after_the_first_print_and_wears_it_in_the_next_scene()
    {
        Assert.Equal("oswin", Villa.GetActor(Oswin)!.modelName);

        DataManager.taskInfo.AddTaskIdToFinishedList(10039);
        CutsceneManager.Play("C_long");
        game.Run(0.5);
        Assert.Equal("oswin-coat", Villa.GetActor(Oswin)!.modelName);

        CutsceneManager.StopAll();
        game.Run(0.1);
        Assert.Equal((EState.Walk, "oswin-coat"), (Villa.GetActor(Oswin)!.state, Villa.GetActor(Oswin)!.modelName));
    }

    [Fact]
    public void The_heroine_can_be_another_for_a_scene_and_goes_on_where_she_was()
    {
        CutsceneManager.Play("C_long");
        var heroine = Villa.GetActor(UserInfo.Heroine)!;
        // Place and clip are set by hand, so that losing either of them in the change of figure
        // would be noticed.
        heroine.Place.Position = new Vector3(-9.1f, 0, -13.7f);
        heroine.Play("walkloop");

        MapManager.ChangeModel(UserInfo.Heroine, "young-severine");
        game.Run(0.1);
        Assert.Equal((false, true, "walkloop"), Seen());
        Assert.Equal((EState.Talk, new Vector3(-9.1f, 0, -13.7f)), (heroine.state, heroine.Place.Position));

        CutsceneManager.StopAll();
        game.Run(0.1);
        Assert.Equal((true, false), (Seen().Own, Seen().Other));

        // Outside a scene the other figure stays and the actor walks on, while the change made
        // during the scene was undone by StopAll.
        MapManager.ChangeModelAndSetReadyState(UserInfo.Heroine, "young-severine");
        game.Run(0.1);
        Assert.Equal((EState.Walk, true), (heroine.state, Seen().Other));

        (bool Own, bool Other, string? Clip) Seen() =>
            (heroine.Object.Child("Own")!.Active, heroine.Object.Child("Figure")!.Active, heroine.Object.GetBelow<IClipPlayer>()!.Current?.Clip.Name);
    }
}
