/*
 * Finds the levels of one language by sheet name. OnLoaded indexes the list, which gives each
 * sheet's name and highest level, so Has and GetMaxLevel answer without loading a sheet. GetLevel
 * loads a sheet when it is first asked for and keeps it.
 */
namespace Petalwheel.Wordplay;

/// <summary>The level sheets of a language.</summary>
public sealed class LevelConfig : DataAsset
{
    public const string Folder = "GameData/LevelData/";

    /// <summary>The folder in which its sheets lie.</summary>
    public string Language = "";
    public LevelConigData[] list = [];

    [NotSaved] readonly Dictionary<string, LevelGroup> dic = [];
    [NotSaved] readonly Dictionary<string, LevelConigData> dicConfig = [];

    public bool Has(string sheet) => dicConfig.ContainsKey(sheet);

    /// <summary>The highest level of a sheet; -1 when there is no such sheet.</summary>
    public int GetMaxLevel(string sheet) => Find(sheet)?.Max ?? -1;

    public LevelGroup? GetLevel(string sheet)
    {
        if (dic.TryGetValue(sheet, out var group))
            return group;

        // Find comes first, so an unlisted name is logged and never looked up as a resource. A
        // failed load is not kept, and the next call tries again.
        if (Find(sheet) is null || Res.LoadResource<LevelGroup>($"{Folder}{Language}/{sheet}") is not { } loaded)
            return null;

        return dic[sheet] = loaded;
    }

    public LevelDetail? GetLevelDetail(string sheet, int level) => GetLevel(sheet)?.GetLevelDetail(level);

    protected override void OnLoaded()
    {
        // Of two entries with the same name, the later one counts.
        foreach (var sheet in list)
            dicConfig[sheet.SheetName] = sheet;
    }

    LevelConigData? Find(string sheet)
    {
        if (dicConfig.TryGetValue(sheet, out var known))
            return known;

        Log.Error($"level {sheet} not find");
        return null;
    }
}

public sealed class LevelConigData
{
    public string SheetName = "";
    public int Max;
}
