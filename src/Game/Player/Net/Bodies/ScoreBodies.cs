/*
 * Carries the scores that the player reports for events, and the questions for their boards.
 * Constructor arguments go into public fields that are sent under their own names, while the
 * request name passes to Body, where it also becomes the method by which HttpRequestTool looks up
 * the timeout. None of the constructors sets once, so it stays 0 and is left out of the JSON
 * unless the caller fills it.
 */
namespace Petalwheel.Player;

public sealed class ActivityRankingBody(string activity, string request = URLConfig.ActivityRank, string? address = null) : Body(request, address)
{
    public string activity_id = activity;
}

/// <summary>
/// points, kindOfLevel and number are all int, so swapped arguments still compile. Called with 120,
/// an activity, 2 and 37, it sends score 120, levelType 2 and level 37.
/// </summary>
public sealed class ActivitySyncScoreBody(
    int points, string activity, int kindOfLevel, int number, string request = URLConfig.ActivitySyncScore, string? address = null) : Body(request, address)
{
    public int score = points;
    public string activity_id = activity;
    public int levelType = kindOfLevel, level = number;
}

/// <summary>The championship sends its type as a text, all other events as a number.</summary>
public sealed class ChampionshipBody(
    string activity, string activityType, int paidLately, string request = URLConfig.ActivityVipRank, string? address = null) : Body(request, address)
{
    public string activity_id = activity, activity_type = activityType;
    public int chargeMoney = paidLately;
}

public sealed class ChampionshipSynScoreBody(
    int points, string activity, string activityType, int kindOfLevel, int number, int paidLately,
    string request = URLConfig.ActivityVipSyncScore, string? address = null) : Body(request, address)
{
    public int score = points;
    /// <summary>
    /// A type of 5 goes out in quotes here, as a text, but as a bare 5 in the tournament's
    /// requests.
    /// </summary>
    public string activity_id = activity, activity_type = activityType;
    public int levelType = kindOfLevel, level = number, chargeMoney = paidLately;
}

/// <summary>One page of the tournament's board.</summary>
public sealed class TourMatchBody(string activity, int activityType, int page, string request = URLConfig.ActivityBigRank, string? address = null)
    : Body(request, address)
{
    public string activity_id = activity;
    public int activity_type = activityType, index = page;
}

/// <summary>
/// Has no page to ask for, unlike TourMatchBody, and goes to ActivityBigRank2 by default.
/// </summary>
public sealed class TourMatchBody2(string activity, int activityType, string request = URLConfig.ActivityBigRank2, string? address = null)
    : Body(request, address)
{
    public string activity_id = activity;
    public int activity_type = activityType;
}

public sealed class TourMatchSynScoreBody(
    int points, string activity, int activityType, int kindOfLevel, int number, int paidTickets,
    string request = URLConfig.ActivityBigSyncScore, string? address = null) : Body(request, address)
{
    public int score = points;
    public string activity_id = activity;
    public int activity_type = activityType, levelType = kindOfLevel, level = number, tickets = paidTickets;
}

public sealed class C2S_TimeLimitedLevel_GetAllLevelsRank(
    string activity, int activityType, string request = URLConfig.TIMELIMITEDLEVEL_GET_RANK_LIST, string? address = null) : Body(request, address)
{
    public string activity_id = activity;
    public int activity_type = activityType;
}

/// <summary>
/// The level narrows the question to one board; C2S_TimeLimitedLevel_GetAllLevelsRank sends the
/// same fields without it.
/// </summary>
public sealed class C2S_TimeLimitedLevel_GetTargetLevelsRank(
    string activity, int activityType, int number, string request = URLConfig.TIMELIMITEDLEVEL_GET_LEVEL_RANK, string? address = null) : Body(request, address)
{
    public string activity_id = activity;
    public int activity_type = activityType, level = number;
}

/// <summary>The time that the player needed for a level.</summary>
public sealed class C2S_TimeLimitedLevel_SendMineRank(
    string activity, int activityType, int number, int time, string request = URLConfig.TIMELIMITEDLEVEL_Send_My_Rank) : Body(request)
{
    public string activity_id = activity;
    /// <summary>
    /// The time travels in score, the field that holds points in the other reports, so the two must
    /// not be compared.
    /// </summary>
    public int activity_type = activityType, level = number, score = time;
}
