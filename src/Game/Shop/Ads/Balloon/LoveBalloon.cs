using System.Numerics;

namespace Petalwheel.Shop;

/// <summary>The balloon over the villa. It drifts from left to right, again and again, until it is caught.</summary>
public sealed class LoveBalloon : Component
{
    const float Speed = 46, Beyond = 460, Sway = 16, Lowest = -40, Highest = 230;
    const double SwaySeconds = 3.2;

    [Bind("Balloon")] Button balloon = null!;

    /// <summary>Between two ways over the villa it is out of sight.</summary>
    [NotCopied] Vector2 place = new(Beyond, 0);

    static AdsLovePackageLogic Logic => ActivityManager.Instance.AdsLovePackageLogic;

    protected override void OnCreated() => balloon.Clicked += static () =>
    {
        CommonUtil.PlayCommonBtnSound();
        TableBI.UIAction(1, 2, 35, 0);
        UIManager.Instance.ShowUI(UIModuleEnum.UIAdsLovePackage);
    };

    protected override void Update()
    {
        balloon.Object.Active = Logic.LPTableCurRandomAward is not null;
        if (!balloon.Object.Active)
            return;

        place.X += Speed * (float)Clocks.GameStep;
        if (place.X > Beyond)
            place = new Vector2(-Beyond, float.Lerp(Lowest, Highest, Loop.Random.NextSingle()));

        balloon.Box.AnchoredPosition = place with { Y = place.Y + Sway * (float)Math.Sin(Clocks.Game / SwaySeconds * Math.Tau) };
    }
}
