/*
 * Shows one letter and gives the player what lies in it. UIManager passes the letter to InitData,
 * which replaces what the screen held of the one before. The large button runs OnBtnGetClick: the
 * rewards are taken first, then fly to the counters, and the screen hides when they land. What
 * follows hangs on closedEvent, so it also comes when a second tap cuts the flight short.
 * OnHideBegin reports the letter to MailLogic, and OnHideEnd gives back the corner picture.
 */
namespace Petalwheel.Ui;

/// <summary>A letter that comes out of its envelope, with what lies in it.</summary>
public sealed class UIMailDetail : BaseUI
{
    const int FitBeside = 3;
    const double TurnBack = 0.1;

    [Bind] MotionPlayer envelope = null!;
    [Bind("Letter/Pocket/Paper/DateText")] Text dateText = null!;
    [Bind("Letter/Pocket/Paper/TitleText")] Text titleText = null!;
    [Bind("Letter/Pocket/Paper/Scroll")] ScrollArea scroll = null!;
    [Bind("Letter/Pocket/Paper/Scroll/Viewport/Content")] Text contentText = null!;
    [Bind("Letter/Pocket/Paper/yoursText")] Text yoursText = null!;
    [Bind("Letter/Pocket/Paper/SenderText")] Text senderText = null!;
    [Bind("Letter/Pocket/Paper/RightTopCorner")] SceneObject photoImage = null!;
    [Bind("Letter/Rewards")] ScrollArea rewards = null!;
    [Bind("Letter/Rewards/Viewport/Content/Item")] MailReward mailRewardTemplate = null!;
    [Bind("Letter/Buttons/BtnGet")] Button getButton = null!;
    [Bind("Letter/Buttons/BtnGet/Text")] Text getText = null!;
    [Bind("Letter/Buttons/FromMailList")] SceneObject fromMailListObj = null!;

    [NotCopied] List<MailReward> rewardList = [];
    [NotCopied] MailData mailData = new();
    [NotCopied] MailCornerComponent? cornerComponent;
    [NotCopied] bool isFromMailList;

    /// <summary>What lay in the letter is on its way to the counters.</summary>
    [NotCopied] bool isClicked;
    /// <summary>
    /// InitData clears this, so Open sets it only after ShowUI has returned the screen.
    /// </summary>
    [NotCopied] Action? finished;

    static MailLogic Mails => ActivityManager.Instance.MailLogic;

    /// <param name="finished">Called when the player has closed it with its large button, and seen what was in it.</param>
    public static void Open(MailData letter, Action? finished = null) => UIManager.Instance.ShowUI<UIMailDetail>(UIModuleEnum.UIMailDetail, letter)?.finished = finished;

    /// <summary>Over the list, where finished ones can be thrown away.</summary>
    public static void OpenFromList(MailData letter) => UIManager.Instance.PushUI(UIModuleEnum.UIMailDetail, letter, true);

    protected override void OnAwake() => getButton.Clicked += OnBtnGetClick;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        // Arguments go by position, the letter and then whether it came from the list; missing
        // ones become an empty letter and false.
        mailData = objs.At(0, new MailData());
        isFromMailList = objs.At(1, false);
        (isClicked, finished) = (false, null);
        // Joins the flags of all the rewards' kinds, so that the top bar suits everything that
        // will fly to it; without rewards it is None.
        m_TopBarType = (mailData.Reward ?? []).Aggregate(TopBarType.None, static (all, goods) => all | CommonUtil.GetTopbarType(goods.Kind));

