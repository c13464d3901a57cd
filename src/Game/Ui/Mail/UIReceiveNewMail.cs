namespace Petalwheel.Ui;

/// <summary>
/// A letter has come, still closed. Opened with its number in the table of letters. While the theme of the calendar is shown, its own envelope opens
/// before the player's eyes.
/// </summary>
public sealed class UIReceiveNewMail : BaseUI
{
    /// <summary>The letter after which the player is shown where the others are.</summary>
    const int FirstMail = 1;
    const double OpeningSeconds = 1;

    [Bind] MotionPlayer motions = null!;
    [Bind("Btn")] Button btnOpenMail = null!;
    [Bind("Btn/Envelope/Usual")] SceneObject normalImageObj = null!;
    [Bind("Btn/Envelope/Theme")] SceneObject spine = null!;

    [NotCopied] int mailId;
    [NotCopied] bool isClicked;

    protected override void OnAwake() => btnOpenMail.Clicked += OnClickBtnOpenMail;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        mailId = objs.At(0, mailId);
        isClicked = false;
        spine.Active = ActivityManager.Instance.ThemeActivity.IsShow;
        normalImageObj.Active = !spine.Active;
    }

    public void OnClickBtnOpenMail()
    {
        if (isClicked)
            return;

        isClicked = true;
        if (!spine.Active)
        {
            ShowDetail();
            return;
        }

        motions.Play("Open", layer: 1);
        Loop.Routines.After(OpeningSeconds, ShowDetail, this);
    }

    void ShowDetail()
    {
        var box = ActivityManager.Instance.MailLogic;
        var mail = box.GetMailById(mailId);
        if (mail is null)
        {
            Hide();
            DebugUtil.LogError(" mail- UIReceiveNewMail --> not have mail Id: " + mailId);
            return;
        }

        box.MailIconEnQueFly = mailId == FirstMail;
        UIMailDetail.Open(mail);
        Hide(immediately: true);
    }
}
