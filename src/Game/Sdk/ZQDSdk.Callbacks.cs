namespace Petalwheel.Sdk;

/// <summary>Hears from which campaign the player came.</summary>
public interface ZqOnattributeChangedListener
{
    void onAttributionChanged(string jsonAttr);
}

/// <summary>Hears what the module's own requests were answered, on a thread of the module.</summary>
public interface ZqHttpCallback
{
    void onReponse(int code, string request, string mResponse);
}

/// <summary>What the module calls when the attribution changes.</summary>
public sealed class ZQDAttributeCallback(ZQDSdk sdk)
{
    public void onAttributionChanged(string channel, string attribution) => sdk.Later(() => sdk.TellAttribution(attribution));

    public void onAppOpenAttribution(string channel, string attribution)
    {
    }
}

public sealed class ZQDHttpCallback(ZqHttpCallback callback)
{
    public void onResponse(int code, object? request, object? mResponse, string tag) => callback.onReponse(code, $"{request}", $"{mResponse}");
}

public sealed class IGetDeviceInfoCallback(ZQDSdk sdk, Action<string?> callback)
{
    public void onDeviceInfo(string deviceInfo) => sdk.Later(() => callback(deviceInfo == "" ? null : deviceInfo));
}
