/*
 * Checks which letters a player finds in the mailbox, when they arrive and what makes them go
 * away. Start gives a server whose clock stands on a day without a festival letter, and the tests
 * move that clock to bring letters about. Mails asks for the list as the game does and reduces it
 * to ids and titles, which the tests compare. The last test needs no server: it compares the
 * letters in the content with the table of their texts.
 */
using System.Text.Json.Nodes;
using Petalwheel.Server.Content;

namespace Petalwheel.Server.Tests.Mail;

public class MailTests
{
    static readonly DateTimeOffset quietDay = new(2026, 6, 15, 12, 0, 0, TimeSpan.Zero);

    static GameServer Start()
    {
        var server = new GameServer();
        server.Clock.Set(quietDay);
        return server;
    }

    /// <summary>
    /// The ids in held are letters that the game already has, and the server leaves them out of its
    /// answer. With none given, the list holds what has not been deleted.
    /// </summary>
    static List<(int Id, string Title)> Mails(TestPlayer player, params int[] held) =>
        [.. player.Send("QMailList", new() { ["mail_ids"] = new JsonArray([.. held]) })["mails"]!.AsArray()
            .Select(mail => (mail!["mail_id"]!.GetValue<int>(), mail["mail_title"]!.GetValue<string>()))];

    [Fact]
    public void The_welcome_letter_comes_once_and_only_its_owner_can_delete_it()
    {
        using var server = Start();
        var player = TestPlayer.LoggedIn(server, "player");
        var neighbour = TestPlayer.LoggedIn(server, "neighbour");
        var welcome = Assert.Single(Mails(player));
        Assert.Equal("Mail_1_Title", welcome.Title);
        Assert.Equal(welcome, Assert.Single(Mails(player)));
        Assert.Empty(Mails(player, held: welcome.Id));

        // The server answers for the sender's own letters only, so a neighbour who names this id
        // must leave the player's letter where it is.
        neighbour.Send("QDeleteMails", new() { ["mail_ids"] = new JsonArray(welcome.Id) });
        Assert.Single(Mails(player));
        player.Send("QDeleteMails", new() { ["mail_ids"] = new JsonArray(welcome.Id) });
        Assert.Empty(Mails(player));
    }

    [Fact]
    public void A_letter_that_the_save_calls_finished_counts_as_deleted()
    {
        using var server = Start();
        var (player, neighbour) = (TestPlayer.LoggedIn(server, "player"), TestPlayer.LoggedIn(server, "neighbour"));
        var welcome = Assert.Single(Mails(player));
        // Replace changes nothing if the document lacks exactly this empty list. The last
        // assertion would then fail, as the save would not name the letter.
        string Finished(TestPlayer owner) => owner.Document().Replace("\"_ReadServerMail\":[]", $"\"_ReadServerMail\":[{welcome.Id}]");

        neighbour.Save(Finished(neighbour));
        Assert.Single(Mails(player));
        player.Save(Finished(player));
        Assert.Empty(Mails(player));
    }

    [Fact]
    public void Festivals_and_long_absences_bring_a_letter_each_time()
    {
        using var server = Start();
        var player = TestPlayer.LoggedIn(server);
        Assert.Equal(["Mail_1_Title"], NewMails());

        // The clock starts on 15 June 2026 and goes to 20 June, 29 June, 30 June, 29 July and then
        // 28 July 2027. Nine days away bring Mail_2010 and five do not; the two dates in late July
        // add the festival's Mail_2002, once in each year.
        Return(after: 5);
        Assert.Empty(NewMails());
        Return(after: 9);
        Assert.Equal(["Mail_2010_Title"], NewMails());
        Return(after: 1);
        Assert.Empty(NewMails());
        Return(after: 29);
        Assert.Equal(["Mail_2002_Title", "Mail_2010_Title"], NewMails());
        Return(after: 364);
        Assert.Equal(["Mail_2002_Title", "Mail_2010_Title"], NewMails());

        void Return(int after)
        {
            server.Clock.Move(TimeSpan.FromDays(after));
            player.LogIn();
        }

        IEnumerable<string> NewMails()
        {
            // Mails returns a finished list, so the titles can still be read after the letters are
            // deleted. Deleting them makes the next call show only what has come since.
            var mails = Mails(player);
            player.Send("QDeleteMails", new() { ["mail_ids"] = new JsonArray([.. mails.Select(mail => mail.Id)]) });
            return mails.Select(mail => mail.Title);
        }
    }

    [Theory]
    [InlineData(13.9, 1), InlineData(14.1, 0)]
    public void A_festivals_letter_waits_two_weeks_for_its_players(double days, int letters)
    {
        using var server = Start();
        // 13.9 days lead to 3 August 05:36 UTC and 14.1 days to 10:24 the same day, on either side
        // of the two weeks. The player first logs in after the clock is set, so even a newcomer
        // gets the letter.
        server.Clock.Set(new DateTimeOffset(2026, 7, 20, 8, 0, 0, TimeSpan.Zero).AddDays(days));
        Assert.Equal(letters, Mails(TestPlayer.LoggedIn(server)).Count(static mail => mail.Title == "Mail_2002_Title"));
    }

    [Fact]
    public void Every_letter_has_its_texts_in_both_languages()
    {
        var folder = ServerContent.FindFolder();
        var texts = File.ReadLines(Path.Combine(folder, "Sources", "Texts", "letters.tsv")).Select(line => line.Split('\t')).ToDictionary(columns => columns[0]);
        // A line must have exactly three columns: the key and two texts that are not empty. A key
        // that stands twice in the table already fails in ToDictionary.
        Assert.All(new ServerContent(folder).Mails.SelectMany(mail => (string[])[mail.Title, mail.Content]),
            key => Assert.True(texts.TryGetValue(key, out var columns) && columns is [_, not "", not ""], key));
    }
}
