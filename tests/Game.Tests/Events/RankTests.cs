/*
 * Checks how replies about ranks are read: the packed board, the players' cards inside it, the
 * outfits on the podium, and the list of local events. Rows and Reply build a board the way a
 * server sends it, so the tests can feed good and broken content to the same decoder.
 */
using System.Text;
using Petalwheel.Events;

namespace Petalwheel.Tests.Events;

public class RankTests
{
    /// <summary>
    /// Four kinds of card: a full one with an unknown field, an empty one, one that is cut off, and
    /// a second one with the same pid as the first.
    /// </summary>
    const string Rows = """
        [{"rank":1,"score":120,"userinfo":"{\"_HeadIconID\":3,\"_Level\":1,\"_NickName\":\"<b>花\",\"pid\":10007,\"new\":1}"},
         {"rank":2,"score":90,"userinfo":""}, {"rank":3,"score":80,"userinfo":"{"}, {"rank":4,"score":70,"userinfo":"{\"pid\":10007}"}]
        """;

    /// <summary>
    /// The text is compressed and its bytes are written as plain numbers into a JSON array, not as
    /// a string.
    /// </summary>
    static string Reply(string text) => $$"""{"code":0,"rank_list":[{{string.Join(", ", GZipUtility.Compress(Encoding.UTF8.GetBytes(text)))}}]}""";

    [Fact]
    public void A_board_is_unpacked_and_its_players_are_found_by_their_cards()
    {
        using var game = new TestGame();
        var board = RankList.DecodeRankList(Reply(Rows), "rank_list")!;

        Assert.Equal([120, 90, 80, 70], board.Select(row => row.score));
        Assert.Equal("<b>花", RankList.GetRankUserInfo(board[0].userinfo)!._NickName);
        // Two rows carry pid 10007 and the upper one wins. Nobody is found for 0, so the rows with
        // unreadable cards must not pass as a player without a number.
        Assert.Equal(1, RankList.FindOwnRow(board, 10007)!.rank);
        Assert.Null(RankList.FindOwnRow(board, 0));
        // A packed empty list is a valid board without rows, while a packed null gives no board at
        // all; neither throws.
        Assert.Empty(RankList.DecodeRankList(Reply("[]"), "rank_list")!);
        Assert.Null(RankList.DecodeRankList(Reply("null"), "rank_list"));
    }

    [Theory]
    [InlineData("""{"rank_list":[]}""")]
    [InlineData("""{"rank_list":[300]}""")]
    [InlineData("""{"rank_list":"text"}""")]
    [InlineData("""{"rank_list":[1,2,3]}""")]
    [InlineData("{}")]
    public void What_is_no_board_makes_the_request_fail(string reply)
    {
        using var game = new TestGame();

        // These fail at different steps: 300 does not fit into a byte, and 1, 2, 3 are bytes but
        // not compressed data. The next line unpacks well but holds a number instead of rows.
        Assert.ThrowsAny<Exception>(() => RankList.DecodeRankList(reply, "rank_list"));
        Assert.ThrowsAny<Exception>(() => RankList.DecodeRankList(Reply("7"), "rank_list"));
    }

    [Fact]
    public void The_own_card_and_the_outfits_of_the_first_three_are_read_as_they_are_written()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        (DataManager.userInfo.NickName, DataManager.userInfo.HeadIconID) = ("Zoë \"z\"", 2);
        var card = RankList.CreateRankUserInfo();
        // Compared letter by letter, so the order of the fields and the unescaped ë are part of
        // the format.
        Assert.Equal("""{"_HeadIconID":2,"_Level":1,"_NickName":"Zoë \"z\"","pid":0}""", card);

        var podium = new RankPlayDatasServer { own = { userinfo = card }, dressup_list = [new() { dressups = ["", """{"imageName":"7_1.png","playJson":"10001"}"""] }, new()] };
        // Userinfo and Dressups are filled from their texts by Parse. The empty outfit is left
        // out, so one remains, and a winner without a list keeps null.
        podium.Parse();

        Assert.Equal("Zoë \"z\"", podium.own.Userinfo!._NickName);
        Assert.Equal("7_1.png", Assert.Single(podium.dressup_list[0].Dressups!).imageName);
        Assert.Null(podium.dressup_list[1].Dressups);
    }

    [Fact]
    public void Events_of_the_game_itself_are_found_by_room_and_group()
    {
        using var game = new TestGame();
        game.Loop.Assets.Add("GameData/Local.json", """
            {"class": "LocalActivityConfig", "activityConfigs": [
              {"Id": 1, "GroupId": 1, "RoomId": "Hall", "_awardStr": "1:20:0"}, {"Id": 2, "GroupId": 1, "RoomId": "Hall", "IsLowestAward": true},
              {"Id": 3, "GroupId": 2, "RoomId": "Cove"}]}
            """);
        var config = game.Loop.Assets.Get<LocalActivityConfig>("GameData/Local")!;

        // Event 2 has the lowest award and is missing from its room. Event 3 belongs to group 2,
        // so its room exists but is empty, and the event is found in Group2.
        Assert.Equal(1, Assert.Single(config.RoomDic["Hall"]).Id);
        Assert.Empty(config.RoomDic["Cove"]);
        Assert.Equal(3, Assert.Single(config.Group2).Id);
        Assert.Equal("1:20:0", $"{config.activityConfigs[0].AwardList[0]}");
    }
}
