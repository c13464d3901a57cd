namespace Petalwheel.Sdk;

/// <summary>Takes the place of the platform's messages and crash reports. On a desktop no message comes from elsewhere, and what is told to it stays in the log.</summary>
public sealed class MessagingModule(GameLoop loop)
{
    public void checkAndFixDependencies(Action<string> completed) => loop.Modules.RunAway(() => completed("Available"));

    /// <summary>The token is always the same on this computer, and nobody can tell the device from it.</summary>
    public void getToken(Action<string> received)
    {
        var token = DeviceHelper.NameOf("messages to " + loop.Device.Id);
        loop.Modules.RunAway(() => received(token));
    }

    public void setUserId(string id)
    {
    }

    public void logEvent(string name, Dictionary<string, string> values)
    {
    }
}
