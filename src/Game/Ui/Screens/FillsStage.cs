namespace Petalwheel.Ui;

/// <summary>Its object fills the stage. The lowest thing in it, its background, goes on at both sides of the window. Full screens have this by themselves.</summary>
public sealed class FillsStage : Component
{
    /// <summary>How far from the edge inwards nothing stands that would look odd twice.</summary>
    public float spread = 0.5f;

    protected override void OnCreated()
    {
        var sides = new SceneObject("Sides", Object);
        sides.Position = 1;
        sides.Add<Spill>();
        sides.Add<StageSides>().Spread = spread;
    }
}
