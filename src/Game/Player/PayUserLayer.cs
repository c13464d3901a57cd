namespace Petalwheel.Player;

/// <summary>Sorts players by what they have paid.</summary>
public sealed class PayUserLayer : D_MonoSingleton<PayUserLayer>
{
    const int FreeLayer = 1;

    public TablePayLayer? GetCurrentLayer()
    {
        var paid = StorageManager.User.PayCount;
        return Table.PayLayer.GetAll().FirstOrDefault(layer => layer.MinValue <= paid && paid < layer.MaxValue);
    }

    public string GetLayerName() => GetCurrentLayer()?.ShowName ?? "FreeUser";
    public int GetLayerId() => GetCurrentLayer()?.Id ?? FreeLayer;
    public bool IsInLayer(int layerId) => GetCurrentLayer()?.Id == layerId;
    public bool IsInLayer(int[] layerList) => layerList.Any(IsInLayer);
}
