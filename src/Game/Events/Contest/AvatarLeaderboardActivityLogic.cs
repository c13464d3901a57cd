namespace Petalwheel.Events;

/// <summary>
/// The contest of outfits: players send what the heroine wears, vote on others, and the best liked outfits win. Its days are counted in
/// another part of this class, the server is asked in a third, and the prizes come by mail once a contest is over.
/// </summary>
public sealed partial class AvatarLeaderboardActivityLogic(int typeId) : BaseActivityLogic(typeId)
{
    public static AvatarLeaderboardActivityLogic Instance => ActivityManager.Instance.LeaderboardLogic;

    public override DataAction BIAction => DataAction.AvatarLeaderBoard;

    /// <summary>The contest's screen.</summary>
    public string UIName => Config?.UIName ?? "";

    /// <summary>What the outfits of this contest are to be about.</summary>
    public string Theme => LanguageTool.Get(HelpDesc);

    /// <summary>A wallpaper, and the text that explains the contest.</summary>
    public string[] ExtraParams => (Config?.ExtraParams ?? "").Split(',');

    static UserInfo Player => DataManager.userInfo;
    static int Ticket => Table.GoodsId.AvatarLeaderboardTicket;

    /// <summary>It listens also while there is no contest: the last one may still owe a prize.</summary>
    public override void Init()
    {
        base.Init();
        EventDispatcher.AddEventListener(EventKey.SceneFinishedLoading, OnSceneFinish);
    }

    public Dictionary<string, string> BIAvatarLeaderBoard(int voteUid, int voteType) => Const.FormatAction(BIAction, $"{ID}", $"{voteUid}", $"{voteType}");

    protected override void CheckActivityData() => playerSelfData = null;

    protected override void RegisterOnlyOneEvent()
    {
        Hear(EventKey.ActyLevelChange, OnEventLevel);
        Hear(EventKey.MainLevelChange, OnMainLevel);
    }

    protected override void OnSceneFinish(string scene)
    {
        base.OnSceneFinish(scene);
        if (scene == SceneName.MapScene && !IsOpen)
            ReIssueMailReward();
    }

    void OnEventLevel(int id, int before, int now, List<Goods> rewards) => OnLevelSuccessed();

    void OnMainLevel(int before, int now) => OnLevelSuccessed();
}
