/*
 * Draws one mission card and handles its buttons. Init stores the logic, the page and the mission,
 * then Refresh works out the state that ShowTime and ShowButtons read, so it has to come first.
 * While the card is enabled, OnChallengeChanged redraws it whenever its own mission moves on.
 * Click either leads to where the mission is done or claims its pay through the logic, and
 * ResetClick swaps the mission for another after asking the player.
 */
namespace Petalwheel.Events;

/// <summary>A mission: how far it is, what it pays, and the way to where it is done. It can be swapped for another.</summary>
public sealed class ChallengeItem : Component
{
    /// <summary>
    /// For each half of the turn, so a whole swap takes 0.2 seconds.
    /// </summary>
    const double FlipSeconds = 0.1;

    [Bind("Tag")] Picture titleImage = null!;
    [Bind("Tag/Text")] Text tagTxt = null!;
    [Bind("Tag/Time")] UICountDown countDown = null!;
    [Bind("Title")] Text title = null!;
    [Bind("Des")] Text des = null!;
    [Bind("Bar")] Slider slider = null!;
    [Bind("Bar/Text")] Text progressText = null!;
    [Bind("Award")] Picture icon = null!;
    [Bind("Award/Count")] Text countTxt = null!;
    [Bind("Go")] Picture btnImage = null!;
    [Bind("Go/Text")] Text btnText = null!;
    [Bind("Swap")] SceneObject resetBtn = null!;
    [Bind("Done")] SceneObject finishGo = null!;

    public Sprite? Green, Yellow, DaySprite, WeekSprite, FinishSprite;
    public Color GreenEdge, YellowEdge;

    [NotCopied] KeyChallengeActivityLogic logic = null!;
    [NotCopied] UIKeyChallengeActivity ui = null!;
    [NotCopied] TableChallengeLib info = null!;
    [NotCopied] AwardState state;

    /// <summary>
    /// Is -1 when the player does not have the mission, so Refresh raises it to 0 before showing
    /// it.
    /// </summary>
    int CurProgress => logic.GetChallengeProgress(info.Id);

    ChallengeType Type => (ChallengeType)info.Type;

    /// <summary>The player can be led to where it is done.</summary>
    bool LeadsSomewhere => Type is not (ChallengeType.Null or ChallengeType.ResourceAdd or ChallengeType.ResourceSub or ChallengeType.BuySkin);

    public void Init(KeyChallengeActivityLogic logic, UIKeyChallengeActivity page, TableChallengeLib mission)
    {
        (this.logic, ui, info) = (logic, page, mission);
        Refresh();
    }

    public void Refresh()
    {
        var (target, progress) = (info.Args.Count, Math.Max(0, CurProgress));
        Object.Name = info.Id.ToString();
        // With a target of 3, progress 2 gives Not and progress 3 gives NotGain, until the node is
        // marked as paid, which gives Gain.
        state = progress < target ? AwardState.Not : logic.TryGetChallengeNode(info.Id, out var node) && node.IsGetAward ? AwardState.Gain : AwardState.NotGain;
        title.Value = LanguageTool.Get(info.Title);
        des.Value = string.Format(LanguageTool.Get(info.Des), target);
        progressText.Value = $"{progress}/{target}";
        // Without the cast this would be whole-number division, and the bar would stay empty until
        // the target is reached: 2 of 4 must give 0.5.
        slider.Value = (float)progress / target;
        icon.Sprite = info.FihishAward[0].Picture;
        countTxt.Value = CommonUtil.Times(info.FihishAward[0].Count);
        ShowTime();
        ShowButtons();
    }

    protected override void OnEnabled() => EventDispatcher.AddEventListener(EventKey.OnChallengeChanged, OnProgressChanged);

    protected override void OnDisabled() => EventDispatcher.RemoveEventListener(EventKey.OnChallengeChanged, OnProgressChanged);

    void OnProgressChanged(int id)
    {
        // The event is sent for whichever mission moved, and may come before Init has set info,
        // hence the null check.
        if (info?.Id == id)
            Refresh();
    }

