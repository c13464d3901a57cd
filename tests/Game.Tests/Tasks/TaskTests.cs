/*
 * Plays through the task system of a windowless game: starting and ending tasks, paying for them,
 * jumping to one, rolling a chapter back and getting letters. xUnit builds this class anew for
 * each test, so each one has its own game, five stars and an empty record of events. The
 * constructor readies storage, screens and areas and then listens to three events, whose entries
 * land in one list. Tests call the task methods, move the device clock where building takes time,
 * and compare tasks, stars, coins, letters and that list.
 */
using Petalwheel.Map;
using Petalwheel.Tables;
using Petalwheel.Tasks;

namespace Petalwheel.Tests.Tasks;

public sealed class TaskTests : IDisposable
{
    const int First = 10001;

    readonly TestGame game = new();
    readonly List<string> heard = [];

    public TaskTests()
    {
        StorageManager.Instance.Init();
        _ = game.Screens;
        AreaManager.Instance.init();
        // The three listeners share one list, so a test can check the order between different
        // events and not only that they came.
        EventDispatcher.AddEventListener(EventKey.TaskFinished, id => heard.Add($"finished {id}"));
        EventDispatcher.AddEventListener(EventKey.ChapterChange, chapter => heard.Add($"chapter {chapter}"));
        EventDispatcher.AddEventListener(EventKey.TaskBuilding, id => heard.Add($"building {id}"));
        DataManager.userInfo.Stars = 5;
    }

    static TaskInfo Tasks => DataManager.taskInfo;
    static StorageTaskInfo Save => StorageManager.Instance.GetStorage<StorageTaskInfo>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_task_is_paid_once_done_at_once_and_opens_the_next()
    {
        Assert.Equal([First], Tasks.GetActiveTasks());
        Assert.Equal(First, TaskInfo.NextMainTaskID());

        // The second call must change nothing: 5 stars less 2 leaves 3, where paying twice would
        // leave 1, and "finished" is heard once.
        Tasks.StartTask(First, 2);
        Tasks.StartTask(First, 2);

        Assert.Equal(3, DataManager.userInfo.Stars);
        Assert.Equal([$"finished {First}"], heard);
        Assert.True(Tasks.TaskIsFinshed(First));
        Assert.DoesNotContain(First, Tasks.GetActiveTasks());
        Assert.NotEmpty(Tasks.GetActiveTasks());
        Assert.Equal(1, Tasks.GetNewTaskCount());
        // Popping hands out what was opened and finished since the last time and empties it, which
        // is why the count of new tasks falls from 1 to 0.
        Tasks.PopLastFinishedAndNewTasks(out var opened, out var finished, out _);
        Assert.Equal([First], finished);
        Assert.Equal(Tasks.GetActiveTasks(), opened);
        Assert.Equal(0, Tasks.GetNewTaskCount());
    }

