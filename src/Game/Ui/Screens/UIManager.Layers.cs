namespace Petalwheel.Ui;

// The ground that screens stand on: the canvas with its five layers, as the template "UIs/UIRoot" arranges them.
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

    [NotCopied] public Dictionary<UILayer, SceneObject> UILayerParent { get; } = [];

    /// <summary>Puts the canvas with its layers and managers into the game.</summary>
    public static UIManager Make() => GameLoop.Current.Assets.Copy("UIs/UIRoot")!.Get<UIManager>()!;

    public Canvas GetCanvas() => m_Canvas;

    public SceneObject GetLayerParent(UILayer layer) => UILayerParent[layer];

    public SceneObject GetLayerParent(BaseUI? baseUI) => GetLayerParent(baseUI?.m_UIDetail.LayerType ?? UILayer.COMMON);

    public SceneObject? GetLayer(UILayer layer) => UILayerParent.GetValueOrDefault(layer);

    public void SetMapActive(bool isActive) => MapLayer.Active = isActive;

    protected override void Initialize()
    {
        UILayerParent[UILayer.MAP] = MapLayer;
        UILayerParent[UILayer.COMMON] = CommonLayer;
        UILayerParent[UILayer.TIPS] = TipLayer;
        UILayerParent[UILayer.TOAST] = ToastLayer;
        UILayerParent[UILayer.GUIDE] = GuideLayer;
    }
}