    void ShowTime()
    {
        var isDay = KeyChallengeActivityLogic.IsDay(info.Time);
        tagTxt.Value = LanguageTool.Get(isDay ? "DAY" : "WEEK");
        titleImage.Sprite = state == AwardState.Gain ? FinishSprite : isDay ? DaySprite : WeekSprite;
        countDown.Object.Active = isDay && state != AwardState.Gain;
        // Only a day's mission that is not yet paid counts down, to the next server day, and hands
        // the page's RenewMissions to the timer.
        if (countDown.Object.Active)
            countDown.SetData(SystemClock.ServerNextDay, ui.RenewMissions, isServerTime: true);
    }

    /// <summary>
    /// An unfinished mission shows GO if it leads somewhere, otherwise a grey CLAIM, and either
    /// only while the event is open. A finished one can still be claimed after that. Swapping is
    /// offered only for unfinished missions, and no longer once the player holds enough keys for
    /// the last gift.
    /// </summary>
    void ShowButtons()
    {
        var leads = state == AwardState.Not && LeadsSomewhere;
        finishGo.Active = state == AwardState.Gain;
        icon.Object.Active = !finishGo.Active;
        btnImage.Object.Active = state == AwardState.NotGain || (state == AwardState.Not && logic.IsOpen);
        resetBtn.Active = state == AwardState.Not && logic.Collect < KeyChallengeActivityLogic.KeysWanted;
        (btnImage.Sprite, btnText.OutlineColor) = leads ? (Yellow, YellowEdge) : (Green, GreenEdge);
        btnText.Value = LanguageTool.Get(leads ? "GO" : "CLAIM");
        CommonUtil.SetImgGray(btnImage, state == AwardState.Not && !leads);
        CommonUtil.SetLabelGray(btnText, state == AwardState.Not && !leads);
    }

    void Click()
    {
        if (state == AwardState.Not)
        {
            Execute();
        }
        else if (logic.FinishChallenge(info))
        {
            // FinishChallenge has already given the goods, so the window only shows them; the
            // page's GetAward runs when it closes.
            ui.SetLast(this);
            UIKeyChallengeActivity.Show(info.FihishAward).CloseCallBack += ui.GetAward;
        }
    }

    /// <summary>
    /// Kinds without a case here, such as those about goods, do nothing.
    /// </summary>
    void Execute()
    {
        switch (Type)
        {
            case ChallengeType.MainLevel or ChallengeType.FinishLevel or ChallengeType.UseProp: LevelManager.EnterGamePlay(); break;
            case ChallengeType.Story: UIStoryChapterPanel_New.Open(); break;
            case ChallengeType.Sign: UIManager.Instance.PushUI(UIModuleEnum.UIDailySign); break;
            case ChallengeType.AvatarChange or ChallengeType.BuyAvatar: UIManager.Instance.ShowUI(UIModuleEnum.UIDress); break;
        }
    }

    void ResetClick()
    {
        // Kept apart from info, which may hold another mission by the time the player answers.
        var unwanted = info;
        if (logic.SwitchId(unwanted) is { } other)
            UITip.Open(unwanted.ResetConsume, LanguageTool.Get("Keychallenge_Refresh"), () => Switch(unwanted, other));
    }

    /// <summary>While the player was asked, midnight may have put another mission here, which stays.</summary>
    void Switch(TableChallengeLib unwanted, TableChallengeLib other)
    {
        if (info != unwanted)
            return;

        // Fails when the player can't pay or has got the other mission meanwhile; only the first
        // leads to the shop.
        if (logic.Switch(info, other))
            ReloadData(other);
        else if (!CommonUtil.IsEnough(info.ResetConsume))
            UIShop.OpenFor(info.ResetConsume.Kind, ShopVisit.Missions);
    }

    /// <summary>Turns the card over: there is another mission on its back.</summary>
    void ReloadData(TableChallengeLib other) => Object.ScaleTo(0, FlipSeconds).Then(() =>
    {
        // Changed only once the card has shrunk to nothing, so the player never sees the text
        // jump.
        info = other;
        Refresh();
        Object.ScaleTo(1, FlipSeconds);
    });
}
