/*
 * Checks what cutscenes do to the villa: its actors, props, music and backdrop, and the door
 * screen laid over it. The constructor enters the villa, and most tests then add a small cutscene
 * as XML, play it by name and look at the scene at chosen moments. Those moments lie between the
 * times written in the XML, so changing one means checking the other. Door, Ladder, Backdrop,
 * ClipOf and Speak look things up afresh at each use, since the villa and its screens change under
 * way.
 */
using System.Numerics;
using Petalwheel.Map;
using Petalwheel.Story;

namespace Petalwheel.Tests.Story;

public sealed class StagingTests : IDisposable
{
    readonly TestGame game = new();

    public StagingTests()
    {
        StorageManager.Instance.Init();
        game.EnterVilla();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Who_speaks_also_speaks_in_the_villa_while_the_others_listen()
    {
        DataManager.userInfo.Stars = 3;
        DataManager.taskInfo.StartTask(10001, 3);
        game.Choose(1);
        Speak(1);
        Assert.Equal(("talkloop", "idleloop"), (ClipOf("2"), ClipOf("1")));

        Speak(2);
        Assert.Equal(("idleloop", "talkloop"), (ClipOf("2"), ClipOf("1")));
    }

    [Fact]
    public void A_scene_that_plays_elsewhere_covers_the_villa_and_uncovers_it_however_it_ends()
    {
        game.Loop.Assets.Add("Cutscenes/C/C_storm.xml", """<Cutscene duration="3"><Group><Track><BackdropAction at="0.2" length="1" scenery="BG103"/></Track></Group></Cutscene>""");
        CutsceneManager.Play("C_storm");
        // The backdrop action lasts from 0.2 to 1.2, so 0.9 lies within it. The next check, at
        // 2.1, lies after it but before the scene ends at 3, so the action itself has to uncover
        // the villa.
        game.Run(0.9);
        Assert.NotNull(Backdrop);

        game.Run(1.2);
        Assert.Null(Backdrop);

        CutsceneManager.Play("C_storm");
        game.Run(0.9);
        CutsceneManager.Stop();
        // This time the stop comes in the middle of the action, and the backdrop gets 0.7 seconds
        // to go.
        game.Run(0.7);
        Assert.Null(Backdrop);
    }

    [Fact]
    public void What_somebody_has_left_stands_in_the_villa_until_the_next_task_is_done()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList([10001, 10002]);
        // Leaving and entering again builds the villa from the list of finished tasks, which was
        // changed while it was already standing.
        MapManager.ExitMap(isForce: false);
        MapManager.EntryMap();
        Assert.NotNull(Ladder);

        DataManager.taskInfo.StartTask(10003, 0);
        game.Run(0.3);
        // Starting the task is not enough to remove the ladder; it goes once the scene of task
        // 10003 is over.
        Assert.NotNull(Ladder);

        CutsceneManager.Stop();
        game.Run(0.6);
        Assert.Null(Ladder);
    }

    [Fact]
    public void The_scene_waits_while_the_player_looks_at_a_picture()
    {
        game.Loop.Assets.Add("Cutscenes/C/C_glimpse.xml", """<Cutscene duration="0.5"><Group><Track><BackdropAction at="0.1" length="0.1" hold="2" scenery="BG103"/></Track></Group></Cutscene>""");
        CutsceneManager.Play("C_glimpse");
        // The scene's own 0.5 seconds are long past, but the picture stays for about 0.1 + 0.1 + 2
        // = 2.2 seconds, and the scene must wait for it. By 3.4 both are over.
        game.Run(1.9);
        Assert.NotNull(Backdrop);
        Assert.True(CutsceneManager.isInMain);

        game.Run(1.5);
        Assert.Null(Backdrop);
        Assert.False(CutsceneManager.isInMain);
    }

