namespace Petalwheel.Wordplay;

/// <summary>A row of a level sheet.</summary>
public abstract class BaseLevelDetail
{
    public int _id;
    public string _levelLayout = "", _reward = "";

    /// <summary>Changes with the level. What was half solved before is worth nothing then.</summary>
    public string md5 = "";

    [NotSaved] List<Goods>? rewardList;

    public int ID => _id;
    public string LevelLayout => _levelLayout;
    public List<Goods> Reward => rewardList ??= ReadGoods(_reward);

    /// <summary>Goods, count and extra id joined by colons; several joined by commas.</summary>
    protected static List<Goods> ReadGoods(string text) =>
        [.. text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Table.string2Triangle_int_int_int)];
}

/// <summary>A level of crossing words: its board and what it pays.</summary>
public sealed class LevelDetail : BaseLevelDetail
{
    /// <summary>So many words in a row win the combo award; below 1 there is none.</summary>
    public int _comboNum;
    public string _comboReward = "", _star = "";

    /// <summary>What has to be gathered in a collect level.</summary>
    public string _collect = "";

    [NotSaved] LevelData? levelData;
    [NotSaved] List<Goods>? comboRewardList;
    [NotSaved] Goods? starGoods, collectGoods;

    public LevelData LevelData
    {
        get
        {
            if (levelData is null)
                (levelData = new LevelData()).LoadLevelData(_id, _levelLayout);

            return levelData;
        }
    }

    public int ComboNum => _comboNum;
    public List<Goods> ComboReward => comboRewardList ??= ReadGoods(_comboReward);
    public Goods Star => starGoods ??= Table.string2Triangle_int_int_int(_star);
    public Goods Collect => collectGoods ??= Table.string2Triangle_int_int_int(_collect);
}
