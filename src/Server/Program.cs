/*
 * Starts the server or runs an operator's command, both with the same settings. Main splits the
 * arguments into options and plain words: any plain word leads to Operator.Run, none to Serve,
 * which keeps the server open until a signal comes. ReadSettings throws for what it cannot accept,
 * and Main turns the expected faults into one message and exit code 1.
 */
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Microsoft.AspNetCore.Connections;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Configuration;

namespace Petalwheel.Server;

static class Program
{
    static async Task<int> Main(string[] arguments)
    {
        try
        {
            var parts = arguments.ToLookup(static argument => argument.StartsWith("--"));
            var settings = ReadSettings([.. parts[true]]);
            if (parts[false].Any())
                return Operator.Run(settings, [.. parts[false]]);
            await Serve(settings);
            return 0;
        }
        catch (Exception fault) when (fault is ArgumentException or IOException or InvalidDataException or UnauthorizedAccessException or SocketException or SqliteException
            or NewerDatabaseException)
        {
            await Console.Error.WriteLineAsync(fault.Message + Advice(fault));
            return 1;
        }
    }

    /// <summary>What an operator can do, where the message only tells what went wrong.</summary>
    static string Advice(Exception fault) => fault switch
    {
        UnauthorizedAccessException => " Let the user who runs this program write there.",
        SqliteException damage => DatabaseFile.Advice(damage),
        SocketException => ". Choose another address or port with --Listen.",
        { InnerException: AddressInUseException } => " Choose another port with --Listen.",
        _ => "",
    };

    static async Task Serve(ServerSettings settings)
    {
        var end = new TaskCompletionSource();
        // Registered before the server starts, so a signal during the start is kept and ends the
        // wait at once.
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        await using var server = await LocalServer.Start(settings, new StreamWriter(Console.OpenStandardOutput()));
        await end.Task;

        void End(PosixSignalContext signal)
        {
            // Holds back the default end of the process, so that Serve returns and disposes of the
            // server. A second signal finds the task complete, which TrySetResult tolerates.
            signal.Cancel = true;
            end.TrySetResult();
        }
    }

    static ServerSettings ReadSettings(string[] options)
    {
        // Bind writes into the object it is given, so it gets a copy, not Alone itself.
        var settings = ServerSettings.Alone with { };
        var files = new ConfigurationBuilder()
            .AddJsonFile(Path.Combine(AppContext.BaseDirectory, "appsettings.json"), optional: true)
            .AddJsonFile(Path.GetFullPath("appsettings.json"), optional: true)
            .Build();
        // A key "Data" in a file becomes "--Data=" and so passes the same test as an option.
        RefuseUnknown([.. files.GetChildren().Select(static entry => $"--{entry.Key}="), .. options]);
        try
        {
            // Later sources win: program folder, working folder, environment, command line. What
            // none of them names keeps its value from Alone.
            new ConfigurationBuilder().AddConfiguration(files).AddEnvironmentVariables("PETALWHEEL_").AddCommandLine(options).Build().Bind(settings);
        }
        catch (InvalidOperationException fault)
        {
            // Main catches ArgumentException, but not InvalidOperationException.
            throw new ArgumentException($"{fault.Message} Numbers are written 1000, switches true or false.", fault);
        }
        return settings.Data switch
        {
            null => settings with { Data = HomeFolder },
            "" => throw new ArgumentException("Data is empty; it takes a folder."),
            _ => settings,
        };
    }

    /// <summary>A slip of the pen in "Data" would open the villas of whoever plays on this machine.</summary>
    static void RefuseUnknown(string[] options)
    {
        var names = typeof(ServerSettings).GetProperties().Select(static member => member.Name).ToList();
        // The "=" must follow the name directly: "--data=x" passes, "--Data" and "--Dta=x" are
        // refused.
        if (Array.Find(options, option => !names.Exists(name => option.StartsWith($"--{name}=", StringComparison.OrdinalIgnoreCase))) is { } unknown)
            throw new ArgumentException($"\"{unknown}\" is no setting. They are written --Name=value, and the names are {string.Join(", ", names)}.");
    }

    /// <summary>
    /// Without Create, a missing system folder would give an empty path and the result would be
    /// relative to the working folder.
    /// </summary>
    static string HomeFolder => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Petalwheel", "Server");
}
