/*
 * Checks the renovation event, in which paint won in levels buys furniture for the villa: prices
 * and gifts, days of sale, the badge, trying a piece in place, and the settling of leftover paint.
 * xUnit creates the class anew for each test, so each begins with a fresh game and a 13-day run on
 * its first day. Tests set the paint through Pots, find a piece of the current run with Piece, and
 * move the server time to reach later days. Try goes through the purchase on the page itself.
 */
using System.Numerics;
using Petalwheel.Boot;
using Petalwheel.Events;
using Petalwheel.Story;
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Events;

public sealed class RenovationTests : IDisposable
{
    const string Page = "Activity/Renovation/UIRenovation";

    /// <summary>
    /// Created before the constructor's body runs, which already needs the game for storage and the
    /// event.
    /// </summary>
    readonly TestGame game = new();

    public RenovationTests()
    {
        StorageManager.Instance.Init();
        // Seven pots are left over on purpose: a new run has to start at 0, as the first test
        // checks.
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Renovation, 7);
        EventRehearsal.Begin(Design, days: 13);
    }

    static RenovationActivityLogic Design => ActivityManager.Instance.RenovationActivityLogic;
    /// <summary>
    /// Reads and writes the player's real count, so a purchase shows here at once.
    /// </summary>
    static int Pots { get => DataManager.userInfo.GetGoodsCount(Table.GoodsId.Renovation); set => DataManager.userInfo.SetGoodsCount(Table.GoodsId.Renovation, value); }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Paint_buys_what_is_on_sale_and_every_third_piece_brings_a_gift_once()
    {
        Assert.Equal(0, Pots);
        // Exactly the price of the first piece. The values in the comparison are worked out from
        // left to right: bought, refused the second time, nothing left.
        Pots = Piece(1).ConsumeNum.Count;
        Assert.Equal((true, false, 0), (Design.Buy(Piece(1)), Design.Buy(Piece(1)), Pots));
        Assert.False(Design.Buy(Piece(2)));

        Pots = 500;
        // There is paint enough, but piece 4 is not on sale on the first day. The first gift needs
        // pieces 1 to 3 and is refused until then.
        Assert.False(Design.Buy(Piece(4)));
        Assert.False(Design.TakeStageReward(1));
        Assert.True(Design.Buy(Piece(2)) && Design.Buy(Piece(3)));
        Assert.Equal((true, false, false), (Design.TakeStageReward(1), Design.TakeStageReward(1), Design.TakeStageReward(2)));
        Assert.Equal(2, Design.CurShowingRewardStageIndex);
    }

    [Theory]
    [InlineData(1), InlineData(2), InlineData(3)]
    public void One_run_brings_all_furniture_of_its_feast(int run)
    {
        // Starts over with the wanted run, because the table gives the pieces of the run in
        // progress.
        EventRehearsal.Begin(Design, days: 13, run: run);
        var feast = DataTransfer.GetSkinIdx(Piece(1).SkinReward.Item);
        var brought = GMTable.Renovation.GetAll().SelectMany(static row => row.StageReward.Prepend(row.SkinReward)).Where(CommonUtil.IsSkin).Select(static piece => piece.Item);
        // Both the pieces and the gifts count, repeated ones once. The sorted result must equal
        // the styles of the feast, so the style table has to list its ids in rising order.
        Assert.Equal(Table.MapSkin.GetAll().FindAll(style => style.Idx == feast).ConvertAll(static style => style.Id), brought.Distinct().Order());
    }

    [Fact]
    public void Who_wins_all_of_its_levels_can_buy_all_pieces()
    {
        var (sheet, levels) = (LevelManager.GetLevelSheet(Design.TypeID, Design.ID), LevelManager.GetActivityLevelProgress(Design.TypeID, Design.ID).field2);
        var paint = Enumerable.Range(1, levels).SelectMany(level => LevelManager.Config!.GetLevelDetail(sheet, level)!.Reward).Where(static goods => goods.Kind == Table.GoodsId.Renovation);
        // The lower bound of 1 keeps a table without prices from passing. The upper bound is the
        // paint from the event's own levels, each won once.
        Assert.InRange(Design.GetAllItemInfos().Sum(static piece => piece.gmTable.ConsumeNum.Count), 1, paint.Sum(static goods => goods.Count));
    }

    [Fact]
    public void Furniture_of_an_earlier_year_can_be_bought_once_more_and_is_paid_back()
    {
        // The tasks of the stairs are finished first, so that the place for this furniture exists
        // in the player's villa.
        Array.ForEach(Table.MapObj.Get("HallStairs")!.TaskIds, DataManager.taskInfo.AddTaskIdToFinishedList);
        var piece = new Goods(Table.GoodsId.Skin, 1, 1004004);
        DataManager.userInfo.ChangeGoodsCount(piece, []);
        EventRehearsal.Begin(Design, days: 13, run: 2);
        // The player owns the very item that this run offers, yet it does not count as obtained,
        // since that is kept for each run.
        Assert.Equal((piece.Item, false), (Piece(1).SkinReward.Item, Design.IsSkinObtained(Piece(1))));

        Pots = Piece(1).ConsumeNum.Count;
        Assert.Equal((true, true, false), (Design.Buy(Piece(1)), Design.IsSkinObtained(Piece(1)), Design.Buy(Piece(1))));
        // The piece is recognised as a repeated one, and style 4 of object 1004 is in use, as the
        // item number 1004004 says.
        Assert.Equal((true, 4), (DataManager.userInfo.CheckIsRepeatedRewardChangeDataButNotShowGain(piece), DataManager.userInfo.GetSkinIndex(1004)));
    }

    [Fact]
    public void Only_the_next_pieces_tell_when_they_go_on_sale_and_levels_wait_for_them()
    {
        // Pieces come in threes. On the first day number 1 is on sale, 4 shows its countdown and 7
        // hides it; three days later 4 and 7 have each moved one step on. With ten levels passed,
        // further ones wait for the next pieces.
        LevelManager.SetLevelCount(Design.TypeID, Design.ID, 10, passed: true);
        Assert.Equal((RenoSkinCDState.UnLock, RenoSkinCDState.ShowCD, RenoSkinCDState.HideCD), (State(1), State(4), State(7)));
        Assert.Equal((false, 4), (Design.CheckCanEnterCurUnlockStageLevel(), Design.GetLockLevelRemainDays()));

        SystemClock.SetServerTime(SystemClock.ServerTime + 3 * SystemClock.secondsOfDay);
        Assert.Equal((RenoSkinCDState.UnLock, RenoSkinCDState.ShowCD), (State(4), State(7)));
        Assert.True(Design.CheckCanEnterCurUnlockStageLevel());

        static RenoSkinCDState State(int id) => Design.GetRenoItemDataInfoById(id)!.CDState;
    }

    [Fact]
    public void A_badge_that_only_says_that_something_can_be_bought_is_gone_once_the_player_has_looked()
    {
        Pots = 20;
        Assert.True(Design.CheckCanExchangSkinRedPoint());
        // Records that the page was opened while something could be bought, which silences that
        // badge.
        Design.IsRedPointOpenUICanExchangSkin = true;
        game.Show(Page);
        game.Screens.GetUI(Page)!.Hide(true);
        Assert.False(Design.CheckCanExchangSkinRedPoint());

        // Owning the first three pieces makes a gift due, and that badge must show although the
        // page has been looked at.
        foreach (var id in (int[])[1, 2, 3])
            DataManager.userInfo.ChangeGoodsCount(Piece(id).SkinReward, []);

        Assert.True(Design.CheckCanGetRewardRedPoint());
    }

    [Fact]
    public void A_piece_is_tried_in_the_villa_then_paid_and_seen_there_before_the_page_comes_back()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList(10004);
        game.EnterVilla();
        game.RunUntil(() => !game.Screens.IsUIVisible("AnimTip"), "the villa");
        Pots = 20;
        // Declining after the trial leaves both the piece and the paint as they were.
        Try("Cancel");
        Assert.Equal((false, 20), (Design.GetRenoItemDataInfoById(1)!.obtainState, Pots));

        Try("Sure");
        Assert.Equal((true, 20 - Piece(1).ConsumeNum.Count), (Design.GetRenoItemDataInfoById(1)!.obtainState, Pots));
        Assert.Equal(DataTransfer.GetSkinIdx(Piece(1).SkinReward.Item), DataManager.userInfo.GetSkinIndex(1004));
        // The page stays away while people talk about the new piece, and returns after the last
        // line.
        Assert.False(game.Screens.IsUIVisible(Page));
        game.RunUntil(() => game.Screens.IsUIVisible("UIDialog"), "what people say about it");
        // Taps the middle of the screen to move the talk on, 600 times at most, so a dialog that
        // never closes cannot hold the test forever.
        for (var i = 0; i < 600 && game.Screens.IsUIVisible("UIDialog"); i++)
            game.PressAt(new(360, 640));

        game.RunUntil(() => game.Screens.IsUIVisible(Page), "the page");
    }

    [Fact]
    public void A_piece_whose_scene_was_seen_is_shown_for_a_while_before_the_page_comes_back()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList(10004);
        // Marks the scene of this piece as seen, so buying it leads to a short look at the villa
        // instead of a talk.
        Design.ActivityData![Piece(1).Id] = 1;
        DataManager.userInfo.Level = 20;
        Assert.NotNull(game.Screens);
        UICommonLogic.Instance.Init();
        game.EnterVilla();
        game.Run(6);
        game.Screens.HideAllUI(immediately: true);
        // Waiting pop-ups are dropped as well, since they could open over the view once the
        // screens are hidden.
        PopStackManager.Instance.Clear();
        game.Run(2);
        Pots = 20;
        Try("Sure");
        game.Run(2);
        Assert.Equal((true, false), (game.Screens.IsUIVisible(UIModuleEnum.UIMainGameView), game.Screens.IsUIVisible(Page)));
        game.RunUntil(() => game.Screens.IsUIVisible(Page), "the page");
    }

    [Fact]
    public void How_the_finest_piece_came_into_the_villa_can_be_seen_again()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList([.. Enumerable.Range(10001, 31)]);
        game.EnterVilla();
        game.Screens.HideAllUI(immediately: true);
        SystemClock.SetServerTime(SystemClock.ServerTime + 10 * SystemClock.secondsOfDay);
        // The price of the whole collection, so buying the pieces in their order must end at
        // exactly 0.
        Pots = Design.PotsWanted;
        Assert.All(Design.GetAllItemInfos(), static piece => Assert.True(Design.Buy(piece.gmTable)));
        Assert.Equal(0, Pots);
        // Having the pieces is not enough for the finale; the gifts of the stages belong to it.
        Assert.False(Design.IsFinaleInVilla);
        Assert.All(RenovationActivityLogic.GetAllStageList(), static stage => Assert.True(Design.TakeStageReward(stage)));

        game.Show(Page);
        game.Press("Again");
        game.RunUntil(static () => CutsceneManager.MainCutsene == "T_h_task31277", "the scene");
        game.SkipTalk();
        game.RunUntil(() => game.Screens.IsUIVisible(Page), "the page");
    }

    /// <summary>The rooms lie so far apart that more is seen than the ground.</summary>
    [Theory]
    [InlineData(720, 1280), InlineData(1920, 1017), InlineData(3840, 1080), InlineData(800, 1800)]
    public void All_pieces_are_looked_at_between_sky_and_sea(int width, int height)
    {
        game.EnterVilla();
        game.Screens.HideAllUI(immediately: true);
        game.Loop.Stage.FitWindow(new Vector2(width, height));
        game.Show(Page);
        game.Press("Preview");
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIPreviewFurniture), "the preview");
        game.Run(1);
        // Drawn in by one on each side, so that the points below lie inside the window.
        var window = game.Loop.Stage.Window.Grown(-1);
        // The middles of the four sides and two opposite corners. The view is built around 360,
        // 640, the centre of 720 x 1280, and a wider or taller window reaches beyond it; something
        // must be drawn at each point there too.
        Vector2[] edges = [new(window.Left, 640), new(window.Right, 640), new(360, window.Bottom), new(360, window.Top), new(window.Left, window.Bottom), new(window.Right, window.Top)];
        Assert.All(edges, edge => Assert.NotNull(game.TopAt(edge)));
    }

    [Fact]
    public void Its_first_level_explains_what_paint_is_good_for_and_the_second_one_does_not()
    {
        game.EnterLevelScene(50);
        List<bool> explained = [];
        // Goes back to the map after each level, so the second round enters a new level in the
        // same way as the first.
        for (var level = 0; level < 2; level++)
        {
            Design.EnterActivityLvl();
            game.Arrive();
            game.Run(1);
            explained.Add(game.Screens.IsUIVisible("UIEnterLevelTip"));
            game.Screens.HideAllUI(immediately: true);
            SceneLoadManager.Instance.ChangeScene(SceneName.MapScene);
            game.Arrive();
        }

        Assert.Equal([true, false], explained);
    }

    [Fact]
    public void Paint_that_is_left_at_the_end_is_paid_back_once()
    {
        Pots = 25;
        // Thirteen days on, the run is over. The villa is entered twice, and the single letter
        // shows that the second time pays nothing more.
        SystemClock.SetServerTime(SystemClock.ServerTime + 13 * SystemClock.secondsOfDay);
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, "Main");
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, "Main");
        Assert.Equal(0, Pots);
        var letter = Assert.Single(StorageManager.User.MailData);
        Assert.Equal(("1:40:0", "Activity_Design_Mail_Content"), (Assert.Single(letter.Reward!).ToString(), letter.Content));
    }

    /// <summary>
    /// Needs the villa to be entered and paint enough for piece 1, which stands in the first row.
    /// The answer names the button pressed while the piece is on trial.
    /// </summary>
    void Try(string answer)
    {
        game.Show(Page);
        game.Press("Rows/Row 1/Buy");
        game.TurnTo(UIModuleEnum.UIRenovationMasterSetSkin);
        game.Run(1);
        game.Press($"Bottom/{answer}");
        game.Run(1);
    }

    /// <summary>
    /// Looked up on each call, so after another run has begun the same id gives that run's piece.
    /// </summary>
    static GMTableRenovation Piece(int id) => GMTable.Renovation.Get(id)!;
}
