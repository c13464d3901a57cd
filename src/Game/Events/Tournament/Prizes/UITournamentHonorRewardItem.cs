/*
 * Draws one step of the honour ladder and handles its two buttons. SetData stores the step and
 * RefreshCellView derives the whole look from it, the laurels held and the state that the logic
 * gives. Taking a reward runs the same refresh, so the row keeps no state of its own besides the
 * step.
 */
namespace Petalwheel.Events;

/// <summary>A step of the honour ladder, with the piece of the way that leads up to it.</summary>
public sealed class UITournamentHonorRewardItem : ListCell
{
    const int FromHonorLadder = 3;

    [Bind("Way/Fill")] Box imgProcessFill = null!;
    [Bind("Mark")] Picture mark = null!;
    [Bind("Mark/Text")] Text txtStagePoint = null!;
    [Bind("Card/Icon")] Picture icon = null!;
    [Bind("Card/Name")] Text title = null!;
    [Bind("Card/Take")] Button btGet = null!;
    [Bind("Card/TryOn")] Button btTryOn = null!;
    [Bind("Card/Got")] SceneObject stateTag = null!;
    [Bind("Card/Look")] LookButton look = null!;

    public Sprite? reached, ahead;

    /// <summary>
    /// Must be set through SetData before a refresh or a click; the handlers read it at the click,
    /// so they act on the step now shown.
    /// </summary>
    [NotCopied] TableTourMatchReward step = null!;

    static TournamentActivityLogic Logic => ActivityManager.Instance.TournamentActivityLogic;

    public void SetData(TableTourMatchReward shown)
    {
        step = shown;
        RefreshCellView();
    }

    public override void RefreshCellView()
    {
        var state = TournamentActivityLogic.GetHonorState(step);
        // Relies on Ids that rise by one along the ladder; with no row before it, the way starts
        // at 0.
        var before = Table.TourMatchReward.Get(step.Id - 1)?.ThresholdValue ?? 0;
        // With 63 laurels between steps at 50 and 100, 13/50 = 0.26 of 118 fills about 30.7. The
        // cast keeps the fraction, and the clamp keeps other rungs empty or full.
        imgProcessFill.Height = UITournamentHonorPointPanel.RungHeight
            * Math.Clamp((float)(DataManager.userInfo.HonorPoints - before) / (step.ThresholdValue - before), 0, 1);
        txtStagePoint.Set($"{step.ThresholdValue}");
        icon.Sprite = step.Award[0].Picture;
        title.Value = step.Award[0].Name;
        look.SetData(step.Award[0], isOwn: state == AwardState.Gain);
        SetRewardBtnInfo(state);
    }

    protected override void OnCreated()
    {
        btGet.Clicked += OnBtGet;
        btTryOn.Clicked += TryOn;
    }

    void SetRewardBtnInfo(AwardState state)
    {
        mark.Sprite = state == AwardState.Not ? ahead : reached;
        btGet.Object.Active = state != AwardState.Gain;
        btGet.Greyed = state == AwardState.Not;
        btTryOn.Object.Active = stateTag.Active = state == AwardState.Gain;
    }

    void OnBtGet()
    {
        // A refusal leaves the row as it is and opens nothing.
        if (!Logic.TakeHonorReward(step))
            return;

        RefreshCellView();
        UIGetReward.Open(step.Award[..1]);
    }

    /// <summary>Leads to the dressing room, and there to clothes of this kind.</summary>
    void TryOn()
    {
        UIDress.OpenFrom(FromHonorLadder, Logic.ID);
        // Only an award found in the dress table names a kind of clothes; for others the room
        // opens without this event.
        if (Table.Dress.Get(step.Award[0].Item) is { } dress)
            EventDispatcher.TriggerEvent(EventKey.OnDressSelectTypeChange, (DressUIShortType)dress.AvatarPartID);
    }
}
