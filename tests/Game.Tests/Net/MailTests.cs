/*
 * Checks how letters arrive, are opened, pay their gifts and stay in the history. Tests of the
 * server's letters run a NearServer with a ServedGame; most others use a TestGame alone and fill
 * the storage by hand. There StorageManager.Instance.Init comes first, and ActivityManager.Init
 * follows once the save is prepared, since it builds the box from it.
 */
using Petalwheel.Events;
using Petalwheel.Server.Testing;

namespace Petalwheel.Tests.Net;

public class MailTests
{
    /// <summary>
    /// Looked up at each use and not kept, so that it also fits after another ActivityManager.Init
    /// within a test.
    /// </summary>
    static MailLogic Box => ActivityManager.Instance.MailLogic;

    [Fact]
    public void A_letter_of_the_server_comes_once_even_if_its_end_was_not_heard()
    {
        using var server = new NearServer();
        using (var game = new ServedGame(server.Gateway).Start())
        {
            var letter = Box.ReadMail()!;
            Assert.Equal("Welcome to Villa Ampersand", LanguageTool.Get(letter.Title!));
            // Each gift reads as goods, count and a third number, which is 0 when there is none.
            Assert.Equal(["1:100:0", "102:2:0"], letter.Reward!.Select(reward => reward.ToString()));

            // The server fails to confirm the end of the letter twice. Each level entered
            // afterwards gives the game occasion to report it again.
            server.Faults.Plan("QDeleteMails", FaultKind.Http500, 2);
            Assert.True(Box.TakeRewards(letter, isFromMailListUI: false));
            Assert.True(Box.MailIconEnQueFly);
            game.EnterLevel();
            game.EnterLevel();

            // Nothing is unread and the history has one entry, so the repeated reports did not
            // deliver the letter a second time.
            Assert.Equal((0, 1), (Box.GetUnReadMail(), Box.GetLocalMailData().Count));
            Assert.Empty(ServedGame.User.ReadServerMail);
            game.Sync();
        }

        using var newOne = new ServedGame(server.Gateway).Start();
        Assert.Empty(ServedGame.User.MailData);
    }

    [Fact]
    public void A_letter_that_was_opened_keeps_its_gifts_until_they_are_taken()
    {
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway).Start();
        List<int> unread = [];
        EventDispatcher.AddEventListener(EventKey.OnUnReadMailNumChange, unread.Add);
        Box.AddNewMail(6);
        var letter = Box.GetMailById(6)!;

        letter.openState = (int)MailDetailOpenState.OpenedButNotgetReward;
        Box.UpdateServerMail(letter);
        Box.UpdateLocalMailDataByLocalUniqueId(letter);

