namespace Petalwheel.Player;

/// <summary>Invites players without a villa pass to make one, at most once a day and only a few times, and pays them for it once.</summary>
public sealed class BindFBLogic : IFeature
{
    static TableBindFb Rules => Table.BindFb.Head()!;
    static StorageUserInfo Save => StorageManager.User;

    public void Init()
    {
        EventDispatcher.AddEventListener(EventKey.CutsceneEnd, _ => Invite());
        EventDispatcher.AddEventListener(EventKey.OnHideTaskManual, Invite);
        EventDispatcher.AddEventListener(EventKey.FB_Bind_Sucess, Pay);
    }

    public bool IsCanShow()
    {
        if (!LoginManager.Instance.IsFacebookLoginAvailable || Save.ReceiveBindFbAward)
            return false;

        if (!DataManager.taskInfo.TaskIsFinshed(Rules.TaskLimit))
        {
            DebugUtil.LogWarning("bind fb not reach task");
            return false;
        }

        return !Reminder.WasToday(Save.BindFbRemindTime) && Save.BindFBShowNum < Rules.ShowNum;
    }

    void Invite()
    {
        if (IsCanShow())
            PopStackManager.Instance.PushQuestion(UIModuleEnum.UIBindFaceBook, NoteAsked);
    }

    static void NoteAsked() => (Save.BindFbRemindTime, Save.BindFBShowNum) = (CommonUtil.GetTimeStamp(false), Save.BindFBShowNum + 1);

    /// <summary>Whoever leaves the pass and comes back has the present already.</summary>
    static void Pay()
    {
        UIManager.Instance.HideUI(UIModuleEnum.UIBindFaceBook);
        if (Save.ReceiveBindFbAward)
            return;

        Save.ReceiveBindFbAward = true;
        Reminder.Give(Rules.BindAward, DataAction.FbBind);
    }
}
