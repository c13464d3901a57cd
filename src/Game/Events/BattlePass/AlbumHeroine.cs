namespace Petalwheel.Events;

/// <summary>The heroine in her own clothes, and in what the album of this season has to wear.</summary>
public sealed class AlbumHeroine : Component
{
    [Bind] FigureView view = null!;

    [NotCopied] Actor? actor;

    protected override void OnEnabled()
    {
        var wardrobe = ActivityManager.Instance.DressLogic;
        actor = wardrobe.CloneShowActor();
        wardrobe.DeserializeActorAvatarInfo(actor);
        foreach (var page in BattlePassActivityLogic.Pages.Where(static page => page.PayAward.Kind == Table.GoodsId.Avatar && !UserInfo.IsWallpaper(page.PayAward.Item)))
            actor.ActorAvatarSystem.ChangeAvatar(page.PayAward.Item);

        actor.ActorObject.SetParent(view.Container, keepWorldPlace: false);

        // Her movements are loaded while she can be seen already.
        Loop.Routines.NextFrame(() => actor?.PlayAvatarSystemAnimation(), this);
    }

    protected override void OnDisabled()
    {
        actor?.Destroy();
        actor?.ActorObject.Destroy();
        actor = null;
    }
}
