namespace Petalwheel.Player;

/// <summary>What the server can set without a new build. Localised ones have a value for each region.</summary>
public enum ServerConstName
{
    AndroidLowRamSize,
    IosLowRamSize,
    WhiteList,
    BlackList,
    UseZendesk,
    OurEmail,
    PayRatio,
    LimitedChapterID,
    LimitedStoryDic,
    OpenedActvityStoryIDs,
    ATTShowPos,
    ChoiceSwitch,
    SP_PaidCount,
    SP_PaidSpan,
    SP_SeniorSpan,
    SP_JuniorSpan,
    SP_FreshmanSpan,
    SP_TourDelaySeasonSpan,
    LovePackageSwitch,
    LP_PayLayerLow,
    LP_PayLayerMid,
    LP_PayLayerHigh,
    AvatarLeaderboardDailyTimes,
    MysteriousPackageID,
    spend,
    LevelPassed,
}
