namespace Petalwheel.Events;

/// <summary>A piece of furniture to design. The final gift has stage -1.</summary>
public sealed class GMTableRenovation : GMRow<GMTableRenovation>
{
    public int Stage { get; private set; }
    public string FurnitureName { get; private set; } = "";

    /// <summary>It can be had so many days after the start.</summary>
    public int UnLockDays { get; private set; }
    public Goods ConsumeNum { get; private set; } = new(0, 0);
    public Goods SkinReward { get; private set; } = new(0, 0);
    public int PostCutSceneId { get; private set; }

    /// <summary>In the first row of each stage, like the length of its bar.</summary>
    public List<Goods> StageReward { get; private set; } = [];
    public int StageSliderNum { get; private set; }
}
