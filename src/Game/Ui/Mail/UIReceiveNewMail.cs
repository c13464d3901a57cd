namespace Petalwheel.Ui;

/// <summary>A letter has come, still closed. Opened with its number in the table of letters.</summary>
public sealed class UIReceiveNewMail : BaseUI
{
    /// <summary>The letter after which the player is shown where the others are.</summary>
    const int FirstMail = 1;

    [Bind("Btn")] Button btnOpenMail = null!;

    [NotCopied] int mailId;
    [NotCopied] bool isClicked;

    protected override void OnAwake() => btnOpenMail.Clicked += OnClickBtnOpenMail;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        mailId = objs is [int id, ..] ? id : mailId;
        isClicked = false;
    }

    public void OnClickBtnOpenMail()
    {
        if (isClicked)
            return;

        isClicked = true;
        var box = ActivityManager.Instance.MailLogic;
        var mail = box.GetMailById(mailId);
        if (mail is null)
        {
            Hide();
            DebugUtil.LogError(" mail- UIReceiveNewMail --> not have mail Id: " + mailId);
            return;
        }

        box.MailIconEnQueFly = mailId == FirstMail;
        UIManager.Instance.ShowUI(UIModuleEnum.UIMailDetail, mail);
        Hide(immediately: true);
    }
}
