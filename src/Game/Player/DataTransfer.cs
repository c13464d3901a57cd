namespace Petalwheel.Player;

/// <summary>A style of furniture is one number: the piece times 1000 plus the variant. And which role a character plays now.</summary>
public static class DataTransfer
{
    const int StylesOfPiece = 1000;

    public static int SkinStyleId(int skinId, int skinIndex) => skinId * StylesOfPiece + skinIndex;

    public static Int2 SkinIdAndIndex(int skinStyleId) => new(GetSkinId(skinStyleId), GetSkinIdx(skinStyleId));

    public static int GetSkinId(int skinStyleId) => skinStyleId / StylesOfPiece;
    public static int GetSkinIdx(int skinStyleId) => skinStyleId % StylesOfPiece;

    /// <summary>Of the rows of a character the one that applies at this point of the story.</summary>
    public static TableRole? GetRunTimeRole(string roldId) => Table.Role.GetAll().FirstOrDefault(role => role.RoldId == roldId && Applies(role));

    static bool Applies(TableRole role)
    {
        var tasks = DataManager.taskInfo;
        return role.RoleTask.Count == 0
            || role.RoleTask.Any(window => (window.Key == 0 || tasks.TaskIsFinshed(window.Key)) && (window.Value == 0 || !tasks.TaskIsFinshed(window.Value)));
    }
}
