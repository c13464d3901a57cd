/*
 * Turns a signed request into a reply by looking up a handler under the request's name. Answer
 * catches faults and writes the log line, Handle checks signature, JSON, name and size, and
 * AnswerPlayer adds the session and the account's line for handlers that need them. Weigh judges a
 * large body by its headers before it is read. The constructor builds the database, clock,
 * sessions and boards that the handlers share. Stop makes new requests fail with 503; call Dispose
 * after the running ones have ended, because it closes the database they use.
 */
using System.Buffers;
using System.Net;
using System.Text;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Petalwheel.Server;

/// <summary>
/// The game server without a socket: a request goes in, a reply comes out. It keeps accounts, saves and letters, knows the
/// events and explains words.
/// </summary>
public sealed class GameServer : IDisposable
{
    /// <summary>Larger bodies are only read from players who are logged in, and only saves may be so large.</summary>
    public const int UsualBody = 64 << 10, LargestBody = 2 << 20;
    /// <summary>
    /// The one name that Handle lets exceed UsualBody. Weigh cannot apply this rule, as it looks at
    /// the headers' signature and session and not at the name.
    /// </summary>
    const string LargeRequest = "QSyncPlayData";

    /// <summary>Types of events in the calendar.</summary>
    const int CrystalBoard = 1, ButterflyDerby = 14, HarbourCup = 16, ThimblesClock = 35;

    /// <summary>
    /// Deeper nesting makes the parser throw a JsonException, which Answer turns into
    /// NotUnderstood.
    /// </summary>
    static readonly JsonDocumentOptions shallow = new() { MaxDepth = 16 };

    readonly ServerSettings settings;
    readonly DataStore data;
    readonly Sessions sessions;
    readonly AssetShelf shelf;
    readonly PassBook passes;
    readonly Dictionary<string, IHandler> handlers;
    /// <summary>
    /// Cancelled by Stop and never reset, so a stopped server stays stopped.
    /// </summary>
    readonly CancellationTokenSource stopping = new();

    /// <param name="time">What the server's clock runs by; a test gives the game's time.</param>
    /// <param name="log">Gets a line for each request; closed with the server.</param>
    public GameServer(ServerSettings? settings = null, TimeProvider? time = null, TextWriter? log = null)
        : this(settings ?? new(), time, log, [])
    {
    }

    /// <summary>
    /// The order matters: the log needs the clock, OpenData needs the settings and the log, and the
    /// handlers take what was built before them.
    /// </summary>
    internal GameServer(ServerSettings settings, TimeProvider? time, TextWriter? log, IEnumerable<IHandler> more)
    {
        settings.Check();
        var content = new ServerContent(settings.Content ?? ServerContent.FindFolder());
        if (settings.IsAlone)
            content.Check();
        this.settings = settings;
        Clock = new ServerClock(time);
        Log = new ServerLog(Clock, log, isBrief: settings.IsAlone);
        data = OpenData();
        sessions = new Sessions(data, Clock, settings.Inline || settings.Data is null);
        passes = new PassBook(data, Clock);
        // Without a data folder the shelf gets null; it then finds no picture and refuses new ones
        // with NotOffered.
        Pictures = new PictureShelf(data, Clock, settings.Data is { } home ? Path.Combine(home, "pictures") : null);
        // A configured folder wins over "assets" in the data folder; with neither, the shelf gets
        // null.
        shelf = new AssetShelf(settings.Assets ?? (settings.Data is { } folder ? Path.Combine(folder, "assets") : null), Log.Note);

        Pages = new PageBook(content, settings);
        // Names in the catalogue start with a NotOffered handler, which the loop below replaces by
        // name. The last one wins, so a handler in more takes the place of a built-in one with the
        // same Request.
        handlers = Catalogue.Names.ToDictionary(name => name, IHandler (name) => new Catalogue.NotOffered(name));
        foreach (var handler in Handlers(content, new Boards(data, content, Clock)).Concat(more))
            handlers[handler.Request] = handler;
    }

    /// <summary>
    /// Unless the server is alone, a failure is logged and the log closed here: the constructor
    /// then throws, and nobody gets a server to dispose.
    /// </summary>
    DataStore OpenData()
    {
        try
        {
            return new DataStore(settings.Data, settings.Inline, Log.Note, mayBeginAnew: !settings.IsAlone);
        }
        catch (Exception fault) when (!settings.IsAlone)
        {
            Log.Error(fault.Message);
            Log.Dispose();
            throw;
        }
    }

