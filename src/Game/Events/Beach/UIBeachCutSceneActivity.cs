namespace Petalwheel.Events;

/// <summary>The page of a story pack: what it costs, then the way to its levels, and at last that it is over.</summary>
public sealed class UIBeachCutSceneActivity : BaseActivityEntry<BeachCutSceneActivityLogic>
{
    [Bind("Theme")] Picture themeImage = null!;
    [Bind("Title/Text")] Text title = null!;
    [Bind("Time/Text")] UICountDown cutDown = null!;
    [Bind("Card/Text")] Text about = null!;
    [Bind("Card/Play")] Button enterLevelBtn = null!;

    protected override void OnOpen()
    {
        base.OnOpen();
        title.Value = LanguageTool.Get(Logic.Title);
        about.Value = LanguageTool.Get(Logic.Pack?.PayCutsceneName + "_About");
        themeImage.Sprite = Res.LoadResource<Sprite>($"{Const.ActivityUIPath}BeachCutscene/{Logic.ID}_3");
        if (Logic.TryGetActivity(out var run))
            cutDown.SetData(run.activity_show_end, () => cutDown.SetEndText("EventEnded"), isServerTime: true);

        Refresh();
    }

    public override void OnShowBegin()
    {
        base.OnShowBegin();
        Hear(EventKey.OnPurchaseResult, OnPurchase);
    }

    void Refresh() => enterLevelBtn.Label!.Value =
        Logic.IsFinish ? LanguageTool.Get("FINISH")
        : Logic.IsGet ? LanguageTool.Get("Thanksgiving_04")
        : Prices.Of(Logic.BindStoreId);

    void Go()
    {
        if (Logic.IsFinish)
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Paid_plot_floatword"));
        else if (Logic.IsGet)
            GoOn();
        else
            Purchaser.Buy(Logic.BindStoreId);
    }

    /// <summary>To the levels, and when all are won to the tasks that their stars pay.</summary>
    void GoOn()
    {
        if (PaidCutSceneLogic.HasLevels(Logic.BindPayCutscene))
            Logic.EnterLevel();
        else
            OpenTasks();
    }

    void OpenTasks()
    {
        Hide();
        UIManager.Instance.ShowUI(UIModuleEnum.UITask);
    }

    void Preview() => Logic.PreView();

    /// <summary>Whoever has seen what he bought goes on to the task book, where the story waits.</summary>
    void OnPurchase(bool isPaid, TableStore product)
    {
        if (!isPaid || product.Id != Logic.BindStoreId)
            return;

        Logic.IsGet = true;
        Refresh();
        if (UIManager.Instance.GetUI(UIModuleEnum.UIGetReward) is not UIGetReward shown)
            return;

        shown.StopQueue();
        ParentUI?.StopQueue();
        shown.CloseCallBack += OpenTasks;
    }
}
