using Petalwheel.DevTools;
using Petalwheel.Ui;

namespace Petalwheel.Events;

static class PodiumSamples
{
    static TournamentActivityLogic Cup => ActivityManager.Instance.TournamentActivityLogic;

    [Sample(UIModuleEnum.UITournamentRankShow)]
    static void Podium()
    {
        EventRehearsal.Begin(Cup);
        Cup.TryGetActivity(out var season);
        (season!.activity_end, season.activity_show_end) = (SystemClock.ServerTime - 100_000, SystemClock.ServerTime + 73_000);
        UIManager.Instance.ShowUI<UITournamentRankShow>(UIModuleEnum.UITournamentRankShow)!.InitView(new RankPlayDatasServer
        {
            own = new MyOwn { rank = 2 },
            dressup_list =
            [
                Winner(1, "Fennel", "10021,110021,120000,40004,50004,70004,170004,190004"),
                Winner(2, "Marigold", "10001,110000,120000,40001,50001,70001"),
                Winner(3, "小满", "10004,110022,120021,20003,70003,160003,170003,200022"),
            ],
        });
    }

    static RankPlayData2 Winner(int rank, string name, string clothes)
    {
        var winner = new RankPlayData2
        {
            rank = rank,
            userinfo = $$"""{"_HeadIconID":{{rank}},"_Level":1,"_NickName":"{{name}}","pid":{{rank}}}""",
            dressups = [$$"""{"imageName":"","playJson":"{{clothes}}"}"""],
        };
        winner.Parse();
        return winner;
    }
}
