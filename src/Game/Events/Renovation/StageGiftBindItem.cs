/*
 * Shows one gift box on the page's bar: SetData ties it to a stage, and the page calls
 * RefreshGiftState again once that gift is taken.
 */
namespace Petalwheel.Events;

/// <summary>The gift at the end of a stage. Who taps it sees what is in it.</summary>
public sealed class StageGiftBindItem : Component
{
    const float BubbleDistance = 60;

    [Bind("Closed")] SceneObject closed = null!;
    [Bind("Open")] SceneObject markObj = null!;
    [Bind("Count/Text")] Text count = null!;

    [NotCopied] int stage;

    public void SetData(int stage)
    {
        this.stage = stage;
        // Counted from the first piece: with stages of 3 and 4 pieces, the boxes read 3 and 7.
        count.Value = RenovationActivityLogic.PiecesFor(stage).ToString();
        RefreshGiftState();
    }

    public void RefreshGiftState()
    {
        // A gift that is reached but not yet taken still looks closed.
        markObj.Active = UIRenovation.Logic.GetStageRewardStateByIndex(stage) == NormalRewardGetState.IsGot;
        closed.Active = !markObj.Active;
    }

    void OnClickGiftBoxBtn() => UIReward.Open(RenovationActivityLogic.GetStageRewardByIndex(stage), Place.Position, BubbleDistance);
}
