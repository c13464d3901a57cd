namespace Petalwheel.Wordplay;

/// <summary>An ordinary level of the story whose win leads straight on to the next one. It is played where <see cref="LevelManager.StoryScreen"/> names it.</summary>
public sealed class CommonPlayColorName : CommonPlay
{
    const string Win = "UIGameWin";

    /// <summary>A row of right words lets more flowers grow here, also where it wins nothing else.</summary>
    protected override void OnInitData()
    {
        base.OnInitData();
        SetCombo(!DoCombosRest);
    }

    /// <summary>The win screen pays what a hard level brings besides.</summary>
    protected override IEnumerable<Goods> ExtraAwards() => [];

    protected override Dictionary<string, string> ReportedReward => new()
    {
        [$"{Table.GoodsId.Flower}"] = $"{totalGetFlowers}",
        [$"{Table.GoodsId.Coin}"] = $"{LevelManager.Reward.Find(static goods => goods.Kind == Table.GoodsId.Coin)?.Count ?? 0}",
    };

    protected override void ShowGameWin()
    {
        var ids = Table.GoodsId;
        var star = _reward.Find(goods => goods.Kind == ids.Star || goods.Kind == ids.Crown) ?? new(ids.Star, 0);
        var others = _reward.FindAll(goods => goods != star && goods.Kind != ids.Coin && goods.Kind != ids.Flower);
        if (GameWin.Open(Win, Count(ids.Coin), Count(ids.Flower), star, comboTimes - 1, CurLevelDifficulty, others) is null)
            SceneLoadManager.Instance.LoadScene(SceneName.MapScene);

        int Count(int goods) => _reward.Find(reward => reward.Kind == goods)?.Count ?? 0;
    }
}
