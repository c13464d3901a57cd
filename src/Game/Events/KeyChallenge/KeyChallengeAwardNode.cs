using System.Numerics;

namespace Petalwheel.Events;

/// <summary>A gift on the bar of keys, and how many keys open it.</summary>
public sealed class KeyChallengeAwardNode : Component
{
    const float BubbleDistance = 40;

    [Bind("Glow")] SceneObject bgEffect = null!;
    [Bind("Gift")] Picture icon = null!;
    [Bind("Marker")] Picture marker = null!;
    [Bind("Marker/Count")] Text countText = null!;

    public Sprite? done, now, off;

    /// <summary>How much larger the last and best gift is.</summary>
    public float last = 1.25f;

    [NotCopied] GMTableKeyChallenge info = null!;
    [NotCopied] KeyChallengeActivityLogic logic = null!;

    public void Init(KeyChallengeActivityLogic logic, GMTableKeyChallenge gift)
    {
        (this.logic, info) = (logic, gift);
        countText.Value = gift.UnlockCondition.ToString();
        icon.Place.LocalScale = new Vector3(gift.Next is null ? last : 1);
        Refresh();
    }

    public void Refresh()
    {
        var state = logic.StateOf(info);
        bgEffect.Active = state == AwardState.NotGain;
        icon.Sprite = info.PictureOf(isOpen: state == AwardState.Gain);
        marker.Sprite = state == AwardState.Gain ? done : state == AwardState.NotGain ? now : off;
        countText.Object.Active = state != AwardState.Gain;
    }

    /// <summary>Opens the gift, or tells what is in it.</summary>
    void OnClick()
    {
        if (!logic.GainAward(info))
        {
            UIReward.Open(info.Award, icon.Place.Position, BubbleDistance);
            return;
        }

        Refresh();
        UIKeyChallengeActivity.Show(info.Award);
    }
}
