using System.Net;
using System.Text;

namespace Petalwheel.Engine.Tests;

public sealed class WebTests : IDisposable
{
    readonly TestHost host = new();
    readonly HttpListener server = new();
    readonly string address;

    public WebTests()
    {
        // With a StandIn set, a function answers the calls. Without one they go out over the
        // network, as these tests need.
        host.Loop.Web.StandIn = null;
        // Starts at a random port and moves up by one while the port is taken, so test runs side
        // by side seldom collide. The loop ends by the break alone.
        for (var port = Random.Shared.Next(20000, 30000); ; port++)
        {
            server.Prefixes.Clear();
            server.Prefixes.Add(address = $"http://localhost:{port}/");
            try
            {
                server.Start();
                break;
            }
            catch (HttpListenerException)
            {
                // taken
            }
        }
    }

    public void Dispose()
    {
        server.Close();
        host.Dispose();
    }

    [Fact]
    public void A_post_carries_its_body_and_the_headers_that_have_a_value()
    {
        // The answer repeats what arrived. "True" stands for a missing session header: the call
        // set it to an empty text, and such a header is left out.
        Serve(request => (200, $"{request.HttpMethod} {request.ContentType} {request.Headers["sign"]} {request.Headers["session"] is null} {Read(request)}"));
        var call = WebCall.Post(address, """{"a":"½"}""");
        call.Headers["sign"] = "abc";
        call.Headers["session"] = "";

        Assert.Equal("""POST application/json abc True {"a":"½"}""", Send(call).Text);
        Assert.Equal(1, call.Progress);
    }

    [Fact]
    public void A_form_carries_its_fields()
    {
        Serve(request => (200, Read(request)));

        var sent = Send(new WebCall(address).With("filename", "7.png").With("filedata", [65, 66, 67], "7.png")).Text;

        // (?s) lets the dot run across line breaks between the parts, and the quotation marks
        // around names are optional. The bytes 65, 66, 67 arrive as ABC.
        Assert.Matches("(?s)name=\"?filename.*7\\.png.*name=\"?filedata.*ABC", sent);
    }

    [Fact]
    public void Every_way_to_fail_can_be_told_apart()
    {
        Serve(request =>
        {
            // Half a second longer than the one-second limit of the call that asks for this path.
            if (request.Url!.AbsolutePath == "/slow")
                Thread.Sleep(1500);

            return (404, "gone");
        });

        var refused = Send(new WebCall(address));
        Assert.Equal((WebOutcome.Refused, 404, "gone"), (refused.Outcome, refused.Status, refused.Text));
        Assert.Equal(WebReply.TimedOut, Send(new WebCall(address + "slow") { TimeOutSeconds = 1 }));
        Assert.Equal(WebOutcome.Unreachable, Send(new WebCall("http://localhost:1/")).Outcome);
        Assert.Equal(WebOutcome.Unreachable, Send(new WebCall("no address")).Outcome);
        // A missing local file counts as Refused, like a 404, and not as Unreachable.
        Assert.Equal(WebOutcome.Refused, Send(new WebCall("/no/such/file")).Outcome);
    }

    [Fact]
    public void A_download_that_falls_silent_ends_and_a_slow_one_does_not()
    {
        const int whole = 4;
        var time = new Time();
        host.Loop.Web.Time = time;

        var silent = Load(parts: 1);
        // The one byte has arrived and three are missing. A full span of silence after it must end
        // the call.
        time.Pass(Web.Silence);
        RunUntil(() => silent.IsDone);
        Assert.Equal(WebReply.TimedOut, silent.Reply);

        // Four bytes, each after half the span, take twice the allowed silence in all. The call
        // still succeeds, so the limit has to start again with each byte.
        var slow = Load(parts: whole);
        RunUntil(() => slow.IsDone);
        Assert.Equal("AAAA", slow.Reply!.Text);

        WebCall Load(int parts)
        {
            var call = host.Loop.Web.Send(new WebCall(address));
            // Takes the request by hand instead of through Serve, because the answer has to be
            // sent byte by byte.
            var asked = server.GetContextAsync();
            RunUntil(() => asked.IsCompleted);
            var answer = asked.Result.Response;
            answer.ContentLength64 = whole;
            for (var part = 1; part <= parts; part++)
            {
                time.Pass(Web.Silence / 2);
                answer.OutputStream.WriteByte((byte)'A');
                answer.OutputStream.Flush();
                // Waits until the byte has been counted, for example 0.25 after the first of four.
                // If time passed sooner, it would run against a limit that has not yet been
                // renewed.
                RunUntil(() => call.Progress == (float)part / whole);
            }

            return call;
        }
    }

