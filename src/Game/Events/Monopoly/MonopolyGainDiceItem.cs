namespace Petalwheel.Events;

/// <summary>A mark on the way to the day's dice: after so many levels, so many of them.</summary>
public sealed class MonopolyGainDiceItem : Component
{
    [Bind("Dice")] Text textDiceNum = null!;
    [Bind("Level")] Text textLevel = null!;
    [Bind("Done")] SceneObject imgNode = null!;

    public void SetData(int levels, int dice) => (textLevel.Value, textDiceNum.Value) = (levels.ToString(), CommonUtil.Times(dice));

    /// <summary>A tick takes the place of the number.</summary>
    public void SetObtainedState(bool isReached) => (textLevel.Object.Active, imgNode.Active) = (!isReached, isReached);
}
