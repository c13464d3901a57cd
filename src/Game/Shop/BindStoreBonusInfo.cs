using System.Diagnostics.CodeAnalysis;

namespace Petalwheel.Shop;

/// <param name="info">What is added, and by which event.</param>
/// <param name="item">The run of that event.</param>
public sealed record BonusStoreItem(GMTableBindStore info, ActivityItem item);

/// <summary>The extra goods that running events add to products of the shop.</summary>
public sealed class BindStoreBonusInfo
{
    const string Sheet = nameof(GMTable.BindStore);

    readonly Dictionary<int, BonusStoreItem> bonusList = [];

    /// <summary>Finds out anew what is on offer. Each run of an event gives its bonus once, and never something that the player has.</summary>
    public void Refresh()
    {
        ClearBonusList();
        if (!GMManager.TableIsInit(Sheet))
            return;

        foreach (var row in GMTable.BindStore.GetAll())
        {
            ServerDataManager.activityInfo.TryGetActivity(row.Id, out var run);
            if (run is null || row.ExtraContent.IsOwned)
                continue;

            if (!DataManager.userInfo.HasLastPurchase(row.StoreId, out var bought) || bought < run.activity_show_start)
                bonusList.TryAdd(row.StoreId, new BonusStoreItem(row, run));
        }
    }

    public void ClearBonusList() => bonusList.Clear();

    public void DelBonus(int storeId) => bonusList.Remove(storeId);

    public bool IsBonus(TableStore row, [NotNullWhen(true)] out ActivityItem? activityItem, [NotNullWhen(true)] out Goods? extraContent)
    {
        var bonus = GMManager.TableIsInit(Sheet) ? bonusList.GetValueOrDefault(row.Id) : null;
        (activityItem, extraContent) = (bonus?.item, bonus?.info.ExtraContent);
        return bonus is not null;
    }

    public bool IsBonus(int storeId, [NotNullWhen(true)] out Goods? extraContent)
    {
        extraContent = bonusList.GetValueOrDefault(storeId)?.info.ExtraContent;
        return extraContent is not null;
    }

    public bool IsBonus(int storeId, out int activityId)
    {
        activityId = bonusList.GetValueOrDefault(storeId)?.info.Id ?? 0;
        return activityId != 0;
    }

    public bool TryGetCacheData(int storeId, [NotNullWhen(true)] out BonusStoreItem? item) => bonusList.TryGetValue(storeId, out item);
}
