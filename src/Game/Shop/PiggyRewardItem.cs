namespace Petalwheel.Shop;

/// <summary>A step on the bar of the piggy bank: its number, or a mark when the coins have come this far.</summary>
public sealed class PiggyRewardItem : Component
{
    const float BeforeStart = -0.25f;

    [Bind("Text")] Text rewardText = null!;
    [Bind("Reached")] SceneObject rightFlag = null!;

    public void SetData(int coins, bool isReached)
    {
        rewardText.Value = Utils.FormatNumber(coins);
        rewardText.Object.Active = !isReached;
        rightFlag.Active = isReached;
    }

    /// <summary>Stands at this part of the bar, and ends there.</summary>
    public void SetAnchorePosX(float share, float barWidth) =>
        Box.AnchoredPosition = new(share == 0 ? BeforeStart * Box.Width : share * barWidth - Box.Width, 0);
}
