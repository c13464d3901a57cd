namespace Petalwheel.Ui;

/// <summary>Lets a band of light run over the picture on its object again and again.</summary>
public sealed class FlowLight : Component
{
    public float Duration = 0.5f, Interval = 1, Power = 1, Angle = 2, Scale = 1, DirFactor = -1;

    [NotCopied] Look? material;

    /// <summary>Shows what the numbers say now.</summary>
    public void UpdateParam()
    {
        if (material is null)
            return;

        if (Duration > Interval)
        {
            Log.Warning("ImageFlashEffect.UpdateParam:Duration need less Interval");
            Interval = Duration + 0.5f;
        }

        material["_LightPower"] = Power;
        material["_LightDuration"] = Duration;
        material["_LightInterval"] = Interval;
        material["_LightAngle"] = Angle;
        material["_LightScale"] = Scale;
        material["_DirFactor"] = DirFactor;
    }

    protected override void OnStarted()
    {
        if (Object.Get<Graphic>() is not { } graphic)
            return;

        material = graphic.Look = (graphic.Look ?? Loop.Looks.Find("FlowLight")!).Copy();
        UpdateParam();
    }
}
