/*
 * Draws one reward on a theme's way. UITheme calls Init once when it lays out the rows, and
 * Refresh whenever progress may have changed. Refresh asks the theme whether the reward is had,
 * comes next or lies further on, and Buy hands the result of a purchase back to the page.
 */
using System.Numerics;

namespace Petalwheel.Events;

/// <summary>A reward on the way through a theme.</summary>
public sealed class ThemeItem : Component
{
    [Bind("Marker")] Picture marker = null!;
    [Bind("Marker/Level")] Text unlockNum = null!;
    [Bind("Card/Had")] SceneObject gou = null!;
    [Bind("Card/Icon")] Picture imageFurnitureIcon = null!;
    [Bind("Card/Icon/Count")] Text countText = null!;
    [Bind("Card/Look")] LookButton look = null!;

    /// <summary>The player has it from elsewhere, and gets something else for it.</summary>
    [Bind("Card/Own")] SceneObject own = null!;

    [Bind("Card/Name")] Text nameText = null!;
    [Bind("Card/Locked")] Text textBlackNoBuy = null!;
    [Bind("Card/Buy")] SceneObject buyBtn = null!;
    [Bind("Card/Buy/Row/Price")] Text moneyNum = null!;

    public Sprite? done, now, off;

    [NotCopied] ITheme logic = null!;
    [NotCopied] UITheme page = null!;
    [NotCopied] IThemeRow row = null!;

    internal Vector3 MarkerPlace => marker.Place.Position;

    /// <summary>
    /// Must run before Refresh or Buy, which read these three fields.
    /// </summary>
    public void Init(UITheme page, IThemeRow row, ITheme theme)
    {
        (this.page, this.row, logic) = (page, row, theme);
        unlockNum.Value = $"{row.UnlockCondition}";
        imageFurnitureIcon.Sprite = row.Award.Picture;
        countText.Value = row.Award.Count > 1 ? CommonUtil.GetGoodsCountStr(row.Award, "×") : "";
        nameText.Value = row.Award.Name;
        textBlackNoBuy.Value = string.Format(LanguageTool.Get("Thanksgiving_02"), row.UnlockCondition);
        Refresh();
    }

    public void Refresh()
    {
        look.SetData(row.Award, isOwn: row.Award.IsOwned);
        // Goods the theme has given can count as owned too, so the mark for a piece from elsewhere
        // is dropped once the row is had.
        own.Active = row.Award.IsOwned && !logic.IsHad(row);
        // With a given mark of 10, the row at 10 is had and one at 15 is next.
        if (logic.IsHad(row))
            SetUnlock();
        else
            SetLock(isNext: row == logic.Next);
    }

    void SetUnlock()
    {
        gou.Active = true;
        buyBtn.Active = textBlackNoBuy.Object.Active = unlockNum.Object.Active = false;
        marker.Sprite = done;
    }

    void SetLock(bool isNext)
    {
        gou.Active = false;
        unlockNum.Object.Active = true;
        // The theme offers one row at most. While a reached reward waits there is none, so the row
        // shows its locked text instead of the button.
        var (sold, price) = logic.ForSale;
        buyBtn.Active = row == sold;
        moneyNum.Value = $"{price}";
        textBlackNoBuy.Object.Active = !buyBtn.Active;
        marker.Sprite = isNext ? now : off;
    }

    void Buy()
    {
        // The button shows on the offered row only, so this price is its own; ITheme.Buy compares
        // the row again before charging.
        if (DataManager.userInfo.ACoins < logic.ForSale.Price)
            UIShop.Open(ShopVisit.Theme, ShopTab.Emeralds);
        else
            logic.Buy(row, rewards =>
            {
                // The rewards have been given by now, so if the item is gone only their display is
                // skipped.
                if (this.Exists())
                    page.ShowBought(rewards);
            });
    }
}
