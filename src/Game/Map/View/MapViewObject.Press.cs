namespace Petalwheel.Map;

// A touch shakes the piece; a long one opens the choice of its variants.
public sealed partial class MapViewObject : IPointerDown, IBeginDrag
{
    /// <summary>Seconds until the choice opens, and how many of them the ring takes to fill.</summary>
    public float longPressMax = 0.8f, longPressPro = 0.7f;

    /// <summary>How full the ring is when the finger does not drag the villa any more.</summary>
    public float stopTag = 0.4f;

    /// <summary>What is left of the press; below 0 while there is none.</summary>
    [NotCopied] float longPressTime = -1;
    [NotCopied] UILongPressPro? uiPressPro;

    int Skin => MapConfig.GetSkinByObjectKey(ObjId);

    /// <summary>A finger came down on it.</summary>
    public void PointDown()
    {
        if (Loop.Gestures.Touches > 1 || view.Sprite is null || IsSeenOnly(UIModuleEnum.UIMapSetSkin) || IsSeenOnly(UIModuleEnum.UIPreviewFurniture))
            return;

        VibrateSkin();
        PlayAnimShake();
        if (DataManager.userInfo.CanSelectSkin(Skin))
            longPressTime = longPressMax;
    }

    /// <summary>The press is over, whatever came of it.</summary>
    public void PointUp()
    {
        longPressTime = -1;
        uiPressPro?.Hide();
        uiPressPro = null;
    }

    void IPointerDown.OnPointerDown(Touch touch) => PointDown();

    void IBeginDrag.OnBeginDrag(Touch touch) => PointUp();

    protected override void Update()
    {
        if (isChanging && !IsArriving && next is not { IsReady: false })
            Change();

        if (longPressTime < 0)
            return;

        if (Loop.Gestures.Touches == 0 || UIManager.Instance.UIStack.Count > 0)
        {
            PointUp();
            return;
        }

        longPressTime -= (float)Clocks.GameStep;
        if (longPressTime < 0)
        {
            PointUp();
            LongPress();
        }
        else if (longPressTime < longPressPro)
        {
            ShowProgress((longPressPro - longPressTime) / longPressPro);
        }
    }

    protected override void OnDisabled() => PointUp();

    static bool IsSeenOnly(string screen) => UIManager.Instance.IsUIVisible(screen);

    void ShowProgress(float done)
    {
        if (uiPressPro is null && Loop.Gestures.Touches > 1)
        {
            PointUp();
            return;
        }

        uiPressPro ??= UILongPressPro.Open(Loop.Pointer.Position);
        uiPressPro?.SetPro(done);
        if (done >= stopTag)
            MapManager.viewRoot?.mapCamera.IsHeld = true;
    }

    void LongPress() => UISetSkin.Open(Skin);
}
