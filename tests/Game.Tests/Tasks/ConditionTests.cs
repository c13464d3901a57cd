/*
 * Checks which verdict the game's conditions give for a known player state, both by number through
 * ConditionManager and by calling Check on a single condition type. The constructor fills storage
 * first and then the areas, and the test runner builds a new object for each case, so a case
 * starts from its own TestGame. A test then writes level, finished tasks, coins, counters or the
 * server clock into the shared managers and asks for the verdict.
 */
using Petalwheel.Events;
using Petalwheel.Map;
using Petalwheel.Tables;
using Petalwheel.Tasks;

namespace Petalwheel.Tests.Tasks;

public sealed class ConditionTests : IDisposable
{
    readonly TestGame game = new();

    public ConditionTests()
    {
        StorageManager.Instance.Init();
        AreaManager.Instance.init();
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0, true)]
    [InlineData(-1, false)]
    [InlineData(98, false)]
    [InlineData(101, true)]
    [InlineData(8003, false)]
    [InlineData(1009, true)]
    [InlineData(1010, false)]
    public void Some_things_are_open_always_some_never_and_most_from_a_level_on(int condition, bool isOpenAtLevel9)
    {
        // The rows are judged at level 9, where 1009 holds and 1010 does not: reaching the level
        // is enough, it need not be passed.
        StorageManager.User.Level = 9;

        Assert.Equal(isOpenAtLevel9, ConditionManager.Instance.CheckCondition(condition));
    }

    [Fact]
    public void A_finished_task_opens_what_waits_for_it_and_until_then_the_game_says_so()
    {
        // Asked before the task is added, so the later true can come from nothing but task 10001.
        // The description has to contain that task's name in the current language.
        Assert.False(ConditionManager.Instance.CheckCondition(4001));
        Assert.Contains(LanguageTool.Get(Table.Task.Get(10001)!.TaskName), ConditionManager.Instance.GetConditionDesc(4001));

        StorageManager.Instance.GetStorage<StorageTaskInfo>().FinishedTask.Add(10001);

        Assert.True(ConditionManager.Instance.CheckCondition(4001));
    }

    /// <summary>A player with 5 coins in the first area, task 10001 done, counter 7 at 3.</summary>
    [Theory]
    [InlineData("TaskCondition", 2, "10001,10002", false)]
    [InlineData("TaskCondition", 5, "10001,10002", true)]
    [InlineData("TaskCondition", 1, "10002", true)]
    [InlineData("TaskCondition", 4, "10001", false)]
    [InlineData("CounterCondition", 4, "7,3", true)]
    [InlineData("CounterCondition", 5, "8,3", false)]
    [InlineData("ResourceCondition", 4, "1:5:0", true)]
    [InlineData("ResourceCondition", 4, "1:5:0,2:1:0", false)]
    [InlineData("AreaCondition", 0, "0,2", true)]
    [InlineData("AreaCondition", 5, "", true)]
    [InlineData("GoodsExistCondition", 1, "201,1001004", true)]
    [InlineData("LeaveGameTimeCondition", 4, "0", false)]
    [InlineData("ActivityLevelCondition", 3, "12,0", true)]
    [InlineData("ActivityOpenCondition", 0, "12", false)]
    [InlineData("ActivityOpenCondition", 5, "12,7", true)]
    [InlineData("ActivityOpenCondition", 5, "", false)]
    public void Each_kind_compares_in_its_own_way(string kind, int operation, string words, bool holds)
    {
        // The rows share one state whatever their kind. With 5 coins "1:5:0" holds under operation
        // 4, and adding the entry "2:1:0" turns the verdict, so one met entry is not enough there.
        StorageManager.Instance.GetStorage<StorageTaskInfo>().FinishedTask.Add(10001);
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Coin, 5);
        CounterManager.Instance.RegisterCounterId(7, 3);
        // The kind is looked up by its full name in the assembly of ConditionTypeBase and built
        // without arguments. A kind that is renamed, moved to another namespace or given a
        // constructor with parameters fails here, before anything is compared.
        var condition = (ConditionTypeBase)Activator.CreateInstance(typeof(ConditionTypeBase).Assembly.GetType("Petalwheel.Tasks." + kind)!)!;
        (condition.Operation, condition.Args) = (operation, words);

        Assert.Equal(holds, condition.Check());
    }

    [Fact]
    public void A_line_about_a_tale_of_the_town_holds_while_it_is_told()
    {
        const int daysTold = 5;
        var told = new ActivityOpenCondition { Args = $"{(int)ActivityId.Choice}" };
        EventRehearsal.Schedule(ActivityManager.Instance.ChoiceActivityLogic, daysTold);
        var begin = SystemClock.ServerTime;
        // Select is lazy, so the clock is set while Assert.Equal walks the sequence, and each time
        // counts from begin, not from the sample before. False at 0, true at 1 second and false at
        // exactly 5 days: both ends lie outside the span.
        Assert.Equal([false, true, false], new[] { 0, 1, daysTold * SystemClock.secondsOfDay }.Select(seconds =>
        {
            SystemClock.SetServerTime(begin + seconds);
            return told.Check();
        }));
    }
}
