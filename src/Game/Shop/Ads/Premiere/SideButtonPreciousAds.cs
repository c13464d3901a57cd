/*
 * Shows a side button while a premiere can be seen, reports the offer when it appears, and opens
 * the premiere's screen on a click.
 */
namespace Petalwheel.Shop;

/// <summary>Invites to a premiere while there is one.</summary>
public sealed class SideButtonPreciousAds : BaseSideButton
{
    /// <summary>
    /// Asking can write to the save, as check() starts a new day's count.
    /// </summary>
    public override bool IsEnable() => AdPreciousManager.check();

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        AdPreciousManager.Instance.ReportOffer("MainScene", AdStep.ShowBtn);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        UIManager.Instance.ShowUI(UIModuleEnum.UIPreciousAds);
    }
}
