using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Net.Http.Headers;

namespace Petalwheel.Server;

/// <summary>The game server behind a port.</summary>
public sealed class LocalServer : IAsyncDisposable
{
    const string PortNote = "port";
    const long LongLog = 4 << 20;

    /// <summary>The game asks once a minute, and connecting again costs it nothing.</summary>
    static readonly TimeSpan idle = TimeSpan.FromSeconds(20);

    readonly WebApplication app;

    LocalServer(GameServer game, WebApplication app, string address)
    {
        Game = game;
        this.app = app;
        Address = address;
    }

    public GameServer Game { get; }

    /// <summary>Such as "http://127.0.0.1:5600".</summary>
    public string Address { get; }

    /// <summary>Where the game posts its requests.</summary>
    public string Gateway => Address + "/gateway";

    /// <summary>Starts a server and ends when it answers. Dispose it to stop: running requests are finished first.</summary>
    /// <param name="log">By default the file server.log in the data folder.</param>
    /// <exception cref="NewerDatabaseException">The data folder belongs to a newer version.</exception>
    public static Task<LocalServer> Start(ServerSettings settings, TextWriter? log = null) =>
        Start(new GameServer(settings, log: log ?? OpenLog(settings.Data)), settings);

    /// <summary>One former log is kept, so that they never fill the disk.</summary>
    static StreamWriter? OpenLog(string? folder)
    {
        if (folder is null)
            return null;

        Directory.CreateDirectory(folder);
        var file = new FileInfo(Path.Combine(folder, "server.log"));
        if (file is { Exists: true, Length: > LongLog })
            file.MoveTo(Path.Combine(folder, "server.old.log"), overwrite: true);
        return new StreamWriter(new FileStream(Path.Combine(folder, "server.log"), FileMode.Append, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete));
    }

    internal static async Task<LocalServer> Start(GameServer game, ServerSettings settings)
    {
        try
        {
            var wanted = settings.Address;
            if (wanted.Port != 0)
                return await Open(game, settings, wanted);

            // The game keeps the address of its content over a restart, so the port stays if it can.
            var former = game.Data.Read(rows => (int)rows.Number("select cast(value as integer) from note where name = ?1", PortNote));
            if (former != 0 && IsFree(new IPEndPoint(wanted.Address, former)))
                wanted = new IPEndPoint(wanted.Address, former);
            var server = await Open(game, settings, wanted);
            var port = new Uri(server.Address).Port;
            if (port != former)
                await game.Data.Write(rows => rows.Run("insert or replace into note (name, value) values (?1, ?2)", PortNote, $"{port}"));
            return server;
        }
        catch
        {
            game.Dispose();
            throw;
        }
    }

    static bool IsFree(IPEndPoint address)
    {
        try
        {
            using var probe = new TcpListener(address);
            probe.Start();
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    static async Task<LocalServer> Open(GameServer game, ServerSettings settings, IPEndPoint address)
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.Services.AddRoutingCore();
        builder.Services.AddSingleton<IHostLifetime, NoLifetime>();
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => Configure(kestrel, settings, address));
        if (settings.Certificate is not null)
            builder.WebHost.UseKestrelHttpsConfiguration();

        var app = builder.Build();
        if (settings.ProxyAddress is { } proxy)
            app.UseForwardedHeaders(new() { ForwardedHeaders = ForwardedHeaders.XForwardedFor | ForwardedHeaders.XForwardedProto, KnownProxies = { proxy } });
        app.Use(RefuseWebPages);
        GatewayDoor.Map(app, game);
        AssetDoor.Map(app, game);
        PassDoor.Map(app, game);
        PictureDoor.Map(app, game);
        PageDoor.Map(app, game);
        if (settings.TestHooks)
            TestDoor.Map(app, game);
        await app.StartAsync();
        var server = new LocalServer(game, app, app.Urls.First());
        game.Log.Note($"with the data in {settings.Data ?? "memory"}, listening on {server.Address}{(settings.IsLocal ? "" : ": the whole network can reach it")}");
        if (!settings.IsLocal && settings.Certificate is null)
            game.Log.Note("without a certificate others on the way can read along; see the setting Certificate");
        return server;
    }

    static void Configure(KestrelServerOptions kestrel, ServerSettings settings, IPEndPoint address)
    {
        kestrel.AddServerHeader = false;
        kestrel.Limits.MaxConcurrentConnections = settings.Connections;
        kestrel.Limits.KeepAliveTimeout = idle;
        kestrel.Limits.MaxRequestBodySize = null;
        kestrel.Limits.RequestHeadersTimeout = GatewayDoor.Patience;
        kestrel.Listen(address, listen =>
        {
            listen.Use(new Neighbours(settings.ProxyAddress).Count);
            if (settings.OpenCertificate() is { } certificate)
                listen.UseHttps(certificate);
        });
    }

    /// <summary>The game is no web page, so whatever comes from one is none of its requests. Our own pages fetch nothing but fonts.</summary>
    static Task RefuseWebPages(HttpContext context, RequestDelegate next)
    {
        if (!context.Request.Headers.ContainsKey(HeaderNames.Origin) || context.Request.Path.StartsWithSegments(PageDoor.Fonts))
            return next(context);
        context.Response.StatusCode = StatusCodes.Status403Forbidden;
        return Task.CompletedTask;
    }

    public async ValueTask DisposeAsync()
    {
        Game.Stop();
        await app.StopAsync();
        await app.DisposeAsync();
        Game.Dispose();
    }
}
