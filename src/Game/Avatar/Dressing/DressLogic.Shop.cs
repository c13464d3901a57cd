namespace Petalwheel.Avatar;

// What the dressing room sells, and selling one thing of it.
public sealed partial class DressLogic
{
    /// <summary>One category of the shop: what the player can have already first, and the finest first in both halves.</summary>
    public List<TableDress> GetDressListByAvatarUIShortID(int part) =>
    [
        .. Table.Dress.GetAll().Where(dress => dress.IsVisible && dress.RoleId == ActiveRoleId && dress.AvatarPartID == part)
            .OrderByDescending(static dress => IsUnlocked(dress.UnlockCondition)).ThenByDescending(static dress => dress.Rank),
    ];

    public List<TableDressWallpaper> GetDressListByAvatarUIShortID2(int part) =>
    [
        .. Table.DressWallpaper.GetAll().Where(paper => paper.IsVisible && paper.AvatarPartID == part)
            .OrderByDescending(static paper => IsUnlocked(paper.UnlockCondition)).ThenByDescending(static paper => paper.Rank),
    ];

    /// <summary>
    /// Sells a piece or a wallpaper. False, and which money and how much of it, when there is not enough. The player may be asked first; who says no hears nothing.
    /// </summary>
    public bool BuyOneDress(int id, out int moneyType, out int price, Action<bool>? pResultCallback)
    {
        (moneyType, price) = (0, 0);
        if (DressOffer.Of(id) is not { } offer || offer.IsHeld)
        {
            pResultCallback?.Invoke(true);
            return true;
        }

        (moneyType, price) = (offer.Currency, offer.Price);
        if (!CommonUtil.IsEnough(moneyType, price))
        {
            pResultCallback?.Invoke(false);
            return false;
        }

        var action = ActionOf(id);
        DataManager.userInfo.ChangeGoodsCount(moneyType, -price, 0, action, 0, Take, LanguageTool.Get(offer.Name));
        return true;

        void Take(bool hasPaid)
        {
            if (!hasPaid)
                return;

            DataManager.userInfo.ChangeGoodsCount(Table.GoodsId.Avatar, 1, id, action);
            ShoppingCart?.SetDirty();
            pResultCallback?.Invoke(true);
        }
    }

    static bool IsUnlocked(int condition) => ConditionManager.Instance.CheckCondition(condition);

    /// <summary>How a purchase is reported.</summary>
    static Dictionary<string, string> ActionOf(int id) => Const.FormatAction(DataAction.Avatar, $"{id}", $"{UIDress.StoryID}", $"{UIDress.StoryDialogId}");
}
