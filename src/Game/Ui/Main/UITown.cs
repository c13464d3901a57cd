namespace Petalwheel.Ui;

/// <summary>The places of the villa. A tap leads there, if it has opened.</summary>
public sealed class UITown : BaseUI
{
    [Bind("Bg/Places")] SceneObject areaContainer = null!;

    [NotCopied] List<AreaBlock> blocks = [];

    /// <summary>There is more than one place to be.</summary>
    public static bool HasPlaces => Table.Area.GetAll().Count(AreaManager.IsDrawn) > 1;

    protected override void OnAwake()
    {
        blocks = areaContainer.GetAllBelow<AreaBlock>();
        blocks.ForEach(block => block.clickEvent += Enter);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        AreaManager.Instance.refreshActiveState();
        foreach (var block in blocks)
        {
            block.setActive(AreaManager.Instance.isAreaActive(block.areaID));
            block.setCurrent(AreaManager.Instance.currentAreaID == block.areaID);
        }
    }

    void Enter(int area)
    {
        switch (AreaManager.Instance.openArea(area))
        {
            case -1:
                UICommonLogic.Instance.ShowMessage(LanguageTool.Get("UI_AreaLock"), isShowLock: true);
                break;
            case 0:
                Hide();
                break;
        }
    }
}

/// <summary>One place; its object's name ends with the number of the area.</summary>
public sealed class AreaBlock : Component
{
    const string Prefix = nameof(AreaBlock);

    [Bind] Button button = null!;
    [Bind("Lock")] SceneObject signLock = null!;
    [Bind("Here")] SceneObject currentSign = null!;

    public Signal<int> clickEvent = new();

    public int areaID => int.Parse(Object.Name[Prefix.Length..]);

    /// <summary>The player can go there.</summary>
    public void setActive(bool pActive) => button.Greyed = signLock.Active = !pActive;

    /// <summary>The player is there.</summary>
    public void setCurrent(bool pIsCurrent) => currentSign.Active = pIsCurrent;

    protected override void OnCreated() => button.Clicked += onClick;

    void onClick() => clickEvent.Raise(areaID);
}
