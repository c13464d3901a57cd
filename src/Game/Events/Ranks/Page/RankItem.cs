namespace Petalwheel.Events;

/// <summary>A player on a board of scores.</summary>
public sealed class RankItem : ListCell
{
    const float Swell = 0.5f, Unevenness = 2;

    [Bind] Picture rankBg = null!;
    [Bind("Place")] Text rankNumTxt = null!;
    [Bind("Head")] ProfileItem playerIcon = null!;
    [Bind("Name")] Text playerNameTxt = null!;
    [Bind("Score")] Text moneyNumTxt = null!;
    [Bind("Currency")] Picture currencyIcon = null!;

    public Sprite? own, usual;

    /// <summary>Whoever stands behind this place does not read by how much.</summary>
    public int lastNumber = RankedActivityLogic.LastRanked;

    /// <param name="uncounted">What is new of the score and not counted up yet.</param>
    public void SetData(ActivityLogic board, RankData row, int uncounted = 0)
    {
        var card = row.Card ?? new RankUserInfo();
        var isSelf = card.pid == StorageManager.Account.Uid;
        rankBg.Sprite = isSelf ? own : usual;
        rankNumTxt.Value = row.rank == 0 ? "-" : row.rank > lastNumber ? $"{lastNumber}+" : $"{row.rank}";
        playerIcon.InitData(HeadOf(card));
        playerNameTxt.Value = NameOf(card);
        currencyIcon.Sprite = board.CurrencyIcon;
        SetMoneyNumAni(row.score - uncounted, 0);
    }

    /// <summary>Waits at the lower edge of a list for the player's own row, and makes way when that one comes into view.</summary>
    public void StandInFor(LongList list, int ownIndex) =>
        Object.Active = list.CellAt(ownIndex) is not { } row || row.Place.Position.Y < Place.Position.Y - Unevenness;

    /// <summary>Shows a score that is being counted up, and how much of the way that has come. On it the number swells.</summary>
    public void SetMoneyNumAni(int score, float share)
    {
        moneyNumTxt.Value = $"{score}";
        moneyNumTxt.Place.LocalScale = new(1 + Swell * MathF.Sin(MathF.PI * share));
    }

    internal static int HeadOf(RankUserInfo card) => card.pid == StorageManager.Account.Uid ? DataManager.userInfo.HeadIconID : card._HeadIconID;

    internal static string NameOf(RankUserInfo card) => NameOf($"{card.pid}", card._NickName);

    /// <summary>As the player typed it.</summary>
    internal static string NameOf(string player, string name)
    {
        if (player == $"{StorageManager.Account.Uid}")
            name = DataManager.userInfo.NickName;

        return string.IsNullOrEmpty(name) ? $"guest_{player}" : Markup.Plain(name);
    }
}

/// <summary>Stands above the places that win the same, and shows what that is.</summary>
public sealed class RankBandItem : ListCell
{
    [Bind("Places")] Text places = null!;
    [Bind("Rewards")] SceneObject rewards = null!;

    public void SetData(IRankBand band)
    {
        places.Value = string.Format(LanguageTool.Get(band.RankEnd > RankActivityLogic.LastRanked ? "Rank_PlacesFrom" : "Rank_Places"), band.RankStart, band.RankEnd);
        ShowRewards(rewards, band.Reward);
    }

    /// <summary>Fills as many cells as there are rewards.</summary>
    internal static void ShowRewards(SceneObject cells, List<Goods> rewards)
    {
        foreach (var (index, cell) in cells.Children.Index())
        {
            cell.Active = index < rewards.Count;
            if (!cell.Active)
                continue;

            cell.Child<Picture>("Icon")!.Sprite = rewards[index].Picture;
            cell.Child<Text>("Count")!.Value = CommonUtil.Times(rewards[index].Count);
        }
    }
}
