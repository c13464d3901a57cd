/*
 * Lists the rows of a trade beside a counter of what is held. OnOpen needs a running activity; it
 * sets the clock, the icon and the counter, then builds one TradeItem for each row. The items get
 * the page itself and the trade's logic. Refresh and ShowCount later bring rows and counter up to
 * date without building the rows again.
 */
using System.Numerics;

namespace Petalwheel.Events;

/// <summary>The page of a trade: what can be had for what lies in the levels.</summary>
public sealed class UITrade : BaseActivityEntry<ITrade>
{
    [Bind("Counter/Icon")] Picture currencyIcon = null!;
    [Bind("Counter/Text")] Text curCountText = null!;
    [Bind("Time/Text")] UICountDown cutDown = null!;
    [Bind("Help")] Button helpBtn = null!;
    [Bind("Preview")] SceneObject preViewBtn = null!;
    [Bind("Rows/Row")] TradeItem template = null!;

    [NotCopied] readonly List<TradeItem> list = [];

    internal Vector3 CounterPlace => currencyIcon.Place.Position;

    protected override void OnOpen()
    {
        base.OnOpen();
        if (!Logic.TryGetActivity(out var run))
        {
            DebugUtil.LogError("Trade not show");
            return;
        }

        // Config is read only when there is furniture, so a trade without any may have none. The
        // click on this button relies on the check and reads Config without asking again.
        preViewBtn.Active = Logic.Furniture.Count > 0 && Logic.Config!.CamPosSize.Length > 0;
        cutDown.SetData(run.activity_end, () => cutDown.SetEndText("EventEnded"), isServerTime: !Logic.IsLocal);
        currencyIcon.Sprite = Logic.CurrencyIcon;
        ShowCount();
        LayOut();
    }

    public void Refresh() => list.ForEach(static item => item.Refresh());

    internal void ShowCount() => curCountText.Value = Logic.Held.ToString();

    void LayOut()
    {
        foreach (var (item, row) in template.Object.Repeat(Logic.Rows.Count).Zip(Logic.Rows))
        {
            item.Name = $"Row {row.Id}";
            list.Add(item.Get<TradeItem>()!);
            list[^1].Init(this, row, Logic);
        }
    }

    void OnClickHelp() => UIUnlockTip.Open(LanguageTool.Get(Logic.HelpDesc), helpBtn);

    /// <summary>Shows the villa with everything that this trade can bring.</summary>
    void OnClickPreView() => Previews.Show(Logic.Furniture, Logic.Config!.CamPosSize, hideList: Logic.Config.HideList);

    void EnterMainLevelClick() => LevelManager.EnterGamePlay();
}