        var isFinished = mailData.openState == (int)MailDetailOpenState.OpenedAndGotReward;
        dateText.Value = MailDate.Of(mailData.ReceiveTime);
        titleText.Value = LanguageTool.Get(mailData.Title);
        contentText.Value = mailData.Text;
        yoursText.Value = LanguageTool.Get(mailData.Yours);
        senderText.Value = LanguageTool.Get(mailData.Sender);
        scroll.Position = new(0, 1);
        getButton.Object.Active = !isFinished;
        getText.Value = LanguageTool.Get(mailData.Reward is { Count: > 0 } ? "Mail_Take" : "Button_ok");
        fromMailListObj.Active = isFinished;
        ShowRewards(mailData.Reward ?? [], isFinished);
        ShowCorner();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        SoundPlay.PlaySFX(Table.Sound.sfx_letter);
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        Mails.UpdateMaidDataOpenState(mailData, isFromMailList);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        // Waits for the end of the closing animation, during which the corner can still be seen.
        DropCorner();
    }

    protected internal override void PlayAnimation(Action callback, bool isEnter) => envelope.Play(isEnter ? "Open" : "Close", fade: isEnter ? 0 : TurnBack).Then(callback);

    /// <summary>Everything is the player's, and saved, before anything flies. Whoever taps again need not watch it.</summary>
    void OnBtnGetClick()
    {
        // The first tap has already taken the rewards and filled closedEvent, so closing at once
        // skips only the flight.
        if (isClicked)
        {
            Hide(immediately: true);
            return;
        }

        // With nothing to take, or when TakeRewards gives false, the letter just closes. Adding a
        // null finished to the event changes nothing.
        if (mailData.Reward is not { Count: > 0 } || !Mails.TakeRewards(mailData, isFromMailList))
        {
            closedEvent += finished;
            Hide();
            return;
        }

        TableBI.UIAction(1, 2, 19, 0);
        isClicked = true;
        // When some rewards are told apart, finished moves on to UIGetReward, so the next letter
        // waits for that screen too. A single one passes its name, several pass an empty string.
        if (mailData.Reward.FindAll(IsToldApart) is { Count: > 0 } told)
            closedEvent += () => UIGetReward.Open(told, told is [var only] ? only.Name : "")?.CloseCallBack = finished;
        else
            closedEvent += finished;

        // By the time the flight lands, a second tap may have closed this letter and the screen
        // may show another. Comparing Turn keeps the old flight from closing the new letter.
        var opening = Turn;
        UITopBar.Instance.Fly([.. rewardList.Where(static reward => reward.Object.Active).Select(static reward => reward.ToFly())], () =>
        {
            if (Turn == opening)
                Hide();
        });
    }

    /// <summary>Only the screen of rewards shows what was in a box, and what came for a thing that the player had already.</summary>
    static bool IsToldApart(Goods goods) => goods.Kind == Table.GoodsId.Gift || DataManager.userInfo.CheckIsRepeatedRewardChangeDataButNotShowGain(goods);

    void FromMailListClickOk() => Hide();

    void FromMailLisClickDelete()
    {
        TableBI.UIAction(1, 2, 20, 0);
        Mails.DelLocalMailData(mailData.LocalUniqueId ?? "");
        Hide();
    }

    void ShowRewards(List<Goods> goods, bool areTaken)
    {
        // Copies and goods are paired by their order, and the list is kept for the flight in
        // OnBtnGetClick.
        rewardList = [.. mailRewardTemplate.Object.Repeat(goods.Count).Select(static copy => copy.Get<MailReward>()!)];
        foreach (var (reward, one) in rewardList.Zip(goods))
            reward.Show(one, areTaken);

        // Three rewards stand still at 0.5; with a fourth the row can scroll and begins at 0.
        rewards.Horizontal = goods.Count > FitBeside;
        rewards.Position = new(rewards.Horizontal ? 0 : 0.5f, 1);
    }

    void ShowCorner()
    {
        DropCorner();
        cornerComponent = MailCornerComponent.Take(mailData.Photo);
        cornerComponent?.Object.SetParent(photoImage, keepWorldPlace: false);
    }

    void DropCorner()
    {
        // This runs both before a new corner and after hiding. Emptying the field keeps one
        // picture from being recycled twice.
        if (cornerComponent is not null)
            Res.Recycle(cornerComponent.Object);

        cornerComponent = null;
    }
}
