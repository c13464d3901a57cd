/*
 * Covers the daily puzzle from the button on the main view over the calendar to the win, together
 * with the stars it pays and the award track they fill. Most tests open the puzzle with
 * StartDailyGame, let the game run for a moment and solve it by passing the answers to
 * CheckAnswer; others call the calendar or the storage directly. Crowns is the stock of stars and
 * can be spent, while DailyStars counts what was ever earned. The day comes from DeviceTime, so
 * tests move that clock to reach other dates.
 */
using Petalwheel.DevTools;
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Wordplay.Modes;

public sealed class DailyPuzzleTests : IDisposable
{
    const string Way = "LeftTopBtns/DailyPuzzleBtnContent/DailyPuzzleBtn";
    const string Flower = "UILayer/StatusBar (1)/Content/Stars";

    readonly TestGame game = new();

    public DailyPuzzleTests() => StorageManager.Instance.Init();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_solved_puzzle_brings_its_stars_once_and_leaves_the_story_alone()
    {
        game.EnterLevel(9);
        game.Spell(game.Play.GetAllWords()[0].answer);
        // Noted with a story level half solved, so that the puzzle can be shown to leave both the
        // progress and the story's stars untouched.
        var (saved, stars) = (StorageManager.User.LevelProgressData, DataManager.userInfo.Stars);
        game.Play.ExitLevel();
        game.Arrive();

        DataManager.userInfo.Crowns = 10;
        LevelManager.StartDailyGame();
        game.Run(1);
        var play = game.Play;
        foreach (var word in play.GetAllWords().Select(static word => word.answer).ToList())
            play.CheckAnswer(word);

        // A game that breaks off now goes on with what was written down.
        StorageManager.Instance.ReadFromLocal();
        Assert.Equal((9, saved, stars), (DataManager.userInfo.Level, StorageManager.User.LevelProgressData, DataManager.userInfo.Stars));
        Assert.True(LevelManager.DailyTodayComplete());
        // Starting from 10, the puzzle has to add between one and three stars, and they must
        // already be in the stored data that was just read back.
        Assert.InRange(DataManager.userInfo.Crowns, 11, 13);

        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIDailyPuzzleWin), "the win");
        game.Run(3);
        game.TurnTo(UIModuleEnum.UIDailyPuzzleWin);
        game.Press("Go");
        game.Run(4);
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIDailyPuzzleCalendar));
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.DailyPuzzlePlay));
        Assert.Equal(0, game.Screens.MaskCount);
        game.TurnTo(UIModuleEnum.UIDailyPuzzleCalendar);
        // Today's puzzle is solved, so the calendar no longer offers to play it.
        Assert.False(game.Root.Child("Bg/Today/Play")!.Active);
    }

    [Fact]
    public void A_puzzle_belongs_to_the_day_on_which_it_began_and_pays_for_a_bonus_word_once()
    {
        _ = game.Screens;
        var day = game.DeviceTime = new DateTime(2026, 3, 2, 23, 59, 0);
        var found = DataManager.userInfo.ExtraWordCount;
        // The same bonus word is given in both visits but may count only once. Only the first
        // visit is left; the second stays open while the clock passes midnight.
        for (var visits = 0; visits < 2; visits++)
        {
            LevelManager.StartDailyGame();
            game.Run(1);
            game.Play.CheckAnswer("ABACK");
            if (visits == 0)
                game.Play.ExitLevel();
        }

        // The clock now shows 00:04 on 3 March, yet the solved puzzle must be entered under 2
        // March, and the puzzle of the new day must remain open.
        game.DeviceTime = day.AddMinutes(5);
        foreach (var word in game.Play.GetAllWords().Select(static word => word.answer).ToList())
            game.Play.CheckAnswer(word);

        Assert.Equal((true, false, found + 1), (LevelManager.DailyPuzzleEveryDayComplete(2026, 3, 2), LevelManager.DailyTodayComplete(), DataManager.userInfo.ExtraWordCount));
    }

    [Theory]
    [InlineData("Escape")]
    [InlineData("the pause")]
    [InlineData("the win")]
    public void Whoever_leaves_the_puzzle_is_at_home_again(string way)
    {
        SROptions.Current.SkipGuide = true;
        DataManager.userInfo.Level = 20;
        SoundPlay.Init();
        _ = game.Screens;
        UICommonLogic.Instance.Init();
        StorageManager.User.ShopUnlockEffect = 1;
        game.EnterVilla();
        // The name of the music at home is kept, since the puzzle plays another piece and each way
        // out has to bring this one back.
        var music = game.Loop.Speaker.Music!.Clip.Name;
        LevelManager.StartDailyGame();
        game.Run(1);
        Assert.NotEqual(music, game.Loop.Speaker.Music!.Clip.Name);

        if (way == "the win")
        {
            foreach (var word in game.Play.GetAllWords().Select(static word => word.answer).ToList())
                game.Play.CheckAnswer(word);

            game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIDailyPuzzleWin), "the win");
            game.Run(3);
            game.Press(Key.Escape);
            // Waits until the calendar has finished opening, because it is hidden by hand right
            // afterwards.
            game.RunUntil(() => game.Screens.GetUI(UIModuleEnum.UIDailyPuzzleCalendar) is { m_CurrentStage: UILifeCircle.ShowEnd }, "the calendar");
            game.Run(1);
            game.Screens.HideUI(UIModuleEnum.UIDailyPuzzleCalendar);
        }
        else if (way == "the pause")
        {
            game.TurnTo(UIModuleEnum.DailyPuzzlePlay);
            game.Press("UILayer/StatusBar (1)/Content/Setting");
            game.Run(1);
            game.TurnTo("UIPlayGameSetting");
            game.Press("Bg/Ways/Leave");
        }
        else
        {
            game.Press(Key.Escape);
        }

        game.Run(2);
        // The main view must be the only running screen on its layer, so neither the puzzle nor
        // the calendar may linger behind it.
        Assert.Equal([UIModuleEnum.UIMainGameView], game.Screens.UIModulesList.Where(static screen => screen.IsRunning && screen.m_UIDetail.LayerType == UILayer.COMMON).Select(static screen => screen.m_PrefabName));
        // Today counts as solved only for whoever left by the win; Escape and the pause leave the
        // puzzle open.
        Assert.Equal((music, false, way == "the win"), (game.Loop.Speaker.Music!.Clip.Name, LevelManager.GetInLevelState(), LevelManager.DailyTodayComplete()));
        Assert.Equal(DataManager.userInfo.Flowers, DataManager.userInfo.ShowFlower);
    }

    [Fact]
    public void No_board_comes_again_before_all_were_played()
    {
        HashSet<string> boards = [];
        for (var day = 0; day < 90; day++)
        {
            LevelManager.LoadDailyLevelData();
            // A board is recognised by its answers in layout order. The set drops repeats, so 90
            // entries after 90 days mean that no board came twice.
            boards.Add(string.Join(' ', LevelManager.CurLevelData.levelLayout.layoutData.Select(static word => word.answer)));
            game.DeviceTime = game.DeviceTime.AddDays(1);
        }

        Assert.Equal(90, boards.Count);
    }

    /// <summary>
    /// At level 18 without stars the button is hidden. Either change alone must bring it out: level
    /// 19 with no stars, or a single star while still at level 18.
    /// </summary>
    [Theory]
    [InlineData(19, 0), InlineData(18, 1)]
    public void The_way_there_leads_over_the_calendar_from_level_19_on_and_stays_for_who_has_stars_already(int level, int stars)
    {
        DataManager.userInfo.Level = 18;
        game.EnterVilla();
        game.TurnTo(UIModuleEnum.UIMainGameView);
        Assert.False(game.Shows(Way));

        (DataManager.userInfo.Level, DataManager.userInfo.Crowns) = (level, stars);
        game.Show(UIModuleEnum.UIMainGameView);
        // New buttons are presented with an effect first, and the press further down has to wait
        // until that is over.
        game.RunUntil(() => !game.Screens.IsUIVisible("AnimTip") && !game.Screens.IsUIVisible("UIUnlockEffect"), "the new buttons to be shown");
        game.Run(1);
        UICommonLogic.Instance.Init();
        game.Press(Way);
        game.Run(1);
        game.TurnTo(UIModuleEnum.UIDailyPuzzleCalendar);
        // The shop is queued before the puzzle starts. It must hold back as long as the puzzle is
        // open and appear once the player has left.
        PopStackManager.Instance.Push(UIModuleEnum.UIShop);
        game.Press("Bg/Today/Play");
        game.RunUntil(static () => LevelManager.CurBasePlay is DailyPuzzlePlay, "the puzzle");
        Assert.Null(game.Screens.GetUI(UIModuleEnum.UIShop));

        game.Play.ExitLevel();
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIShop), "what has waited");
    }

    /// <summary>
    /// The flower sits on one cell at a time and moves, so Grown searches the board afresh at each
    /// call and its result must not be kept across a move.
    /// </summary>
    [Fact]
    public void A_sunflower_is_picked_by_a_word_and_not_by_a_hint()
    {
        _ = game.Screens;
        LevelManager.StartDailyGame();
        game.Run(1);
        var play = game.Play;
        var bar = play.Object.Child<DailyPuzzleProgress>(Flower)!;
        var cell = Grown()!;

        play.OneHintOperation(cell);
        Assert.Equal(0, bar.curProgress);
        // A hint on the flower's cell counts nothing; the flower moves to another cell of a word
        // that runs through the opened one.
        Assert.Contains(cell.AttachWords, word => word.cellList.Contains(Grown()!));

        // Any word through the flower's cell picks it, which raises the progress to 1 and lets the
        // next flower grow on a cell that is still closed.
        play.CheckAnswer(Grown()!.AttachWords[0].answer);
        Assert.Equal(1, bar.curProgress);
        Assert.False(Grown()!.hasFind);

        Cell? Grown() => play.GetAllCells().Find(cell => cell.Object.GetBelow<DailyPuzzleItem>() is not null);
    }

    /// <summary>
    /// The grid begins on a Sunday and shows at least one day of the month before. 1 November 2026
    /// is itself a Sunday, so a full week from 25 October precedes it; 1 August 2026 is a Saturday
    /// and has six days before it; 1 February 2027 is a Monday and has one.
    /// </summary>
    [Theory]
    [InlineData(2026, 11, 7, 25)]
    [InlineData(2026, 8, 6, 26)]
    [InlineData(2027, 2, 1, 31)]
    public void A_month_stands_in_six_weeks_with_days_before_it(int year, int month, int before, int firstShown)
    {
        var days = UIDailyPuzzleCalendar.InitDTDataList(year, month, new DateTime(year, month, 10, 12, 0, 0));

        Assert.Equal((42, before, firstShown), (days.Count, days.FindIndex(static day => day.isCurMonth), days[0].dt.Day));
        // At noon on the 10th, the days from 1 to 10 are marked as reached. The days shown from
        // the month before are not marked, or the count would be higher.
        Assert.Equal((10, DateTime.DaysInMonth(year, month)), (days.Count(static day => day.lessNowtime), days.Count(static day => day.isCurMonth)));
    }

    [Fact]
    public void Stars_that_are_spent_on_a_story_stay_counted_on_the_track()
    {
        LevelManager.SaveDailyPuzzleProgress(2026, 3, 2, 3);
        // Spending takes the stock from 3 to 0. The next 2 stars bring it to 2, while the track
        // goes on from 3 to 5.
        DataManager.userInfo.Crowns -= 3;
        LevelManager.SaveDailyPuzzleProgress(2026, 3, 3, 2);
        Assert.Equal((2, 5), (DataManager.userInfo.Crowns, LevelManager.DailyStars));

        // Stars from other sources move the track as well, here from 5 to 15.
        DataManager.userInfo.ChangeGoodsCount(Table.GoodsId.Crown, 10, 0, []);
        Assert.Equal(15, LevelManager.DailyStars);
    }

    [Fact]
    public void New_stars_run_along_the_track_and_ready_furniture_is_taken_once()
    {
        var award = Table.DailyAward.GetAll()[0];
        var piece = award.Award.Item / 1000;
        // One star short of the first award, so the 2 stars saved below carry the count just past
        // it, to one more than needed.
        DataManager.userInfo.Crowns = award.Number - 1;
        var today = game.Loop.Clocks.Device.LocalDateTime;
        LevelManager.SaveDailyPuzzleProgress(today.Year, today.Month, today.Day, 2);
        var screen = game.Show(UIModuleEnum.UIDailyPuzzleCalendar);
        var button = screen.Object.GetAllBelow<UIDailyPhaseAward>().First(static one => one.Object.Active);
        game.Run(2);
        // The screen remembers how far the track has run, so that the same stars are not shown as
        // new the next time.
        Assert.Equal(award.Number + 1, CPlayerPrefs.GetInt("Daily_OldCrowns"));

        // The stars suffice, but the tasks for this piece of furniture are not finished yet, so
        // pressing must take nothing.
        button.Object.Child<Button>("Unknown")!.Press();
        Assert.Empty(DataManager.userInfo.DailyAwardProgress);

        foreach (var task in Table.MapObj.GetAll().Find(thing => thing.SkinId == piece)!.TaskIds)
            StorageManager.Instance.GetStorage<StorageTaskInfo>().FinishedTask.Add(task);

        button.Object.Child<Button>("Icon")!.Press();
        // The second press must not add the award again, so its Id stands in the list only once.
        button.Object.Child<Button>("Icon")!.Press();
        Assert.Equal([award.Id], DataManager.userInfo.DailyAwardProgress);
    }

    [Fact]
    public void Who_has_the_furniture_of_the_track_already_sees_what_comes_instead()
    {
        var award = Table.DailyAward.GetAll()[0];
        foreach (var task in Table.MapObj.GetAll().Find(thing => thing.SkinId == award.Award.Item / 1000)!.TaskIds)
            StorageManager.Instance.GetStorage<StorageTaskInfo>().FinishedTask.Add(task);

        // The player owns the piece before the calendar opens, so taking the award has to lead to
        // the reward screen in its exchange form.
        DataManager.userInfo.AddSkin(award.Award.Item, []);
        DataManager.userInfo.Crowns = award.Number;
        var screen = game.Show(UIModuleEnum.UIDailyPuzzleCalendar);
        screen.Object.GetAllBelow<UIDailyPhaseAward>().First(static one => one.Object.Active).Object.Child<Button>("Icon")!.Press();
        Assert.True(game.Screens.GetUI<UIGetReward>(UIModuleEnum.UIGetReward) is { IsExchenage: true });
    }
}
