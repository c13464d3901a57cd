using System.Numerics;

namespace Petalwheel.Wordplay;

// What events lay on the board, under letters that are still hidden.
public partial class BasePlay
{
    const float CollectFlight = 0.8f;

    /// <summary>What the counter of an event is copied from.</summary>
    [Bind("UILayer/Skills/Collects/Counter")] FlowerInfo flowerInfo = null!;

    Slot[] slots = [];

    /// <summary>The events that take part in this level.</summary>
    protected List<ILevelCollectActivity> ActivityLogic { get; } = [];

    /// <summary>A counter for each of them.</summary>
    List<FlowerInfo> FlowerInfos { get; } = [];

    /// <summary>An event whose goods lie here may say so.</summary>
    protected virtual bool ExplainsEvents => true;

    /// <summary>Something of an event was found there.</summary>
    public void Fly(FlowerInfo flower, Vector3 position) => flower.AddFlower(CollectFlight, position, slots);

    /// <summary>Each event takes what cells the ones before it have left.</summary>
    protected void LayCollects()
    {
        InitSlot();
        ActivityLogic.AddRange(ActivityManager.Instance.CollectActivities.Where(static activity => activity.IsOpen));
        if (ActivityLogic.Count == 0)
            return;

        var cells = GetAllNotShowCellsNotCoin();
        cells.Shuffle();
        var free = new Queue<Cell>(cells);
        foreach (var activity in ActivityLogic)
        {
            var counter = SetFlowerInfo(activity);
            ExplainCollect(activity);
            for (var left = activity.ToCollectNum; left > 0 && free.TryDequeue(out var cell); left--)
                cell.SetActivity(activity, counter);
        }
    }

    /// <summary>Between the board and the jar there is room for two counters. At first none is in sight.</summary>
    void InitSlot() => slots = [new(new Vector2(0, 0)), new(new Vector2(0, -36))];

    FlowerInfo SetFlowerInfo(ILevelCollectActivity activity)
    {
        var counter = flowerInfo.Object.Copy(flowerInfo.Object.Parent).Get<FlowerInfo>()!;
        counter.Init(activity.CurrencyIcon);
        counter.SetFlowerValue(activity.CurLevelCollectNum);
        FlowerInfos.Add(counter);
        return counter;
    }

    /// <summary>Each run of an event is explained in the first level that holds something of it.</summary>
    void ExplainCollect(ILevelCollectActivity activity)
    {
        var page = $"{Const.ActivityUIPath}CommonUI/{activity.ID}";
        if (!ExplainsEvents || isEnterTip || activity.IsFinishTip || activity.ToCollectNum < 1 || !Loop.Assets.Has(AssetKind.Template, page))
            return;

        ShowEnterTip(page);
        activity.SetEnterLevelFinishTip();
    }

    /// <summary>The level is won or left.</summary>
    protected virtual void HandleFlyData() => ActivityLogic.ForEach(static activity => activity.SetFly());

    void ClearCollects()
    {
        FlowerInfos.ForEach(static counter => counter.Object.Destroy());
        FlowerInfos.Clear();
        ActivityLogic.Clear();
    }
}
