using Petalwheel.Events;
using Petalwheel.Tables;
using Petalwheel.Tests.Net;

namespace Petalwheel.Tests.Events;

/// <summary>The first season runs from 6 to 11 January 2026 and shows its results for two days; then the next one begins.</summary>
public class HarbourCupTests
{
    const int Season = 1600001;

    static TournamentActivityLogic Cup => ActivityManager.Instance.TournamentActivityLogic;
    static TourMatchActivityStorageData Stored => TournamentActivityLogic.StorageData;
    static UserInfo Player => DataManager.userInfo;

    [Fact]
    public void A_season_counts_pennants_here_and_on_the_server_and_its_prize_follows_who_stays_away()
    {
        using var server = new NearServer();
        server.Clock.Set(At(7));
        using var game = new ServedGame(server.Gateway).Start();
        Player.Level = 28;
        Visit();
        Assert.Equal((Season, TournamentActivityLogic.Stage.InSeason, 5), (Cup.ID, TournamentActivityLogic.GetCurStage(), Player.TournamentTicket));

        Cup.AddButterfly(6, 3);
        Cup.AddButterfly(6, 4);
        game.Await(() => ServerDataManager.TourMatchInfo.Count == 0 && !HttpRequestTool.IsBusy, "the scores");
        var isHere = false;
        Cup.GetRankList2(() => isHere = true);
        game.Await(() => isHere, "the board");
        Assert.Equal((12, 3), (Cup.MyScore, Cup.Top3RankDataList.Count));

        Player.TournamentTicket = 12;
        server.Clock.Set(At(12));
        Visit();
        Assert.Equal((Season, TournamentActivityLogic.Stage.OffSeason, 12), (Cup.ID, TournamentActivityLogic.GetCurStage(), Player.TournamentTicket));

        server.Clock.Set(At(14));
        Visit();
        Visit();
        Assert.Equal((Season + 1, TournamentActivityLogic.Stage.InSeason, 5), (Cup.ID, TournamentActivityLogic.GetCurStage(), Player.TournamentTicket));
        var letter = Assert.Single(StorageManager.User.MailData, static letter => letter.Id == Season);
        Assert.Contains(letter.Reward, Table.TourMatchRankReward.GetAll().Select(static band => band.Reward));

        void Visit()
        {
            ServerDataManager.heartBeatInfo.HeartBeat();
            game.Await(() => !HttpRequestTool.IsBusy, "the time");
            for (var time = 0; time < 3; time++)
            {
                EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, "Main");
                game.Await(() => !HttpRequestTool.IsBusy, "the calendar, the board and the letters");
            }
        }
    }

    [Fact]
    public void Each_stage_pays_its_laurels_once()
    {
        using var game = Begin();
        Assert.Equal(new Int2(0, 12), Cup.GetStageProgress());
        Stored.AddButterfly(Cup.ID, 31);
        Assert.Equal((5, 0, 5), (Cup.GetStageAward(), Cup.GetStageAward(), Player.HonorPoints));
        Assert.Equal(new Int2(30, 60), Cup.GetStageProgress());

        Stored.AddButterfly(Cup.ID, 1000);
        Assert.Equal(45, Cup.GetStageAward());
        Assert.Equal(new Int2(0, 0), Cup.GetStageProgress());
    }

    [Fact]
    public void A_day_fills_up_the_tickets_once_and_lets_their_price_begin_anew()
    {
        using var game = Begin();
        (Player.TournamentTicket, Stored.BoughtTicketGearValue) = (2, 4);
        Assert.True(Cup.CheckTicketsEnoughEnter());
        Assert.Equal((5, 1), (Player.TournamentTicket, Stored.BoughtTicketGearValue));

        Player.TournamentTicket = 0;
        Assert.False(Cup.CheckTicketsEnoughEnter());
    }

    [Theory]
    [InlineData(1, 1), InlineData(3, 3), InlineData(10, 4), InlineData(11, 5), InlineData(5000, 7)]
    public void A_rank_finds_its_prize(int rank, int band)
    {
        using var game = new TestGame();
        Assert.Equal(band, TournamentActivityLogic.GetBand(rank)!.Id);
    }

    static TestGame Begin()
    {
        var game = new TestGame();
        StorageManager.Instance.Init();
        EventRehearsal.Begin(Cup);
        return game;
    }

    /// <summary>Noon UTC.</summary>
    static DateTimeOffset At(int day) => new(2026, 1, day, 12, 0, 0, TimeSpan.Zero);
}
