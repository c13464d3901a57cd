namespace Petalwheel.Story;

/// <summary>The place of a story pack in the villa. A tap there leads to the pack's levels, or to the shop.</summary>
public sealed class PaidCutsceneEntrance : Component
{
    const string Templates = "MapActivities/PaidCutsceneEntrance_";
    const float LookSeconds = 0.5f;

    public int Pack = 1;

    [Bind] PressRelay listener = null!;
    [Bind("POS")] SceneObject pos = null!;

    /// <summary>Puts it there, if the player is in its area and has come far enough.</summary>
    public static void Show(TablePaidCutSceneConfig pack)
    {
        var path = $"{Templates}{pack.Id}";
        if (MapManager.viewRoot is not { } villa || !villa.Exists() || !PaidCutSceneLogic.CheckCondition(pack) || Table.Task.Get(pack.PreCutSceneTask)?.AreaID != AreaManager.Instance.currentAreaID
            || villa.Object.GetAllBelow<PaidCutsceneEntrance>().Exists(place => place.Pack == pack.Id))
        {
            return;
        }

        if (Res.LoadResource<SceneObject>(path) is { } made)
            made.SetParent(villa.Object, keepWorldPlace: false);
    }

    /// <summary>Shows the player, who has just bought the pack, where its levels are.</summary>
    public static void Present(TablePaidCutSceneConfig pack)
    {
        Show(pack);
        if (MapManager.viewRoot.Existing()?.Object.GetAllBelow<PaidCutsceneEntrance>().Find(place => place.Pack == pack.Id) is { } here)
            MapManager.LookAtPos(here.Place.Position, LookSeconds);
    }

    protected override void OnCreated() => listener.Tapped += () =>
    {
        if (!CutsceneManager.isInMain)
            PaidCutSceneLogic.Enter(Pack);
    };

    protected override void OnEnabled() => Loop.Routines.NextFrame(() => UIPaidCutsceneMapImage.Open(Pack, pos), this);

    protected override void OnDisabled() => UIManager.Instance.Existing()?.HideUI(UIModuleEnum.UIPaidCutsceneMapImage, immediately: true);
}
