using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Petalwheel.Server;

/// <summary>Everything that can be chosen: on the command line, in <c>appsettings.json</c>, in the environment, or in code.</summary>
public sealed record ServerSettings
{
    /// <summary>Address and port. Port 0 takes the one of last time, or any free one.</summary>
    public string Listen { get; init; } = "127.0.0.1:0";

    /// <summary>The folder of the database; null keeps all in memory.</summary>
    public string? Data { get; init => field = FullPath(value); }

    /// <summary>The game's folder <c>content</c>; found by itself beside or above the program.</summary>
    public string? Content { get; init; }

    /// <summary>Published versions of the downloadable content, a folder each; by default <c>assets</c> in <see cref="Data"/>.</summary>
    public string? Assets { get; init => field = FullPath(value); }

    /// <summary>These three are shared with the game. They tell builds apart and find damaged requests, no more.</summary>
    public string AppId { get; init; } = "petalwheel";
    public string ClientKey { get; init; } = "Zk7qWt2LmPx9RsVd4HcYeNb8UjAoGi3Kf5T";
    public string SavePrefix { get; init; } = "pw";

    /// <summary>Older apps are sent to <see cref="AppUrl"/> for a new one.</summary>
    public string OldestApp { get; init; } = "0.0.0";

    /// <summary>Older apps are told that there is a new one, and may go on.</summary>
    public string NewestApp { get; init; } = "0.0.0";

    public string AppUrl { get; init; } = "";

    public string SupportMail { get; init; } = "";

    /// <summary>How many connections may be open at once; by default 20,000 when the server runs on its own.</summary>
    public int Connections { get; init; } = 1000;

    /// <summary>The address of a web server that stands before this one. Who asks is then what it says in the header X-Forwarded-For.</summary>
    public string? Proxy { get; init; }

    /// <summary>Whether developers may open any account to look at it; by default only inside the game.</summary>
    public bool? DebugLogin { get; init; }

    /// <summary>Lets tests move the clock and make requests fail over HTTP. Only on this machine.</summary>
    public bool TestHooks { get; init; }

    /// <summary>A certificate with its key, for https.</summary>
    public string? Certificate { get; init; }
    public string? CertificatePassword { get; init; }

    /// <summary>Do all work in the calling thread, so that a test has its answers at once.</summary>
    public bool Inline { get; init; }

    /// <summary>
    /// Runs on its own, for players whom it does not know. Their saves, passes and letters may be nowhere else, so it never begins anew by itself,
    /// and they are too many for a log of all they ask.
    /// </summary>
    internal bool IsAlone { get; init; }

    internal static ServerSettings Alone { get; } = new() { IsAlone = true, Connections = 20_000, DebugLogin = false };

    internal IPEndPoint Address => IPEndPoint.TryParse(Listen, out var address) && (address.Port > 0 || Listen.EndsWith(":0", StringComparison.Ordinal))
        ? address
        : throw new ArgumentException($"Listen is \"{Listen}\"; it takes an address and a port, such as 127.0.0.1:5600.");

    internal IPAddress? ProxyAddress => Proxy is null ? null : IPAddress.Parse(Proxy);

    internal bool IsLocal => IPAddress.IsLoopback(Address.Address);

    internal X509Certificate2? OpenCertificate()
    {
        if (Certificate is not null && !File.Exists(Certificate))
            throw new ArgumentException($"There is no certificate {Certificate}.");

        try
        {
            return Certificate is null ? null : X509CertificateLoader.LoadPkcs12FromFile(Certificate, CertificatePassword);
        }
        catch (CryptographicException fault)
        {
            throw new ArgumentException($"The certificate {Certificate} cannot be opened with this CertificatePassword: {fault.Message}", fault);
        }
    }

    /// <summary>Whoever starts the server means a folder from where they stand; files are only given out by their whole path.</summary>
    static string? FullPath(string? folder) => string.IsNullOrEmpty(folder) ? folder : Path.GetFullPath(folder);

    internal void Check()
    {
        if (Connections < 1)
            throw new ArgumentException($"Connections is {Connections}; it takes a number from 1 on.");
        if (Proxy is not null && !IPAddress.TryParse(Proxy, out _))
            throw new ArgumentException($"Proxy is \"{Proxy}\"; it takes an address, such as 127.0.0.1.");
        if (TestHooks && !IsLocal)
            throw new ArgumentException("TestHooks would let anyone in the network change the server. Listen on 127.0.0.1 with them.");
        CheckApp(nameof(OldestApp), OldestApp);
        CheckApp(nameof(NewestApp), NewestApp);
    }

    void CheckApp(string name, string value)
    {
        if (!Version.TryParse(value, out var version) || version.Build < 0)
            throw new ArgumentException($"{name} is \"{value}\"; it takes three numbers, such as 1.2.0.");
        if (version > new Version(0, 0, 0) && AppUrl == "")
            throw new ArgumentException($"{name} needs AppUrl, the address where players find the new app.");
    }
}
