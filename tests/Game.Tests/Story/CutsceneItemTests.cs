/*
 * Tries single cutscene items by writing a tiny cutscene around them, playing it and looking at
 * its state, its time and the things it moves. Play makes each cutscene from the given items and
 * starts it, and the test then moves the game's time along by hand. Many of the cases are about
 * who holds a cutscene and what may let it go on: a screen, a letter, a walker or a touch.
 */
using System.Numerics;
using Petalwheel.Boot;
using Petalwheel.Events;
using Petalwheel.Map;
using Petalwheel.Story;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Story;

public sealed class CutsceneItemTests : IDisposable
{
    readonly TestGame game = new();

    public CutsceneItemTests()
    {
        StorageManager.Instance.Init();
        _ = game.Screens;
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The numbers are places in the list of names below, so each of the three screens is the last
    /// to close once.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 2)]
    [InlineData(2, 0, 1)]
    [InlineData(1, 2, 0)]
    public void Screens_hold_it_until_the_last_has_closed(params int[] order)
    {
        var cutscene = Play("""
            <ShowUIEvent at="1" isPause="true" UIName="UICommonTipWithTitle" args="A letter; It has come.; Lovely"/>
            <ShowUIEvent at="1" isPause="true" UIName="UIBlackBar"/>
            <ShowUIEvent at="1" isPause="true" UIName="Tips/UIConfirmTips"/>
            """);
        game.Run(2);
        string[] names = ["UICommonTipWithTitle", "UIBlackBar", "Tips/UIConfirmTips"];
        foreach (var next in order)
        {
            // This is checked before each closing. In the third round two screens are gone
            // already, and the time must still stand at 1.
            Assert.Equal((CutsceneState.Paused, 1), (cutscene.State, MathF.Round(cutscene.RunningTime)));
            game.Screens.HideUI(names[next]);
            game.Run(1);
        }

        Assert.Equal(CutsceneState.Playing, cutscene.State);
        // It goes on from 1 and has at most the last second to run, so it cannot have jumped over
        // the time it was held.
        Assert.InRange(cutscene.RunningTime, 1.2f, 2.1f);
    }

    [Fact]
    public void The_story_goes_on_when_a_new_photo_has_been_put_away()
    {
        var cutscene = Play("""<PopPhotoEvent at="1" PhotoId="10002"/>""");
        game.Run(3);
        var screen = game.Screens.GetUI(UIModuleEnum.UIPopPhoto)!;
        Assert.Equal(("appear02", CutsceneState.Paused), (screen.Object.Child<Puppet>("photo")!.Current()!.Name, cutscene.State));

        // The button is looked up from here, so the root has to be the photo's own screen.
        game.Root = screen.Object;
        game.Press("sureBtn");
        game.Run(1);

        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIPopPhoto));
        Assert.Equal(CutsceneState.Playing, cutscene.State);
    }

    [Fact]
    public void A_screen_that_outlives_its_cutscene_does_not_wake_it()
    {
        var cutscene = Play("""<ShowUIEvent at="1" isPause="true" UIName="UICommonTipWithTitle" args="A letter; It has come.; Lovely"/>""");
        game.Run(1.5);
        cutscene.Stop();
        // The same cutscene is started anew and held by somebody else. The old screen belongs to
        // the run before, and closing it must not end this new pause.
        cutscene.Play(false);
        cutscene.Pause();

        game.Screens.HideUI("UICommonTipWithTitle");
        game.Run(1);

        Assert.Equal(CutsceneState.Paused, cutscene.State);
    }

    [Theory]
    [InlineData(6)]
    [InlineData(7)]
    public void It_waits_until_a_letter_is_read_but_not_for_one_that_never_came(int id)
    {
        // Only letter 6 is added below, so asking for 7 gives this message, which would otherwise
        // count as unexpected.
        game.Expect("not have mail Id: 7");
        ActivityManager.Instance.MailLogic.AddNewMail(6);
        var cutscene = Play($"""<ReceiveNewMailEvent at="0.1" MailID="{id}"/>""");
        game.Run(1);
        game.Root = game.Screens.Object;
        game.Press("Common/UIReceiveNewMail/Btn");
        game.Run(1.5);
        // Letter 6 holds the cutscene until it is closed. With 7 there is nothing to wait for, and
        // it must be playing without any further press.
        if (id == 6)
        {
            Assert.Equal(CutsceneState.Paused, cutscene.State);
            game.Press("Common/UIMailDetail/Letter/Close");
            game.Run(1);
        }

        Assert.Equal(CutsceneState.Playing, cutscene.State);
    }

    [Fact]
    public void The_scene_rests_until_the_player_touches_the_screen()
    {
        var cutscene = Play("""<WaitingForOperationEvent at="0.5"/>""");
        // The whole cutscene lasts only 8 seconds, so 20 show that it really waits and does not
        // just run slowly.
        game.Run(20);
        Assert.Equal(CutsceneState.Paused, cutscene.State);

        game.PressAt(new Vector2(360, 640));
        game.Run(0.5);
        Assert.Equal(CutsceneState.Playing, cutscene.State);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIGoOn));
    }

    [Fact]
    public void The_reward_of_a_task_is_paid_once_and_before_its_box_opens()
    {
        // The row is put in before the table is first asked for here, so the test does not depend
        // on the game's own rewards.
        game.Loop.Assets.Add("TableJsons/TaskReward.json", """[{"Id": 7, "TaskID": 10001, "Rewards": "1:50:0", "MailTitle": "", "MailContent": ""}]""");
        game.Expect("UIGetRewardWithBox");
        var goods = Table.TaskReward.Get(7)!.Rewards[0];
        var before = DataManager.userInfo.GetGoodsCount(goods.Kind);

        // Two separate cutscenes give the same reward. If it were paid each time, the player would
        // have twice the count more.
        for (var i = 0; i < 2; i++)
        {
            Play("""<ShowRewardEvent at="0.1" RewardID="7"/>""");
            game.Run(0.2);
        }

        Assert.Equal(before + goods.Count, DataManager.userInfo.GetGoodsCount(goods.Kind));
    }

    [Fact]
    public void Furniture_changes_little_by_little_and_goes_back_to_what_the_player_has()
    {
        AreaManager.Instance.init();
        foreach (var later in (string[])["UIMainGameView", "TopBar"])
            game.Expect(later);

        SceneLoadManager.Instance.ChangeScene(SceneName.MapScene);
        game.RunUntil(() => MapManager.isInMap && !SceneLoadManager.Instance.IsChanging, "the villa");
        var bench = MapManager.viewRoot!.GetMapViewRoomByRoomID("Hall")!.GetObj("HallBench")!;
        var view = bench.Get<SpriteView>()!;

        Play("""
            <SetObjSkinIdx at="0.1" ObjId="HallBench" Index="2" fadeTime="3"/>
            <ResetSkinEvent at="2" ObjId="HallBench"/>
            """);
        game.Run(0.6);
        Assert.Equal(2, bench.SkinIndex);
        // Half a second after the change the new look is there but only partly visible, which
        // shows that it fades in.
        Assert.InRange(view.Alpha, 0.2f, 0.9f);

        game.Run(0.7);
        // By 1.3 seconds the fade that began at 0.1 is complete, so the 3 in fadeTime cannot be
        // its length in seconds.
        Assert.Equal(1, view.Alpha);

        game.Run(1);
        // The time is now about 2.3, past the reset at 2. The look must come from the player's
        // data again, whatever the cutscene had set.
        Assert.Equal(DataManager.userInfo.GetObjIndex("HallBench"), bench.SkinIndex);
    }

    [Fact]
    public void What_follows_another_thing_stays_with_it_while_the_cutscene_is_held()
    {
        var cutscene = Play("""<PositionFollow at="0" length="4" LookAtTarget="@~/Cart"/>""", """actor="@~/Basket" """);
        var (cart, basket) = (cutscene.Object.Child("Cart")!, cutscene.Object.Child("Basket")!);
        game.Run(1);
        cutscene.Pause();

        // The cart moves only after the pause, so the basket can reach this place only if
        // following goes on while the cutscene's time stands still.
        cart.MoveTo(new Vector3(3, 0, 1), 1);
        game.Run(1.5);

        Assert.Equal(new Vector3(3, 0, 1), basket.Place.Position);
    }

    [Fact]
    public void It_waits_for_a_walker_and_a_skip_puts_it_where_it_was_going()
    {
        const string walk = """<SetDestinationEvent at="1" willPause="true" place="6 0 0" turn="0 90 0"/>""";
        var cutscene = Play(walk, "actor=\"@~/Cart\"");
        var cart = cutscene.Object.Child("Cart")!;
        cart.Add<MapAgent>().Speed = 2;
        game.Run(3);
        Assert.Equal(CutsceneState.Paused, cutscene.State);
        // The walk begins at second 1 with speed 2, so at second 3 the cart has gone about 4 of
        // its 6. It arrives at about second 4, before the next look at 4.5.
        Assert.InRange(cart.Place.Position.X, 3.5f, 4.5f);

        game.Run(1.5);
        Assert.Equal((CutsceneState.Playing, new Vector3(6, 0, 0)), (cutscene.State, cart.Place.Position));

        cutscene = Play(walk, "actor=\"@~/Cart\"");
        cart = cutscene.Object.Child("Cart")!;
        cart.Add<MapAgent>();
        // It is skipped before any time has run, so the walk has not even begun. Place and turn
        // must still be those of its end, or later scenes would find the cart in the wrong spot.
        cutscene.Skip();
        Assert.Equal(new Vector3(6, 0, 0), cart.Place.Position);
        Assert.Equal(90, cart.Place.Turn.Y, 0.01f);
    }

    /// <summary>
    /// The items go into the XML as they are, and the group text becomes attributes of the group,
    /// such as the actor. A new path each time keeps a second call in the same test from meeting
    /// the first cutscene. What comes back is already playing.
    /// </summary>
    Cutscene Play(string items, string group = "")
    {
        var path = $"Cutscenes/Test{Guid.NewGuid():N}";
        game.Loop.Assets.Add(path + ".xml", $"""<Cutscene duration="8"><Object name="Cart"/><Object name="Basket"/><Group {group}><Track>{items}</Track></Group></Cutscene>""");
        var cutscene = game.Loop.Assets.Copy(path)!.Get<Cutscene>()!;
        cutscene.Play(false);
        return cutscene;
    }
}
