namespace Petalwheel.Events;

/// <summary>What the places of the contest win, one row for each band of places.</summary>
public sealed class BillboardPanel : Component
{
    [Bind("Rows/Row")] BillboardRewardItem template = null!;

    [NotCopied] readonly List<BillboardRewardItem> rows = [];

    public void Show(bool isShown)
    {
        Object.Active = isShown;
        if (!isShown)
            return;

        var bands = GMTable.AvatarLeaderboard.GetAll();
        template.Object.Active = false;
        while (rows.Count < bands.Count)
            rows.Add(template.Object.Copy().Get<BillboardRewardItem>()!);

        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].Object.Active = i < bands.Count;
            if (i < bands.Count)
                rows[i].Show(bands[i]);
        }
    }
}
