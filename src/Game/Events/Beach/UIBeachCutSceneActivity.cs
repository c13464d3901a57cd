namespace Petalwheel.Events;

/// <summary>The page of a story pack: what it costs, then the way to its levels, and at last that it is over.</summary>
public sealed class UIBeachCutSceneActivity : BaseActivityEntry
{
    [Bind("Theme")] Picture themeImage = null!;
    [Bind("Title/Text")] Text title = null!;
    [Bind("Time/Text")] UICountDown cutDown = null!;
    [Bind("Card/Text")] Text about = null!;
    [Bind("Card/Play")] Button enterLevelBtn = null!;

    [NotCopied] BeachCutSceneActivityLogic logic = null!;

    public override void InitData(object?[] objs)
    {
        base.InitData(objs);
        logic = (BeachCutSceneActivityLogic)objs[0]!;
        title.Value = LanguageTool.Get(logic.Title);
        about.Value = LanguageTool.Get(logic.Pack?.PayCutsceneName + "_About");
        themeImage.Sprite = Res.LoadResource<Sprite>($"{Const.ActivityUIPath}BeachCutscene/{logic.ID}_3");
        if (logic.TryGetActivity(out var run))
            cutDown.SetData(run.activity_show_end, () => cutDown.SetEndText("EventEnded"), isServerTime: true);

        Refresh();
    }

    public override void OnShowBegin()
    {
        base.OnShowBegin();
        enterLevelBtn.Clicked += Go;
        Hear(EventKey.OnPurchaseResult, OnPurchase);
    }

    public override void OnHideBegin()
    {
        enterLevelBtn.Clicked -= Go;
        base.OnHideBegin();
    }

    void Refresh() => enterLevelBtn.Label!.Value =
        logic.IsFinish ? LanguageTool.Get("FINISH")
        : logic.IsGet ? LanguageTool.Get("Thanksgiving_04")
        : Prices.Of(logic.BindStoreId);

    void Go()
    {
        if (logic.IsFinish)
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Paid_plot_floatword"));
        else if (logic.IsGet)
            GoOn();
        else
            Purchaser.Buy(logic.BindStoreId);
    }

    /// <summary>To the levels, and when all are won to the tasks that their stars pay.</summary>
    void GoOn()
    {
        if (PaidCutSceneLogic.HasLevels(logic.BindPayCutscene))
            logic.EnterLevel();
        else
            OpenTasks();
    }

    void OpenTasks()
    {
        Hide();
        UIManager.Instance.ShowUI(UIModuleEnum.UITask);
    }

    void Preview() => logic.PreView();

    /// <summary>Whoever has seen what he bought goes on to the task book, where the story waits.</summary>
    void OnPurchase(bool isPaid, TableStore product)
    {
        if (!isPaid || product.Id != logic.BindStoreId)
            return;

        logic.IsGet = true;
        Refresh();
        if (UIManager.Instance.GetUI(UIModuleEnum.UIGetReward) is not UIGetReward shown)
            return;

        shown.StopQueue();
        ParentUI?.StopQueue();
        shown.CloseCallBack += OpenTasks;
    }
}