        // The welcome letter and letter 6 make two unread ones; opening letter 6 leaves one,
        // though its gifts are still there.
        Assert.Equal([2, 1], unread);
        Assert.Same(letter, Box.GetMailById(6));
        Assert.Equal(letter.openState, Box.GetLocalMailDataByLocalUniqueId(letter.LocalUniqueId!)!.openState);
        Assert.NotEqual(6, Box.ReadMail()!.Id);
    }

    /// <summary>
    /// Only a rise of the version brings a letter. A lower version brings none, and neither does a
    /// first start, where no former version is known.
    /// </summary>
    [Theory]
    [InlineData("1.2.3", "1.2.4", 1)]
    [InlineData("1.2.4", "1.2.3", 0)]
    [InlineData("", "1.2.4", 0)]
    public void An_update_is_followed_by_a_letter(string former, string now, int letters)
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        // The former version must be in place before ActivityManager.Init and the new one set
        // after it, so that the change happens before the eyes of the running box.
        StorageManager.Account.AppVersion = former;
        ActivityManager.Init();

        StorageManager.Account.AppVersion = now;

        Assert.Equal(letters, Box.GetUnReadMail());
    }

    [Fact]
    public void The_history_is_made_again_from_the_save_and_holds_no_letter_twice()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        StorageManager.User.MailData.Plain.AddRange([new() { LocalUniqueId = "a", openState = 2 }, new() { LocalUniqueId = "b", openState = 1 }]);
        ActivityManager.Init();
        // The letter added last comes first.
        Assert.Equal(["b", "a"], Box.GetLocalMailData().Select(mail => mail.LocalUniqueId));

        Box.ResetLocalMailJsonData([new() { LocalUniqueId = "a" }, new() { LocalUniqueId = "old" }, new() { LocalUniqueId = "a" }]);
        ActivityManager.Init();
        // Letter b was missing and is added from the save, a appears once and takes its state 2
        // from there, and old stays although only the history knows it.
        Assert.Equal([("b", 1), ("a", 2), ("old", 0)], Box.GetLocalMailData().Select(mail => (mail.LocalUniqueId!, mail.openState)));

        CPlayerPrefs.SetString(Box.GetLocalMailDataKey(), "no list");
        // A history that cannot be read counts as empty and does not stop the game.
        Assert.Empty(Box.GetLocalMailData());
    }

    [Fact]
    public void Letters_from_before_the_first_login_stay_in_the_list()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        ActivityManager.Init();
        Box.AddNewMail(2);
        Box.RemoveMail(Box.ReadMail()!, isFromMailListUI: false);
        Box.AddNewMail(6);

        StorageManager.Account.Uid = 10001;
        // Going from no account to 10001 takes the earlier letters along. Going from 10001 to
        // 10002 below does not, as that is another player's list.
        Assert.Equal([6, 2], Box.GetLocalMailData().Select(mail => mail.Id));

        StorageManager.Account.Uid = 10002;
        Assert.DoesNotContain(Box.GetLocalMailData(), mail => mail.Id == 2);
    }

    [Fact]
    public void Finished_letters_leave_the_history_after_some_months()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        var (now, done) = (game.Loop.Clocks.Device, (int)MailDetailOpenState.OpenedAndGotReward);
        // Both letters are finished and differ only in age: 30 days are kept and 300 are not.
        Box.ResetLocalMailJsonData([new() { LocalUniqueId = "new", openState = done, ReceiveTime = now.AddDays(-30) }, new() { LocalUniqueId = "old", openState = done, ReceiveTime = now.AddDays(-300) }]);

        ActivityManager.Init();
        Assert.Equal(["new"], Box.GetLocalMailData().Select(mail => mail.LocalUniqueId));
    }

    /// <summary>
    /// A third number is a length in seconds, and several lengths add up: 604800 + 100 = 604900.
    /// With 0 there, the count itself is the moment at which the quiet ends, which the test marks
    /// with -1.
    /// </summary>
    [Theory]
    [InlineData("105:1:604800", 604800)]
    [InlineData("105:1:604800;105:1:100", 604900)]
    [InlineData("105:1900000000:0", -1)]
    public void Quiet_days_come_as_a_length_or_as_a_moment(string gift, int seconds)
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        // The lengths are reckoned from the server's time, so it has to be set before the gifts
        // are taken.
        SystemClock.SetServerTime(SystemClock.Now);
        Box.AddNewMail(new MailData(7, "", "", gift, ""));

        Assert.True(Box.TakeRewards(Box.ReadMail()!, isFromMailListUI: false));

        Assert.Equal(seconds < 0 ? 1900000000 : SystemClock.ServerTime + seconds, DataManager.userInfo.NoAdExp);
    }

    [Fact]
    public void Goods_that_make_no_sense_are_left_out_of_a_letter()
    {
        using var game = new TestGame();

        var letter = new MailData(7, "", "", "3:100;;4:5:1;7;1:2:3:4;1:many;2:99999999999", "");

        // 3:100 gets 0 as its third number. Dropped are the empty entry, the lone 7, the one with
        // four parts, the word in place of a count, and 99999999999, which is too large for an
        // int.
        Assert.Equal(["3:100:0", "4:5:1"], letter.Reward!.Select(reward => reward.ToString()));
    }

    [Fact]
    public void Each_season_that_is_over_is_answered_once()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        SystemClock.SetServerTime(1000);
        var seasons = new EventEndEmailLogic();
        seasons.AddNewEventJoinedData(1, 33, 900);
        seasons.AddNewEventJoinedData(2, 27, 900);
        seasons.AddNewEventJoinedData(3, 33, 2000);
        // The later entry for season 3 moves its end from 2000 to 1000. As the time is 1000 too,
        // this also shows that a season is over at the very second of its end.
        seasons.AddNewEventJoinedData(3, 33, 1000);
        List<int> answered = [];
        while (seasons.CheckCanSendEventEndEmail(33, out var ended))
        {
            answered.Add(ended.Single().ActivityId);
            // Marks the season as answered; otherwise the loop would be given the same one again
            // and not end.
            seasons.UpdateSendEventEndEmail(answered[^1]);
        }

        // Season 2 has also ended, but it is of type 27 and the loop asks for 33.
        Assert.Equal([1, 3], answered);
    }
}
