namespace Petalwheel.Wordplay;

/// <summary>A row of a level sheet.</summary>
public abstract class BaseLevelDetail
{
    public int _id;
    public string _levelLayout = "", _reward = "";

    /// <summary>Changes with the level. What was half solved before is worth nothing then.</summary>
    public string md5 = "";

    [NotSaved] List<Triangle<int, int, int>>? _rewardList;

    public int ID => _id;
    public string LevelLayout => _levelLayout;
    public List<Triangle<int, int, int>> Reward => _rewardList ??= ReadGoods(_reward);

    /// <summary>Goods, count and extra id joined by colons; several joined by commas.</summary>
    protected static List<Triangle<int, int, int>> ReadGoods(string text) =>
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

    [NotSaved] LevelData? _levelData;
    [NotSaved] List<Triangle<int, int, int>>? _comboRewardList;
    [NotSaved] Triangle<int, int, int>? _starGoods, _collectGoods;

    public LevelData LevelData
    {
        get
        {
            if (_levelData is null)
                (_levelData = new LevelData()).LoadLevelData(_id, _levelLayout);

            return _levelData;
        }
    }

    public int ComboNum => _comboNum;
    public List<Triangle<int, int, int>> ComboReward => _comboRewardList ??= ReadGoods(_comboReward);
    public Triangle<int, int, int> Star => _starGoods ??= Table.string2Triangle_int_int_int(_star);
    public Triangle<int, int, int> Collect => _collectGoods ??= Table.string2Triangle_int_int_int(_collect);
}
