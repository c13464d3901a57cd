namespace Petalwheel.Wordplay;

/// <summary>A sheet of levels, numbered from 1.</summary>
public abstract class LevelsOf<TLevel> : DataAsset where TLevel : BaseLevelDetail
{
    public string ID = "";
    public new string Name = "";
    public List<TLevel> CommonGameWord = [];

    [NotSaved] readonly Dictionary<int, TLevel> dic = [];

    public int Max => CommonGameWord.Count;

    public TLevel? GetLevelDetail(int level)
    {
        if (dic.TryGetValue(level, out var detail))
            return detail;

        Log.Error($"{Name} {level} level data null");
        return null;
    }

    protected override void OnLoaded()
    {
        foreach (var detail in CommonGameWord)
            dic[detail.ID] = detail;
    }
}

/// <summary>Levels of crossing words.</summary>
public class LevelGroup : LevelsOf<LevelDetail>;

/// <summary>A sheet whose levels are drawn by lot, from a band that suits the player.</summary>
public sealed class LevelGroupRandom : LevelGroup
{
    /// <summary>The first level of each band, and at last the one after all.</summary>
    public List<int> RandomNode = [];

    /// <summary>The first level of a band and the one after its last.</summary>
    public Int2 GetThreshold(int band)
    {
        var first = Math.Max(band, 0);
        return new Int2(RandomNode[first], RandomNode[Math.Min(first + 1, RandomNode.Count - 1)]);
    }
}
