using Microsoft.Data.Sqlite;
using Petalwheel.Server.Storage;

namespace Petalwheel.Server.Tests.Storage;

public sealed class DatabaseFileTests : IDisposable
{
    readonly TestFolder folder = new();

    public void Dispose() => folder.Dispose();

    GameServer Start() => new(new() { Data = folder.Path, Inline = true });

    [Fact]
    public void A_damaged_file_is_kept_and_a_new_one_begun()
    {
        var rubbish = new string('x', 10_000);
        folder.Write("server.db", rubbish);

        using (var server = Start())
            TestPlayer.LoggedIn(server);

        Assert.Equal(rubbish, File.ReadAllText(Assert.Single(Directory.GetFiles(folder.Path, "server.db.damaged-*"))));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(10_000)]
    public void Players_of_a_server_on_its_own_never_lose_all_to_a_spoilt_file(int size)
    {
        var rubbish = new string('x', size);
        var file = folder.Write("server.db", rubbish);

        Assert.Contains(file, Assert.Throws<IOException>(() => new GameServer(ServerSettings.Alone with { Data = folder.Path })).Message);
        Assert.NotNull(Record.Exception(() => Operator.Run(new() { Data = folder.Path }, ["words"])));
        Assert.Equal(rubbish, File.ReadAllText(file));
    }

    [Fact]
    public void A_folder_has_one_server_at_a_time()
    {
        using (Start())
            Assert.Contains(folder.Path, Assert.Throws<IOException>(Start).Message);

        Start().Dispose();
    }

    [Fact]
    public void A_file_with_a_spoilt_page_is_noticed()
    {
        using (var server = Start())
            TestPlayer.LoggedIn(server);
        using (var file = File.OpenWrite(Path.Combine(folder.Path, "server.db")))
        {
            file.Position = 4096 * 2;
            file.Write(new byte[4096 * 3]);
        }

        using (var server = Start())
            TestPlayer.LoggedIn(server);
        Assert.Single(Directory.GetFiles(folder.Path, "server.db.damaged-*"));
    }

    [Fact]
    public void A_file_of_a_newer_program_is_left_alone()
    {
        using (var server = Start())
            server.Data.Write(rows => rows.Run("create table letters_of_the_future (id integer)"));
        using (var connection = new SqliteConnection(DatabaseFile.Source(Path.Combine(folder.Path, "server.db"))))
        {
            connection.Open();
            using var command = connection.CreateCommand();
            command.CommandText = "pragma user_version = 99";
            command.ExecuteNonQuery();
        }

        Assert.Contains("99", Assert.Throws<NewerDatabaseException>(Start).Message);
        Assert.Empty(Directory.GetFiles(folder.Path, "*damaged*"));
    }

    [Fact]
    public async Task A_change_that_fails_leaves_its_neighbours_alone()
    {
        using var data = new DataStore(folder.Path, inline: false);
        var changes = Enumerable.Range(0, 500).Select(number => data.Write(rows =>
        {
            rows.Run("insert into note (name, value) values (?1, '')", $"{number}");
            return number % 7 == 0 ? throw new InvalidOperationException() : number;
        }).AsTask()).ToList();

        foreach (var (number, change) in changes.Index())
            if (number % 7 == 0)
                await Assert.ThrowsAsync<InvalidOperationException>(() => change);
            else
                Assert.Equal(number, await change);
        Assert.Equal(428, data.Read(rows => rows.Number("select count(*) from note")));
    }
}
