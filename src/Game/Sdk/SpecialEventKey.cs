namespace Petalwheel.Sdk;

/// <summary>The game's milestones, as <see cref="SpecialEventConfig"/> knows them.</summary>
public enum SpecialEventKey
{
    /// <summary>Half an hour and an hour of play on the first day.</summary>
    AddToWishlist, SpentCredits,

    /// <summary>Task 15, chapter 2; nothing leads to the third.</summary>
    AchievementUnlocked, Search, Rate,

    /// <summary>Levels 20, 35, 50 and 70.</summary>
    AchievedLevel, CompleteRegistration, ContentView, TutorialCompletion,

    /// <summary>A purchase in the first week, and one that failed.</summary>
    AddToCart, AddPaymentInfo,

    /// <summary>The second choice in a story that was paid for.</summary>
    StartTrail,
    AdView1, AdRewardClick, AdRewardShow, AdRewardFinish, AdIntersitialShow,
    FirstPay, PayAction,
    CompleteLV10, CompleteLV30, CompleteLV35, CompleteLV40,
    FinishTask5, FinishTask10, FinishTask20,
    StoryPaid2,

    /// <summary>The fifth film of the first day.</summary>
    Subscribe,
}

/// <summary>What <see cref="SpecialEventKey.PayAction"/> tells.</summary>
public enum SpecialParamKey { PayAction_Revenue, PayAction_Currency, PayAction_Quantity, PayAction_ProductID }
