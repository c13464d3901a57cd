namespace Petalwheel.Core;

/// <summary>Folders, separators and small codes that the whole game shares.</summary>
public static class Const
{
    public const string AtlasPath = "Atlas/";
    public const string TableJsonPath = "Assets/Export/TableJsons/";
    public const string UIs = "UIs/";
    public const string ActivityUIPath = "UIs/ActivityUIs/";
    public const string BasicUIPath = "UIs/BasicUIs/";
    public const string FunctionUIPath = "UIs/FunctionUIs/";
    public const string GameWordPath = "UIs/GameWord/";
    public const string LevelUIPath = "UIs/GameWord/UILevel/";
    public const string CommonItemPath = "UIs/CommonItem/";
    public const string GiftPath = "Texture/Base/GiftIcon/";
    public const string ItemIconPath = "Texture/Base/ItemIcon/";
    public const string TimePoint = "tPoint";

    /// <summary>Room for the chin of tall screens, in canvas units.</summary>
    public const float ChinHeight = 65;
    public const int TournamentDelaySeasonTimeSlot = 365;

    /// <summary>Where goods come from: the game itself, a local event, an event of the server.</summary>
    public const int DefaultSource = 0, LocalSource = 1, GMSource = 2;

    public static readonly char[] CommaSplit = [','];

    /// <summary>What is reported beside every change of goods: the reason's number and further values "V1", "V2" and so on.</summary>
    public static Dictionary<string, string> FormatAction(DataAction action, params ReadOnlySpan<string> vs)
    {
        var report = new Dictionary<string, string> { ["Action"] = $"{(int)action}" };
        for (var i = 0; i < vs.Length; i++)
            report[$"V{i + 1}"] = vs[i];

        return report;
    }
}