    /// <summary>
    /// Handlers are made once and serve requests that may overlap, so their fields are shared
    /// between calls, as the edition in SendSheets is. To be reachable, a new handler has to be
    /// listed here or in Competitions.
    /// </summary>
    IEnumerable<IHandler> Handlers(ServerContent content, Boards boards) =>
    [
        new TellVersion(shelf, settings),
        new TellConstants(content, Clock, settings.SupportMail),
        new Login(data, new AccountBook(Clock), sessions, settings.DebugLogin ?? settings.IsLocal),
        new BindUser(passes),
        new HeartBeat(data, Clock),
        new SignIn(Clock),
        new SyncSave(boards, Clock, settings.SavePrefix),
        new ListMails(data, content, Clock),
        new DeleteMails(),
        new ListEvents(content, Clock),
        new SendSheets(data, content, Clock),
        new ExplainWords(content),
        new ReportWord(),
        .. Competitions(content, boards),
    ];

    /// <summary>
    /// The event type ties a request that takes scores to the one that sends their board, so both
    /// must be given the same constant.
    /// </summary>
    IEnumerable<IHandler> Competitions(ServerContent content, Boards boards) =>
    [
        new TakeScore("QActivitySyncScore", CrystalBoard, LevelRule.Once, boards, content, Clock),
        new SendBoard("QActivityRank", CrystalBoard, boards, SendBoard.FirstPlaces, false, SendBoard.WriteFirst),
        new TakeScore("QActivityVipSyncScore", ButterflyDerby, LevelRule.Always, boards, content, Clock),
        new SendBoard("QActivityVipRank", ButterflyDerby, boards, SendBoard.FirstPlaces, false, SendBoard.WriteFirst),
        new TakeScore("QActivityBigSyncScore", HarbourCup, LevelRule.AfterOthers, boards, content, Clock),
        new SendBoard("QActivityBigRank", HarbourCup, boards, SendBoard.Page, true, SendBoard.WritePage),
        new SendBoard("QActivityBigRank2", HarbourCup, boards, SendBoard.BesidePodium, false, SendBoard.WriteWithPodium),
        new TakeOutfit(HarbourCup, boards, Pictures),
        new SendPodium(HarbourCup, data, boards, content, Pictures),
        new TakeEntry(data, boards, content, Clock),
        new TakeVote(data, boards, content, Clock),
        new OfferOutfit(data, boards, content, Clock),
        new SendOwnEntry(data, boards, content),
        new SendContestBoard(data, boards, content),
        new TakeTime(ThimblesClock, content, Clock),
        new SendTimes("QGetLimitedRank", ThimblesClock, data, content, Clock),
        new SendTimes("QGetLimitedLevelRank", ThimblesClock, data, content, Clock),
    ];

    public ServerClock Clock { get; }
    public Faults Faults { get; } = new();
    public ServerLog Log { get; }

    /// <summary>All of a body is in memory before it is answered.</summary>
    internal Crowd LargeBodies { get; } = new(most: 8);

    internal DataStore Data => data;
    internal PictureShelf Pictures { get; }

    internal PageBook Pages { get; }

    /// <summary>Answers a request whose headers and body are at hand as texts.</summary>
    public ValueTask<Reply> Answer(IReadOnlyDictionary<string, string> headers, string body, CancellationToken hungUp = default) =>
        Answer(RequestHeaders.Read(name => headers.GetValueOrDefault(name)), new(Encoding.UTF8.GetBytes(body)), hungUp);

    /// <summary>Answers a request.</summary>
    /// <param name="hungUp">Tells when the client no longer waits. What has begun is finished all the same.</param>
    public async ValueTask<Reply> Answer(RequestHeaders headers, ReadOnlySequence<byte> body, CancellationToken hungUp = default)
    {
        // Comes before the log line, so requests refused after Stop do not appear in the log.
        if (stopping.IsCancellationRequested)
            return Reply.Failed(503);

        var started = Clock.GetTimestamp();
        var call = new Call(data, headers, hungUp);
        Reply reply;
        try
        {
            reply = await Handle(call, body);
        }
        catch (Exception fault) when (fault is JsonException or NotUnderstoodException)
        {
            // Input that cannot be understood is the client's matter and makes no error entry.
            // This catch must stand before the general one, which would take these exceptions too.
            reply = Reply.Refused(Code.NotUnderstood);
        }
        catch (Exception fault)
        {
            // The details go to the log, with advice for a database fault; the client learns no
            // more than Code.Fault.
            Log.Error(fault is SqliteException damage ? $"{call.Name}.{DatabaseFile.Advice(damage)}" : call.Name, fault);
            reply = Reply.Refused(Code.Fault);
        }
        // Reached after a caught fault as well, so refused and failed requests are logged with
        // their duration and size.
        Log.Add(new(call.Name, call.Account, reply.Code, Clock.GetElapsedTime(started).TotalMilliseconds, reply.Body.Length));
        return reply;
    }

