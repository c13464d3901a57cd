using System.Numerics;

namespace Petalwheel.Events;

/// <summary>The page of a trade: what can be had for what lies in the levels.</summary>
public sealed class UITrade : BaseActivityEntry
{
    [Bind("Counter/Icon")] Picture currencyIcon = null!;
    [Bind("Counter/Text")] Text CurCountText = null!;
    [Bind("Time/Text")] UICountDown CutDown = null!;
    [Bind("Help")] Button HelpBtn = null!;
    [Bind("Preview")] SceneObject PreViewBtn = null!;
    [Bind("Play")] Button EnterMainLevel = null!;
    [Bind("Rows")] SceneObject Content = null!;
    [Bind("Rows/Row")] TradeItem Template = null!;

    [NotCopied] readonly List<TradeItem> list = [];

    [NotCopied] ITrade Trade = null!;

    internal Vector3 CounterPlace => currencyIcon.Place.Position;

    public override void InitData(object?[] objs)
    {
        base.InitData(objs);
        Trade = (ITrade)objs[0]!;
        if (!Trade.TryGetActivity(out var run))
        {
            DebugUtil.LogError("Trade not show");
            return;
        }

        EnterMainLevel.Object.Active = true;
        PreViewBtn.Active = Trade.Furniture.Count > 0 && Trade.Config!.CamPosSize.Length > 0;
        CutDown.SetData(run.activity_end, EndPlay, isServerTime: !Trade.IsLocal);
        currencyIcon.Sprite = Trade.CurrencyIcon;
        ShowCount();
        LayOut();
    }

    public void Refresh() => list.ForEach(static item => item.Refresh());

    internal void ShowCount() => CurCountText.Value = Trade.Held.ToString();

    void LayOut()
    {
        Template.Object.Active = false;
        foreach (var row in Trade.Rows)
        {
            var item = Template.Object.Copy(Content);
            (item.Active, item.Name) = (true, $"Row {row.Id}");
            list.Add(item.Get<TradeItem>()!);
            list[^1].Init(this, row, Trade);
        }
    }

    void EndPlay()
    {
        CutDown.SetEndText("EventEnded");
        EnterMainLevel.Object.Active = false;
    }

    void OnClickHelp() => UIUnlockTip.Open(LanguageTool.Get(Trade.HelpDesc), HelpBtn);

    /// <summary>Shows the villa with everything that this trade can bring.</summary>
    void OnClickPreView() => Previews.Show(Trade.Furniture, Trade.Config!.CamPosSize, hideList: Trade.Config.HideList);

    void EnterMainLevelClick() => LevelManager.EnterGamePlay();
}
