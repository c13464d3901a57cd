namespace Petalwheel.Tasks;

/// <summary>
/// The task book: what can be done in the villa now, and for how many stars. It closes as soon as something was begun or done, so that the
/// player sees it happen. Its other tabs tell of the people and of what has been found.
/// </summary>
public sealed class UITask : BaseUI
{
    [Bind("Bg/Title/Text")] Text textTopTip = null!;
    [Bind("Bg/Tabs")] SceneObject tabs = null!;

    /// <summary>A whole suit of furniture waits for its present.</summary>
    [Bind("Bg/Tabs/Furniture/RedPoint")] SceneObject furnitureRedPoint = null!;

    [Bind("Bg/Close")] Button closeBtn = null!;

    [NotCopied] Toggle[] marks = [];
    [NotCopied] ITaskYeQian[] yeqianPanel = [];
    [NotCopied] YeQian curYeQianPanel = YeQian.None;
    [NotCopied] bool isCloseManual;

    public override void OnCloseTrigger()
    {
        base.OnCloseTrigger();
        isCloseManual = true;
    }

    /// <summary>Opens another page. The one that is left rests until the book closes, but for the tasks: they are told anew each time.</summary>
    public void ChangeYeQian(YeQian page)
    {
        if (page == YeQian.None || page == curYeQianPanel)
            return;

        if (curYeQianPanel == YeQian.Assignment)
            yeqianPanel[(int)YeQian.Assignment].OnHideEnd();

        curYeQianPanel = page;
        for (var i = 0; i < yeqianPanel.Length; i++)
            ((Component)yeqianPanel[i]).Object.Active = i == (int)page;

        var chosen = yeqianPanel[(int)page];
        marks[(int)page].IsOn = true;
        textTopTip.Value = LanguageTool.Get(chosen.TopContent);
        chosen.OnInit();
        RefreshFurnitureRedPoint();
    }

    protected override void OnAwake()
    {
        closeBtn.Clicked += OnClickBack;
        marks = [.. tabs.GetAllBelow<Toggle>()];
        yeqianPanel = [.. marks.Select(tab => Object.Child<ITaskYeQian>("Bg/" + tab.Object.Name)!)];
        for (var i = 0; i < marks.Length; i++)
        {
            var page = (YeQian)i;
            marks[i].Changed += isOn => TurnTo(isOn, page);
        }
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        isCloseManual = false;
        m_TopBarType = DataManager.taskInfo.GetActivePayTaskIDList().Count > 0 ? TopBarType.Crown | TopBarType.Star : TopBarType.Star;
        marks[(int)YeQian.Photo].Object.Active = Table.Photo.Count() > 0;
        Hear(EventKey.TaskBuilding, Close);
        Hear(EventKey.TaskFinished, Close);
        ChangeYeQian(YeQian.Assignment);
    }

    protected override void OnResume()
    {
        base.OnResume();
        RefreshFurnitureRedPoint();
        if (curYeQianPanel != YeQian.None)
            yeqianPanel[(int)curYeQianPanel].OnResume();
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        Loop.InputBlocks.Hold("closing of the task book", this);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        Array.ForEach(yeqianPanel, static page => page.OnHideEnd());
        curYeQianPanel = YeQian.None;
        if (isCloseManual)
            EventDispatcher.TriggerEvent(EventKey.OnHideTaskManual);
    }

    void TurnTo(bool isOn, YeQian page)
    {
        if (!isOn || page == curYeQianPanel)
            return;

        ChangeYeQian(page);
    }

    /// <summary>Whoever has turned to the furniture sees there which room it is.</summary>
    void RefreshFurnitureRedPoint() =>
        furnitureRedPoint.Active = curYeQianPanel != YeQian.Furniture && ActivityManager.Instance.HandBookLogic.CheckAllAreaHasGiftRedPoint();

    void OnClickBack() => Hide();

    void Close(int task) => Hide();
}
