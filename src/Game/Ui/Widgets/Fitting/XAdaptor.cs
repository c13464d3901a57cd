using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>On a screen with a notch, keeps its rectangle below it: what has its own height lies lower, what stretches ends sooner.</summary>
public sealed class XAdaptor : Component
{
    protected override void OnCreated()
    {
        if (!Utils.IsChinScreen())
            return;

        var notch = new Vector2(0, Const.ChinHeight);
        if (Box.AnchorMin.Y == Box.AnchorMax.Y)
            Box.AnchoredPosition -= notch;
        else
            Box.OffsetMax -= notch;
    }
}
