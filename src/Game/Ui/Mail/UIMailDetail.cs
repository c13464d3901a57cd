namespace Petalwheel.Ui;

/// <summary>
/// A letter that comes out of its envelope, with what lies in it. Opened with the letter, and true if it was chosen in the list: there the finished
/// ones can be thrown away.
/// </summary>
public sealed class UIMailDetail : BaseUI
{
    const int FitBeside = 3;
    const double TurnBack = 0.1;

    [Bind] MotionPlayer envelope = null!;
    [Bind("Letter/Pocket/Paper/DateText")] Text dateText = null!;
    [Bind("Letter/Pocket/Paper/TitleText")] Text _titleText = null!;
    [Bind("Letter/Pocket/Paper/Scroll")] ScrollArea scroll = null!;
    [Bind("Letter/Pocket/Paper/Scroll/Viewport/Content")] Text _contentText = null!;
    [Bind("Letter/Pocket/Paper/yoursText")] Text _yoursText = null!;
    [Bind("Letter/Pocket/Paper/SenderText")] Text _senderText = null!;
    [Bind("Letter/Pocket/Paper/RightTopCorner")] SceneObject _photoImage = null!;
    [Bind("Letter/Rewards")] ScrollArea rewards = null!;
    [Bind("Letter/Rewards/Viewport/Content")] SceneObject _mailRewardParent = null!;
    [Bind("Letter/Rewards/Viewport/Content/Item")] MailReward _mailRewardTemplate = null!;
    [Bind("Letter/Buttons/BtnGet")] Button _btnGet = null!;
    [Bind("Letter/Buttons/BtnGet/Text")] Text getText = null!;
    [Bind("Letter/Buttons/FromMailList")] SceneObject fromMailListObj = null!;

    [NotCopied] readonly List<MailReward> _rewardList = [];
    [NotCopied] MailData _mailData = new();
    [NotCopied] MailCornerComponent? _cornerComponent;
    [NotCopied] bool _isFromMailList;

    /// <summary>What lay in the letter is on its way to the counters.</summary>
    [NotCopied] bool _isClicked;

    static MailLogic Mails => ActivityManager.Instance.MailLogic;

    protected override void OnAwake()
    {
        _mailRewardTemplate.Object.Active = false;
        _btnGet.Clicked += OnBtnGetClick;
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        _mailData = objs.ElementAtOrDefault(0) as MailData ?? new MailData();
        _isFromMailList = objs.ElementAtOrDefault(1) is true;
        _isClicked = false;
        m_TopBarType = (_mailData.Reward ?? []).Aggregate(TopBarType.None, static (all, goods) => all | CommonUtil.GetTopbarType(goods.V1));

        var isFinished = _mailData.openState == (int)MailDetailOpenState.OpenedAndGotReward;
        dateText.Value = MailDate.Of(_mailData.ReceiveTime);
        _titleText.Value = LanguageTool.Get(_mailData.Title);
        _contentText.Value = LanguageTool.Get(_mailData.Content);
        _yoursText.Value = LanguageTool.Get(_mailData.Yours);
        _senderText.Value = LanguageTool.Get(_mailData.Sender);
        scroll.Position = new(0, 1);
        _btnGet.Object.Active = !isFinished;
        getText.Value = LanguageTool.Get(_mailData.Reward is { Count: > 0 } ? "Mail_Take" : "Button_ok");
        fromMailListObj.Active = isFinished;
        ShowRewards(_mailData.Reward ?? [], isFinished);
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
        Mails.PutAway(_mailData, _isFromMailList);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        DropCorner();
    }

    protected internal override void PlayAnimation(Action callback, bool isEnter) => envelope.Play(isEnter ? "Open" : "Close", fade: isEnter ? 0 : TurnBack).Then(callback);

    /// <summary>Everything is the player's, and saved, before anything flies. Whoever taps again need not watch it.</summary>
    void OnBtnGetClick()
    {
        CommonUtil.PlayCommonBtnSound();
        if (_isClicked || _mailData.Reward is not { Count: > 0 } || !Mails.TakeRewards(_mailData, _isFromMailList))
        {
            Hide(immediately: _isClicked);
            return;
        }

        TableBI.UIAction(1, 2, 19, 0);
        _isClicked = true;
        var opening = Turn;
        UITopBar.Instance.Fly([.. _rewardList.Where(static reward => reward.Object.Active).Select(static reward => reward.ToFly())], () =>
        {
            if (Turn == opening)
                Hide();
        });
    }

    void FromMailListClickOk()
    {
        CommonUtil.PlayCommonBtnSound();
        Hide();
    }

    void FromMailLisClickDelete()
    {
        CommonUtil.PlayCommonBtnSound();
        TableBI.UIAction(1, 2, 20, 0);
        Mails.DelLocalMailData(_mailData.LocalUniqueId ?? "");
        Hide();
    }

    void ShowRewards(List<Triangle<int, int, int>> goods, bool areTaken)
    {
        while (_rewardList.Count < goods.Count)
            _rewardList.Add(_mailRewardTemplate.Object.Copy(_mailRewardParent).Get<MailReward>()!);

        for (var i = 0; i < _rewardList.Count; i++)
        {
            if (i < goods.Count)
                _rewardList[i].Show(goods[i], areTaken);
            else
                _rewardList[i].Object.Active = false;
        }

        rewards.Horizontal = goods.Count > FitBeside;
        rewards.Position = new(rewards.Horizontal ? 0 : 0.5f, 1);
    }

    void ShowCorner()
    {
        DropCorner();
        _cornerComponent = MailCornerComponent.Take(_mailData.Photo);
        _cornerComponent?.Object.SetParent(_photoImage, keepWorldPlace: false);
    }

    void DropCorner()
    {
        if (_cornerComponent is not null)
            Res.Recycle(_cornerComponent.Object);

        _cornerComponent = null;
    }
}
