namespace Petalwheel.Events;

/// <summary>Offers the album, with the greatest rewards that it brings.</summary>
public sealed class UIBuyBattlePass : StackBaseUI
{
    [Bind("Bg/Prizes/Item")] SceneObject item = null!;
    [Bind("Bg/Buy")] Button btnBuyBp = null!;
    [Bind("Bg/Buy/Text")] Text textPrice = null!;

    static BattlePassActivityLogic Album => ActivityManager.Instance.BattlePassActivity;

    protected override void OnAwake() => btnBuyBp.Clicked += () =>
    {
        CommonUtil.PlayCommonBtnSound();
        Purchaser.Buy(Album.ID, _ =>
        {
            Hide();
            (UIManager.Instance.GetUI(Album.Config!.UIName) as UIBattlePass)?.RefreshPanel();
        });
    };

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Album.NoteOffered();
        textPrice.Value = CommonUtil.GetProductSymbolPriceStr(Album.ID);
        foreach (var old in item.Parent!.Children.Where(child => child != item).ToList())
            old.Destroy();

        item.Active = false;
        foreach (var page in BattlePassActivityLogic.Pages.Where(static page => page.Next?.Stage != page.Stage))
        {
            var prize = item.Copy(item.Parent);
            prize.Active = true;
            prize.Child<Picture>("Icon")!.Sprite = page.PayAward.Picture;
        }
    }
}
