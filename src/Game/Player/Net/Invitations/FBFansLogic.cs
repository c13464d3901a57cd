namespace Petalwheel.Player;

/// <summary>Invites players to the town's notice board, a page of the game's server, and pays those once who stay there for a while.</summary>
public sealed class FBFansLogic
{
    bool isClickFbFansBtn;
    int outTimeStamp;

    static TableFbFans Rules => Table.FbFans.Head()!;
    static StorageUserInfo Save => StorageManager.User;
    static int Now => CommonUtil.GetTimeStamp(false);

    /// <summary>The player can still earn the present.</summary>
    public static bool IsOpen => !Save.FollowFbFans && DataManager.userInfo.Level > Table.UnlockConfig.FbFans_Unlock_Level && GameConfig.Instance.Gateways.Usual != "";

    public void Init()
    {
        EventDispatcher.AddEventListener<string>(EventKey.SceneFinishedLoading, Invite);
        EventDispatcher.AddEventListener(EventKey.OnOutGame, OnOutGame);
        EventDispatcher.AddEventListener(EventKey.OnBackGame, OnBackGame);
    }

    /// <summary>Whether the invitation comes by itself.</summary>
    public bool IsCanShow() => IsOpen && !Reminder.WasToday(Save.FbFansRemindTime) && Save.FbFansShowNum < Rules.ShowNum;

    /// <summary>Notes that the player reads the invitation.</summary>
    internal static void NoteShown() => (Save.FbFansRemindTime, Save.FbFansShowNum) = (Now, Save.FbFansShowNum + 1);

    /// <summary>Shows the page beside the game.</summary>
    public void GoToFBFans()
    {
        isClickFbFansBtn = GameLoop.Current.Device.OpenLink(new Uri(new Uri(GameConfig.Instance.Gateways.Usual), Rules.FbFansUrl).AbsoluteUri);
        outTimeStamp = Now;
        TaskInfo.forceAddTaskID(TaskInfo.TASKID_FOLLOW_FB);
    }

    void Invite(string scene)
    {
        if (scene == UICommonLogic.Map && IsCanShow())
            PopStackManager.Instance.PushWhenQuiet(UIModuleEnum.UIFbFans);
    }

    void OnOutGame() => outTimeStamp = Now;

    /// <summary>Who comes back too soon has to go once more.</summary>
    void OnBackGame()
    {
        var isBack = isClickFbFansBtn;
        isClickFbFansBtn = false;
        if (!isBack || Save.FollowFbFans || Now - outTimeStamp <= Rules.StayTime)
            return;

        Save.FollowFbFans = true;
        UIManager.Instance.HideUI(UIModuleEnum.UIFbFans);
        Reminder.Give(Rules.FollowAward, DataAction.FbConcern);
        CounterManager.Instance.RegisterCounterId(TaskInfo.TASKID_FOLLOW_FB, 0);
        EventDispatcher.TriggerEvent(EventKey.OnFollowFbFans);
    }
}
