namespace Petalwheel.Player;

/// <summary>Invites players to the town's notice board, a page of the game's server, and pays those once who stay there for a while.</summary>
public sealed class FBFansLogic : IFeature
{
    bool isClickFbFansBtn;
    int outTimeStamp;

    static TableFbFans Rules => Table.FbFans.Head()!;
    static StorageUserInfo Save => StorageManager.User;
    static int Now => CommonUtil.GetTimeStamp(false);

    /// <summary>Where the notice board can be read; empty while the game has no server.</summary>
    public static string Page => GameConfig.Instance.AddressOf(Rules.FbFansUrl);

    /// <summary>The player can still earn the present.</summary>
    public static bool IsOpen => !Save.FollowFbFans && DataManager.userInfo.Level > Table.UnlockConfig.FbFans_Unlock_Level && Page != "";

    public void Init()
    {
        EventDispatcher.AddEventListener(EventKey.SceneFinishedLoading, Invite);
        EventDispatcher.AddEventListener(EventKey.OnOutGame, OnOutGame);
        EventDispatcher.AddEventListener(EventKey.OnBackGame, OnBackGame);
    }

    /// <summary>Whether the invitation comes by itself.</summary>
    public bool IsCanShow() => IsOpen && !Reminder.WasToday(Save.FbFansRemindTime) && Save.FbFansShowNum < Rules.ShowNum;

    /// <summary>Notes that the player reads the invitation.</summary>
    internal static void NoteShown() => (Save.FbFansRemindTime, Save.FbFansShowNum) = (Now, Save.FbFansShowNum + 1);

    /// <summary>Shows the page beside the game. That is all that the task book asks for.</summary>
    public void GoToFBFans()
    {
        isClickFbFansBtn = GameLoop.Current.Device.OpenLink($"{Page}?lang={LanguageTool.WebName}");
        outTimeStamp = Now;
        if (isClickFbFansBtn)
            DataManager.taskInfo.AddTaskIdToFinishedList(TaskInfo.TASKID_FOLLOW_FB);
        else
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Download_Conten02"));
    }

    void Invite(string scene)
    {
        if (scene == SceneName.MapScene && IsCanShow())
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
        EventDispatcher.TriggerEvent(EventKey.OnFollowFbFans);
    }
}
