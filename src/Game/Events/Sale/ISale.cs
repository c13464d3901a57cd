using System.Diagnostics.CodeAnalysis;

namespace Petalwheel.Events;

/// <summary>Goods that are sold together, a few times.</summary>
public interface IBundle
{
    int Id { get; }

    /// <summary>Empty for the name of its first goods, like the picture.</summary>
    string Name { get; }
    string Icon { get; }
    List<Goods> Content { get; }
    Goods Price { get; }
    Goods OriginalPrice { get; }
    string Discount { get; }
    int Inventory { get; }
    int Rank { get; }
    bool IsRecommend { get; }
    bool IsPreview { get; }
    string[] HideList { get; }
}

/// <summary>The rules of a limited sale, the server's and the game's own: nobody pays for what is theirs already.</summary>
public interface ISale
{
    IReadOnlyList<IBundle> Bundles { get; }

    /// <summary>Under the number of each bundle, how often it was bought.</summary>
    LimitActivityData? ActivityData { get; }

    /// <summary>What reports of bought goods say about the event.</summary>
    Dictionary<string, string> Report { get; }
    bool IsLocal { get; }

    bool TryGetActivity([NotNullWhen(true)] out ActivityItem? run);

    /// <summary>Skip Cards only help who has something left to build.</summary>
    static bool IsOfUse(IBundle bundle) => !DataManager.taskInfo.IsStoryTold || bundle.Content.Exists(static goods => goods.Kind != Table.GoodsId.Card);

    static List<Goods> Missing(IBundle bundle) => bundle.Content.FindAll(static goods => !DataManager.userInfo.IsOwn(goods));

    /// <summary>How often it can still be bought, and for how much.</summary>
    int GetRemain(IBundle bundle, out int price)
    {
        var missing = Missing(bundle).Count;
        price = PriceOf(bundle.Price.Count, bundle.Content.Count, missing);
        return missing == 0 ? 0 : bundle.Inventory - (ActivityData?[bundle.Id] ?? 0);
    }

    /// <summary>There is nothing left in it for the player.</summary>
    bool IsSellOut(IBundle bundle) => GetRemain(bundle, out _) < 1;

    /// <summary>Buys the bundle once. False when it is sold out or the player has too little; then nothing has changed.</summary>
    bool AddNode(IBundle bundle)
    {
        var player = DataManager.userInfo;
        var (missing, currency) = (Missing(bundle), bundle.Price.Kind);
        if (ActivityData is not { } record || GetRemain(bundle, out var price) < 1)
        {
            DebugUtil.LogError("{0} =>{1}", bundle.Id, ActivityData?[bundle.Id]);
            return false;
        }

        if (player.GetGoodsCount(currency) < price)
        {
            DebugUtil.LogError("{0} count {1}", currency, player.GetGoodsCount(currency));
            return false;
        }

        record[bundle.Id]++;
        player.ChangeGoodsCount(currency, -price, bundle.Price.Item, Report, Const.GMSource);
        player.Give(missing, Report, Const.GMSource);
        WonFurniture.ChooseAndShow(missing);
        return true;
    }

    /// <summary>Of several goods, those that the player has are taken off the price.</summary>
    static int PriceOf(int full, int count, int missing) => count > 1 ? (int)MathF.Round((float)missing / count * full) : full;
}
