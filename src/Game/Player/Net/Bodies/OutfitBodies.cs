/*
 * Holds the requests that send and fetch outfits for the tournament and the avatar leaderboard,
 * page through the board and vote. Each constructor hands the request name to Body and copies its
 * other arguments into public fields, which become JSON under their own names, so renaming a field
 * changes what the server receives. The finished body goes to HttpRequestTool.SendMessage.
 */
namespace Petalwheel.Player;

/// <summary>What the player wore on the tournament's podium.</summary>
public sealed class UploadDressUpDataBody(
    string activity, int activityType, string outfit, string request = URLConfig.UploadDressupData, string? address = null) : Body(request, address)
{
    public string activity_id = activity;
    public int activity_type = activityType;
    public string dressup = outfit;
}

public sealed class DressUpDataBody(string activity, int activityType, string request = URLConfig.GetDressupData, string? address = null)
    : Body(request, address)
{
    public string activity_id = activity;
    public int activity_type = activityType;
}

/// <summary>
/// Takes no address, so Body uses the gateways from GameConfig. The body names no player;
/// SendMessage puts the session into the header by default.
/// </summary>
public sealed class C2S_AvatarLeaderboard_Self_Data(string activity, string request = URLConfig.AVATAR_LEADERBOARD_GET_SELF_RANK_DATA) : Body(request)
{
    public string activity_id = activity;
}

public sealed class C2S_AvatarLeaderboard_Upload_Avatar_Data(
    string activity, string outfit, string request = URLConfig.AVATAR_LEADERBOARD_UPDATE_SELF_RANK_DATA, string? address = null) : Body(request, address)
{
    public string activity_id = activity, dressup = outfit;
}

public sealed class C2S_AvatarLeaderboard_Billboard_Data(string activity, int page, string request = URLConfig.AVATAR_LEADERBOARD_BILLBOARD_LIST)
    : Body(request)
{
    public string activity_id = activity;
    public int index = page;
}

public sealed class C2S_AvatarLeaderboard_GetVotingPlayer(string activity, string request = URLConfig.AVATAR_LEADERBOARD_GET_RANDOM_PLAYER) : Body(request)
{
    public string activity_id = activity;
}

/// <summary>1 likes an outfit, 0 passes it by.</summary>
public sealed class C2S_AvatarLeaderboard_VOTE(string activity, string player, int liked, string request = URLConfig.AVATAR_LEADERBOARD_VOTE) : Body(request)
{
    /// <summary>
    /// pid is the player whose outfit is judged, not the one who votes.
    /// </summary>
    public string activity_id = activity, pid = player;
    public int like = liked;
}
