/*
 * Shows the rank page, or the main view, with a board of fourteen made-up rows. Both samples call
 * Begin before they open anything, so that Fill has already passed the rows through Take, the way
 * a server reply goes.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class RankSamples
{
    /// <summary>
    /// The empty name marks the player's row: at index 11 it gets rank 12 and score 30 - 11 = 19.
    /// </summary>
    static readonly string[] names = ["Marlowe", "Juniper", "Hazel", "Otis", "Saffron", "Bramble", "Wren", "Pippin", "Tansy", "Basil", "Fern", "", "Sorrel", "Quill"];

    /// <summary>The player is twelfth.</summary>
    [Sample("Activity/Rank/UIRankActivity")]
    static void Twelfth()
    {
        Begin();
        ActivityManager.Instance.RankActivityLogic.Show();
    }

    [Sample("UIMainGameView/Rank")]
    static void OverTheVilla()
    {
        MainViewSamples.KnowTheVilla();
        Begin();
        DataManager.userInfo.UIMainGameRightToolBtnsPouchOpenState = true;
        UIManager.Instance.ShowUI(UIModuleEnum.UIMainGameView);
    }

    static void Begin()
    {
        var board = ActivityManager.Instance.RankActivityLogic;
        EventRehearsal.Begin(board);
        Fill(board);
    }

    /// <summary>The player is the one without a name among them.</summary>
    internal static void Fill(RankedActivityLogic board)
    {
        (DataManager.userInfo.HeadIconID, DataManager.userInfo.NickName) = (1, "Marigold");
        // The others get own + 1 to own + 14, so FindOwnRow, which compares pid, matches only the
        // player's card.
        var own = StorageManager.Account.Uid;
        board.Take($"{board.ID}", [.. names.Select((name, index) => new RankData
        {
            rank = index + 1,
            score = 30 - index,
            userinfo = name == "" ? RankList.CreateRankUserInfo() : $$"""{"_HeadIconID":{{101 + index % 4}},"_Level":1,"_NickName":"{{name}}","pid":{{own + index + 1}}}""",
        })]);
    }
}
