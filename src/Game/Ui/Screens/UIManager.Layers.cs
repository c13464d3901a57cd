namespace Petalwheel.Ui;

// The ground that screens stand on: the canvas with its five layers, as their template arranges them.
public sealed partial class UIManager
{
    [Bind("Map")] public SceneObject MapLayer = null!;
    [Bind("Common")] public SceneObject CommonLayer = null!;

    /// <summary>Things that fly to the top bar find it by way of this layer's name.</summary>
    [Bind("Tips")] public SceneObject TipLayer = null!;
    [Bind("Toast")] public SceneObject ToastLayer = null!;
    [Bind("Guide")] public SceneObject GuideLayer = null!;
    [Bind("Mask")] public UIMaskPanelControl MaskPanelControl = null!;
    [Bind] public Canvas m_Canvas = null!;

    /// <summary>Covers all layers while the game has nothing else to show.</summary>
    [Bind("Loading")] public UILoading loadingUI = null!;

    [NotCopied] readonly HashSet<BaseUI> alone = [];

    [NotCopied] public Dictionary<UILayer, SceneObject> UILayerParent { get; } = [];

    /// <summary>The template of the canvas with its layers and managers.</summary>
    internal const string Root = "UIs/UIRoot";

    /// <summary>Puts it into the game.</summary>
    public static UIManager Make() => Res.LoadResource<SceneObject>(Root)!.Get<UIManager>()!;

    public Canvas GetCanvas() => m_Canvas;

    public SceneObject GetLayerParent(UILayer layer) => UILayerParent[layer];

    public SceneObject GetLayerParent(BaseUI? baseUI) => GetLayerParent(baseUI?.m_UIDetail.LayerType ?? UILayer.COMMON);

    public SceneObject? GetLayer(UILayer layer) => UILayerParent.GetValueOrDefault(layer);

    /// <summary>A screen that wants the villa for itself hides what stands in it, until no such screen is left.</summary>
    public void SetMapActive(bool isActive, BaseUI screen)
    {
        if (isActive)
            alone.Remove(screen);
        else
            alone.Add(screen);

        alone.RemoveWhere(static other => !other.Exists());
        MapLayer.Active = alone.Count == 0;
    }

    protected override void Initialize()
    {
        UILayerParent[UILayer.MAP] = MapLayer;
        UILayerParent[UILayer.COMMON] = CommonLayer;
        UILayerParent[UILayer.TIPS] = TipLayer;
        UILayerParent[UILayer.TOAST] = ToastLayer;
        UILayerParent[UILayer.GUIDE] = GuideLayer;
    }
}
