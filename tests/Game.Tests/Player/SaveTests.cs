/*
 * Checks how the game's save is written, read back, repaired and sent to a server. Each test
 * starts a TestGame, calls Init on the one StorageManager, changes the section and lets game time
 * pass with Run or Frame, since writing and syncing hang on that time. What reached the
 * preferences is read under the key StorageData, the save before it under StorageData_former and a
 * broken one under StorageData_damaged.
 */
namespace Petalwheel.Tests.Player;

public class SaveTests
{
    static StorageManager Saves => StorageManager.Instance;
    /// <summary>
    /// Fetched anew at each use, so that after Refresh or SetData a test does not hold on to a
    /// section from before.
    /// </summary>
    static StorageUserInfo User => Saves.GetStorage<StorageUserInfo>();

    [Fact]
    public void A_change_is_written_at_once_after_a_quiet_spell_and_then_every_two_seconds()
    {
        using var game = new TestGame();
        Saves.Init();
        // Lets more than the two seconds between writes go by, so that the next change is due at
        // once.
        game.Run(3);

        User.Level = 5;
        game.Frame();
        Assert.Contains("\"_Level\":5", CPlayerPrefs.GetString("StorageData"));

        User.Level = 6;
        // Level 5 was written just before, so after 1.8 seconds level 6 still waits; the next 0.4
        // bring it to 2.2 and past the limit.
        game.Run(1.8);
        Assert.Contains("\"_Level\":5", CPlayerPrefs.GetString("StorageData"));
        game.Run(0.4);
        Assert.Contains("\"_Level\":6", CPlayerPrefs.GetString("StorageData"));
    }

    [Fact]
    public void Writing_tells_the_old_and_the_new_value_and_the_same_value_tells_nothing()
    {
        using var game = new TestGame();
        Saves.Init();
        var heard = new List<string>();
        EventDispatcher.AddEventListener<int, int>(StorageUserInfo.StorageUserInfo_Change_Level, (old, now) => heard.Add($"level {old}>{now}"));
        EventDispatcher.AddEventListener<int, int, int>(StorageUserInfo.StorageUserInfo_Change_GoodsCount, (id, old, now) => heard.Add($"{id}: {old}>{now}"));

        User.Level = 2;
        User.GoodsCount[1] = 200;
        var version = Saves.LocalVersion;
        User.Level = 2;
        User.GoodsCount[1] = 200;

        Assert.Equal(["level 0>2", "1: 0>200"], heard);
        Assert.Equal(version, Saves.LocalVersion);
        // Reading a key that is missing gives 0 and must not add the key to the save.
        Assert.Equal(0, User.GoodsCount[99]);
        Assert.DoesNotContain(99, User.GoodsCount.Keys);
    }

    [Fact]
    public void What_is_taken_out_of_the_save_is_written_too()
    {
        using var game = new TestGame();
        Saves.Init();
        (User.CDRecord["one"], User.CDRecord["two"]) = (1, 2);
        User.ExistAvatar.AddRange([7, 8]);

        // The order matters: each Remove takes one of two entries, so that the Clear after it
        // still has something to take out.
        Assert.All([() => User.CDRecord.Remove("one"), User.CDRecord.Clear, () => User.ExistAvatar.Remove(7), User.ExistAvatar.Clear], (Action change) =>
        {
            var before = Saves.LocalVersion;
            change();
            Assert.NotEqual(before, Saves.LocalVersion);
        });
    }

