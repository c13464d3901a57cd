namespace Petalwheel.Tables;

/// <summary>Every text that players see, in all languages, split over many files by the beginning of the key.</summary>
public sealed class TableLanguage : TableRow<TableLanguage, string>
{
    const string CommonFile = "Lang_0";
    const int LongestPrefix = 16;

    public string EN { get; private set; } = "";
    public string CHA { get; private set; } = "";

    /// <summary>The text of a key; a key without a text shows itself.</summary>
    public string GetTxt(string key, LangType language)
    {
        SpecifyFile(FileOf(key));
        return getTxtFromLanguage(key, language);
    }

    public string getTxtFromLanguage(string key, LangType language) =>
        Get(key) is not { } row ? key : language == LangType.CHN ? row.CHA : row.EN;

    /// <summary>The split file that holds a key.</summary>
    public static string FileOf(string key)
    {
        var end = key.IndexOf('_');
        if (end is < 0 or > LongestPrefix)
            return CommonFile;

        Span<char> prefix = stackalloc char[end];
        key.AsSpan(0, end).ToLowerInvariant(prefix);
        var number = key.AsSpan(end + 1);
        if (number.IndexOf('_') is >= 0 and var next)
            number = number[..next];

        return prefix switch
        {
            "skinname" => "Lang_SkinName",
            "pp" => "Lang_PP",
            "introduct" => "Lang_Introduction",
            "collection" => "Lang_Collection",
            "chaptername" => "Lang_ChapterName",
            "bubble" => "Lang_Bubble",
            "fun" => "Lang_Fun",
            "dodera" => "Lang_Dodera",
            "aside" => "Lang_Aside",
            "mail" => "Lang_Mail",
            "prelusion" => "Lang_Prelusion",
            "t" or "task" => "Lang_Task",
            "dialog" => DialogFileOf(number),
            "story" => StoryFileOf(number),
            _ => CommonFile,
        };
    }

    static string DialogFileOf(ReadOnlySpan<char> number)
    {
        if (!int.TryParse(number, out var group))
            return "Lang_1";

        return group switch
        {
            < 0 => "Lang_New",
            < 10000 => "Lang_1",
            < 20000 => "Lang_2",
            < 30000 => "Lang_3",
            _ => CommonFile,
        };
    }

    /// <summary>A key that only looks like a story's has no file of its own.</summary>
    static string StoryFileOf(ReadOnlySpan<char> number) =>
        int.TryParse(number, out var line) ? $"Story{line / 10000:D4}" : CommonFile;
}
