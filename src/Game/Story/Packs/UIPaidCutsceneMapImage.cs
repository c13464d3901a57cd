namespace Petalwheel.Story;

/// <summary>Hangs over the place of a story pack: how many of its levels are played. Opened with the pack and the thing that it hangs over.</summary>
public sealed class UIPaidCutsceneMapImage : BaseUI
{
    /// <summary>What the guide hears when the player is back from the pack's levels and sees the villa.</summary>
    const string Back = "1020";
    const double MainViewComes = 1;

    [Bind("Badge")] SceneObject badge = null!;
    [Bind("Badge")] Button btn = null!;
    [Bind("Badge/Text")] Text levels = null!;
    [Bind("Badge/Done")] SceneObject tip = null!;

    [NotCopied] SceneObject? place;
    [NotCopied] int pack;

    protected override void OnAwake() => btn.Clicked += () => PaidCutSceneLogic.Enter(pack);

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        (pack, place) = (objs.ElementAtOrDefault(0) as int? ?? 0, objs.ElementAtOrDefault(1) as SceneObject);
        Fresh();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        EventDispatcher.AddEventListener<int>(EventKey.BuyPaidSceneSuccess, Refresh);
        Loop.Routines.After(MainViewComes, static () => GuideMananger.Tell(Back), this);
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        EventDispatcher.RemoveEventListener<int>(EventKey.BuyPaidSceneSuccess, Refresh);
    }

    protected override void Update()
    {
        base.Update();
        Follow();
    }

    void Refresh(int bought) => Fresh();

    /// <summary>Who does not own the pack has no levels to count.</summary>
    void Fresh()
    {
        var (type, id) = PaidCutSceneLogic.LevelsOf(pack);
        var progress = LevelManager.GetActivityLevelProgress(type, id);
        tip.Active = PaidCutSceneLogic.IsBuy(pack) && progress.field1 >= progress.field2;
        levels.Object.Active = !tip.Active;
        levels.Value = PaidCutSceneLogic.IsBuy(pack) ? $"{progress.field1}/{progress.field2}" : "?";
        Follow();
    }

    void Follow()
    {
        badge.Active = place.Exists() && !CutsceneManager.isInMain;
        if (badge.Active && MapManager.Camera is { } camera)
            badge.Box.AnchoredPosition = Box.FromStage(camera.ToScreen(place!.Place.Position));
    }
}
