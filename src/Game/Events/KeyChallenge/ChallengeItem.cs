namespace Petalwheel.Events;

/// <summary>A mission: how far it is, what it pays, and the way to where it is done. It can be swapped for another.</summary>
public sealed class ChallengeItem : Component
{
    const double FlipSeconds = 0.1;

    [Bind("Tag")] Picture TitleImage = null!;
    [Bind("Tag/Text")] Text TagTxt = null!;
    [Bind("Tag/Time")] UICountDown CountDown = null!;
    [Bind("Title")] Text Title = null!;
    [Bind("Des")] Text Des = null!;
    [Bind("Bar")] Slider Slider = null!;
    [Bind("Bar/Text")] Text ProgressText = null!;
    [Bind("Award")] Picture Icon = null!;
    [Bind("Award/Count")] Text CountTxt = null!;
    [Bind("Go")] Picture BtnImage = null!;
    [Bind("Go/Text")] Text BtnText = null!;
    [Bind("Swap")] SceneObject ResetBtn = null!;
    [Bind("Done")] SceneObject FinishGo = null!;

    public Sprite? Green, Yellow, DaySprite, WeekSprite, FinishSprite;
    public Color GreenEdge, YellowEdge;

    [NotCopied] KeyChallengeActivityLogic logic = null!;
    [NotCopied] UIKeyChallengeActivity ui = null!;
    [NotCopied] TableChallengeLib info = null!;
    [NotCopied] AwardState state;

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
        state = progress < target ? AwardState.Not : logic.TryGetChallengeNode(info.Id, out var node) && node.IsGetAward ? AwardState.Gain : AwardState.NotGain;
        Title.Value = LanguageTool.Get(info.Title);
        Des.Value = string.Format(LanguageTool.Get(info.Des), target);
        ProgressText.Value = $"{progress}/{target}";
        Slider.Value = (float)progress / target;
        Icon.Sprite = info.FihishAward[0].Picture;
        CountTxt.Value = CommonUtil.Times(info.FihishAward[0].Count);
        ShowTime();
        ShowButtons();
    }

    protected override void OnEnabled() => EventDispatcher.AddEventListener(EventKey.OnChallengeChanged, OnProgressChanged);

    protected override void OnDisabled() => EventDispatcher.RemoveEventListener(EventKey.OnChallengeChanged, OnProgressChanged);

    void OnProgressChanged(int id)
    {
        if (info?.Id == id)
            Refresh();
    }

    void ShowTime()
    {
        var isDay = KeyChallengeActivityLogic.IsDay(info.Time);
        TagTxt.Value = LanguageTool.Get(isDay ? "DAY" : "WEEK");
        TitleImage.Sprite = state == AwardState.Gain ? FinishSprite : isDay ? DaySprite : WeekSprite;
        CountDown.Object.Active = isDay && state != AwardState.Gain;
        if (CountDown.Object.Active)
            CountDown.SetData(SystemClock.ServerNextDay, () => CountDown.SetEndText("Time End"), isServerTime: true);
    }

    void ShowButtons()
    {
        var leads = state == AwardState.Not && LeadsSomewhere;
        FinishGo.Active = state == AwardState.Gain;
        BtnImage.Object.Active = Icon.Object.Active = !FinishGo.Active;
        ResetBtn.Active = state == AwardState.Not;
        (BtnImage.Sprite, BtnText.OutlineColor) = leads ? (Yellow, YellowEdge) : (Green, GreenEdge);
        BtnText.Value = LanguageTool.Get(leads ? "GO" : "CLAIM");
        CommonUtil.SetImgGray(BtnImage, state == AwardState.Not && !leads);
        CommonUtil.SetLabelGray(BtnText, state == AwardState.Not && !leads);
    }

    void Click()
    {
        if (state == AwardState.Not)
        {
            Execute();
        }
        else if (logic.FinishChallenge(info))
        {
            ui.SetLast(this);
            UIKeyChallengeActivity.Show(info.FihishAward).CloseCallBack += ui.GetAward;
        }
    }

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
        if (!logic.TellIfOver() && logic.SwitchId(info) is { } other)
            UITip.Open(info.ResetConsume, LanguageTool.Get("Keychallenge_Refresh"), () => Switch(other));
    }

    void Switch(TableChallengeLib other)
    {
        if (logic.Switch(info, other))
            ReloadData(other);
        else
            UIShop.OpenFor(info.ResetConsume.Kind, ShopVisit.Missions);
    }

    /// <summary>Turns the card over: there is another mission on its back.</summary>
    void ReloadData(TableChallengeLib other) => Object.ScaleTo(0, FlipSeconds).Then(() =>
    {
        info = other;
        Refresh();
        Object.ScaleTo(1, FlipSeconds);
    });
}
