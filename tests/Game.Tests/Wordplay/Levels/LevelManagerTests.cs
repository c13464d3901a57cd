/*
 * Exercises LevelManager and LevelStat on stored data, without opening a level screen: limits set
 * by the server, awards for bonus words, choice of level sheet, saved progress, time spent and
 * hints gained from ads. The constructor only prepares the storage; a test then sets fields
 * through Save or replaces a table, calls the manager and compares what it returns or keeps. Time
 * passes by changing DeviceTime. The managers hold their state in static members, so the order of
 * calls within a test matters.
 */
using Petalwheel.Events;
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Wordplay.Levels;

public sealed class LevelManagerTests : IDisposable
{
    readonly TestGame game = new();

    public LevelManagerTests() => StorageManager.Instance.Init();

    static StorageUserInfo Save => StorageManager.User;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Server time 0 leaves the clock unset, and the first row counts: level 101 is held but 150 is
    /// not, because only the level right after the limit stops the player. At 1500 the first row
    /// has run out and 201 is held. At 9000 both have run out and the stop lies at 1201, which
    /// neither row names.
    /// </summary>
    [Theory]
    [InlineData(0, 50, false)]
    [InlineData(0, 101, true)]
    [InlineData(0, 150, false)]
    [InlineData(1500, 200, false)]
    [InlineData(1500, 201, true)]
    [InlineData(9000, 1200, false)]
    [InlineData(9000, 1201, true)]
    public void The_server_holds_players_at_a_level_until_a_time(int serverTime, int level, bool isHeld)
    {
        GMTable.Init("LimitLevelConfig", """[{"Id": 1, "LimitLevel": 100, "ServerTime": 1000}, {"Id": 2, "LimitLevel": 200, "ServerTime": 2000}]""");
        if (serverTime > 0)
            SystemClock.SetServerTime(serverTime);

        Save.Level = level;

        Assert.Equal(isHeld, LevelManager.CompleteAllLevel());
    }

    [Fact]
    public void Bonus_words_pay_at_each_stage_and_then_the_last_one_again_and_again()
    {
        var stages = Table.ExtraWordAward.GetAll();
        // ToList makes the words count here and now, since the loop below takes ExtraWordCount as
        // its upper bound. Twice the sum of all stages is enough to get past the last one.
        var paid = Enumerable.Range(1, 2 * stages.Sum(stage => stage.BonusNumber))
            .Select(count => (count, award: LevelManager.AddExtraWordCount())).Where(word => word.award is not null).ToList();

        var expected = new List<(int, List<Goods>?)>();
        // With stages of 5 and 10 words, 30 words are counted and awards fall due at 5, 15 and 25.
        // Min keeps the index on the last stage, which therefore pays again after every further
        // 10.
        for (var (at, stage) = (0, 0); (at += stages[Math.Min(stage, stages.Count - 1)].BonusNumber) <= Save.ExtraWordCount; stage++)
            expected.Add((at, stages[Math.Min(stage, stages.Count - 1)].Award));

        Assert.Equal(expected, paid);
    }

    [Fact]
    public void A_level_to_gather_in_stays_the_same_until_it_is_won_and_gets_easier_after_enough_failures()
    {
        var row = Table.LevelDegree.GetAll().Find(row => row is { IsRandom: true })!;
        var special = LevelManager.MainCollectStorage;
        LevelManager.LoadMainLevelData(row.Id);
        LevelManager.LoadSpaciousLevel(row);
        var (drawn, hard) = (special.CurLevelID, LevelManager.CurLevelMd5);

        special.Repeat = Table.GameConst.HardLimitCount;
        // Any saved progress means that the board has been begun, so the easier sheet has to wait
        // although enough failures are counted.
        Save.LevelProgressData = "{}";
        LevelManager.LoadSpaciousLevel(row);
        Assert.Equal((drawn, hard), (special.CurLevelID, LevelManager.CurLevelMd5));

        // Without progress the easier sheet is taken, but under the same level ID, so only the md5
        // changes.
        Save.LevelProgressData = "";
        LevelManager.LoadSpaciousLevel(row);
        Assert.Equal(drawn, special.CurLevelID);
        Assert.Equal(LevelManager.Config!.GetLevelDetail(row.WordSheetEasy, drawn)!.md5, LevelManager.CurLevelMd5);

        // Once the story has moved past the row, the failures and the remembered sheet are
        // cleared, and Lately keeps one entry.
        LevelManager.LoadMainLevelData(row.Id + 1);
        LevelManager.LoadSpaciousLevel(row);
        Assert.Equal((0, "", 1), (special.Repeat, special.LevelSheet, special.Lately.Count));
    }

