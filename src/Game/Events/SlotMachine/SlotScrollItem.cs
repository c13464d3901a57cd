namespace Petalwheel.Events;

/// <summary>What a cell of a reel shows, and the plate on which it lies.</summary>
public sealed record SlotInfo(Goods Goods, Sprite? BG = null);

/// <summary>A cell of a reel. What the player owns already has a tick.</summary>
public sealed class SlotScrollItem : Component
{
    [Bind] Picture? bg = null;
    [Bind("Icon")] Picture icon = null!;
    [Bind("Count")] Text? count = null;
    [Bind("OK")] SceneObject? ok = null;

    [NotCopied] public SlotInfo? CurSlotInfo { get; private set; }

    public void SetInfo(SlotInfo info)
    {
        CurSlotInfo = info;
        icon.Sprite = info.Goods.Picture;
        bg?.Sprite = info.BG;
        count?.Value = info.Goods.Count > 1 ? CommonUtil.GetGoodsCountStr(info.Goods, "×") : "";
        Refresh();
    }

    public void Refresh() => ok?.Active = CurSlotInfo?.Goods.IsOwned == true;
}
