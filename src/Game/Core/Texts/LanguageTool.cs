namespace Petalwheel.Core;

/// <summary>
/// Turns a language key into the text of the player's language, with the names filled in: "[c_2]" a character, "[t_10001]" a task,
/// "[i_HallDoor]" a piece of furniture, "[p_0]" the player. What a player typed is inserted as it is and never read again.
/// </summary>
public static class LanguageTool
{
    const string SavedLanguage = "DefaultLang";
    const int DeepestNesting = 8;

    static readonly LoopLocal<LangType> chosen = new();

    public static string Get(string? id, LangType langType = LangType.NONE) => Get(id, langType, DeepestNesting);

    public static LangType GetLangType()
    {
        if (chosen.Value == LangType.NONE)
            chosen.Value = (LangType)CPlayerPrefs.GetInt(SavedLanguage, (int)GameConfig.Instance.defaultLangType);

        return chosen.Value;
    }

    /// <summary>The player's language by the name that our pages in the browser know.</summary>
    public static string WebName => GetLangType() == LangType.CHN ? "zh" : "en";

    public static void SetLangType(LangType langType)
    {
        if (langType == LangType.NONE)
            return;

        chosen.Value = langType;
        CPlayerPrefs.SetInt(SavedLanguage, (int)langType);
    }

    /// <summary>Replaces the placeholders of a text. One that names nothing stays as it is.</summary>
    public static string ReplaceNames(string txt) => ReplaceNames(txt, DeepestNesting);

    public static string GetRandomName()
    {
        var count = Table.RandomName.Count();
        var row = Table.RandomName.Get(GameLoop.Current.Random.Next(1, Math.Max(2, count)).ToString());
        return row is null ? "" : GetLangType() == LangType.CHN ? row.CHA : row.EN;
    }

    static string Get(string? id, LangType langType, int depth)
    {
        if (id is null)
            return "";

        var text = Table.Language.GetTxt(id, langType == LangType.NONE ? GetLangType() : langType);
        return depth == 0 ? text : ReplaceNames(text, depth);
    }

    static string ReplaceNames(string text, int depth)
    {
        var (result, copied) = ("", 0);
        for (var at = text.IndexOf('['); at >= 0; at = text.IndexOf('[', at + 1))
        {
            var end = text.IndexOf(']', at);
            if (end < 0)
                break;

            var placeholder = text[at..(end + 1)];
            if (placeholder.Length <= 4 || placeholder.IndexOf('[', 1) >= 0 || NameOf(placeholder[1], placeholder[3..^1], depth) is not { } name)
                continue;

            result += text[copied..at] + name;
            copied = end + 1;
        }

        return copied == 0 ? text : result + text[copied..];
    }

    static string? NameOf(char kind, string id, int depth) => kind switch
    {
        'p' => id == "0" ? StorageManager.IsReady ? DataManager.userInfo.ShownName : "" : null,
        'c' => RoleInForce(id) is { } role ? Get(role.Name, LangType.NONE, depth - 1) : null,
        't' => int.TryParse(id, out var number) && Table.Task.Get(number) is { } task ? Get($"{task.Id}", LangType.NONE, depth - 1) : null,
        'i' => Table.MapObj.Get(id) is { } thing ? Get(thing.Id, LangType.NONE, depth - 1) : null,
        _ => null,
    };

    /// <summary>Characters change their names in the course of the story.</summary>
    static TableRole? RoleInForce(string id) => (StorageManager.IsReady ? DataTransfer.GetRunTimeRole(id) : null) ?? Table.Role.Get(id);
}
