namespace Petalwheel.Events;

/// <summary>The page of a story pack: what it costs, then the way to its levels, and at last that it is over.</summary>
public sealed class UIBeachCutSceneActivity : BaseActivityEntry
{
    [Bind("Theme")] Picture ThemeImage = null!;
    [Bind("Title/Text")] Text title = null!;
    [Bind("Time/Text")] UICountDown CutDown = null!;
    [Bind("Card/Text")] Text about = null!;
    [Bind("Card/Play")] Button EnterLevelBtn = null!;

    [NotCopied] BeachCutSceneActivityLogic _logic = null!;

    public override void InitData(object?[] objs)
    {
        base.InitData(objs);
        _logic = (BeachCutSceneActivityLogic)objs[0]!;
        title.Value = LanguageTool.Get(_logic.Title);
        about.Value = LanguageTool.Get(_logic.Pack?.PayCutsceneName + "_About");
        ThemeImage.Sprite = Res.LoadResource<Sprite>($"{Const.ActivityUIPath}BeachCutscene/{_logic.ID}_3");
        if (_logic.TryGetActivity(out var run))
            CutDown.SetData(run.activity_show_end, () => CutDown.SetEndText("EventEnded"), isServerTime: true);

        Refresh();
    }

    public override void OnShowBegin()
    {
        base.OnShowBegin();
        EnterLevelBtn.Clicked += Go;
        EventDispatcher.AddEventListener<bool, TableStore>(EventKey.OnPurchaseResult, OnPurchase);
    }

    public override void OnHideBegin()
    {
        EnterLevelBtn.Clicked -= Go;
        EventDispatcher.RemoveEventListener<bool, TableStore>(EventKey.OnPurchaseResult, OnPurchase);
        base.OnHideBegin();
    }

    void Refresh() => EnterLevelBtn.Label!.Value =
        _logic.IsFinish ? LanguageTool.Get("FINISH")
        : _logic.IsGet ? LanguageTool.Get("Thanksgiving_04")
        : CommonUtil.GetProductSymbolPriceStr(_logic.BindStoreId);

    void Go()
    {
        if (_logic.IsFinish)
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Paid_plot_floatword"));
        else if (_logic.IsGet)
            _logic.EnterLevel();
        else
            Purchaser.Buy(_logic.BindStoreId);
    }

    void Preview() => _logic.PreView();

    /// <summary>Whoever has seen what he bought goes on to the task book, where the story waits.</summary>
    void OnPurchase(bool isPaid, TableStore product)
    {
        if (!isPaid || product.Id != _logic.BindStoreId)
            return;

        _logic.IsGet = true;
        Refresh();
        if (UIManager.Instance.GetUI(UIModuleEnum.UIGetReward) is not UIGetReward shown)
            return;

        shown.StopQueue();
        ParentUI?.StopQueue();
        shown.CloseCallBack += () =>
        {
            Hide();
            UIManager.Instance.ShowUI(UIModuleEnum.UITask);
        };
    }
}
