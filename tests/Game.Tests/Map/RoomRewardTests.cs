/*
 * Checks the presents a player gets for finishing the tasks of one room after another. The first
 * test drives RoomRewardTrack directly: Look reads the finished tasks, TakeNext hands out what is
 * due and JudgeisChangeRoom moves on to the next room. The other two play the whole game and watch
 * when the reward window may appear. All of them work on the static user data that the constructor
 * sets up, and Finish feeds it.
 */
using Petalwheel.DevTools;
using Petalwheel.Map;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Map;

public sealed class RoomRewardTests : IDisposable
{
    readonly TestGame game = new();
    readonly RoomRewardTrack track = new();

    public RoomRewardTests() => StorageManager.Instance.Init();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_present_of_a_room_is_given_once_and_then_the_next_room_has_its_turn()
    {
        Assert.True(track.Look([]));
        Assert.Equal(("Hall", 0, 6, 2), (track.Row.Id, track.Built, track.Total, track.Missing));
        Assert.Null(track.TakeNext());

        Finish(10001, 10005);
        Assert.True(track.Look([10004, 10005]));
        Assert.Equal((5, 2), (track.Built, track.Fresh));
        var coins = DataManager.userInfo.Coins;
        // The elements are evaluated from left to right, so these are three successive takes; the
        // third finds nothing, and its null becomes 0.
        Assert.Equal([40, 5, 0], [track.TakeNext()!.Count, track.TakeNext()!.Count, track.TakeNext()?.Count ?? 0]);
        Assert.Equal((coins + 40, false), (DataManager.userInfo.Coins, track.JudgeisChangeRoom()));

        // 10006 is the sixth and last task of the Hall. Of the three after it, two count as built
        // in the Kitchen.
        Finish(10006, 10009);
        track.Look([]);
        Assert.NotNull(track.TakeNext());
        Assert.True(track.JudgeisChangeRoom());
        Assert.Equal(("Kitchen", 2, 1), (track.Row.Id, track.Built, track.NextNode));
    }

    [Fact]
    public void A_present_comes_after_whatever_else_is_new_at_home()
    {
        game.Screens.Object.Get<UICommonLogic>()!.Init();
        SROptions.Current.SkipGuide = true;
        DataManager.userInfo.Level = 12;
        track.Look([]);
        Finish(10001, 10005);
        game.EnterVilla();
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.AnimTip), "the new button");
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGetRewardWithBox), "the present");
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.AnimTip));
    }

    [Fact]
    public void A_present_waits_until_the_notice_about_too_few_stars_is_gone()
    {
        game.Screens.Object.Get<UICommonLogic>()!.Init();
        SROptions.Current.SkipGuide = true;
        DataManager.userInfo.Level = 6;
        track.Look([]);
        game.EnterVilla();
        Finish(10001, 10003);
        game.Show(UIModuleEnum.UITask);
        game.RunUntil(() => !game.Loop.InputBlocks.Any, "the book");
        game.Press("Bg/Assignment/Scroll/Viewport/Content/Task_Branch/Start_TimeBack");
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UINotEnoughCurrencyTips));
        // Five seconds would be enough for the present to show if the notice did not hold it back.
        game.Run(5);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIGetRewardWithBox));

        game.TurnTo(UIModuleEnum.UINotEnoughCurrencyTips);
        game.Press("Bg/Play");
        game.RunUntil(static () => LevelManager.GetInLevelState(), "the level");
        game.Run(2);
        game.EnterVilla();
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGetRewardWithBox), "the present");
    }

    /// <summary>
    /// Both ends are included: 10001 to 10005 finishes five tasks.
    /// </summary>
    static void Finish(int first, int last)
    {
        for (var task = first; task <= last; task++)
            DataManager.taskInfo.AddTaskIdToFinishedList(task);
    }
}
