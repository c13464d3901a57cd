/*
 * Opens the cup's podium, ranking and record screens with made-up players, so that they can be
 * looked at without a real season. Each sample first rehearses the event on the shared Cup logic,
 * then shows its screen. For the ranking and the record the board is filled after that, and the
 * screen is told to draw again.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class PodiumSamples
{
    static TournamentActivityLogic Cup => ActivityManager.Instance.TournamentActivityLogic;

    [Sample(UIModuleEnum.UITournamentRankShow)]
    static void Podium()
    {
        EventRehearsal.Begin(Cup);
        // The times are set before the screen opens, because its InitData reads them for the time
        // bar: 100,000 of 173,000 seconds have passed, so the bar is about 0.58 full.
        Cup.TryGetActivity(out var season);
        (season!.activity_end, season.activity_show_end) = (SystemClock.ServerTime - 100_000, SystemClock.ServerTime + 73_000);
        // As own.rank is 2, InitView offers the dress button and shows the second winner in the
        // player's own outfit, not in the clothes listed here.
        UIManager.Instance.ShowUI<UITournamentRankShow>(UIModuleEnum.UITournamentRankShow)!.InitView(new RankPlayDatasServer
        {
            own = new MyOwn { rank = 2 },
            dressup_list =
            [
                Winner(1, "Fennel", "10021,110021,120000,40025,50026,70027,170032,190031"),
                Winner(2, "Marigold", "10001,110000,120000,40001,50001,70001"),
                Winner(3, "小满", "10031,110022,120021,20003,70003,160027,170034,180026,200022"),
            ],
        });
    }

    /// <summary>The player is ninth.</summary>
    [Sample(UIModuleEnum.UITournamentRank)]
    static void Ranks() => OpenBoard("bt_rank");

    [Sample(UIModuleEnum.UITournamentRank + "/Prizes")]
    static void Prizes() => OpenBoard("bt_reward");

    [Sample(UIModuleEnum.UITournamentRank + "/Laurels")]
    static void Laurels() => OpenBoard("bt_honorpoint");

    [Sample(UIModuleEnum.UITournamentRecord)]
    static void Record()
    {
        BeginSeason();
        var screen = UIManager.Instance.ShowUI<UITournamentRecord>(UIModuleEnum.UITournamentRecord)!;
        FillBoard();
        // The record gets all twelve in one list, so the first three go back in front of the
        // fourth.
        Cup.RankDataList.InsertRange(0, Cup.Top3RankDataList);
        screen.ShowMore();
    }

    static void OpenBoard(string tab)
    {
        BeginSeason();
        var screen = UIManager.Instance.ShowUI<UITournamentRank>(UIModuleEnum.UITournamentRank)!;
        // Filling comes after ShowUI, and CleanRank clears what is there, so ShowRanks has to
        // follow to draw these rows.
        FillBoard();
        screen.ShowRanks();
        screen.Object.Child<Toggle>("Page/Tabs/" + tab)!.IsOn = true;
    }

    static void BeginSeason()
    {
        UICommonLogic.Instance.Init();
        EventRehearsal.Begin(Cup);
        // Matches the player's row in FillBoard: Marigold has index 8, which gives rank 9 and a
        // score of 92 - 6 * 8 = 44.
        TournamentActivityLogic.StorageData.ActyButtferfly[Cup.ID] = 44;
        (DataManager.userInfo.TournamentTicket, DataManager.userInfo.HeadIconID, DataManager.userInfo.NickName) = (4, 1, "Marigold");
    }

    static void FillBoard()
    {
        string[] names = ["Fennel", "Odette", "小满", "Ivo", "Lotte", "Runa", "Tansy", "Basil", "Marigold", "Quince", "Nell", "豆包"];
        var rows = names.Select(static (name, index) => new RankData
        {
            rank = index + 1,
            score = 92 - 6 * index,
            userinfo = name == "Marigold" ? RankList.CreateRankUserInfo() : $$"""{"_HeadIconID":{{1 + index % 6}},"_Level":1,"_NickName":"{{name}}","pid":{{900 + index}}}""",
        }).ToList();
        Cup.CleanRank();
        Cup.Top3RankDataList.AddRange(rows[..3]);
        Cup.RankDataList.AddRange(rows[3..]);
    }

    static RankPlayData2 Winner(int rank, string name, string clothes)
    {
        var winner = new RankPlayData2
        {
            rank = rank,
            userinfo = $$"""{"_HeadIconID":{{rank}},"_Level":1,"_NickName":"{{name}}","pid":{{rank}}}""",
            dressups = [$$"""{"imageName":"","playJson":"{{clothes}}"}"""],
        };
        // InitView reads Userinfo and Dressups and not the raw strings set above, so parsing comes
        // before the winner is handed over.
        winner.Parse();
        return winner;
    }
}
