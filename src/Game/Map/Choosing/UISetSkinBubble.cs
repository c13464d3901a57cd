using System.Numerics;

namespace Petalwheel.Map;

/// <summary>Hangs over a piece of furniture that can look another way, shows how it looks now, and grows as the player comes nearer.</summary>
public sealed class UISetSkinBubble : Component
{
    [Bind] Button btn = null!;
    [Bind("Icon")] Picture icon = null!;
    [Bind("Finger")] SceneObject signIndicator = null!;

    [NotCopied] int skinId;
    [NotCopied] public Vector3 worldPos { get; private set; }

    public void SetData(int skinId, Vector3 worldPos)
    {
        (this.skinId, this.worldPos) = (skinId, worldPos);
        Object.Name = $"{skinId}";
        ShowStyle();
        UpdateViews();
    }

    /// <summary>The player may have chosen another.</summary>
    public void ShowStyle() => icon.Sprite = CommonUtil.GetSkinSprite(DataTransfer.SkinStyleId(skinId, DataManager.userInfo.GetSkinIndex(skinId)));

    /// <summary>Points the player to it, until it is tapped.</summary>
    public void ShowIndicator(bool isShown) => signIndicator.Active = isShown;

    protected override void OnCreated() => btn.Clicked += Choose;

    protected override void UpdateLate() => UpdateViews();

    void UpdateViews()
    {
        if (MapManager.Camera is { } camera)
            (Box.AnchoredPosition, Place.LocalScale) = (Object.Parent!.Box.FromStage(camera.ToScreen(worldPos)), new Vector3(1 / MapManager.GetMapScale()));
    }

    void Choose()
    {
        ShowIndicator(false);
        TableBI.Rehandling_Press(skinId);
        UISetSkin.Open(skinId);
    }
}
