using System.Globalization;
using System.Numerics;

namespace Petalwheel.Events;

/// <summary>A reward on the way through a theme.</summary>
public sealed class ThemeItem : Component
{
    [Bind("Marker")] Picture marker = null!;
    [Bind("Marker/Level")] Text UnlockNum = null!;
    [Bind("Card/Had")] SceneObject gou = null!;
    [Bind("Card/Icon")] Picture Image_FurnitureIcon = null!;
    [Bind("Card/Icon/Count")] Text countText = null!;
    [Bind("Card/Name")] Text nameText = null!;
    [Bind("Card/Locked")] Text Text_Black_NoBuy = null!;
    [Bind("Card/Buy")] SceneObject buyBtn = null!;
    [Bind("Card/Buy/Row/Price")] Text MoneyNum = null!;

    public Sprite? done, now, off;

    [NotCopied] ITheme _logic = null!;
    [NotCopied] UITheme _page = null!;
    [NotCopied] IThemeRow _row = null!;

    internal Vector3 MarkerPlace => marker.Place.Position;

    public void Init(UITheme page, IThemeRow row, ITheme theme)
    {
        (_page, _row, _logic) = (page, row, theme);
        UnlockNum.Value = Text(row.UnlockCondition);
        Image_FurnitureIcon.Sprite = CommonUtil.GetItemSprite(row.Award);
        countText.Value = row.Award.V2 > 1 ? CommonUtil.GetGoodsCountStr(row.Award, "×") : "";
        nameText.Value = CommonUtil.GetGoodsName(row.Award);
        Text_Black_NoBuy.Value = string.Format(CultureInfo.InvariantCulture, LanguageTool.Get("Thanksgiving_02"), row.UnlockCondition);
        MoneyNum.Value = Text(row.Consume);
        Refresh();
    }

    public void Refresh()
    {
        gou.Active = _logic.IsHad(_row);
        buyBtn.Active = _row == _logic.Next;
        Text_Black_NoBuy.Object.Active = !gou.Active && !buyBtn.Active;
        UnlockNum.Object.Active = !gou.Active;
        marker.Sprite = gou.Active ? done : buyBtn.Active ? now : off;
    }

    void Buy()
    {
        if (DataManager.userInfo.ACoins < _row.Consume)
            UIManager.Instance.ShowUI(UIModuleEnum.UIShop, UITheme.OpenedFromTheme, UITheme.EmeraldTab);
        else if (_logic.Buy(_row))
            _page.ShowBought(_row);
    }

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
