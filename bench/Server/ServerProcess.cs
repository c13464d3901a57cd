using System.Diagnostics;
using Petalwheel.Server;

namespace Petalwheel.Bench;

/// <summary>A server in a process of its own, so that it shares nothing with its clients but the machine.</summary>
sealed class ServerProcess : IDisposable
{
    const string Started = "server-started", NoFolder = "bare";

    readonly Process process;

    public ServerProcess(string folder)
    {
        process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Started, folder]) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
        Address = process.StandardOutput.ReadLine()!;
    }

    /// <summary>An endpoint that answers {"code":0} to whatever is asked.</summary>
    public static ServerProcess Bare() => new(NoFolder);

    public string Address { get; }

    /// <summary>What it has had of the processors. Others who use the machine make answers late, but hardly dearer.</summary>
    public TimeSpan Processor
    {
        get
        {
            process.Refresh();
            return process.TotalProcessorTime;
        }
    }

    /// <summary>Ends it and tells how long it took to start, and how much memory it has taken.</summary>
    public (double Seconds, double Megabytes) Stop()
    {
        process.StandardInput.Close();
        var report = process.StandardOutput.ReadLine()!.Split(' ').Select(static value => double.Parse(value)).ToArray();
        process.WaitForExit();
        return (report[0], report[1]);
    }

    public void Dispose()
    {
        if (!process.HasExited)
            Stop();

        process.Dispose();
    }

    /// <summary>Is the server, when this process was started as one.</summary>
    public static bool IsAsked(string[] arguments)
    {
        if (arguments is not [Started, var folder])
            return false;

        // What this report itself needs is there before the server.
        _ = (Console.In, Console.Out, Memory, 0.5.ToString());
        var before = Memory;
        var start = Stopwatch.GetTimestamp();
        var (address, end) = folder == NoFolder ? StartBare() : Start(folder);
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        Console.WriteLine(address);
        Console.In.ReadToEnd();
        Console.WriteLine($"{seconds} {Memory - before}");
        end();
        return true;
    }

    static (string Address, Action End) Start(string folder)
    {
        var server = LocalServer.Start(new ServerSettings { Data = folder, Connections = 20_000 }).Result;
        server.Game.Clock.Set(ServerMeasures.DayOfDerby);
        return (server.Address, () => server.DisposeAsync().AsTask().Wait());
    }

    static (string Address, Action End) StartBare()
    {
        var server = ServerMeasures.StartBare();
        return (server.Urls.First(), () => server.StopAsync().Wait());
    }

    static double Memory => Process.GetCurrentProcess().WorkingSet64 / 1048576.0;
}
