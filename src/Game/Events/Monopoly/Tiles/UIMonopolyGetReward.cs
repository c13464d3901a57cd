/*
 * Extends the general reward window with a stamp that marks a multiplied reward. Open passes the
 * single goods and the factor, which DealData reads back by position, so both must keep the same
 * order. The rest is timing: the stamp comes first, then the OK button.
 */
using System.Numerics;

namespace Petalwheel.Events;

/// <summary>A reward that counts several times.</summary>
public sealed class UIMonopolyGetReward : UIGetReward
{
    const double StampAfter = 0.5, ButtonAfter = 1.5, ButtonSeconds = 0.5;

    [Bind("RewardPanel/Double")] MotionPlayer doubleSkeleton = null!;
    [Bind("RewardPanel/Ok")] SceneObject ok = null!;

    public static void Open(Goods single, int times) => UIManager.Instance.ShowUI<UIMonopolyGetReward>(UIModuleEnum.UIMonopolyGetReward, single, times)?.StopQueue();

    protected override void DealData(object?[] objs)
    {
        Take(new List<Goods> { (Goods)objs[0]! }, LanguageTool.Get("Activity_Dice_10"), exchange: null);
        m_Multiple = (int)objs[1]!;
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        doubleSkeleton.Object.Active = false;
        // At scale zero the button can't be seen. It starts to grow after 1.5 seconds and takes
        // 0.5, so it has its full size at 2 seconds, well after the stamp at 0.5.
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
