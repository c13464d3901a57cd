/*
 * Shows one page of the ladder and reuses its nodes when it is given another page. The ladder
 * calls SetData, which loads the background and gives each level a node; RefreshCellView repaints
 * the nodes in use, and PlaceOf tells the ladder where a gift's box should come from.
 */
using System.Numerics;

namespace Petalwheel.Events;

/// <summary>A page of the ladder.</summary>
public sealed class UITimeLimitedLvlPage : ListCell
{
    [Bind] Picture imgBg = null!;
    [Bind("Level")] UITimeLimitedLvlItemLvlNode itemLvlBtnTemp = null!;

    /// <summary>
    /// Follows the order of lvlIdList, which PlaceOf relies on. The list only grows; nodes that a
    /// shorter page leaves over are switched off.
    /// </summary>
    [NotCopied] readonly List<UITimeLimitedLvlItemLvlNode> items = [];

    [NotCopied] TimeLimitedLvlItemPageData PageData { get; set; } = null!;

    static TimeLimitedLevelLogic Logic => ActivityManager.Instance.TimeLimitedLevelLogic;

    public void SetData(UITimeLimitedLvlMain ladder, TimeLimitedLvlItemPageData page)
    {
        PageData = page;
        LoadBgRes(page.BgIconName);
        InitNodeItemView(ladder, page.lvlIdList);
    }

    /// <summary>Where a level of this page stands in the world.</summary>
    public Vector3 PlaceOf(int level) => items[PageData.lvlIdList.IndexOf(level)].Place.Position;

    public override void RefreshCellView()
    {
        // Spare nodes are skipped, as they still hold a level of an earlier page.
        foreach (var item in items.Where(static item => item.Object.Active))
            item.RefreshState();
    }

    void LoadBgRes(string picture) => imgBg.Sprite = Res.LoadResource<Sprite>(PathMapper.GetTLLActivityIDIcon(Logic.ID, picture));

    void InitNodeItemView(UITimeLimitedLvlMain ladder, List<int> levels)
    {
        itemLvlBtnTemp.Object.Active = false;
        while (items.Count < levels.Count)
            items.Add(itemLvlBtnTemp.Object.Copy(Object).Get<UITimeLimitedLvlItemLvlNode>()!);

        foreach (var (index, item) in items.Index())
        {
            // With five nodes and three levels, the nodes at 3 and 4 go off; filling them would
            // read past the end of levels.
            item.Object.Active = index < levels.Count;
            if (item.Object.Active)
                item.SetData(ladder, Logic.GetItemLevelNodeDataById(levels[index])!);
        }
    }
}
