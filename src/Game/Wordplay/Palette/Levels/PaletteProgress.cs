namespace Petalwheel.Wordplay;

/// <summary>A word that was painted, and its colour.</summary>
public sealed class WordInfo
{
    public string word = "", _cId = "";

    public string CId => _cId;

    public static WordInfo Make(string word, string colorId) => new() { word = word, _cId = colorId };
}

/// <summary>What the save keeps of a half solved palette level.</summary>
public sealed class PaletteProgress
{
    public List<WordInfo> info = [];
    public string letters = "";
    public List<string> extraWords = [];
    public int level;
    public string md5 = "";

    /// <summary>The colour of the crayon while it is in force.</summary>
    public string? curLetterColor;
}
