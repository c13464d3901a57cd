namespace Petalwheel.Player;

public sealed class HeartBeatBody(string request = URLConfig.HeartBeat, string? address = null) : Body(request, address);

public sealed class SigninBody(string request = URLConfig.Signin, string? address = null) : Body(request, address);

public sealed class VersionInfoBody(string request = URLConfig.AppVersion, string? address = null) : Body(request, address);

public sealed class DebugSwitchBody(string request = URLConfig.DebugSwitch, string? address = null) : Body(request, address);

public sealed class GetConstBody(string wanted, string request = URLConfig.GetConst, string? address = null) : Body(request, address)
{
    public string consts = wanted;
}

/// <summary>Asks whether the events have changed since they were fetched.</summary>
public sealed class ActivitiesCheckBody(long fetched, string request = URLConfig.ActivitiesCheck, string? address = null) : Body(request, address)
{
    public long actCreateTime = fetched;
}

/// <summary>Letters by their numbers: those that the player has, or those that can go.</summary>
public sealed class MailListBody<T>(List<T> ids, string request, string? address = null) : Body(request, address)
{
    public List<T> mail_ids = ids;
}

/// <summary>Reports a word that should not be in the game.</summary>
public sealed class SensitiveWordBody(string reported, string request = URLConfig.SensitiveWord, string? address = null) : Body(request, address)
{
    public string word = reported;
}

/// <summary>Asks what a word means, or several, parted by commas.</summary>
public sealed class WordDicBody(string words, string request = "QWordSearch", string? address = null) : Body(request, address)
{
    public string word = words;
}
