using System.Numerics;

namespace Petalwheel.Events;

/// <summary>The page of a trade: what can be had for what lies in the levels.</summary>
public sealed class UITrade : BaseActivityEntry
{
    [Bind("Counter/Icon")] Picture currencyIcon = null!;
    [Bind("Counter/Text")] Text curCountText = null!;
    [Bind("Time/Text")] UICountDown cutDown = null!;
    [Bind("Help")] Button helpBtn = null!;
    [Bind("Preview")] SceneObject preViewBtn = null!;
    [Bind("Play")] Button enterMainLevel = null!;
    [Bind("Rows")] SceneObject content = null!;
    [Bind("Rows/Row")] TradeItem template = null!;

    [NotCopied] readonly List<TradeItem> list = [];

    [NotCopied] ITrade trade = null!;

    internal Vector3 CounterPlace => currencyIcon.Place.Position;

    public override void InitData(object?[] objs)
    {
        base.InitData(objs);
        trade = (ITrade)objs[0]!;
        if (!trade.TryGetActivity(out var run))
        {
            DebugUtil.LogError("Trade not show");
            return;
        }

        enterMainLevel.Object.Active = true;
        preViewBtn.Active = trade.Furniture.Count > 0 && trade.Config!.CamPosSize.Length > 0;
        cutDown.SetData(run.activity_end, EndPlay, isServerTime: !trade.IsLocal);
        currencyIcon.Sprite = trade.CurrencyIcon;
        ShowCount();
        LayOut();
    }

    public void Refresh() => list.ForEach(static item => item.Refresh());

    internal void ShowCount() => curCountText.Value = trade.Held.ToString();

    void LayOut()
    {
        template.Object.Active = false;
        foreach (var row in trade.Rows)
        {
            var item = template.Object.Copy(content);
            (item.Active, item.Name) = (true, $"Row {row.Id}");
            list.Add(item.Get<TradeItem>()!);
            list[^1].Init(this, row, trade);
        }
    }

    void EndPlay()
    {
        cutDown.SetEndText("EventEnded");
        enterMainLevel.Object.Active = false;
    }

    void OnClickHelp() => UIUnlockTip.Open(LanguageTool.Get(trade.HelpDesc), helpBtn);

    /// <summary>Shows the villa with everything that this trade can bring.</summary>
    void OnClickPreView() => Previews.Show(trade.Furniture, trade.Config!.CamPosSize, hideList: trade.Config.HideList);

    void EnterMainLevelClick() => LevelManager.EnterGamePlay();
}
