namespace Petalwheel.Story;

/// <summary>Hangs over the place of a story pack: how many of its levels are played.</summary>
public sealed class UIPaidCutsceneMapImage : MapBadge
{
    /// <summary>What the guide hears when the player is back from the pack's levels and sees the villa.</summary>
    const string Back = "1020";
    const double MainViewComes = 1;

    [Bind("Badge/Text")] Text levels = null!;
    [Bind("Badge/Done")] SceneObject tip = null!;

    [NotCopied] int pack;

    /// <param name="place">Over which it hangs.</param>
    public static void Open(int pack, SceneObject place) => UIManager.Instance.ShowUI<UIPaidCutsceneMapImage>(UIModuleEnum.UIPaidCutsceneMapImage, badge =>
    {
        badge.pack = pack;
        badge.HangOver(place);
    });

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Hear(EventKey.BuyPaidSceneSuccess, OnBuyPaidSceneSuccess);
        Loop.Routines.After(MainViewComes, static () => GuideMananger.Tell(Back), this);
    }

    protected override void Open() => PaidCutSceneLogic.Enter(pack);

    void OnBuyPaidSceneSuccess(int bought) => Fresh();

    /// <summary>Who does not own the pack has no levels to count.</summary>
    public override void Fresh()
    {
        var (type, id) = PaidCutSceneLogic.LevelsOf(pack);
        var progress = LevelManager.GetActivityLevelProgress(type, id);
        tip.Active = PaidCutSceneLogic.IsBuy(pack) && progress.field1 >= progress.field2;
        levels.Object.Active = !tip.Active;
        levels.Value = PaidCutSceneLogic.IsBuy(pack) ? $"{progress.field1}/{progress.field2}" : "?";
    }
}