    [Fact]
    public void Half_solved_levels_of_the_story_and_of_events_do_not_touch_each_other_and_a_damaged_one_counts_as_none()
    {
        LevelManager.SaveLevelProgress(new LevelProgress { lastestlevel = 7, answers = ["101"], extraAnswers = ["TEA"] });
        // The current activity decides which progress is read and written, and (0, 0) stands for
        // the story. The story's level 7 must therefore be invisible from here.
        LevelManager.CurActivityId = new Int2(16, 7);
        Assert.Null(LevelManager.ReadProgress());
        LevelManager.SaveLevelProgress(new LevelProgress { lastestlevel = 3 });
        // Passing level 12 sets the event's next level to 13 and drops its half-solved level,
        // while the story's progress stays.
        LevelManager.SetLevelCount(16, 7, 12, passed: true);
        Assert.Equal((13, null), (Save.ActivityLevel[7], LevelManager.ReadProgress()));

        LevelManager.CurActivityId = new Int2(0, 0);
        var kept = LevelManager.ReadProgress()!;
        Assert.Equal((7, "101", "TEA"), (kept.lastestlevel, kept.answers![0], kept.extraAnswers![0]));

        // The text breaks off in the middle of a key, so it cannot be parsed; reading has to give
        // null and not throw.
        Save.LevelProgressData = "{\"lastestlevel\":7,\"ans";
        Assert.Null(LevelManager.ReadProgress());
    }

    [Fact]
    public void Time_in_a_level_counts_from_word_to_word_also_across_a_break()
    {
        var start = SystemClock.Now;
        LevelStat.LoadStatData(0);
        LevelStat.PlusValue(LevelStat.TotalError, 1);
        LevelStat.StatLevelWord("ART", start + 30, isStatTime: true, 1, 1);
        game.DeviceTime = game.DeviceTime.AddSeconds(50);
        LevelStat.QuitLevelStat();

        game.DeviceTime = game.DeviceTime.AddSeconds(1000);
        LevelStat.LoadStatData(0);
        Assert.Equal((30, 1), (LevelStat.GetTotalTime, LevelStat.TotalErrorAnswer()));

        // The total is 30 seconds up to the first word, 20 more until quitting at 50, and 10 since
        // loading, which makes 60. The 1000 seconds away are left out.
        LevelStat.StatLevelWord("RAT", SystemClock.Now + 10, isStatTime: true, 2, 2);
        Assert.Equal(60, LevelStat.GetTotalTime);

        LevelStat.ClearStatData();
        LevelStat.LoadStatData(0);
        Assert.Equal((0, 0), (LevelStat.GetTotalTime, LevelStat.TotalErrorAnswer()));
    }

    [Fact]
    public void An_ad_offers_only_hints_that_the_player_has_got()
    {
        game.Loop.Assets.Add("TableJsons/LevelAdSkill.json", """[{"Id": 1, "Skills": "1,0,0"}]""");
        Save.Level = 1;
        LevelStat.LoadStatData(0);
        // A row in the table alone gives nothing, and -1 stands for no hint. Only RecordAdSkill
        // makes the hint available, and ResetSkillAd takes it away again.
        Assert.Equal(-1, LevelStat.GetSkillAd());

        LevelStat.RecordAdSkill(Table.LevelAdSkill.GetAll()[0]);
        Assert.Equal(102, LevelStat.GetSkillAd());

        LevelStat.ResetSkillAd(102);
        Assert.Equal(-1, LevelStat.GetSkillAd());
    }

    [Fact]
    public void The_hints_of_yesterday_are_forgotten_and_those_of_today_are_not()
    {
        LevelManager.LoadLevelCfg();
        // Loading puts an entry of its own under TimePoint, so this one makes two. Both survive a
        // second load on the same day; the first load of the next day leaves only TimePoint.
        LevelManager.adSkillRecord["1"] = new Int3(1, 2, 3);
        LevelManager.LoadLevelCfg();
        Assert.Equal(2, LevelManager.adSkillRecord.Count);

        game.DeviceTime = game.DeviceTime.AddDays(1);
        LevelManager.LoadLevelCfg();
        Assert.Equal([Const.TimePoint], LevelManager.adSkillRecord.Keys);
        Assert.True(LevelManager.IsBonusWord("ABBEY"));
    }
}
