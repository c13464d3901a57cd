using System.Numerics;
using Petalwheel.Events;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Shop;

/// <summary>Buys what carries a price on the open screens, and notes whatever is wrong about it.</summary>
public sealed class Customer(TestGame game, List<string> faults)
{
    /// <summary>Furniture and clothes. A first variant comes with its piece, and is no gain.</summary>
    static IEnumerable<Thing> Things =>
    [
        .. StorageManager.User.ExistingSkins.Where(static style => DataTransfer.GetSkinIdx(style) > 0).Select(static style => new Thing(Table.GoodsId.Skin, style)),
        .. StorageManager.User.ExistAvatar.Concat(StorageManager.User.ExistAvatarWallpaper).Select(static dress => new Thing(Table.GoodsId.Avatar, dress)),
    ];

    /// <summary>All buttons with a number and the picture of something to pay with.</summary>
    public List<Offer> FindOffers()
    {
        var currencies = Currencies.All.ToLookup(static currency => CommonUtil.GetItemSprite(currency.Id), static currency => currency.Id);
        List<Offer> offers = [];
        foreach (var button in game.Screens.Object.GetAllBelow<Button>(inactiveToo: false).Select(static button => button.Object))
        {
            var currency = button.GetAllBelow<Picture>(inactiveToo: false).SelectMany(picture => currencies[picture.Sprite]).FirstOrDefault();
            var price = button.GetAllBelow<Text>(inactiveToo: false).Find(static text => text.Shown is not ("" or "0") && text.Shown.All(char.IsAsciiDigit));
            if (currency > 0 && price is not null && button.GetAbove<UITopBar>() is null && TakerAt(price.Box.StageCenter) == button)
                offers.Add(new($"{button.Path}: {price.Shown} × {CommonUtil.GetItemName(currency)}", button, price.Box.StageCenter, currency, int.Parse(price.Shown)));
        }

        return offers;
    }

    /// <summary>Clicks twice on the price, as slow hands do, and then says yes to everything. None when nothing was paid.</summary>
    public Trade? Buy(Offer offer, int purse)
    {
        const double doubleClick = 0.3, toBeRead = 0.6, toCome = 1;
        DataManager.userInfo.SetGoodsCount(offer.Currency, purse);
        var (things, gains, paid) = (Things, new Dictionary<int, int>(), 0);
        EventDispatcher.AddEventListener<int, int, int>(StorageUserInfo.StorageUserInfo_Change_GoodsCount, Count);
        game.PressAt(offer.Point);
        game.Run(doubleClick);
        var isSame = paid > 0 || TakerAt(offer.Point) == offer.Button;
        game.PressAt(offer.Point);
        if (paid > 0 && !isSame)
            faults.Add($"{offer.Name} is taken by a double click, before anybody has read it.");

        game.Run(toBeRead);
        for (var answers = 0; answers < 3 && paid == 0; answers++)
        {
            if (YesButton() is { } yes)
                yes.Press();
            else if (TakerAt(offer.Point)?.IsBelow(offer.Button) == true)
                game.PressAt(offer.Point);
            else
                break;

            game.Run(toBeRead);
        }

        // Some of it is carried in first.
        game.Run(paid > 0 ? toCome : 0);
        EventDispatcher.RemoveEventListener<int, int, int>(StorageUserInfo.StorageUserInfo_Change_GoodsCount, Count);
        if (paid == 0)
            return null;

        var trade = new Trade(offer, [.. Things.Except(things)], gains);
        if (paid != offer.Price)
            faults.Add($"{offer.Name} takes {paid}.");

        if (trade.Things.Count + gains.Count == 0)
            faults.Add($"{offer.Name} brings nothing.");

        return trade;

        void Count(int goods, int before, int now)
        {
            if (goods == offer.Currency)
                paid += Math.Max(0, before - now);
            else if (now > before)
                gains[goods] = before;
        }
    }

    SceneObject? TakerAt(Vector2 point) => Pointer.FindTaker<IPointerClick>(game.Loop.Canvases.Top(point));

    /// <summary>What leads on with the purchase on the topmost screen.</summary>
    Button? YesButton()
    {
        var top = game.Screens.UIModulesList.FindLast(game.Screens.IsUIVisible);
        string[] names = top is UIConfirmBuy ? ["Buy"] : ["Ok", "Sure", "Offer", "CoinButton"];
        return top?.Object.GetAllBelow<Button>(inactiveToo: false).Find(button => names.Contains(button.Object.Name));
    }
}

public readonly record struct Thing(int Kind, int Item);

/// <param name="Point">Where the price stands.</param>
public sealed record Offer(string Name, SceneObject Button, Vector2 Point, int Currency, int Price);

/// <param name="Gains">Other goods that came, and how many the player had before.</param>
public sealed record Trade(Offer Offer, List<Thing> Things, Dictionary<int, int> Gains);
