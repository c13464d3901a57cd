/*
 * Checks the task book and the tasks behind it: paying with stars, films that lower a price,
 * favours for the town, chapter gifts and tasks that take time to build. A test sets stars and
 * finished tasks, opens the book, presses a button in a row and compares the stored state with
 * what is on screen. The two may differ for a while, since stars fly and bars fill after the tap.
 * The book has to be the root when Row is used.
 */
using Petalwheel.Boot;
using Petalwheel.DevTools;
using Petalwheel.Map;
using Petalwheel.Sdk;
using Petalwheel.Tables;
using Petalwheel.Tasks;

namespace Petalwheel.Tests.Tasks;

public sealed class TaskBookTests : IDisposable
{
    /// <summary>
    /// Ends in a slash so that a row's name can follow directly; where the container itself is
    /// wanted, the slash is trimmed off.
    /// </summary>
    const string Rows = "Bg/Assignment/Scroll/Viewport/Content/";
    const int Door = 10001;

    readonly TestGame game = new();

    public TaskBookTests()
    {
        StorageManager.Instance.Init();
        _ = game.Screens;
        AreaManager.Instance.init();
        DataManager.userInfo.Stars = 5;
    }

    static TaskInfo Tasks => DataManager.taskInfo;

    bool IsOpen => game.Screens.IsUIVisible(UIModuleEnum.UITask);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_tap_pays_a_task_once_and_the_next_visit_ticks_it_off()
    {
        game.Show(UIModuleEnum.UITask);
        game.Press(Row(0) + "/Start_NoTimeBack");
        // Directly after the press nothing is paid yet. The payment of 3 stars shows once the book
        // has closed, with 2 of 5 left.
        Assert.Equal((5, false), (DataManager.userInfo.Stars, Tasks.TaskIsFinshed(Door)));

        game.RunUntil(() => !IsOpen, "the book to close");
        Assert.Equal((2, true), (DataManager.userInfo.Stars, Tasks.TaskIsFinshed(Door)));
        // ShowStar is the number on display and follows the stored one, so it is waited for
        // separately.
        game.RunUntil(static () => DataManager.userInfo.ShowStar == 2, "the last stars to arrive");

        game.Show(UIModuleEnum.UITask);
        // The book opens with the old count and then fills the bar, so the finished task is ticked
        // off before the player's eyes.
        Assert.Equal("0/6", game.TextOf("Bg/Assignment/Chapter/Progress/Text"));
        game.RunUntil(() => game.TextOf("Bg/Assignment/Chapter/Progress/Text") == "1/6", "the bar to fill");
        game.Run(1);
        // Rows that announce later tasks are left out; the rest must match the active tasks in
        // number.
        Assert.Equal(Tasks.GetActiveTasks().Count, game.Find(Rows.TrimEnd('/')).Children.Count(static row => row.Get<UITaskBranch>()!.State != TaskState.ComingSoon));
    }

    [Fact]
    public void The_next_step_of_one_thing_keeps_its_row()
    {
        const string steps = "/Middle/TaskProgressBar/Text";
        // A row whose GroupPre is its own id is the first step of a group, so the count below
        // includes it.
        var first = Table.Task.GetAll().First(static task => task.GroupPre == task.Id);
        Tasks.CheatToSkipToTask(first.Id);
        Tasks.EndTask(first.Id);
        var all = Table.Task.GetAll().Count(task => task.GroupPre == first.Id);

        game.Root = game.Screens.ShowUI(UIModuleEnum.UITask)!.Object;
        // Looked at after a twentieth of a second, while the row still shows the old count. A
        // longer wait could miss the 0.
        game.Run(0.05);
        Assert.Equal($"0/{all}", game.TextOf(Row(0) + steps));
        game.RunUntil(() => game.TextOf(Row(0) + steps) == $"1/{all}", "the step to be counted");
        game.Run(2);
        Assert.Equal(Tasks.GetActiveTasks().Count, game.Find(Rows.TrimEnd('/')).Children.Count(static row => row.Get<UITaskBranch>()!.State != TaskState.ComingSoon));
    }