    /// <summary>What to answer before a body of this size is read at all; null when it may be read.</summary>
    public Reply? Weigh(RequestHeaders headers, long size)
    {
        // A body of 65,536 bytes passes unchecked here; one of 65,537 needs a signature and a
        // known session, and above 2,097,152 even that does not help.
        if (size <= UsualBody)
            return null;

        // The first failing check decides the code, and an unsigned request never gets as far as
        // the session lookup.
        var code = !headers.IsSigned(settings.AppId, settings.ClientKey) ? Code.NotSigned
            : string.IsNullOrEmpty(headers.Session) ? Code.NoSession
            : sessions.Find(headers.Session) is null ? Code.SessionUnknown
            : Code.Done;
        if (code == Code.Done)
            return size > LargestBody ? TooLarge("A body", size) : null;

        // Nothing of the body has been read, so the entry carries "unread" and account 0.
        Log.Add(new("unread", 0, code, 0, 0));
        return Reply.Refused(code);
    }

    async ValueTask<Reply> Handle(Call call, ReadOnlySequence<byte> body)
    {
        // Checked before parsing, so no work is spent on the JSON of an unsigned request.
        if (!call.Headers.IsSigned(settings.AppId, settings.ClientKey))
            return Reply.Refused(Code.NotSigned);

        // Disposed when Handle returns. Elements of call.Body are invalid from then on, so a
        // handler must not keep them for later.
        using var json = JsonDocument.Parse(body, shallow);
        call.Body = json.RootElement;
        if (!handlers.TryGetValue(call.Name, out var handler))
            return Reply.Refused(Code.UnknownRequest);
        // Weigh may have admitted a body of 1 MB because its player is logged in; here it is still
        // refused unless it is a save.
        if (body.Length > UsualBody && call.Name != LargeRequest)
            return TooLarge(call.Name, body.Length);

        // Taken once per request and handed to each stage below. A reply from Before ends the
        // request without the handler having run.
        var fault = Faults.Take(call.Name);
        if (await Saboteur.Before(call, fault, Clock, stopping.Token) is { } spoilt)
            return spoilt;
        var reply = handler.NeedsSession
            ? await AnswerPlayer(call, handler, fault)
            : await Saboteur.Lose(call, await handler.Answer(call), fault, stopping.Token);
        return Saboteur.After(reply, fault);
    }

    async ValueTask<Reply> AnswerPlayer(Call call, IHandler handler, Fault fault)
    {
        if (string.IsNullOrEmpty(call.Headers.Session))
            return Reply.Refused(Code.NoSession);
        if (sessions.Find(call.Headers.Session) is not { } session)
            return Reply.Refused(Code.SessionUnknown);
        // Ends the real session, so that the client meets the same state as after a true expiry
        // and has to log in again.
        if (fault.Kind == FaultKind.ExpireSession)
        {
            await sessions.End(session);
            return Reply.Refused(Code.SessionUnknown);
        }

        call.Session = session;
        var line = sessions.LineOf(session.Account);
        // Stands outside the try, because a request that was turned away has not entered the line
        // and must not leave it.
        if (!await line.Enter())
            return Reply.Refused(Code.TooBusy);
        try
        {
            // Asked after entering the line, since the session may have changed during the wait.
            // With a code other than Done the handler still answers, but through AnswerLate.
            var code = await sessions.Touch(session);
            var reply = await (code == Code.Done ? handler.Answer(call) : handler.AnswerLate(call, code));
            if (reply.Code == Code.SessionUnknown)
                sessions.Forget(session.Token);

            // Awaited inside the try, so the account's line is held until this has ended too.
            return await Saboteur.Lose(call, reply, fault, stopping.Token);
        }
        finally
        {
            line.Leave();
        }
    }

    Reply TooLarge(string what, long size)
    {
        Log.Error($"{what} of {size} bytes is too large.");
        return Reply.Failed(413);
    }

    /// <summary>Opens a pass, or makes one.</summary>
    public async ValueTask<Reply> SignIn(JsonElement request, IPAddress? client = null)
    {
        if (stopping.IsCancellationRequested)
            return Reply.Failed(503);

        var reply = await passes.SignIn(request, client);
        // Passes have no account at this point and are not timed, hence the zeros.
        Log.Add(new("pass", 0, reply.Code, 0, reply.Body.Length));
        return reply;
    }

    /// <summary>The account that a session may act for; 0 for none.</summary>
    internal int FindPlayer(string? session) =>
        string.IsNullOrEmpty(session) || sessions.Find(session) is not { IsReadOnly: false, IsReplaced: false } player ? 0 : player.Account;

    /// <summary>A file of a published version, or null when that version does not list it.</summary>
    public AssetFile? FindAsset(string version, string name) => shelf.Find(version, name);

    /// <summary>From now on new requests are refused; those that have begun end as usual.</summary>
    public void Stop() => stopping.Cancel();

    public void Dispose()
    {
        // New requests are turned away before the database closes. The log goes last, because the
        // database was given Log.Note and may still report while closing.
        Stop();
        data.Dispose();
        Log.Dispose();
    }
}
