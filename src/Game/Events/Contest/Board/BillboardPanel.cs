namespace Petalwheel.Events;

/// <summary>What the places of the contest win, one row for each band of places.</summary>
public sealed class BillboardPanel : Component
{
    [Bind("Rows/Row")] BillboardRewardItem template = null!;

    public void Show(bool isShown)
    {
        Object.Active = isShown;
        if (!isShown)
            return;

        var bands = GMTable.AvatarLeaderboard.GetAll();
        foreach (var (row, band) in template.Object.Repeat(bands.Count).Zip(bands))
            row.Get<BillboardRewardItem>()!.Show(band);
    }
}
