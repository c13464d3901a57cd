using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>
/// Introduces a part of the level screen, once for each player: at a tap its picture flies to the place where it belongs.
/// </summary>
public abstract class FlyingTip : BaseUI
{
    const float Bend = 1, FlyAfter = 0.1f;

    [Bind] MotionPlayer anim = null!;
    [Bind("Anywhere")] Button btnBg = null!;
    [Bind("Text")] SceneObject txtBottom = null!;
    [Bind("Fly")] SceneObject flyItem = null!;

    /// <summary>Seconds of the flight, and how large the picture is at its end.</summary>
    public float _duration = 1, tarScale = 0.5f;

    [NotCopied] Vector3 tarPos;

    protected override void OnAwake() => btnBg.Clicked += Fly;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        tarPos = objs.At(0, flyItem.Place.Position);
        MarkSeen();
    }

    /// <summary>Whoever was still tapping on the board has not closed it by that.</summary>
    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        btnBg.Enabled = false;
    }

    protected abstract void MarkSeen();

    void Idle()
    {
        anim.Play("idle");
        btnBg.Enabled = true;
    }

    void Fly()
    {
        anim.Stop(keep: true);
        btnBg.Enabled = txtBottom.Active = false;
        flyItem.ScaleTo(tarScale, _duration);
        flyItem.MoveAlong(Course.Smooth(Utils.GetMiddlePoint(flyItem.Place.Position, tarPos, Bend), tarPos), _duration)
            .After(FlyAfter).With(Ease.InOutCubic).Then(() => Hide(immediately: true));
    }
}

/// <summary>The jar of bonus words.</summary>
public sealed class UIEnterLevelExtraWordTip : FlyingTip
{
    public static BaseUI? Open(Vector3 jar) => UIManager.Instance.ShowUI(UIModuleEnum.UIEnterLevelExtraWordTip, jar);

    protected override void MarkSeen() => DataManager.userInfo.SetCommonLevelFirstExtraWordTips();
}

/// <summary>Blossoms, which grow from words in a row.</summary>
public sealed class UIEnterLevelFlowerTip : FlyingTip
{
    public static BaseUI? Open(Vector3 counter) => UIManager.Instance.ShowUI(UIModuleEnum.UIEnterLevelFlowerTip, counter);

    protected override void MarkSeen() => DataManager.userInfo.SetCommonLevelFirstFlowerTips();
}
