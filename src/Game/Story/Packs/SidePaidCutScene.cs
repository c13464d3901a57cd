namespace Petalwheel.Story;

/// <summary>Leads to the story packs in the shop, for a week from when the night at the cove can be had there.</summary>
public sealed class SidePaidCutScene : BaseSideButton
{
    const int PayCutsceneId = 501, Week = 7 * 24 * 3600;

    public override bool IsEnable() =>
        PaidCutSceneLogic.IsShow(PayCutsceneId) && SystemClock.Now < PaidCutSceneLogic.GetEndTime(Table.PaidCutSceneConfig.Get(PayCutsceneId)) + Week;

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        UIShop.Open(ShopVisit.StoryPack, ShopTab.Stories);
    }
}
