namespace Petalwheel.Events;

/// <summary>Offers the album, with the greatest rewards that it brings. Who buys it sees it at once.</summary>
public sealed class UIBuyBattlePass : EventShop
{
    [Bind("Bg/Prizes/Item")] SceneObject item = null!;
    [Bind("Bg/Buy")] Button btnBuyBp = null!;
    [Bind("Bg/Buy/Text")] Text textPrice = null!;

    /// <summary>The album that the player is asked to pay for; the next season has another.</summary>
    [NotCopied] int asked;

    static BattlePassActivityLogic Album => ActivityManager.Instance.BattlePassActivity;

    protected override ActivityLogic Event => Album;

    protected override void OnAwake() => btnBuyBp.Clicked += () =>
    {
        asked = Album.ID;
        Purchaser.Buy(asked, isBought =>
        {
            Hide();
            if (UIManager.Instance.IsUIVisible(Album.Config!.UIName))
                (UIManager.Instance.GetUI(Album.Config.UIName) as UIBattlePass)?.RefreshPanel();
            else if (isBought)
                Album.Show();
        });
    };

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Album.NoteOffered();
        textPrice.Value = Prices.Of(Album.ID);
        var prizes = BattlePassActivityLogic.Pages.FindAll(static page => page.Next?.Stage != page.Stage);
        foreach (var (prize, page) in item.Repeat(prizes.Count).Zip(prizes))
            prize.Child<Picture>("Icon")!.Sprite = page.PayAward.Picture;
    }

    /// <summary>When the season ends, the question at the till goes with the offer: it would be paid for an album that brings nothing any more.</summary>
    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        if (Loop.Purchases.Question?.StoreId == $"{asked}")
            Loop.Purchases.Answer(false);
    }
}
