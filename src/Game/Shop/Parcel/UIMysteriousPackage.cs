/*
 * Shows the parcel and lets the player open it. Refresh draws everything from the state in
 * MysteriousPackageLogic and starts a countdown to the end of the stage; that countdown calls
 * ShowChange, which refreshes again and so starts the next one. Press opens the parcel, shows the
 * reward, and only when that is closed leads on to the cutscene or the new furniture.
 */
namespace Petalwheel.Shop;

/// <summary>The parcel that nobody ordered: first it can only be listened to, then it can be opened.</summary>
public sealed class UIMysteriousPackage : StackBaseUI
{
    const double FadeSeconds = 0.5;

    [Bind("Bg/Ribbon/Text")] Text title = null!;
    [Bind("Bg/Parcel")] Picture parcel = null!;
    [Bind("Bg/Parcel")] MotionPlayer motion = null!;
    [Bind("Bg/Preview")] Button preview = null!;
    [Bind("Bg/Text")] Text text = null!;
    [Bind("Bg/Until")] Text until = null!;
    [Bind("Bg/Time")] SceneObject time = null!;
    [Bind("Bg/Time/Text")] UICountDown countDown = null!;
    [Bind("Bg/Ok")] Button ok = null!;
    [Bind("Bg/Ok/Text")] Text label = null!;

    protected override void OnAwake()
    {
        ok.Clicked += Press;
        preview.Clicked += Peep;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        // A fade that was cut short may have left the text invisible.
        until.Alpha = 1;
        Refresh();
    }

    /// <summary>What was waited for is here, before the player's eyes.</summary>
    void ShowChange() => until.FadeTo(0, FadeSeconds).Replacing().Then(() =>
    {
        // The text changes while it is faded out, so the player does not see it jump.
        Refresh();
        until.FadeTo(1, FadeSeconds).Replacing();
    });

    void Refresh()
    {
        // Must come before the state is read, or the page would draw a stage that is already over.
        MysteriousPackageLogic.RefreshRewardState();
        var state = MysteriousPackageLogic.MPRewardState;
        var isHere = state is MysteriousPackageGiftState.PreShow or MysteriousPackageGiftState.UnLock;
        if (MysteriousPackageLogic.MPTableInfo is { } row)
        {
            title.Value = LanguageTool.Get(row.TitleKey);
            text.Value = LanguageTool.Get(row.TitleKey + "_Text");
            parcel.Sprite = MysteriousPackageLogic.MainEntryIcon;
        }

        preview.Object.Active = isHere && UICommonLogic.IsOnMap && MysteriousPackageLogic.MPTableInfo is { } held && Previews.Has(held.Rewards);

        var when = LanguageTool.Get(state switch
        {
            MysteriousPackageGiftState.PreShow => "Activity_Mystery_01",
            MysteriousPackageGiftState.UnLock => "Activity_Mystery_02",
            _ => "EventEnded",
        });
        // The hours lie between unlocking and expiry, not from now: times of 7200 and 93600
        // seconds give 24.
        until.Value = string.Format(when, MysteriousPackageLogic.HoursToOpen);
        label.Value = LanguageTool.Get(state == MysteriousPackageGiftState.UnLock ? "Activity_Mystery_03" : "Button_ok");
        // Without a stage that still runs there is no countdown, and so no further call of
        // ShowChange.
        time.Active = isHere && MysteriousPackageLogic.GetStageEndTime > SystemClock.ServerTime;
        if (state == MysteriousPackageGiftState.UnLock)
            motion.Play("Wobble");
        else
            motion.Stop();

        if (time.Active)
            countDown.SetData(MysteriousPackageLogic.GetStageEndTime, ShowChange, isServerTime: true);
    }

    void Press()
    {
        // Nothing comes back while the parcel is still closed or has gone, and the button then
        // just closes the page. Later steps use the returned row, because MPCurID passes over an
        // opened parcel and may already name another.
        if (MysteriousPackageLogic.Open() is not { } opened)
        {
            Hide();
            return;
        }

        List<Goods> reward = [opened.Rewards];
        var shown = UIGetReward.OpenBox(reward, parcel.Place.Position, LanguageTool.Get(opened.TitleKey));
        shown?.SetAutoOpenBoxState();
        shown?.StopQueue();
        // The goods were given and saved in Open, so nothing is lost if this is never reached.
        shown?.CloseCallBack = () =>
        {
            StopQueue();
            Hide(true);
            ShowInVilla(opened);
        };
    }

    /// <summary>There is a hole in the paper: furniture is seen where it will stand, clothes on the heroine.</summary>
    void Peep()
    {
        if (MysteriousPackageLogic.MPTableInfo is { } held)
            Previews.Show(held.Rewards);
    }

    /// <summary>With its scene if it has one.</summary>
    static void ShowInVilla(TableMysteriousPackage opened)
    {
        // A parcel with a task plays that scene; only without one is a skin visited, and only on
        // the map.
        if (Table.Task.Get(opened.CutSceneId) is { } built)
            new AOPCutscene(built.Id).ExecuteIn(built.AreaID);
        else if (UICommonLogic.IsOnMap && CommonUtil.IsSkin(opened.Rewards))
            WonFurniture.VisitNew(opened.Rewards);
    }
}
