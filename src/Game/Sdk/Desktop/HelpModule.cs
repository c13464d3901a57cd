namespace Petalwheel.Sdk;

/// <summary>Takes the place of the platform's support desk: a page that answers what is asked most, and tells where to write.</summary>
public sealed class HelpModule(GameLoop loop)
{
    string desk = "", player = "";

    public HelpModule getInstance() => this;

    public void initialize(string appId, string clientId, string url) => desk = url;

    public void setIdentityJWT(string token) => player = token;

    public void openSupport() => loop.Device.OpenLink($"{desk}?player={player}&lang={LanguageTool.WebName}");
}