    [Fact]
    public void A_film_takes_stars_off_a_task_and_the_next_ones_cost_their_full_price()
    {
        var reports = new Reports();
        game.Loop.Modules.Add(ZQDSdk.ModuleClass, reports);
        reports.Begin();
        Gallery.Open("UITask/Discount");
        game.TurnTo(UIModuleEnum.UITask);
        game.Run(1);
        var task = Table.Task.Get(10014)!;
        var off = Table.TaskAds.GetAll()[0].DeductCount;
        // Exactly the full price is given, so what is left after the payment equals the discount:
        // with a price of 3 and 1 off, 1 star would remain.
        DataManager.userInfo.Stars = task.Star;
        Assert.Equal(["6", "6"], reports.Of(nameof(TableBI.Ad_ShowRewardVideoBtn), "type"));

        game.Press(Row(0) + "/Ads_Btn");
        game.RunUntil(() => Tasks.TaskIsBuilding(task.Id) || Tasks.TaskIsFinshed(task.Id), "the task to begin", 12);
        Assert.Equal(off, DataManager.userInfo.Stars);
        Assert.Contains(reports.Heard, report => report.Name == nameof(TableBI.ad_rewardvideo) && report.Values["step"].Text == "1" && report.Values["v1"].Text == $"{task.Id}");

        game.DeviceTime += TimeSpan.FromDays(1);
        // After the discount was used a span is stored, and the next visit, even a day later, must
        // show no film button in any row.
        Assert.Equal(Table.TaskAdsCondition.Get(1)!.TaskSpan, StorageManager.User.TaskAdsSpan);
        game.Show(UIModuleEnum.UITask);
        game.Run(1);
        Assert.DoesNotContain(game.Find(Rows.TrimEnd('/')).Children, static row => row.Child("Ads_Btn") is { IsActiveInTree: true });
    }

    [Theory]
    [InlineData(TaskInfo.TASKID_FOLLOW_FB, "Follow_Branch")]
    [InlineData(TaskInfo.TASKID_INVITE, "Invite_Branch")]
    public void A_favour_for_the_town_is_paid_at_the_next_visit_and_never_comes_back(int id, string row)
    {
        const string town = "http://town.example/";
        GameConfig.Instance.OwnGateway = town;
        DataManager.userInfo.Level = 16;
        var favour = Table.Task.Get(id)!;
        game.Show(UIModuleEnum.UITask);
        game.Run(1);
        game.Press(Rows + row + "/Row/Execute");
        game.RunUntil(() => !IsOpen, "the book to close");
        // An invitation goes to the clipboard and following opens a link; both carry the town's
        // address built from the gateway set above.
        Assert.Contains(town + "town", id == TaskInfo.TASKID_INVITE ? game.Loop.Device.Clipboard.Text : game.OpenedLinks.Single().AbsoluteUri);
        // Doing the favour pays nothing yet; the reward belongs to the next visit.
        Assert.Equal(0, DataManager.userInfo.GetGoodsCount(favour.CurrencyType));

        for (var visit = 0; visit < 2; visit++)
        {
            game.Root = game.Screens.ShowUI(UIModuleEnum.UITask)!.Object;
            game.Run(3);
            // The first visit shows the reward and pays it, the second shows none. The amount is
            // the same both times, so it was not paid twice.
            Assert.Equal((visit == 0, favour.Star), (game.Screens.IsUIVisible(UIModuleEnum.UIGetReward), DataManager.userInfo.GetGoodsCount(favour.CurrencyType)));
            game.Screens.HideAllUI(immediately: true);
        }
    }

    [Fact]
    public void Closing_the_book_while_the_stars_fly_costs_nothing()
    {
        var book = game.Show(UIModuleEnum.UITask);
        game.Press(Row(0) + "/Start_NoTimeBack");
        // Stops in the middle of the flight, before the payment is made. Closing now must leave
        // both the stored and the shown stars at 5, and no input block behind.
        game.Run(0.3);
        book.Hide(immediately: true);
        game.Run(3);

        Assert.Equal((5, 5, false), (DataManager.userInfo.Stars, DataManager.userInfo.ShowStar, Tasks.TaskIsFinshed(Door)));
        Assert.False(game.Loop.InputBlocks.Any);
    }

