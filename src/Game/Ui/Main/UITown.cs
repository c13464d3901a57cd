using System.Globalization;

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
        blocks.ForEach(block => block.Chosen += Enter);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        AreaManager.Instance.refreshActiveState();
        foreach (var block in blocks)
            block.Show(AreaManager.Instance.isAreaActive(block.Id), AreaManager.Instance.currentAreaID == block.Id);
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
    [Bind("Lock")] SceneObject locked = null!;
    [Bind("Here")] SceneObject here = null!;

    public Signal<int> Chosen = new();

    public int Id => int.Parse(Object.Name[Prefix.Length..], CultureInfo.InvariantCulture);

    public void Show(bool isOpen, bool isCurrent)
    {
        button.Greyed = locked.Active = !isOpen;
        here.Active = isCurrent;
    }

    protected override void OnCreated() => button.Clicked += () => Chosen.Raise(Id);
}
