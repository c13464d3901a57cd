using System.Numerics;

namespace Petalwheel.Map;

/// <summary>The padlock over a closed room, or the package with what was won for it.</summary>
public sealed class UILockRoomItem : Component
{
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
        if (!isShow)
            Box.HangOver(worldPos);
    }

    void OnClickBtnLock()
    {
        if (hasPackage)
            UILockRoomPackage.Open(RoomID);
        else
            UISkinShopItemLockTip.Say(LanguageTool.Get("LockRoomTips"));
    }
}
