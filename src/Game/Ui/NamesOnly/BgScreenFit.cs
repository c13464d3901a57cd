using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>Makes a background so large that it covers a stage of any proportion.</summary>
public sealed class BgScreenFit : Component
{
    public Vector2 m_TargetResolution = new(720, 1280);

    protected override void OnStarted()
    {
        var (size, stage) = (Box.Size, Loop.Stage.Size);
        var steepness = stage.Y / stage.X;
        var height = m_TargetResolution.X * steepness;
        var width = m_TargetResolution.Y / steepness;
        Box.Size = steepness > size.Y / size.X
            ? new Vector2(size.X * height / m_TargetResolution.Y, height)
            : new Vector2(width, size.Y * width / size.X);
    }
}
