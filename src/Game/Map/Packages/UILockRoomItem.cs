using System.Numerics;

namespace Petalwheel.Map;

/// <summary>The padlock over a closed room, or the package with what was won for it.</summary>
public sealed class UILockRoomItem : Component
{
    /// <summary>So near to the top and the sides of the screen stand counters and buttons: a sign goes away before it comes under them.</summary>
    const float Hidden = 110, Whole = 160;

    [Bind] Button button = null!;
    [Bind("Lock")] SceneObject padlock = null!;
    [Bind("Package")] SceneObject package = null!;

    [NotCopied] Vector3 worldPos;
    [NotCopied] public string RoomID { get; private set; } = "";

    /// <summary>Something is on its way into it: it keeps its place and its size is led from outside.</summary>
    [NotCopied] public bool isShow { get; set; }

    public bool hasPackage
    {
        get => package.Active;
        set => (package.Active, padlock.Active) = (value, !value);
    }

    public void SetData(string room, Vector3 place, bool isPacked)
    {
        (RoomID, worldPos, hasPackage) = (room, place, isPacked);
        UpdateViews();
    }

    protected override void OnCreated() => button.Clicked += OnClickBtnLock;

    protected override void UpdateLate() => UpdateViews();

    void UpdateViews()
    {
        if (isShow || MapManager.Camera is not { } camera)
            return;

        var screen = Object.Parent!.Box;
        var place = screen.FromStage(camera.ToScreen(worldPos));
        var area = screen.Area;
        var inside = Math.Min(area.Top - place.Y, Math.Min(place.X - area.Left, area.Right - place.X));
        (Box.AnchoredPosition, Place.LocalScale) = (place, new Vector3(Math.Clamp((inside - Hidden) / (Whole - Hidden), 0, 1)));
    }

    void OnClickBtnLock()
    {
        if (hasPackage)
            UILockRoomPackage.Open(RoomID);
        else
            UISkinShopItemLockTip.Say(LanguageTool.Get("LockRoomTips"));
    }
}
