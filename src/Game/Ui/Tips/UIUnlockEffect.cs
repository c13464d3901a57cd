using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>Lets the sign of a new feature shine, and fly to its button. Opened with: where that stands in the world, and what to do then.</summary>
public sealed class UIUnlockEffect : StackBaseUI
{
    const float SmallScale = 0.24f;

    [Bind("Icon")] SceneObject bigIconTransform = null!;

    public float waitTime = 1.5f, flyTime = 1;
    public Ease easeType = Ease.Linear;

    [NotCopied] Action? callback;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        callback = objs.At<Action?>(1, null);
        (bigIconTransform.Place.LocalScale, bigIconTransform.Box.AnchoredPosition) = (Vector3.One, Vector2.Zero);
        bigIconTransform.ScaleTo(SmallScale, flyTime).After(waitTime).With(Ease.InQuint).Replacing();
        bigIconTransform.MoveTo(objs.At(0, Vector3.Zero), flyTime).After(waitTime).With(easeType).Replacing().Then(Arrive);
    }

    void Arrive()
    {
        Hide();
        var callback = this.callback;
        this.callback = null;
        callback?.Invoke();
    }
}