    [Fact]
    public void Who_has_too_few_stars_is_told_and_keeps_them()
    {
        Tasks.StartTask(First, 6);

        Assert.Equal((5, false), (DataManager.userInfo.Stars, Tasks.TaskIsFinshed(First)));
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UINotEnoughCurrencyTips));
    }

    [Fact]
    public void A_building_task_ends_when_its_time_is_over_or_was_paid_for()
    {
        // Two building tasks of 60 seconds take the place of the real table. They are added before
        // Table.Clear, so that what is read afterwards comes from them.
        game.Loop.Assets.Add("TableJsons/Task.json", """[{"Id": 1, "Type": 1, "BuildTime": 60, "SpeedUp": 10}, {"Id": 2, "Type": 1, "BuildTime": 60, "SpeedUp": 10}]""");
        game.Loop.Assets.Add("TableJsons/ChapterAward.json", "[]");
        Table.Clear();
        Tasks.StartTask(1, 0);
        Tasks.StartTask(2, 0);
        Tasks.StartTask(2, 0); // has begun already
        // No time has passed yet, so this must do nothing: only the two "building" entries are
        // heard.
        Tasks.EndTask(1);
        Assert.Equal(["building 1", "building 2"], heard);

        // Exactly 60 seconds are enough for task 1. Task 2 is as old, so its time is reset to the
        // full 60 to test paying instead of waiting.
        game.DeviceTime += TimeSpan.FromSeconds(60);
        Tasks.EndTask(1);
        Tasks.TaskResetTime(2);
        // Without the coins for it the skip fails, and all 60 seconds remain.
        Tasks.TaskSkipTime(2, "Coin");
        Assert.Equal(60, Tasks.TaskLeftTime(2));
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Coin, 25);
        Tasks.TaskSkipTime(2, "Coin");
        // Nothing is left to skip by now, so no second price is taken: 25 coins less 10 makes 15,
        // not 5.
        Tasks.TaskSkipTime(2, "Coin");
        Tasks.EndTask(2);

        // The two "building" entries checked above are left out. The chapter is announced after
        // the first finished task only.
        Assert.Equal(["finished 1", "chapter 1", "finished 2"], heard.Skip(2));
        Assert.Equal(15, DataManager.userInfo.Coins);
    }

    [Fact]
    public void The_whole_story_can_be_renovated_task_by_task()
    {
        // An id of 0 means that no main task is left. The guard stops after 500 rounds, so a task
        // that never ends fails the test instead of hanging it.
        for (var guard = 0; TaskInfo.NextMainTaskID() is not 0 and var next && guard < 500; guard++)
        {
            Assert.Contains(next, Tasks.GetActiveTasks());
            Tasks.StartTask(next, 0);
            // Tasks without building time are finished by StartTask itself; the others need the
            // clock moved by just what they have left.
            if (Tasks.TaskIsFinshed(next))
                continue;

            game.DeviceTime += TimeSpan.FromSeconds(Tasks.TaskLeftTime(next));
            Tasks.EndTask(next);
        }

        Assert.Empty(Tasks.GetActiveTasks());
        Assert.All(Table.Task.GetAll().Where(task => task.Type <= 2), task => Assert.True(Tasks.TaskIsFinshed(task.Id), $"{task.Id}"));
        var chapters = Tasks.ChapterId;
        TaskInfo.ReviseTaskAndChapter();
        Assert.Equal(chapters, Tasks.ChapterId);
    }

    [Fact]
    public void What_a_wrong_clock_has_begun_in_the_future_takes_no_longer_than_anything_else()
    {
        var task = Table.Task.GetAll().First(static task => task.BuildTime > 0);
        // The start lies 90 days ahead, so the time left would be those days plus BuildTime. The
        // revision must bring it down to BuildTime alone.
        Save.BuildingTask[task.Id] = SystemClock.Now + 90 * SystemClock.secondsOfDay;
        TaskInfo.ReviseBuildingTimes();
        Assert.Equal(task.BuildTime, Tasks.TaskLeftTime(task.Id));
    }

    [Fact]
    public void A_jump_to_a_task_leaves_it_next()
    {
        var target = Table.Task.GetAll().Last(task => task.Type == 1 && task.Chapter == 3);
        // This id is finished before the jump and must still be in the list after it: the jump may
        // not simply replace what is saved.
        Save.FinishedTask.Add(30001);

        Tasks.CheatToSkipToTask(target.Id);

        Assert.Equal(3, Tasks.ChapterId);
        Assert.Contains(target.Id, Tasks.GetActiveTasks());
        Assert.Contains(30001, Save.FinishedTask);
    }

    [Fact]
    public void The_stars_of_a_chapter_that_was_planned_anew_come_back_once()
    {
        var chapter = Table.Task.GetAll().FindAll(static task => task.Chapter == 4);
        Tasks.CheatToSkipToTask(chapter[3].Id);
        // The jump leaves the three earlier tasks of the chapter finished, and the fourth is now
        // being built. The stars of all four are therefore due back.
        Save.BuildingTask[chapter[3].Id] = SystemClock.Now;
        var (stars, back) = (DataManager.userInfo.Stars, chapter.Take(4).Sum(static task => task.Star));

        Tasks.RollBackToChapterHead();
        Assert.Equal((stars + back, back), (DataManager.userInfo.Stars, UIManager.Instance.returnedStars));
        Assert.Equal([chapter[0].Id], Tasks.GetActiveTasks());

        // With the first task finished again, a second rollback must neither return more stars nor
        // undo that task.
        Tasks.EndTask(chapter[0].Id);
        Tasks.RollBackToChapterHead();
        Assert.Equal((stars + back, true), (DataManager.userInfo.Stars, Tasks.TaskIsFinshed(chapter[0].Id)));
    }

    [Fact]
    public void The_end_of_a_room_brings_a_letter_and_the_next_start_its_parcel_once()
    {
        const int kitchen = 10014;
        Tasks.CheatToSkipToTask(kitchen);
        Tasks.EndTask(kitchen);
        Assert.Equal(["Mail_Sender_Bruna"], Letters.Select(static letter => letter.Sender));
        Assert.StartsWith("photo", Letters[0].Photo, StringComparison.Ordinal);

        // The first call adds one letter with two rewards behind the letter without any; the
        // second call must add none.
        TaskInfo.CheckUnTakenTaskReward();
        TaskInfo.CheckUnTakenTaskReward();
        Assert.Equal([0, 2], Letters.Select(static letter => letter.Reward!.Count));
    }

    static StorageList<MailData> Letters => StorageManager.User.MailData;
}
