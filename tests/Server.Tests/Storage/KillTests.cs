using System.Diagnostics;
using System.Text;
using System.Text.Json.Nodes;
using Petalwheel.Server.Storage;

namespace Petalwheel.Server.Tests.Storage;

/// <summary>Kills a server process while clients write. PETALWHEEL_KILLS=200 makes a longer trial of it.</summary>
public sealed class KillTests : IDisposable
{
    const int Clients = 50;
    static readonly int kills = int.Parse(Environment.GetEnvironmentVariable("PETALWHEEL_KILLS") ?? "4");

    readonly TestFolder folder = new();
    readonly HttpClient http = new();
    readonly GameServer signer = new();

    public void Dispose()
    {
        signer.Dispose();
        http.Dispose();
        folder.Dispose();
    }

    [Fact]
    public async Task What_was_answered_is_there_after_a_kill()
    {
        var answered = new int[Clients];
        for (var kill = 0; kill <= kills; kill++)
        {
            using var server = new ServerProcess(folder.Path);
            var gateway = await server.Address + "/gateway";
            var clients = await Task.WhenAll(Enumerable.Range(0, Clients).Select(client => LogIn(gateway, client, answered[client])));
            if (kill < kills)
            {
                var (before, more) = (answered.ToArray(), Random.Shared.Next(Clients, 10 * Clients));
                var writing = clients.Select((player, client) => Write(gateway, player, client, answered)).ToList();
                while (!writing.Exists(static task => task.IsCompleted) && (answered.Sum() < before.Sum() + more || answered.Zip(before).Any(static pair => pair.First == pair.Second)))
                    await Task.Delay(1, CancellationToken.None);

                server.Dispose();
                await Task.WhenAll(writing);
            }
        }

        Assert.All(answered, version => Assert.True(version >= kills));
        using var database = new Database(DatabaseFile.Source(Path.Combine(folder.Path, "server.db")));
        Assert.Equal("ok", database.First("pragma integrity_check", row => row.GetString(0)));
        Assert.Equal(Clients, database.Number("select count(*) from account"));
    }

    async Task<TestPlayer> LogIn(string gateway, int client, int answered)
    {
        var player = new TestPlayer(signer, $"device {client}");
        var reply = (await Send(gateway, player, "QLogin", new() { ["deviceid"] = player.Device }))!;
        player.Session = reply["session"]!.GetValue<string>();
        var save = reply["playdata"]!.GetValue<string>();
        var version = save == "" ? 0 : JsonNode.Parse(save)!["StorageAccountInfo"]!["_StorageVersion"]!.GetValue<int>();
        Assert.InRange(version, answered, answered + 1);
        return player;
    }

    async Task Write(string gateway, TestPlayer player, int client, int[] answered)
    {
        while (await Send(gateway, player, "QSyncPlayData", TestPlayer.SaveOf(player.Document(answered[client] + 1, account: 0))) is { } reply)
        {
            Assert.Equal(0, reply.Code());
            answered[client]++;
        }
    }

    /// <summary>Null when the server is gone.</summary>
    async Task<JsonObject?> Send(string gateway, TestPlayer player, string name, JsonObject members)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, gateway) { Content = new StringContent(TestPlayer.Body(name, members), Encoding.UTF8) };
        foreach (var (header, value) in player.Headers())
            request.Headers.Add(header, value);
        try
        {
            using var response = await http.SendAsync(request, CancellationToken.None);
            return JsonNode.Parse(await response.Content.ReadAsStringAsync(CancellationToken.None))!.AsObject();
        }
        catch (HttpRequestException)
        {
            return null;
        }
    }

    /// <summary>A server of its own, which never ends gently.</summary>
    sealed class ServerProcess : IDisposable
    {
        const string Mark = "listening on ";

        readonly Process process;
        readonly TaskCompletionSource<string> address = new(TaskCreationOptions.RunContinuationsAsynchronously);

        public ServerProcess(string folder)
        {
            var program = Path.Combine(AppContext.BaseDirectory, "Petalwheel.Server.dll");
            process = Process.Start(new ProcessStartInfo("dotnet", [program, "--Data=" + folder, "--Listen=127.0.0.1:0"]) { RedirectStandardOutput = true, Environment = { ["DOTNET_EnableDiagnostics"] = "0" } })!;
            process.OutputDataReceived += (_, output) => Read(output.Data);
            process.BeginOutputReadLine();
        }

        public Task<string> Address => address.Task;

        void Read(string? line)
        {
            if (line is null)
                address.TrySetException(new InvalidOperationException("The server did not start."));
            else if (line.IndexOf(Mark, StringComparison.Ordinal) is var at and >= 0)
                address.TrySetResult(line[(at + Mark.Length)..]);
        }

        public void Dispose()
        {
            process.Kill();
            process.WaitForExit();
        }
    }
}
