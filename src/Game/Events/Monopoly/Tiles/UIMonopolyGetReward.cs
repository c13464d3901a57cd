using System.Numerics;

namespace Petalwheel.Events;

/// <summary>A reward that counts several times. Opened with: the single reward, a title, and how often it counts.</summary>
public sealed class UIMonopolyGetReward : UIGetReward
{
    const double StampAfter = 0.5, ButtonAfter = 1.5, ButtonSeconds = 0.5;

    [Bind("RewardPanel/Double")] MotionPlayer doubleSkeleton = null!;
    [Bind("RewardPanel/Ok")] SceneObject ok = null!;

    protected override void DealData(object?[] objs)
    {
        Take(objs[0], objs[1], exchange: null);
        m_Multiple = (int)objs[2]!;
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        doubleSkeleton.Object.Active = false;
        ok.Place.LocalScale = Vector3.Zero;
        Loop.Routines.After(StampAfter, Stamp, this);
        Loop.Routines.After(ButtonAfter, () => ok.ScaleTo(1, ButtonSeconds).With(Ease.OutBack).Replacing(), this);
    }

    void Stamp()
    {
        doubleSkeleton.Object.Active = true;
        doubleSkeleton.Play("Stamp");
        SoundPlay.PlaySFX(Table.Sound.sfx_combo_good);
    }
}
