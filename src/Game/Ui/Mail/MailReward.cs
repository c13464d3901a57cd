/*
 * Fills the picture, count and taken mark of one reward, and keeps its Goods so that ToFly can
 * send it off from where the icon stands.
 */
namespace Petalwheel.Ui;

/// <summary>One thing that lies in a letter.</summary>
public sealed class MailReward : Component
{
    [Bind("Image")] Picture icon = null!;
    [Bind("Text")] Text numTxt = null!;

    /// <summary>The player has taken it.</summary>
    [Bind("ImgGotMark")] SceneObject imgGotMark = null!;

    [NotCopied] public Goods Goods { get; private set; } = new(0, 0);

    public void Show(Goods goods, bool isTaken)
    {
        Goods = goods;
        // A kind without a row in Table.Goods gets no picture, and the next line then hides the
        // whole reward.
        icon.Sprite = Table.Goods.Get(goods.Kind) is null ? null : goods.Picture;
        Object.Active = icon.Sprite is not null;
        numTxt.Value = CommonUtil.Times(goods.Kind == Table.GoodsId.NoInterstitialAd ? 1 : goods.Count);
        imgGotMark.Active = isTaken;
        icon.Alpha = numTxt.Alpha = isTaken ? 0.5f : 1;
    }

    public TopBarFlyData ToFly() => new(icon.Place.Position, Goods.Kind, Goods.Count);
}
