/*
 * Checks texts and figures shown to the player: names put in place of bracketed tokens, durations,
 * versions and the length of a milestone bar. Games start in English here, and two tests switch to
 * Chinese with LanguageTool.SetLangType.
 */
namespace Petalwheel.Tests.Core;

public class TextTests
{
    [Theory]
    [InlineData("[p_0]")]
    [InlineData("[t_10001]")]
    [InlineData("Story_x")]
    [InlineData("<size=99>{0}</a>")]
    [InlineData("Goods_1")]
    public void A_nickname_is_shown_as_typed(string name)
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        DataManager.userInfo.NickName = name;
        // Names that look like tokens or markup must come out letter by letter: replaced text is
        // not searched again for tokens, and TextBlock must not read it as markup. Tokens that
        // name nothing stay as they are.
        var text = new TextBlock { Value = LanguageTool.ReplaceNames("Hello [p_0]: [t_10001], [p_0], [p_1] [c] [t_x]!") };

        Assert.Equal($"Hello {name}: Hang the front door, {name}, [p_1] [c] [t_x]!", text.Shown);
    }

    [Fact]
    public void Names_of_characters_tasks_and_furniture_come_in_the_players_language()
    {
        using var game = new TestGame();
        const string line = "[c_2]: [t_10001], [i_HallDoor]";

        Assert.Equal("Oswin: Hang the front door, Front Door", LanguageTool.ReplaceNames(line));
        LanguageTool.SetLangType(LangType.CHN);
        Assert.Equal("奥斯温: 装回大门, 大门", LanguageTool.ReplaceNames(line));
        Assert.Equal("No_Such_Key", LanguageTool.Get("No_Such_Key"));
    }

    /// <summary>
    /// The clock leaves out the hours at 59 seconds but not at 0, and lets them run on to 24. The
    /// compact form drops parts that are zero.
    /// </summary>
    [Theory]
    [InlineData(59, "00:59", "0m 59s", "0分59秒", "59S")]
    [InlineData(3725, "01:02:05", "1h 2m", "1小时2分", "1H2M05S")]
    [InlineData(86400, "24:00:00", "1d 0h", "1天0小时", "24H")]
    [InlineData(0, "00:00:00", "0m 0s", "0分0秒", "")]
    public void Durations_read_well(int seconds, string clock, string units, string chinese, string compact)
    {
        using var game = new TestGame();
        Assert.Equal(clock, CommonUtil.SecondToTimeFormat(seconds));
        Assert.Equal(units, CommonUtil.SecondToTimeFormatActivity(seconds));
        LanguageTool.SetLangType(LangType.CHN);
        Assert.Equal(chinese, CommonUtil.SecondToTimeFormatActivity(seconds));
        Assert.Equal(compact, CommonUtil.TimeFormat(seconds));
    }

    /// <summary>
    /// Without %h the minutes take in the hours: 3725 seconds are 62 minutes and 5 seconds.
    /// </summary>
    [Theory]
    [InlineData("%hh:%mm:%ss", 3725, "01:02:05")]
    [InlineData("%d %h", 90000, "1 1")]
    [InlineData("%m:%ss", 3725, "62:05")]
    public void A_pattern_is_filled_with_the_parts_of_a_duration(string pattern, int seconds, string expected) =>
        Assert.Equal(expected, Utils.GetTimeString(pattern, seconds));

    /// <summary>
    /// 10 beats 9 as a number. A fourth part does not count, and a missing part equals an
    /// unreadable one.
    /// </summary>
    [Theory]
    [InlineData("1.10.0", "1.9.9", 1)]
    [InlineData("2.0.0", "2.0.0.1", 0)]
    [InlineData("1.2", "1.2.x", 0)]
    [InlineData("", "0.0.1", -1)]
    public void Versions_compare_as_numbers(string one, string other, int expected) => Assert.Equal(expected, CommonUtil.CompareVersion(one, other));

    /// <summary>
    /// The bar reaches 100 at the first marker; then each marker passed adds 20 and each full gap
    /// 50. So 15 gives 100 + 20 + 25 = 145, and 40 gives 100 + 3 * 20 + 2 * 50 = 260.
    /// </summary>
    [Theory]
    [InlineData(5, 50)]
    [InlineData(10, 100)]
    [InlineData(15, 145)]
    [InlineData(20, 170)]
    [InlineData(40, 260)]
    public void A_milestone_bar_fills_between_its_markers(int count, float expected) =>
        Assert.Equal(expected, CommonUtil.NormalProgress(count, [10, 20, 30], 100, 20, 50, 0));
}