    [Fact]
    public void A_book_that_is_opened_while_it_closes_can_be_used()
    {
        game.Show(UIModuleEnum.UITask);
        game.Run(1);
        game.Screens.HideUI(UIModuleEnum.UITask);
        // A tenth of a second is meant to catch the book still closing. Showing it again must win
        // over the closing and leave no input block.
        game.Run(0.1);
        game.Show(UIModuleEnum.UITask);
        game.Run(1);
        Assert.Equal((true, false), (IsOpen, game.Loop.InputBlocks.Any));
    }

    [Fact]
    public void The_last_task_of_a_chapter_pays_its_gift_at_once_and_counters_wait_until_it_is_seen()
    {
        var chapter = Table.Task.GetAll().FindAll(task => task.Chapter == 0 && task.Type <= 2);
        // Records all but the last task, so that EndTask on that one completes the chapter.
        chapter.SkipLast(1).ToList().ForEach(task => Tasks.AddTaskIdToFinishedList(task.Id));
        var coins = DataManager.userInfo.Coins;

        Tasks.EndTask(chapter[^1].Id);

        Assert.Equal(1, Tasks.ChapterId);
        // The coins are stored at once, while ShowCoin keeps the old number until the gift has
        // been seen.
        Assert.Equal(coins + Table.ChapterAward.Get(0)!.Award.First(gift => gift.Kind == Table.GoodsId.Coin).Count, DataManager.userInfo.Coins);
        Assert.Equal(coins, DataManager.userInfo.ShowCoin);
    }

    [Theory]
    [InlineData(0.8)]
    [InlineData(1.4)]
    public void Nobody_leaves_the_book_by_Escape_before_what_a_chapter_brings_is_seen(double after)
    {
        var chapter = Table.Task.GetAll().FindAll(task => task.Chapter == 0 && task.Type <= 2);
        chapter.SkipLast(1).ToList().ForEach(task => Tasks.AddTaskIdToFinishedList(task.Id));
        Tasks.EndTask(chapter[^1].Id);
        game.Root = game.Screens.ShowUI(UIModuleEnum.UITask)!.Object;
        // The moment of the first Escape varies by row, 0.8 or 1.4 seconds after opening, and at
        // neither may it close the book before the gift comes.
        game.Run(after);
        game.Press(Key.Escape);
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGetRewardWithBox), "the gift", atMostSeconds: 3);

        game.TurnTo(UIModuleEnum.UIGetRewardWithBox);
        // Escape may move the gift along but not close it: the screen has to stay visible until
        // the panel with the reward is up.
        while (!game.Find("RewardPanel").Active)
        {
            Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIGetRewardWithBox));
            game.Press(Key.Escape);
            game.Run(0.5);
        }
    }

    [Fact]
    public void Coins_finish_a_task_at_once_and_patience_does_too()
    {
        var slow = Table.Task.GetAll().FindAll(static task => task.BuildTime > 0);
        for (var i = 0; i < 2; i++)
        {
            // The tasks that a slow one depends on are finished first, and the stars are set to
            // its exact price before it starts.
            slow[i].Active.ToList().ForEach(id => Tasks.AddTaskIdToFinishedList(id));
            DataManager.userInfo.Stars = slow[i].Star;
            Tasks.StartTask(slow[i].Id, slow[i].Star);
        }

        // Exactly the price of finishing early, so the coins must end at 0. The second task,
        // started as well, must not be touched.
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Coin, slow[0].SpeedUp);
        Open(slow[0]);
        game.Press("Bg/Button_NeedCoin");
        Assert.Equal((0, true, false), (DataManager.userInfo.Coins, Tasks.TaskIsFinshed(slow[0].Id), Tasks.TaskIsFinshed(slow[1].Id)));

        // Moves the clock by the second task's full building time, after which it can be completed
        // without coins.
        game.DeviceTime += TimeSpan.FromSeconds(slow[1].BuildTime);
        Open(slow[1]);
        game.Press("Bg/Button_Complete");
        Assert.True(Tasks.TaskIsFinshed(slow[1].Id));
        game.Run(1);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIFinishTask));

        void Open(TableTask task)
        {
            UIFinishTask.Open(task.Id);
            game.Run(1);
            game.TurnTo(UIModuleEnum.UIFinishTask);
        }
    }

    /// <summary>
    /// Looks the name up at the moment of the call, so an index can mean another row once the book
    /// has been opened again.
    /// </summary>
    string Row(int index) => Rows + game.Find(Rows.TrimEnd('/')).Children[index].Name;
}