    [Fact]
    public void A_door_spells_its_word_and_opens_before_the_scene_goes_on()
    {
        game.Loop.Assets.Add("Cutscenes/C/C_doors.xml", """
            <Cutscene duration="1"><Group><Track>
              <DoorOpensEvent at="0.1" word="OCTAVE" chapter="2" title="ChapterName_2"/><DoorOpensEvent at="0.3" word="OAR" title="Room_12"/>
            </Track></Group></Cutscene>
            """);
        CutsceneManager.Play("C_doors");
        game.Run(1);
        // A full second has run, yet the second door, due at 0.3, has not replaced the first: the
        // scene stands still until the first one is dismissed.
        Assert.Equal(("OCTAVE", "Chapter 2", "Two Chairs"), Door());

        game.PressAt(new Vector2(360, 640));
        game.Run(1.5);
        // This door names no chapter, so the label must be empty and not still show "Chapter 2".
        Assert.Equal(("OAR", "", "Boathouse"), Door());
        Assert.True(CutsceneManager.isInMain);

        // No tap this time: the door has to close by itself and let the scene finish.
        game.Run(6);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIDoorOpens));
        Assert.False(CutsceneManager.isInMain);
    }

    [Fact]
    public void A_scene_that_is_broken_off_gives_the_villa_its_music_back()
    {
        SoundPlay.Init();
        game.Loop.Assets.Add("Cutscenes/C/C_song.xml", """<Cutscene duration="3"><Group><Track><PlaySoundAtPointAudioEvent at="0.2" Clip="BGM_boats_left" IsMusic="true"/><PlayBGMusicEvent at="2.5"/></Track></Group></Cutscene>""");
        CutsceneManager.Play("C_song");
        game.Run(0.5);
        var song = game.Loop.Speaker.Music?.Clip;
        Assert.NotNull(song);

        // Stopped at 0.5, the scene never reaches its PlayBGMusicEvent at 2.5, so the stop itself
        // has to bring the villa's music back.
        CutsceneManager.Stop();
        Assert.NotNull(game.Loop.Speaker.Music);
        Assert.NotSame(song, game.Loop.Speaker.Music.Clip);
    }

    [Fact]
    public void Whoever_comes_into_a_scene_walks_and_stands_still_on_arrival()
    {
        // The way is about 1.8 long, from x -9.1 to -10.5 and z -13.7 to -12.6. The scene lasts 9
        // seconds, so it is still playing when the actor is checked at 5.6, and standing still
        // must come from the arrival, not from the end.
        game.Loop.Assets.Add("Cutscenes/C/C_visit.xml", """
            <Cutscene duration="9" MapActors="2"><Group actor="@/MapRoot/Actors/2"><Track>
              <PlaceActor at="0" place="-9.1 0 -13.7"/><SetDestinationEvent at="0.1" place="-10.5 0 -12.6"/>
            </Track></Group></Cutscene>
            """);
        CutsceneManager.Play("C_visit");
        game.Run(0.6);
        Assert.Equal("walkloop", ClipOf("2"));

        game.Run(5);
        Assert.Equal("idleloop", ClipOf("2"));
        // Compared without tolerance, so the walk must end exactly on its destination.
        Assert.Equal(new Vector3(-10.5f, 0, -12.6f), MapManager.viewRoot!.GetActor("2")!.Place.Position);
    }

    [Fact]
    public void Whoever_has_waved_stands_again()
    {
        game.Loop.Assets.Add("Cutscenes/C/C_wave.xml", """
            <Cutscene duration="9" MapActors="2"><Group actor="@/MapRoot/Actors/2"><Track><PlayClip at="0.1" clip="wave"/></Track></Group></Cutscene>
            """);
        CutsceneManager.Play("C_wave");
        game.Run(0.5);
        Assert.Equal("wave", ClipOf("2"));

        game.Run(2);
        // The scene still has over six seconds to go, so the return to idle follows from the end
        // of the clip.
        Assert.Equal("idleloop", ClipOf("2"));
    }

    [Fact]
    public void What_is_handed_over_hangs_from_the_hand_of_who_has_it()
    {
        // "@~/Bun" is looked up in the cutscene's own tree, "@/" from the root of the scene. The
        // bun starts inactive, and handing it over also makes it visible.
        game.Loop.Assets.Add("Cutscenes/C/C_gift.xml", """
            <Cutscene duration="2" MapActors="1; 2"><Object name="Bun" active="false"/><Group actor="@~/Bun"><Track>
              <ChangeModelSetParent at="0.2" ActorID="2"/><ChangeModelSetParent at="1" ActorID="1"/>
            </Track></Group></Cutscene>
            """);
        // Fetched now and kept, because the first handover moves the bun out of the cutscene's
        // tree.
        var bun = CutsceneManager.Play("C_gift")!.Object.Child("Bun")!;
        game.Run(0.5);
        Assert.Equal((true, "/MapRoot/Actors/2/Hand/Bun"), (bun.Active, bun.Path));

        game.Run(1);
        Assert.Equal("/MapRoot/Actors/1/Hand/Bun", bun.Path);

        game.Run(1);
        // After 2.5 seconds the scene is over, and the bun must be gone although it hung from an
        // actor who stays in the villa.
        Assert.False(bun.Exists());
    }

    [Fact]
    public void Somebody_wears_a_coat_for_a_scene_turns_round_and_leaves()
    {
        game.Loop.Assets.Add("Cutscenes/C/C_coat.xml", """
            <Cutscene duration="9" MapActors="2"><Group actor="@/MapRoot/Actors/2"><Track>
              <PlaceActor at="0" turn="0 90 0"/><ChangeModleTMPEvent at="0.2" actorId="2" modleId="oswin-coat"/><TurnToTransfromEvent at="0.3" turn="0 -90 0"/>
              <ResetModelEvent at="1" actorId="2"/><UnloadActorEvent at="2" ActorId="2"/>
            </Track></Group></Cutscene>
            """);
        CutsceneManager.Play("C_coat");
        // At 0.8 both the coat (0.2) and the turn (0.3) are done, while the reset at 1 is still to
        // come. Later checks fall at 1.3 and 2.3, just after the reset and the unloading.
        game.Run(0.8);
        var oswin = MapManager.viewRoot!.GetActor("2")!;
        Assert.Equal(("oswin-coat", -90), (oswin.modelName, MathF.Round(oswin.Place.Turn.Y)));

        game.Run(0.5);
        Assert.Equal("oswin", oswin.modelName);

        game.Run(1);
        Assert.Null(MapManager.viewRoot.GetActor("2"));
    }

    [Fact]
    public void The_countdown_of_a_task_is_seen_before_its_scene_is_over()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList([10001, 10002, 10003]);
        DataManager.taskInfo.StartTask(10004, 0);
        var countdown = game.Screens.MapLayer.Child("UITaskLeftTimeBubble/Bubble")!;
        game.Run(1);
        Assert.False(countdown.Active);

        game.RunUntil(() => game.Screens.GetUI(UIModuleEnum.UIDialog) is UIDialog { curConfDialog: not null }, "the talk");
        // Hiding the dialog at once replaces tapping through it, so the scene can go on to the
        // countdown.
        game.Screens.HideUI(UIModuleEnum.UIDialog, immediately: true);
        game.RunUntil(() => countdown.Active, "the countdown");
        // Checked in the very moment the countdown appears, which shows that it did not wait for
        // the end of the scene.
        Assert.True(CutsceneManager.isInMain);
    }

    (string Word, string Chapter, string Title) Door()
    {
        var door = game.Screens.GetUI(UIModuleEnum.UIDoorOpens)!.Object.Child("All")!;
        // The word is read from the active petals in the order of the children; inactive petals
        // carry no letter of it.
        var petals = door.Child("Doorway/Door/Wheel/Petals")!.Children.Where(static petal => petal.Active);
        return (string.Concat(petals.Select(static petal => petal.Child<Text>("Letter")!.Value)), door.Child<Text>("Chapter")!.Value, door.Child<Text>("Title")!.Value);
    }

    static SceneObject? Ladder => MapManager.viewRoot!.Object.Child("T_h_left10003/Ladder");

    SceneObject? Backdrop => game.Screens.MapLayer.Child("Backdrop");

    static string? ClipOf(string actor) => MapManager.viewRoot!.GetActor(actor)!.Object.GetBelow<IClipPlayer>()!.Current?.Clip.Name;

    /// <summary>
    /// Taps the dialog forward to the given line. It can go only forward: a line before the current
    /// one is never reached, and RunUntil has to give up.
    /// </summary>
    void Speak(int line)
    {
        game.RunUntil(() => game.Screens.GetUI(UIModuleEnum.UIDialog) is UIDialog { curConfDialog: not null }, "somebody who speaks");
        var dialog = (UIDialog)game.Screens.GetUI(UIModuleEnum.UIDialog)!;
        game.RunUntil(() =>
        {
            // The condition itself presses, once each time it is asked, since one press may merely
            // complete a line that is still being typed.
            if (dialog.curConfDialog!.Index < line)
                dialog.Object.Child<Button>("EventMaskBtn")!.Press();

            return dialog.curConfDialog!.Index == line;
        }, $"line {line}");
    }
}