    [Fact]
    public void Files_answer_to_their_path_and_to_their_address()
    {
        var path = Path.GetTempFileName();
        File.WriteAllText(path, "here");

        Assert.Equal(("here", "here"), (Send(new WebCall(path)).Text, Send(new WebCall("file://" + path)).Text));
        File.Delete(path);
    }

    [Fact]
    public void Hundreds_of_calls_at_once_are_all_answered_on_the_main_thread()
    {
        Serve(request => (200, request.Url!.Query));
        var thread = Environment.CurrentManagedThreadId;
        // The server sends back each call's own query, so the set tells 300 different answers from
        // one that came many times.
        HashSet<string> heard = [];
        for (var i = 0; i < 300; i++)
        {
            var call = new WebCall($"{address}?{i}");
            call.Ended += reply => heard.Add(Environment.CurrentManagedThreadId == thread ? reply.Text : "elsewhere");
            host.Loop.Web.Send(call);
        }

        RunUntil(() => heard.Count == 300);
        Assert.DoesNotContain("elsewhere", heard);
    }

    [Fact]
    public void An_aborted_call_tells_nobody()
    {
        Serve(_ => (200, ""));
        var call = new WebCall(address);
        call.Ended += _ => Assert.Fail("told");
        host.Loop.Web.Send(call).Abort();

        // A second call to the same server, run to its end, gives a late reply to the aborted one
        // frames in which to show up.
        Send(new WebCall(address));
        Assert.Equal(WebOutcome.Aborted, call.Reply!.Outcome);
    }

    [Fact]
    public void The_server_counts_as_gone_until_it_answers_again()
    {
        var web = host.Loop.Web;
        var isUp = false;
        // The unreachable call to another host leaves the server's standing alone. One to a
        // different path on the game's host counts against it.
        web.ServerAddress = "http://game/gate";
        web.StandIn = call => isUp && call.Address.StartsWith("http://game") ? WebReply.Of(500, []) : WebReply.Unreachable;

        web.Send(new WebCall("http://elsewhere/"));
        host.Frame();
        Assert.True(web.IsServerReachable);

        web.Send(new WebCall("http://game/other"));
        host.Run(10);
        Assert.False(web.IsServerReachable);

        isUp = true;
        // The test sends no call after isUp turns true, so Web has to ask again by itself. Status
        // 500 is enough, because any answer shows that the server is there.
        host.Run(3.1);
        Assert.True(web.IsServerReachable);
    }

    WebReply Send(WebCall call)
    {
        host.Loop.Web.Send(call);
        RunUntil(() => call.IsDone);
        return call.Reply!;
    }

    void RunUntil(Func<bool> holds) => host.Await(holds, "an answer");

    /// <summary>
    /// Runs unattended until Dispose closes the listener, which also breaks off a pending
    /// GetContextAsync. Each request is answered in a task of its own, so a slow answer does not
    /// hold up the next request.
    /// </summary>
    void Serve(Func<HttpListenerRequest, (int Status, string Text)> answer) => _ = Task.Run(async () =>
    {
        while (server.IsListening)
        {
            var context = await server.GetContextAsync();
            _ = Task.Run(() =>
            {
                var (status, text) = answer(context.Request);
                context.Response.StatusCode = status;
                context.Response.Close(Encoding.UTF8.GetBytes(text), willBlock: false);
            });
        }
    });

    /// <summary>Stands still until the test lets it pass. It knows one timer, the last.</summary>
    sealed class Time : TimeProvider, ITimer
    {
        Action ring = static () => { };
        TimeSpan left;

        /// <summary>
        /// Rings on the thread of the test as soon as nothing is left. Having 10 left, two passes
        /// of 5 ring at the second, unless Change has set a new limit in between.
        /// </summary>
        public void Pass(TimeSpan time)
        {
            left -= time;
            if (left <= TimeSpan.Zero)
                ring();
        }

        /// <summary>
        /// The period is ignored, so the timer does not start again by itself. Returning this
        /// object lets Change act on the same time that Pass uses up.
        /// </summary>
        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
        {
            (ring, left) = (() => callback(state), dueTime);
            return this;
        }

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            left = dueTime;
            return true;
        }

        public void Dispose()
        {
        }

        public ValueTask DisposeAsync() => default;
    }

    static string Read(HttpListenerRequest request) => new StreamReader(request.InputStream, Encoding.UTF8).ReadToEnd();
}
