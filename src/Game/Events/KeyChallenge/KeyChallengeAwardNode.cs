using System.Numerics;

namespace Petalwheel.Events;

/// <summary>A gift on the bar of keys, and how many keys open it.</summary>
public sealed class KeyChallengeAwardNode : Component
{
    const float BubbleDistance = 40;

    [Bind("Glow")] SceneObject BGEffect = null!;
    [Bind("Gift")] Picture Icon = null!;
    [Bind("Marker")] Picture marker = null!;
    [Bind("Marker/Count")] Text CountText = null!;

    public Sprite? done, now, off;

    /// <summary>How much larger the last and best gift is.</summary>
    public float last = 1.25f;

    [NotCopied] GMTableKeyChallenge info = null!;
    [NotCopied] KeyChallengeActivityLogic logic = null!;

    public void Init(KeyChallengeActivityLogic logic, GMTableKeyChallenge gift)
    {
        (this.logic, info) = (logic, gift);
        CountText.Value = gift.UnlockCondition.ToString();
        Icon.Place.LocalScale = new Vector3(gift.Next is null ? last : 1);
        Refresh();
    }

    public void Refresh()
    {
        var state = logic.StateOf(info);
        BGEffect.Active = state == AwardState.NotGain;
        Icon.Sprite = info.PictureOf(isOpen: state == AwardState.Gain);
        marker.Sprite = state == AwardState.Gain ? done : state == AwardState.NotGain ? now : off;
        CountText.Object.Active = state != AwardState.Gain;
    }

    /// <summary>Opens the gift, or tells what is in it.</summary>
    void OnClick()
    {
        if (!logic.GainAward(info))
        {
            UIReward.Open(info.Award, Icon.Place.Position, BubbleDistance);
            return;
        }

        Refresh();
        UIKeyChallengeActivity.Show(info.Award);
    }
}
