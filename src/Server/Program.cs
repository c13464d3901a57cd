using System.Net.Sockets;
using System.Runtime.InteropServices;
using Microsoft.Extensions.Configuration;

namespace Petalwheel.Server;

static class Program
{
    static async Task<int> Main(string[] arguments)
    {
        var words = arguments.TakeWhile(argument => !argument.StartsWith("--")).ToArray();
        var settings = ReadSettings(arguments[words.Length..]);
        try
        {
            if (words.Length > 0)
                return Operator.Run(settings, words);
            await Serve(settings);
            return 0;
        }
        catch (Exception fault) when (fault is ArgumentException or IOException or SocketException or NewerDatabaseException)
        {
            await Console.Error.WriteLineAsync(fault.Message);
            return 1;
        }
    }

    static async Task Serve(ServerSettings settings)
    {
        var end = new TaskCompletionSource();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        await using var server = await LocalServer.Start(settings, new StreamWriter(Console.OpenStandardOutput()));
        await end.Task;

        void End(PosixSignalContext signal)
        {
            signal.Cancel = true;
            end.TrySetResult();
        }
    }

    static ServerSettings ReadSettings(string[] options)
    {
        var settings = ServerSettings.Alone with { };
        new ConfigurationBuilder()
            .AddJsonFile(Path.Combine(AppContext.BaseDirectory, "appsettings.json"), optional: true)
            .AddJsonFile(Path.GetFullPath("appsettings.json"), optional: true)
            .AddEnvironmentVariables("PETALWHEEL_")
            .AddCommandLine(options)
            .Build()
            .Bind(settings);
        return settings.Data is null ? settings with { Data = HomeFolder } : settings;
    }

    static string HomeFolder => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Petalwheel", "Server");
}
