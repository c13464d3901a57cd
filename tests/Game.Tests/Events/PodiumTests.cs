/*
 * Checks the podium of the Harbour Cup and the screens around it: turning the three figures,
 * fetching pictures of outfits, choosing an outfit, paging through the record, and collecting the
 * prize. Tests of the screen alone start with Open, which shows it in a game without a server. The
 * others run a ServedGame against a NearServer whose clock they set themselves, mostly through
 * Play. After a jump of that clock the game must hear the time through Visit before it can see
 * that a season is running or over.
 */
using System.Numerics;
using Petalwheel.Boot;
using Petalwheel.DevTools;
using Petalwheel.Events;
using Petalwheel.Server.Testing;
using Petalwheel.Tables;
using Petalwheel.Tasks;
using Petalwheel.Tests.Net;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Events;

/// <summary>The podium that stands between two seasons of the Harbour Cup. The first season ends on 13 January 2026.</summary>
public class PodiumTests
{
    /// <summary>
    /// The score reports are sent under this number, and RankGetRewads must hold it once the prize
    /// is taken.
    /// </summary>
    const int Season = 1600001;
    const string WinScreen = "GameWord/UILevel/UIGameWinTour", Second = "roleRoot/role2", Third = "roleRoot/role3";

    static TournamentActivityLogic Cup => ActivityManager.Instance.TournamentActivityLogic;

    /// <summary>
    /// Fetched pictures are kept here, so counting its files shows what was stored and what was
    /// cleared away.
    /// </summary>
    static string Folder => Path.Combine(GameLoop.Current.Files.Persistent, "myPlays");

    /// <summary>
    /// A way of 0 stands for a tap. The third figure stays where it is after 80 to the left but
    /// comes forward after 150, so the turning point lies between the two. A pull of 60 to the
    /// right leaves the first in front, while 300 brings the second.
    /// </summary>
    [Theory]
    [InlineData(Third, 0, 3), InlineData(Third, -80, 1), InlineData(Third, -150, 3), InlineData(Third, 60, 1), InlineData(Second, 300, 2)]
    public void Who_is_tapped_or_dragged_more_than_half_of_the_way_comes_to_the_middle(string pressed, float way, int inFront)
    {
        using var game = Open();
        // The places are noted before the input, because the comparison below needs the layout at
        // rest.
        var places = Places();
        if (way == 0)
            game.Press(pressed);
        else
            game.Drag(pressed, new Vector2(way, 0));

        game.Run(1);
        // Sorting both sides leaves out who stands where: the figures may swap places, but must
        // come to rest on exactly the same three positions.
        Assert.Equal(places.Order(), Places().Order());
        // The middle is X = 0. If the third figure stands there, its index is 2 and the sum 3; if
        // nobody does, IndexOf gives -1 and the sum 0, which matches no case.
        Assert.Equal(inFront, 1 + Array.IndexOf(Places(), 0));

        float[] Places() => [.. Enumerable.Range(1, 3).Select(rank => Screen.GetTourItemByRank(rank)!.Box.AnchoredPosition.X)];
    }

    [Fact]
    public void Clothes_of_a_newer_game_are_seen_on_their_picture()
    {
        using var game = Open();
        var asked = new List<string>();
        // Stands in for the web: it notes the file name of each call and answers with a tiny
        // picture, 2 x 2 pixels of four bytes each.
        game.Loop.Web.StandIn = call =>
        {
            asked.Add(Path.GetFileName(call.Address));
            return WebReply.Of(200, new Photo(2, 2, new byte[16]).ToPng());
        };

        // The second request for 55_1.png must be met from what is stored, so the name appears
        // once in the list of calls. Fetching 55_2.png then drops the older file from the folder.
        // The name that climbs out of the folder gets no picture and causes no call; it would
        // otherwise be listed as 55_3.png.
        Assert.True(IsPictureOf("55_1.png"));
        Assert.True(IsPictureOf("55_1.png"));
        Assert.True(IsPictureOf("55_2.png"));
        Assert.False(IsPictureOf("../55_3.png"));
        Assert.Equal(["55_1.png", "55_2.png"], asked);
        Assert.Equal("55_2.png", Path.GetFileName(Assert.Single(Directory.GetFiles(Folder))));

        bool IsPictureOf(string name)
        {
            // The outfit holds an article that this game does not know, so the figure has to fall
            // back on the picture.
            Screen.GetTourItemByRank(1)!.Dress(new PlayPlayerData { imageName = name, playJson = "99999999" });
            while (game.Find("roleRoot/role1/Loading").Active)
            {
                // Loading needs real time as well as game frames, so the loop gives it both until
                // the sign is gone.
                Thread.Sleep(1);
                game.Frame();
            }

            return game.Find("roleRoot/role1/Figure/Picture").Active;
        }
    }