    [Fact]
    public void Who_is_asked_something_hears_afterwards_that_nothing_can_be_saved()
    {
        using var game = new TestGame();
        game.Show(static () => UIManager.Instance.ShowUI<UIConfirmTips>(UIModuleEnum.UIConfirmTips));
        LoginManager.Instance.IsVillaOpen = true;
        var notice = new SaveNotice();
        game.Loop.Prefs.Problem = WriteProblem.DiskFull;
        notice.Follow();
        // The question is still on the screen, so the notice waits. It must not be lost, and the
        // next Follow after the question is gone shows it.
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UICommonTipWithTitle));

        game.Screens.HideUI(UIModuleEnum.UIConfirmTips);
        notice.Follow();
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UICommonTipWithTitle));
    }

    [Fact]
    public void A_save_with_everything_in_it_comes_back_to_the_letter()
    {
        string text;
        // This game is closed before the next one starts, so the text alone carries the save over.
        using (new TestGame())
        {
            Saves.Init();
            SaveFiller.Fill(User);
            SaveFiller.Fill(Saves.GetStorage<StorageActivityInfo>());
            SaveFiller.Fill(Saves.GetStorage<StorageTaskInfo>());
            text = Saves.getJson()!;
        }

        using var game = new TestGame();
        CPlayerPrefs.SetString("StorageData", text);
        Saves.Init();

        Assert.Equal(text, Saves.getJson());
        Assert.Contains("\"_CurRoomRewardNode\":{\"_key\":", text);
        Assert.Matches("\"_LevelAdSkillRecord\":{[^{]*:{\"field1\":", text);
    }

    [Theory]
    [InlineData("""{"StorageUserInfo":{"_Lev""")]
    [InlineData("""{"StorageUserInfo":{"_LoginCount":7,"_Level":"many"}}""")]
    public void A_damaged_save_is_set_aside_and_the_good_one_before_it_is_used(string damaged)
    {
        using var game = new TestGame();
        game.Expect("Initialise Storage");
        CPlayerPrefs.SetString("StorageData_former", """{"StorageUserInfo":{"_Level":41}}""");
        CPlayerPrefs.SetString("StorageData", damaged);

        Saves.Init();
        game.Run(5);

        // The second damaged save has a readable login count of 7 before its broken level. A count
        // of 0 shows that nothing of it was mixed into the older save.
        Assert.Equal((41, 0), (User.Level, User.LoginCount));
        Assert.Equal(damaged, CPlayerPrefs.GetString("StorageData_damaged"));
    }

    [Fact]
    public void The_save_before_the_newest_stays_and_goes_on_when_that_one_is_damaged()
    {
        using var game = new TestGame();
        Saves.Init();
        // Three seconds after each change are enough for a write, so 6 becomes the newest save and
        // 5 the one before it.
        foreach (var level in (int[])[5, 6])
        {
            User.Level = level;
            game.Run(3);
        }

        CPlayerPrefs.SetString("StorageData", "{");
        Saves.Refresh();

        Assert.Equal(5, User.Level);
    }

    [Fact]
    public void A_sync_counts_only_when_the_server_took_it_and_late_answers_of_another_account_do_not()
    {
        using var game = new TestGame();
        Saves.Init();
        var answers = new List<Action<bool>>();
        // Keeps the answers back, so that the test decides when each comes and what it says.
        Saves.SendToServer = (_, answer) => answers.Add(answer);
        User.Level = 2;
        game.Run(10.1);
        Assert.Single(answers);

        // Nothing changes after this refusal, so the second request can only be the same change
        // sent again.
        answers[0](false);
        game.Run(10.1);
        Assert.Equal(2, answers.Count);

        // Refresh comes between the request and its answer, so the yes below is late and must not
        // keep level 3 from being sent.
        Saves.Refresh();
        answers[1](true);
        User.Level = 3;
        game.Run(10.1);
        Assert.Equal(3, answers.Count);
    }

    [Fact]
    public void Reading_a_save_into_a_running_game_leaves_every_item_and_letter_once()
    {
        using var game = new TestGame();
        Saves.Init();
        User.ReadServerMail.Add(8);
        User.MailData.Add(new MailData { ServerId = 7, Title = "a" });

        // Skin 2 and letter 7 come twice and stay once. Letter 8 is dropped because it is listed
        // as read, and that list is empty afterwards. Both letters with -1 stay, so that number
        // does not mark a double.
        Saves.SetData("""{"StorageUserInfo":{"_ExistingSkins":[1,2,2],"_ReadServerMail":[8],"_MailData":[{"ServerId":7},{"ServerId":7},{"ServerId":8},{"ServerId":-1},{"ServerId":-1}]}}""", true);

        Assert.Equal([1, 2], User.ExistingSkins);
        Assert.Equal([7, -1, -1], User.MailData.Select(mail => mail.ServerId));
        Assert.Empty(User.ReadServerMail);
    }

    [Fact]
    public void Pausing_saves_whatever_the_timers_say()
    {
        using var game = new TestGame();
        Saves.Init();
        User.Level = 9;
        // Losing the focus must write the save within a single frame, without waiting for the two
        // seconds.
        game.Loop.App.ReportFocus(false);
        game.Frame();

        Assert.Contains("\"_Level\":9", CPlayerPrefs.GetString("StorageData"));
    }
}
