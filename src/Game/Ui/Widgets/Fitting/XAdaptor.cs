namespace Petalwheel.Ui;

/// <summary>On a screen with a notch, keeps the upper edge of its rectangle below it.</summary>
public sealed class XAdaptor : Component
{
    protected override void OnCreated()
    {
        if (Utils.IsChinScreen())
            Box.OffsetMax = Box.OffsetMax with { Y = -Const.ChinHeight };
    }
}
