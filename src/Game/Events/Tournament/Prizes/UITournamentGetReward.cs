using System.Globalization;

namespace Petalwheel.Events;

/// <summary>Hands over laurels that are the player's already. Opened with how many there are; a tap lets them fly to their counter.</summary>
public sealed class UITournamentGetReward : BaseUI
{
    const double FlightSeen = 0.3;

    [Bind("click")] Button click = null!;
    [Bind("Wreath")] Puppet wreath = null!;
    [Bind("Wreath/Honor")] SceneObject honor = null!;
    [Bind("Wreath/Honor/numText")] Text numText = null!;
    [Bind("Wreath/Honor/icon")] SceneObject icon = null!;
    [Bind("t1")] Text t1 = null!;
    [Bind("t2")] Text t2 = null!;

    [NotCopied] int num;

    /// <summary>All is seen, and a tap is awaited.</summary>
    [NotCopied] bool isAppear;

    protected override void OnAwake() => click.Clicked += Fly;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        num = objs is [int laurels] ? laurels : num;
        isAppear = honor.Active = t1.Object.Active = t2.Object.Active = wreath.Object.Active = false;
        var pennants = TournamentActivityLogic.StorageData.GetButterfly(ActivityManager.Instance.TournamentActivityLogic.ID);
        numText.Value = $"+{num}";
        t1.Value = string.Format(CultureInfo.InvariantCulture, LanguageTool.Get("TourMatch_01"), pennants);
        t2.Value = string.Format(CultureInfo.InvariantCulture, LanguageTool.Get("TourMatch_02"), num);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        EventDispatcher.TriggerEvent(EventKey.OnGameWinTourButterFlyShow, false);
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        if (num < 1)
        {
            Hide(immediately: true);
            return;
        }

        wreath.Object.Active = true;
        SoundPlay.PlaySFX(Table.Sound.sfx_common_gift_open);
        wreath.Play(0, "appear").Completed += _ =>
        {
            wreath.Play(0, "idle", loop: true);
            isAppear = honor.Active = t1.Object.Active = t2.Object.Active = true;
        };
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        EventDispatcher.TriggerEvent(EventKey.OnGameWinTourButterFlyShow, true);
    }

    void Fly()
    {
        if (!isAppear)
            return;

        isAppear = false;
        UITopBar.Instance.Fly(new TopBarFlyData(icon.Place.Position, Table.GoodsId.HonorPoints, num, flyModel: icon,
            callback: () => Loop.Routines.After(FlightSeen, () => Hide(), this, realTime: true)));
    }
}
