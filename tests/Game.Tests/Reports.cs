using Petalwheel.Sdk;

namespace Petalwheel.Tests;

/// <summary>Hears what the game reports about its player.</summary>
public sealed class Reports : DataModule
{
    public List<(string Name, JsonTree Values)> Heard { get; } = [];

    public IEnumerable<string> Of(string name, string value) => Heard.Where(report => report.Name == name).Select(report => report.Values[value].Text);

    /// <summary>From here on reports go out.</summary>
    public void Begin() => ZQDSdk.init("app", "key", "AVST");

    public override void logCustomEvent(string eventName, string eventId, string customParams) => Heard.Add((eventName, JsonTree.Parse(customParams)));
}
