using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>A short message that rises and is gone.</summary>
public sealed class TipMessage : Component
{
    const float Way = 300;
    const double Seconds = 0.8;

    [NotCopied] Text textMessage = null!;
    [NotCopied] SceneObject? locked;
    [NotCopied] Tween tweener;

    public void setTip(string tips, bool isShowLock)
    {
        textMessage.Value = tips;
        if (locked is not null)
            locked.Active = isShowLock;
    }

    public void StartAnim(Action whenDone) =>
        tweener = this.MoveBy(new Vector3(0, Way, 0), Seconds).After(Clocks.GameStep).With(Ease.InOutCubic).Then(whenDone);

    public void Reset()
    {
        tweener.Kill();
        Place.LocalPosition = Vector3.Zero;
    }

    protected override void OnCreated()
    {
        textMessage = Object.GetBelow<Text>()!;
        locked = Object.Child("parentObj/ImageBg/TextTitle/Lock");
    }
}
