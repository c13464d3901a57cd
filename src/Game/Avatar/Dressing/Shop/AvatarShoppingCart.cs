namespace Petalwheel.Avatar;

public sealed partial class DressLogic
{
    /// <summary>
    /// What a figure wears without the player owning it, and the wallpaper of the dressing room if it is not owned either. It follows the figure by itself.
    /// </summary>
    public sealed class AvatarShoppingCart(DressLogic wardrobe, Actor actor)
    {
        readonly Dictionary<AvatarPartID, int> shoppingCartAvatarIDDict = [];
        readonly Dictionary<int, int> shoppingCartTotalPriceDict = [];
        bool isDirty;

        public Actor ShoppingCartOwnerActor => actor;

        public IReadOnlyDictionary<AvatarPartID, int> ShoppingList => UpToDate().shoppingCartAvatarIDDict;

        /// <summary>By currency.</summary>
        public IReadOnlyDictionary<int, int> ShoppingCartTotalPrice => UpToDate().shoppingCartTotalPriceDict;

        public void SetDirty() => isDirty = true;

        public void Clear() => shoppingCartAvatarIDDict.Clear();

        public bool RemoveFromShoppingCart(AvatarPartID part)
        {
            shoppingCartAvatarIDDict.Remove(part);
            SetDirty();
            return true;
        }

        /// <summary>All or nothing: when one currency is short, nothing is spent, and that one is told with the sum that it takes.</summary>
        public bool PayShoppingCart(out KeyValuePair<int, int> notEnoughMoney)
        {
            notEnoughMoney = ShoppingCartTotalPrice.FirstOrDefault(static total => !CommonUtil.IsEnough(total.Key, total.Value));
            if (notEnoughMoney.Key != 0)
                return false;

            foreach (var id in shoppingCartAvatarIDDict.Values.ToArray())
            {
                var (offer, action) = (DressOffer.Of(id)!.Value, ActionOf(id));
                DataManager.userInfo.ChangeGoodsCount(offer.Currency, -offer.Price, 0, action);
                DataManager.userInfo.ChangeGoodsCount(Table.GoodsId.Avatar, 1, id, action);
            }

            SetDirty();
            return true;
        }

        AvatarShoppingCart UpToDate()
        {
            if (!isDirty)
                return this;

            isDirty = false;
            shoppingCartAvatarIDDict.Clear();
            shoppingCartTotalPriceDict.Clear();
            foreach (var id in WornBy(actor).Where(id => !wardrobe.IsUserOwnedAvatar(id) && Table.Dress.Get(id)!.Price > 0))
                Put(id);

            if (UIDress.BackgroundSprite?.WallpaperCurrentID is { } wallpaper && !IsUserOwnedAvatarWallpaper(wallpaper))
                Put(wallpaper);

            return this;
        }

        void Put(int id)
        {
            if (DressOffer.Of(id) is not { } offer)
                return;

            shoppingCartAvatarIDDict[(AvatarPartID)offer.Part] = id;
            shoppingCartTotalPriceDict[offer.Currency] = shoppingCartTotalPriceDict.GetValueOrDefault(offer.Currency) + offer.Price;
        }
    }
}