    [Fact]
    public void A_winner_chooses_an_outfit_that_all_can_see()
    {
        var data = Directory.CreateTempSubdirectory();
        using var server = new NearServer(data.FullName);
        using var game = Play(server, levels: 50);
        game.Show(UIModuleEnum.UITournamentRankShow);
        game.Await(() => game.Shows("bt_upmyplay"), "the podium");
        // With fifty wins the player stands on the podium, and the part for those further down
        // stays hidden.
        Assert.False(game.Shows("myRankRoot"));

        // The server turns down the next two uploads with code 5. The outfit therefore has to
        // survive on the player's side and be sent again later.
        server.Faults.Plan("QUploadDressupData", new Fault(FaultKind.Code, 5), times: 2);
        game.Press("bt_upmyplay");
        game.Run(2);
        game.TurnTo(UIModuleEnum.UIDress);
        game.Press("Sure");
        game.Run(1);
        // Both conditions are needed: Taken reaches 2 when the server refuses, and IsBusy falls
        // when the game has dealt with the answer.
        game.Await(() => server.Faults.Taken == 2 && !HttpRequestTool.IsBusy, "both refusals");
        game.TurnTo(UIModuleEnum.UITournamentRankShow);
        game.Press("Front/preRank");
        game.Run(1);
        game.Screens.HideUI(UIModuleEnum.UITournamentRecord);
        // No further refusal is planned, so the visits to the podium and the record must have led
        // to an upload that succeeds.
        game.Await(() => Cup.isNewestDressDataMatchToServer && !HttpRequestTool.IsBusy, "the picture and the outfit");

        RankPlayDatasServer? podium = null;
        // The podium is asked for anew, which compares the player's own copy with what the server
        // hands out to others.
        Cup.GetThreePlayerDatas((_, answer) => podium = answer);
        game.Await(() => podium is not null, "the podium");
        var (own, shown) = (Assert.Single(TournamentActivityLogic.GetSeltDressupData()), podium!.dressup_list[0].Dressups![0]);
        Assert.Equal((own.imageName, own.playJson), (shown.imageName, shown.playJson));
        Assert.All(podium.dressup_list, static winner => Assert.NotEmpty(winner.Dressups![0].playJson!));
        data.Delete(recursive: true);
    }

    [Fact]
    public void The_record_brings_page_after_page_as_the_player_scrolls()
    {
        using var server = new NearServer();
        using var game = Play(server, levels: 1);
        var record = game.Show<UITournamentRecord>(UIModuleEnum.UITournamentRecord, 2, 14);
        var list = record.Object.Child<LongList>("Bg/Scroll View")!;
        game.Await(() => list.Count == 50, "the first page");
        while (list.Count < Cup.rankTotal)
        {
            // Range is read before the jump, as it grows with the next page. With 50 rows loaded,
            // the list jumps to row 49 and must still rest at the old end when more rows arrive,
            // instead of leaping away under the player's finger.
            var (loaded, offset) = (list.Count, list.Area.Range);
            list.JumpTo(loaded - 1);
            game.Await(() => list.Count > loaded, "the next page");
            Assert.Equal(offset, list.Area.Offset);
        }

        // Comparing with 1, 2, 3 and so on up to the total finds gaps, repeated rows and pages
        // joined in the wrong order.
        Assert.Equal(Enumerable.Range(1, Cup.rankTotal), Cup.RankDataList.Select(static row => row.rank));

        // The fixed row at the edge gives way while the player's own row is in view and returns at
        // the top of the list, with the 10 points of the one level won.
        list.JumpTo(Cup.RankDataList.IndexOf(Cup.OwnRow));
        game.Run(0.1);
        Assert.False(record.Object.Child("Bg/Mine")!.Active);
        list.JumpTo(0);
        game.Run(0.1);
        Assert.Equal("10", game.TextOf("Bg/Mine/Score"));
    }

