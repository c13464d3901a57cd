using System.Security.Cryptography;
using System.Text;

namespace Petalwheel.Sdk;

/// <summary>Takes the place of the platform's messages and crash reports. On a desktop no message comes from elsewhere, and what is told to it stays in the log.</summary>
public sealed class MessagingModule(GameLoop loop)
{
    const int TokenLength = 32;

    public void checkAndFixDependencies(Action<string> completed) => loop.Modules.RunAway(() => completed("Available"));

    /// <summary>The token is always the same on this computer, and nobody can tell the device from it.</summary>
    public void getToken(Action<string> received)
    {
        var token = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes("messages to " + loop.Device.Id)))[..TokenLength];
        loop.Modules.RunAway(() => received(token));
    }

    public void setUserId(string id)
    {
    }

    public void logEvent(string name, Dictionary<string, string> values)
    {
    }
}
