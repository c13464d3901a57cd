namespace Petalwheel.Shop;

public enum ShopTab
{
    Gifts = 1,
    Coins = 2,
    Emeralds = 3,
    Stories = 4,
}

/// <summary>Where a player comes from. The numbers stand in the reports, where some places share one.</summary>
public enum ShopVisit
{
    TopBar = 1,

    /// <summary>Something could not be paid: furniture, clothes, a riddle, keys.</summary>
    Shortage = 3,
    Cards = 5,
    RandomLetter = 6,
    Level = 7,
    Cup = 7,
    ChosenLetter = 8,
    Suits = 9,
    Theme = 11,
    Story = 12,
    Sale = 12,
    StoryPack = 13,
    Reels = 14,
    Gift = 15,
    Album = 16,
    SuitShop = 17,
    Missions = 18,
    Contest = 20,
    Banquet = 21,
    Promenade = 22,
    SavingsCard = 23,
    Letters = 25,
    Clock = 27,
}
