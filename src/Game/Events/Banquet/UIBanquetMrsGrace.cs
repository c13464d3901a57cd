namespace Petalwheel.Events;

/// <summary>The page of the banquet: the dishes on their way to the table, and what comes with them.</summary>
public sealed class UIBanquetMrsGrace : BaseActivityEntry<BanquetMrsGraceLogic>
{
    const double CookSeconds = 0.8;

    /// <summary>From the beginning of the bar to the first dish, and from one to the next.</summary>
    public float head = 68, step = 136;

    [Bind("Time/Text")] UICountDown timer = null!;
    [Bind("Help")] Button helpBtn = null!;
    [Bind("Play")] Button btnEnterLevel = null!;
    [Bind("Says/Text")] Text detailTxt = null!;
    [Bind("Table")] SceneObject destDishContent = null!;
    [Bind("Menu/Bar/Fill")] Box sliderRect = null!;
    [Bind("Menu/Dishes/Dish")] UIBanquetMrsGraceItem itemTemplate = null!;

    [NotCopied] readonly List<UIBanquetMrsGraceItem> items = [];
    [NotCopied] int[] nodes = [];

    protected override void OnOpen()
    {
        base.OnOpen();
        if (Logic.TryGetActivity(out var run))
            timer.SetData(run.activity_end, EndPlay, isServerTime: true);

        var dishes = BanquetMrsGraceLogic.GetAllLevelTable();
        nodes = [.. dishes.Select(static dish => dish.LevelNum)];
        foreach (var (item, dish) in itemTemplate.Object.Repeat(dishes.Count).Zip(dishes))
        {
            item.Name = $"Dish {dish.Id}";
            items.Add(item.Get<UIBanquetMrsGraceItem>()!);
            items[^1].SetData(this, dish, Logic);
        }

        sliderRect.Width = Progress();
        RefreshPanel();
    }

    /// <summary>A dish that is ready is served as soon as the player looks.</summary>
    protected override void OnSeen() => CheckCanGetGiftAndPlayCutscene();

    public void RefreshPanel()
    {
        items.ForEach(static item => item.RefreshData());
        RefreshDeskDishState();
        RefreshCurLevelInfo();
    }

    /// <summary>Dishes that have piled up are served together; the scene of the last one plays.</summary>
    internal void CheckCanGetGiftAndPlayCutscene()
    {
        var ready = items.FindAll(static item => item.IsReady);
        if (ready.Count > 1)
            ServeAll(ready.ConvertAll(static item => item.Info));
        else if (ready is [var only])
            only.OnGetRewardAndPlayCutScene();
    }

    void ServeAll(List<GMTableBanquet> dishes)
    {
        List<Goods> gifts = [.. dishes.Select(dish => Logic.Serve(dish)?.GetValueOrDefault(0) ?? dish.Reward)];
        RefreshPanel();
        dishes.SkipLast(1).ToList().ForEach(static dish => MapManager.ShowBuilt(dish.PostCutSceneId));
        ShowReward(gifts, then: () => ShowBuilt(dishes[^1].PostCutSceneId));
    }

    /// <summary>What was served stands on the table.</summary>
    void RefreshDeskDishState()
    {
        foreach (var (place, item) in destDishContent.Children.Zip(items))
        {
            place.Active = item.IsServed;
            place.Get<Picture>()!.Sprite = item.Dish;
        }
    }

    void RefreshCurLevelInfo() =>
        detailTxt.Value = Logic.GetCurLevelTable() is { } dish && !Logic.CheckDishDinnerStateByTableId(dish.Id)
            ? string.Format(LanguageTool.Get("Activity_Diner_text"), LanguageTool.Get(dish.DishName), dish.LevelNum - Logic.CurMainLvlNum)
            : LanguageTool.Get("Banquet_Ready");

    /// <summary>The bar goes on to a dish that was paid for.</summary>
    internal void ShowCooked() => sliderRect.Object.WidthTo(Progress(), CookSeconds).Replacing().Then(CheckCanGetGiftAndPlayCutscene);

    float Progress() => CommonUtil.NormalProgress(Logic.CurMainLvlNum, nodes, head, 0, step, 0);

    void EndPlay()
    {
        timer.SetEndText("EventEnded");
        btnEnterLevel.Object.Active = false;
    }

    void OnClickHelp() => UIUnlockTip.Open(LanguageTool.Get(Logic.HelpDesc), helpBtn);

    void OnClickEnterMainLvl()
    {
        TableBI.UIAction(1, 2, 33, 0);
        LevelManager.EnterGamePlay();
    }
}
