namespace Petalwheel.Wordplay;

/// <summary>A sheet of levels with coloured letters, numbered from 1.</summary>
public sealed class LevelGroupPalette : DataAsset
{
    public string ID = "";
    public new string Name = "";
    public List<PaletteLevelDetail> CommonGameWord = [];

    [NotSaved] readonly Dictionary<int, PaletteLevelDetail> dic = [];

    public int Max => CommonGameWord.Count;

    public PaletteLevelDetail? GetLevelDetail(int level)
    {
        if (dic.TryGetValue(level, out var detail))
            return detail;

        Log.Error($"{Name} {level} level data null");
        return null;
    }

    /// <summary>Draws one of the sheet.</summary>
    public PaletteLevelDetail? GetRandomLevelDetail() => GetLevelDetail(Utils.Random.Next(1, Max + 1));

    protected override void OnLoaded()
    {
        foreach (var detail in CommonGameWord)
            dic[detail.ID] = detail;
    }
}
