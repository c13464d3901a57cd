namespace Petalwheel.Events;

// What the server is asked, and how its answers are read.
public sealed partial class AvatarLeaderboardActivityLogic
{
    public const string CACHED_VOTING_PLAYER_KEY = nameof(CACHED_VOTING_PLAYER_KEY);

    /// <summary>Whom the outfit that waits was offered, and in which contest.</summary>
    const string VotingPlayerOf = "VotingPlayerOf";
    const int NotToBeVotedOn = -1;
    const int ChangedForContest = 4;

    AvatarLeaderboardData? playerSelfData;

    /// <summary>The player's own outfit as the server last told it; before that, what the heroine wears.</summary>
    public static AvatarLeaderboardData SelfAvatarLeaderboardData =>
        Instance.playerSelfData ?? new AvatarLeaderboardData { PlayerID = $"{StorageManager.Account.Uid}", PlayerIcon = $"{Player.HeadIconID}", PlayerAvatarInfo = Worn };

    /// <summary>Another account has taken over.</summary>
    public override void Refresh()
    {
        base.Refresh();
        playerSelfData = null;
    }

    static string Worn => StorageManager.User.RoleUseAvatar.GetValueOrDefault(UserInfo.Heroine) ?? "";
    static string RunId => $"{Instance.ID}";
    static string Voter => $"{StorageManager.Account.Uid}_{Instance.ID}";

    /// <summary>Sends an outfit to the contest. From now on the player takes part and will get a prize.</summary>
    /// <param name="answered">Hears whether the outfit has arrived.</param>
    public static void UploadAvatar(string outfit, Action<bool> answered)
    {
        Instance.UpdateJoinActivityData();
        TableBI.AvatarChange("", outfit, ChangedForContest, Instance.ID, 0, 0);
        Ask(new C2S_AvatarLeaderboard_Upload_Avatar_Data(RunId, outfit), _ => answered(true), () => answered(false));
    }

    /// <summary>Null when the player has sent nothing, or nobody answers.</summary>
    public static void GetUserAvatarLeaderboardData(Action<AvatarLeaderboardData?>? onGotData) => Ask(new C2S_AvatarLeaderboard_Self_Data(RunId), reply =>
        onGotData?.Invoke(ReadOwn(reply) ? Instance.playerSelfData : null), () => onGotData?.Invoke(null));

    /// <summary>The first page has the number 1. Nobody is called back when it does not come.</summary>
    public static void RequestLeadboardList(int pageIndex, Action<List<AvatarLeaderboardData>>? onGotBillboardDataCallback) =>
        Ask(new C2S_AvatarLeaderboard_Billboard_Data(RunId, pageIndex), reply =>
        {
            var rows = JsonTree.Parse(GZipUtility.DecompressionGZip(reply["rank_list"].Bytes ?? throw new FormatException("The board is no list of bytes.")));
            ReadOwn(reply);
            onGotBillboardDataCallback?.Invoke([.. rows.Select(ParseS2CUserInfoToAvatarLeaderboardData)]);
        }, null);

    /// <summary>Somebody's outfit to vote on: in one contest the same until the player has done so, also after a restart. Null when there is none.</summary>
    public static void RequestVotingPlayer(Action<AvatarLeaderboardData?>? onGotPlayerData)
    {
        if (DeserializeVotingPlayer() is { } waiting)
        {
            onGotPlayerData?.Invoke(waiting);
            return;
        }

        Ask(new C2S_AvatarLeaderboard_GetVotingPlayer(RunId), reply =>
        {
            var somebody = ReadCandidate(Card(reply["userinfo"]));
            SerializeVotingPlayer(somebody);
            onGotPlayerData?.Invoke(somebody);
        }, () => onGotPlayerData?.Invoke(null));
    }

    /// <summary>Costs a ticket, whatever becomes of the vote; the caller makes sure that there is one.</summary>
    public static void Vote(AvatarLeaderboardData votingPlayerData, int isLike, Action<AvatarLeaderboardData?>? onGotNextVotingPlayerData, Action? failed = null)
    {
        Player.ChangeGoodsCount(Ticket, -1, 0, Instance.BIAvatarLeaderBoard(votingPlayerData.PlayerBIID, isLike));
        Ask(new C2S_AvatarLeaderboard_VOTE(RunId, votingPlayerData.PlayerID, isLike), _ =>
        {
            DailyVote();
            ClearVotingPlayerCache();
            RequestVotingPlayer(onGotNextVotingPlayerData);
        }, failed, refused: code =>
        {
            if (code.Is(NotToBeVotedOn))
                ClearVotingPlayerCache();
        });
    }

    public static AvatarLeaderboardData ParseS2CUserInfoToAvatarLeaderboardData(JsonTree row)
    {
        var card = Card(row["userinfo"]);
        return new AvatarLeaderboardData
        {
            PlayerRank = row["rank"].Int, PlayerVotingCount = row["score"].Int, PlayerNickName = card["_NickName"].Text,
            PlayerAvatarInfo = card["dressup"].Text, PlayerIcon = card["_HeadIconID"].Text, PlayerID = card["pid"].Text,
        };
    }

    public static void SerializeVotingPlayer(AvatarLeaderboardData somebody)
    {
        CPlayerPrefs.SetString(CACHED_VOTING_PLAYER_KEY, FieldCodec.Write(somebody));
        CPlayerPrefs.SetString(VotingPlayerOf, Voter);
    }

    public static AvatarLeaderboardData? DeserializeVotingPlayer() =>
        CPlayerPrefs.GetString(VotingPlayerOf) == Voter && JsonTree.TryParse(CPlayerPrefs.GetString(CACHED_VOTING_PLAYER_KEY), out var text) && text.IsObject ? FieldCodec.Read<AvatarLeaderboardData>(text) : null;

    public static void ClearVotingPlayerCache() => CPlayerPrefs.DeleteKey(CACHED_VOTING_PLAYER_KEY);

    static AvatarLeaderboardData ReadCandidate(JsonTree card) => new()
    {
        PlayerNickName = card["_NickName"].Text, PlayerIcon = card["_HeadIconID"].Text, PlayerID = card["pid"].Text, PlayerBIID = card["bipid"].Int,
        PlayerAvatarInfo = card["dressup"].Text, PlayerVotingCount = int.Parse(card["likes"].Text),
    };

    /// <summary>Takes over the player's own row, if the answer has one.</summary>
    static bool ReadOwn(JsonTree reply)
    {
        if (reply["ownrank"].Text == "")
            return false;

        Instance.playerSelfData = ParseS2CUserInfoToAvatarLeaderboardData(Card(reply["ownrank"]));
        if (Instance.playerSelfData.PlayerAvatarInfo == "")
            Instance.playerSelfData.PlayerAvatarInfo = Worn;

        return true;
    }

    /// <summary>A JSON text within the answer.</summary>
    static JsonTree Card(JsonTree text) => JsonTree.TryParse(text.Text, out var card) ? card : default;

    /// <param name="read">Gets an answer that went well.</param>
    /// <param name="refused">Gets the code of one that did not, before the failure is told.</param>
    static void Ask(Body question, Action<JsonTree> read, Action? failed, Action<JsonTree>? refused = null) => HttpRequestTool.SendMessage(question, text =>
    {
        var reply = JsonTree.Parse(text);
        if (reply["code"].Is(0))
        {
            read(reply);
            return;
        }

        refused?.Invoke(reply["code"]);
        failed?.Invoke();
    }, _ => failed?.Invoke());
}
