namespace Petalwheel.Story;

/// <summary>Leads to the story packs in the shop, as long as the night at the cove can be had there.</summary>
public sealed class SidePaidCutScene : BaseSideButton
{
    const int payCutsceneId = 501;

    public override bool IsEnable() => PaidCutSceneLogic.IsShow(payCutsceneId);

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        UIShop.Open(ShopVisit.StoryPack, ShopTab.Stories);
    }
}
