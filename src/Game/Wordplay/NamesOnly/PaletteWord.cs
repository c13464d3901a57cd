// The game itself calls nothing in this folder: it stays for its names.

using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>A row that takes several words, one after the other.</summary>
public sealed partial class PaletteWord
{
    const int PriceOfMore = 100;
    const float ReadingSeconds = 1, CountSeconds = 0.1f;

    [Bind("Mark/Remain")] SceneObject? badge = null;
    [Bind("Mark/Remain/Text")] Text? remainCountTxt = null;

    /// <summary>How many words it will still take.</summary>
    [NotCopied] public int RemainCount { get; set; }

    /// <summary>Gives the player time to read the word. Then the row waits for the next one, or is grey.</summary>
    public void SetRemain()
    {
        var read = Info;
        Loop.Routines.After(ReadingSeconds, () =>
        {
            if (Info != read)
                return;

            if (RemainCount > 0)
                Empty();
            else
                cells.ForEach(static cell => cell.SetGray());
        }, this);

        if (remainCountTxt is null)
            return;

        Show(badge, true);
        remainCountTxt.PunchScale(new Vector3(1.1f), 0.2, vibrato: 2, elasticity: 0);
        Loop.Routines.After(CountSeconds, () => remainCountTxt.Set($"{RemainCount}"), this);
    }

    /// <summary>Sells room for one more word.</summary>
    public void AddRemainClick()
    {
        var price = new Goods(Table.GoodsId.Coin, PriceOfMore, 0);
        UITip.Open(price, LanguageTool.Get("Hard_Level4_increase"), () =>
        {
            if (!CommonUtil.IsEnough(price))
            {
                UIShop.OpenFor(price.Kind, ShopVisit.Level);
                return;
            }

            DataManager.userInfo.changeFortune(price.Kind, -price.Count, LevelManager.CurBasePlay!.BIAction);
            Empty();
            RemainCount++;
            SetRemain();
        });
    }
}
