/*
 * Shows a figure that can be dressed and animated. OnCreated copies the body into the view and
 * wraps it in the actor that Wear and Play drive, so it must have run before either; OnDestroyed
 * destroys that actor.
 */
namespace Petalwheel.DevTools;

/// <summary>The gallery's figure that can be dressed: suits, and all that she can do.</summary>
public sealed class TrialWardrobe : Component
{
    [Bind("View")] FigureView view = null!;

    [NotCopied] Actor actor = null!;

    [Sample("Gallery/Wardrobe")]
    static void Open() => GameLoop.Current.Assets.Copy("Gallery/Wardrobe", UIManager.Instance.CommonLayer)!.Get<TrialWardrobe>()!.Wear(100001);

    protected override void OnCreated() => actor = new Actor(Loop.Assets.Copy("Avatar/Dodera/AvatarPart/bace/dodera_body_0", view.Container)!);

    protected override void OnDestroyed() => actor.Destroy();

    void Wear(int suit)
    {
        // The suit's row lists its pieces, which are changed together in one batch; the suit must
        // have a row.
        actor.ActorAvatarSystem.ChangeAvatarBatch(Table.Dress.Get(suit)!.ChildId.Select(static id => new AvatarData(id)), isWholeBody: true);
        actor.PlayAvatarSystemAnimation();
    }

    void Play(string name) => actor.PlayAnimation(name, () => actor.PlayAvatarSystemAnimation());
}
