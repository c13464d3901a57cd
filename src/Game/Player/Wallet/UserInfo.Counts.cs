/*
 * Gives the counted goods names over one store of counts, which is asked and written by the
 * numbers in Ids. A property without a setter can only be read here. A second store, pending,
 * holds under the same numbers the part of a count that is not to be seen yet. The Show properties
 * take that part off the full count, so the two stores must be kept in step by whoever starts and
 * ends a flight.
 */
namespace Petalwheel.Player;

// The currencies by name: what the player has, what of it is still in flight, and what the top bar shows.
public sealed partial class UserInfo
{
    public int Stars { get => GetGoodsCount(Ids.Star); set => SetGoodsCount(Ids.Star, value); }
    public int Coins => GetGoodsCount(Ids.Coin);
    public int Flowers => GetGoodsCount(Ids.Flower);
    public int Card => GetGoodsCount(Ids.Card);
    public int Crowns { get => GetGoodsCount(Ids.Crown); set => SetGoodsCount(Ids.Crown, value); }
    public int ACoins { get => GetGoodsCount(Ids.ACoin); set => SetGoodsCount(Ids.ACoin, value); }
    public int Ornaments { get => GetGoodsCount(Ids.Ornament); set => SetGoodsCount(Ids.Ornament, value); }
    public int GoldTickets { get => GetGoodsCount(Ids.GoldTicket); set => SetGoodsCount(Ids.GoldTicket, value); }
    public int HonorPoints { get => GetGoodsCount(Ids.HonorPoints); set => SetGoodsCount(Ids.HonorPoints, value); }
    public int TournamentTicket { get => GetGoodsCount(Ids.TournamentTicket); set => SetGoodsCount(Ids.TournamentTicket, value); }
    public int AvatarLeaderboardTicket { get => GetGoodsCount(Ids.AvatarLeaderboardTicket); set => SetGoodsCount(Ids.AvatarLeaderboardTicket, value); }
    public int Renovation { get => GetGoodsCount(Ids.Renovation); set => SetGoodsCount(Ids.Renovation, value); }
    public int WishingCOINS { get => GetGoodsCount(Ids.WishingCOINS); set => SetGoodsCount(Ids.WishingCOINS, value); }
    public int TimeLimitedLevelTicket { get => GetGoodsCount(Ids.TimeLimitedLevelTicket); set => SetGoodsCount(Ids.TimeLimitedLevelTicket, value); }
    public int Crystal => GetGoodsCount(Ids.ActivityTrade_26);
    public int ChallengeKey => GetGoodsCount(Ids.ChallengeKey);
    public int Jetton { get => GetGoodsCount(Ids.Jetton); set => SetGoodsCount(Ids.Jetton, value); }
    public int Dices { get => GetGoodsCount(Ids.Dice); set => SetGoodsCount(Ids.Dice, value); }

    /// <summary>As many blossoms as the player has ever held at once.</summary>
    public int MostFlowers => Math.Max(Save.MostFlowers, Flowers);

    /// <summary>
    /// A kind without an entry in pending reads as 0, so nothing has to be set up first. The setter
    /// replaces the amount: to put 5 more in flight, add them to what is read here.
    /// </summary>
    public int UnIncludeStar { get => pending.GetValueOrDefault(Ids.Star); set => pending[Ids.Star] = value; }
    public int UnIncludeCoin { get => pending.GetValueOrDefault(Ids.Coin); set => pending[Ids.Coin] = value; }
    public int UnIncludeFlower { get => pending.GetValueOrDefault(Ids.Flower); set => pending[Ids.Flower] = value; }
    public int UnIncludeHonorPoint { get => pending.GetValueOrDefault(Ids.HonorPoints); set => pending[Ids.HonorPoints] = value; }
    public int UnIncludeJetton { get => pending.GetValueOrDefault(Ids.Jetton); set => pending[Ids.Jetton] = value; }

    /// <summary>
    /// With 12 stars of which 3 are pending this gives 9, and 12 again once pending is back at 0.
    /// </summary>
    public int ShowStar => Stars - UnIncludeStar;
    public int ShowCoin => Coins - UnIncludeCoin;
    public int ShowFlower => Flowers - UnIncludeFlower;
}
