namespace Petalwheel.Wordplay;

/// <summary>The eraser: takes back a word that the player points at. Another press calls it off. Who has none may get one for a film now and then.</summary>
public sealed class SelectWordColorHint : PaletteHint
{
    [Bind("Film")] SceneObject ad = null!;

    /// <summary>The film that is offered instead of the price.</summary>
    [NotCopied] TablePaletteLevelAdSkill? offer;

    public override int GoodId => Table.GoodsId.PaletteWordColorHint;
    public override int Cost => Skills.PaletteWordColorCost;

    PaletteLayoutPlay Mosaic => (PaletteLayoutPlay)Play;

    /// <summary>From which level on a film is offered, by which row, and how many were seen. A new day forgets it.</summary>
    static StorageDictionary<string, Int3> Record => LevelManager.adSkillRecord;

    string Key => GoodId.ToString();

    /// <summary>Whoever has none may get one for a film.</summary>
    public void OfferFilm()
    {
        offer = Skills.GetPropCount(GoodId) < 1 && AdManager.IsOffered ? FindOffer(Play.GetCurLevel()) : null;
        UpdateCount();
    }

    public override void UpdateCount()
    {
        base.UpdateCount();
        ad.Active = offer is not null && costObj.Active;
        if (ad.Active)
            SetCoinGo(false);
    }

    protected override void SetBtnImage(bool isNormal)
    {
        base.SetBtnImage(isNormal);
        if (!isNormal)
            ad.Active = false;
    }

    protected override void Use()
    {
        if (Mosaic.CurState == SpellWordState.SelectWord)
            Mosaic.SetSelectWordColorState(false);
        else if (ad.Active)
            WatchAd(offer!);
        else
            Mosaic.SelectWordColor();
    }

    TablePaletteLevelAdSkill? FindOffer(int level)
    {
        var layer = PayUserLayer.Instance.GetLayerId();
        foreach (var row in Table.PaletteLevelAdSkill.GetAll())
        {
            if (!row.Layers.Contains(layer) || (Record.TryGetValue(Key, out var seen) && row.PopCount <= seen.field3))
                continue;

            if (!Record.ContainsKey(Key))
                Record[Key] = new Int3(level + Later(row), row.Id, 0);

            if (level >= Record[Key].field1)
                return row;
        }

        return null;
    }

    void WatchAd(TablePaletteLevelAdSkill row)
    {
        var (level, seen) = (Play.GetCurLevel(), Record[Key].field3);
        AdManager.Instance.ShowRewardAd(
            () =>
            {
                offer = null;
                Record[Key] = new Int3(level + Later(row), row.Id, seen + 1);
                List<Goods> eraser = [new(GoodId, 1)];
                DataManager.userInfo.ChangeGoodsCount(eraser, Play.BIAction);
                UIGetReward.Open(eraser)?.closedEvent += Use;
            },
            AdReports.Describe("AdSkill", AdStep.Click, AdScene.LevelItem, goodsId: GoodId, goodsNum: 1,
                levelAdCount: seen, levelAdAddNum: seen, activityId: Play.ActivityId.Run));
    }

    static int Later(TablePaletteLevelAdSkill row) => row.Conditions[Utils.Random.Next(row.Conditions.Length)];
}
