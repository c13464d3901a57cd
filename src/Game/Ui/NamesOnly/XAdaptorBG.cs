using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>On a screen with a notch, moves what lies behind up to fill the gap.</summary>
public sealed class XAdaptorBG : Component
{
    /// <summary>How far; the height of the notch unless this is more than 0.</summary>
    public float mXOffset = -1;
    public float mPad_XRatio = 1;

    protected override void OnCreated()
    {
        if (Utils.IsChinScreen())
            Box.AnchoredPosition += new Vector2(0, mXOffset > 0 ? mXOffset : Const.ChinHeight);

        Box.LocalScale = new Vector3(mPad_XRatio, mPad_XRatio, 1);
    }
}
