using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>Two dark bars above and below make a stage of what lies between.</summary>
public sealed class UIBlackBar : BaseUI
{
    [Bind("up")] Box up = null!;
    [Bind("down")] Box down = null!;

    public float animTime = 0.1f;

    /// <summary>How high the upper and the lower bar are.</summary>
    [NotCopied] Vector2 w;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        w = new Vector2(up.Height, down.Height);
    }

    protected internal override void PlayAnimation(Action callback, bool isEnter)
    {
        var half = isEnter ? w / 2 : -w / 2;
        down.AnchorYTo(half.Y, animTime);
        up.AnchorYTo(-half.X, animTime).Then(callback);
    }
}