    [Fact]
    public void Pennants_of_a_level_lift_the_player_on_the_board_and_pay_when_the_season_is_over()
    {
        using var server = new NearServer();
        using var game = Play(server, levels: 0);
        // Play leaves the clock after the end of the season, so it is turned back and the game is
        // told before the board opens.
        server.Clock.Set(new DateTimeOffset(2026, 1, 9, 12, 0, 0, TimeSpan.Zero));
        Visit(game);
        game.Loop.Assets.Add("Scenes/Main.xml", """<Scene><Object name="Map"/></Scene>""");
        (DataManager.userInfo.NoAdExp, TournamentActivityLogic.IsFinishEnterLevelTip) = (int.MaxValue, true);
        // Guides and the privacy notice count as seen, so that they do not come between the
        // presses below.
        Table.Guide.GetAll().ForEach(static step => GuideMananger.Instance.AddGuideId(step.Group));
        StorageManager.User.IsShowPrivacyTip = true;
        game.Show(UIModuleEnum.UITournamentRank);
        game.Await(() => Cup.Top3RankDataList.Count > 0, "the board");
        Assert.Equal("-", game.TextOf("Page/panel_rank/Mine/Place"));

        game.Press("ButtonEnter");
        game.Await(static () => LevelManager.CurBasePlay is UIActivityTourMatchPlay, "the level");
        game.Arrive();
        game.Run(3);
        while (game.Play.IsCollect)
            HarbourCupTests.CatchOne(game);

        // Read while the level is still the current one; the score on the board must later equal
        // this number.
        var caught = LevelManager.CurMaxCollect;
        // The button is pressed after the screen has finished opening, not as soon as it exists.
        game.Await(() => game.Screens.GetUI(WinScreen) is { m_CurrentStage: UILifeCircle.ShowEnd }, "the win");
        game.Run(2);
        game.TurnTo(WinScreen);
        game.Press("Panel/Buttons/BackHome");
        game.Await(static () => SceneLoadManager.Instance is { IsChanging: false, CurrentSceneName: SceneName.MapScene }, "the way home");
        game.Arrive();
        var board = game.Show(UIModuleEnum.UITournamentRank);
        game.Await(() => Cup.RankDataList.Count > 0, "the board");
        Assert.Equal(caught, Cup.OwnRow.score);
        var own = board.Object.Child<LongList>("Page/panel_rank/Scroll View")!.CellAt(Cup.RankDataList.IndexOf(Cup.OwnRow))!;
        Assert.Equal($"{Cup.OwnRow.rank}", own.Object.Child<Text>("Place")!.Value);
        board.Hide(true);

        // One day after the end. This player is below the first three, so myRankRoot appears here,
        // unlike in the test of the winner.
        server.Clock.Set(new DateTimeOffset(2026, 1, 14, 12, 0, 0, TimeSpan.Zero));
        Visit(game);
        game.Show(UIModuleEnum.UITournamentRankShow);
        game.Await(() => game.Shows("myRankRoot"), "the podium");
        game.Run(1);
        Assert.True(game.Shows("bt_reward/Red"));
        game.Press("bt_reward");
        game.Run(1);
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIGetReward));
        Assert.Contains(Season, TournamentActivityLogic.StorageData.RankGetRewads);
    }

    /// <summary>Wins levels during the season and comes back when it is over.</summary>
    static ServedGame Play(NearServer server, int levels)
    {
        // The clock is set before the game starts, so its first requests already fall into the
        // season.
        server.Clock.Set(new DateTimeOffset(2026, 1, 9, 12, 0, 0, TimeSpan.Zero));
        var game = new ServedGame(server.Gateway).Start();
        DataManager.userInfo.Level = 28;
        for (var level = 1; level <= levels; level++)
        {
            // The score goes straight to the server without a level being played. With levels at 0
            // the loop is skipped and the player has no score.
            game.Ask(new TourMatchSynScoreBody(10, $"{Season}", 16, Season, level, 0));
            server.Clock.Move(TimeSpan.FromSeconds(3));
        }

        server.Clock.Set(new DateTimeOffset(2026, 1, 14, 12, 0, 0, TimeSpan.Zero));
        Visit(game);
        return game;
    }

    /// <summary>Hears from the server what time it is.</summary>
    static void Visit(ServedGame game)
    {
        // The activity is requested after the answer with the time has come in. That last request
        // is not waited for, so callers await what they need from it.
        ServerDataManager.heartBeatInfo.HeartBeat();
        game.Await(() => !HttpRequestTool.IsBusy, "the time");
        Cup.RequestActivity();
    }

    static TestGame Open()
    {
        var game = new TestGame();
        game.Root = game.Screens.Object;
        // Storage has to be ready before the screen opens. Root is then narrowed to the screen,
        // which is why the paths in the tests begin at roleRoot.
        StorageManager.Instance.Init();
        Gallery.Open(UIModuleEnum.UITournamentRankShow);
        game.Root = Screen.Object;
        game.Run(1);
        return game;
    }

    static UITournamentRankShow Screen => UIManager.Instance.GetUI<UITournamentRankShow>(UIModuleEnum.UITournamentRankShow)!;
}
