/*
 * Sends requests of 32 different methods to a started server and checks the code of each answer.
 * The bodies are grouped by the answer they should get: 0 for offered, NotOffered for later and
 * EventClosed for tooLate, while two single ones have refusals of their own. A new kind of request
 * needs a body in the fitting group and a higher count.
 */
namespace Petalwheel.Tests.Net;

public class CatalogueTests
{
    const int NotOffered = -6, NoProof = -21, EventClosed = -10303, TimeRefused = -10801;

    [Fact]
    public void The_server_understands_every_request_of_the_game()
    {
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway).Start();
        // Built after Start, because some bodies take the running game's save or device id.
        Body[] offered =
        [
            new SyncPlayDataBody(ServedGame.Saves.getJson()), new VersionInfoBody(),
            new GetConstBody("client_all"), new HeartBeatBody(), new SigninBody(), new MailListBody<int>([1], URLConfig.MailList), new MailListBody<int>([1], URLConfig.DeleteMails),
            new Body(URLConfig.GetActivityList), new ActivitiesCheckBody(0), new WordDicBody("art,rat"), new SensitiveWordBody("word"),
            new ActivityRankingBody("100001"), new ChampionshipBody("1400001", "14", 0),
            new TourMatchBody("1600001", 16, 1), new TourMatchBody2("1600001", 16), new DressUpDataBody("1600001", 16),
            new C2S_AvatarLeaderboard_Self_Data("2200001"), new C2S_AvatarLeaderboard_Billboard_Data("2200001", 1),
            new C2S_TimeLimitedLevel_GetAllLevelsRank("3500001", 35), new C2S_TimeLimitedLevel_GetTargetLevelsRank("3500001", 35, 1),
            new LoginBody { type = "guest", deviceid = DeviceHelper.GetDeviceId() },
        ];
        Body[] later =
        [
            new AppleLoginBody(), new DebugSwitchBody(),
        ];

        Body[] tooLate =
        [
            new ActivitySyncScoreBody(5, "100001", 1, 2), new ChampionshipSynScoreBody(5, "1400001", "14", 1, 2, 0),
            new TourMatchSynScoreBody(5, "1600001", 16, 1, 2, 3), new UploadDressUpDataBody("1600000", 16, "{}"),
            new C2S_AvatarLeaderboard_Upload_Avatar_Data("2200000", "10001"), new C2S_AvatarLeaderboard_GetVotingPlayer("2200000"),
            new C2S_AvatarLeaderboard_VOTE("2200000", "7", 1),
        ];
        // Claims a Facebook id without anything to prove it, so it must be refused with NoProof.
        var unproved = new BindBody { type = "facebook", id = "1" };
        var lateTime = new C2S_TimeLimitedLevel_SendMineRank("3500000", 35, 1, 42000);
        // 21 offered, 2 later, 7 too late and the 2 single bodies make 32. Distinct lets the count
        // fall short if two of them share a method. The two mail bodies have one class but
        // different methods.
        Assert.Equal(32, offered.Concat(later).Concat(tooLate).Append(unproved).Append(lateTime).Select(body => body.method).Distinct().Count());
        Assert.True(game.Ask(unproved)["code"].Is(NoProof));
        Assert.True(game.Ask(lateTime)["code"].Is(TimeRefused));
        // The method is passed as the message, so a failure names the request that was answered
        // otherwise.
        Assert.All(tooLate, body => Assert.True(game.Ask(body)["code"].Is(EventClosed), body.method));
        Assert.All(later, body => Assert.True(game.Ask(body)["code"].Is(NotOffered), body.method));
        Assert.All(offered, body => Assert.True(game.Ask(body)["code"].Is(0), body.method));
    }
}
