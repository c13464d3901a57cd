namespace Petalwheel.Events;

/// <summary>A page of the ladder.</summary>
public sealed class UITimeLimitedLvlPage : ListCell
{
    [Bind] Picture ImgBg = null!;
    [Bind("Level")] UITimeLimitedLvlItemLvlNode itemLvlBtnTemp = null!;

    [NotCopied] readonly List<UITimeLimitedLvlItemLvlNode> items = [];

    static TimeLimitedLevelLogic Logic => ActivityManager.Instance.TimeLimitedLevelLogic;

    public void SetData(UITimeLimitedLvlMain ladder, TimeLimitedLvlItemPageData page)
    {
        ImgBg.Sprite = Res.LoadResource<Sprite>(PathMapper.GetTLLActivityIDIcon(Logic.ID, page.BgIconName));
        itemLvlBtnTemp.Object.Active = false;
        while (items.Count < page.lvlIdList.Count)
            items.Add(itemLvlBtnTemp.Object.Copy(Object).Get<UITimeLimitedLvlItemLvlNode>()!);

        foreach (var (index, item) in items.Index())
        {
            item.Object.Active = index < page.lvlIdList.Count;
            if (item.Object.Active)
                item.SetData(ladder, Logic.GetItemLevelNodeDataById(page.lvlIdList[index])!);
        }
    }

    public override void RefreshCellView()
    {
        foreach (var item in items.Where(static item => item.Object.Active))
            item.RefreshState();
    }
}
