/*
 * Finds the layer whose range holds the save's PayCount and gives its name, its id or a yes or no;
 * PaidInAll and PaidThisWeek play no part in that choice.
 */
namespace Petalwheel.Player;

/// <summary>Sorts players by what they have paid.</summary>
public sealed class PayUserLayer : D_MonoSingleton<PayUserLayer>
{
    const int FreeLayer = 1;

    /// <summary>All money that the player has paid, in cents.</summary>
    public static int PaidInAll => StorageManager.User.PayHistory.Values.Sum(static id => Table.Store.Get(id) is { IsCoinSale: 0 } product ? product.Price : 0);

    public static int PaidThisWeek => DataManager.userInfo.getPayCountInSevenDays(SystemClock.ServerTime);

    public TablePayLayer? GetCurrentLayer()
    {
        var paid = StorageManager.User.PayCount;
        // The upper end is excluded: with ranges 0 to 500 and 500 to 1000, a count of 500 belongs
        // to the second.
        return Table.PayLayer.GetAll().FirstOrDefault(layer => layer.MinValue <= paid && paid < layer.MaxValue);
    }

    public string GetLayerName() => GetCurrentLayer()?.ShowName ?? "FreeUser";
    public int GetLayerId() => GetCurrentLayer()?.Id ?? FreeLayer;
    /// <summary>
    /// Without a matching layer null is compared, so this is false even for FreeLayer, which
    /// GetLayerId falls back to.
    /// </summary>
    public bool IsInLayer(int layerId) => GetCurrentLayer()?.Id == layerId;
    public bool IsInLayer(int[] layerList) => layerList.Any(IsInLayer);
}
