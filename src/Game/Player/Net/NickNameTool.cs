namespace Petalwheel.Player;

public static class NickNameTool
{
    /// <summary>Whether the player may take this name.</summary>
    public static bool SetNickName(string name)
    {
        name = name.Trim();
        return !name.Contains(' ') && Table.NickNameLimit.Get(name) is null;
    }
}
