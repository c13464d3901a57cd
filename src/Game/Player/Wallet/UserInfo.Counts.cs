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

    public int UnIncludeStar { get => pending.GetValueOrDefault(Ids.Star); set => pending[Ids.Star] = value; }
    public int UnIncludeCoin { get => pending.GetValueOrDefault(Ids.Coin); set => pending[Ids.Coin] = value; }
    public int UnIncludeFlower { get => pending.GetValueOrDefault(Ids.Flower); set => pending[Ids.Flower] = value; }
    public int UnIncludeCrown { get => pending.GetValueOrDefault(Ids.Crown); set => pending[Ids.Crown] = value; }
    public int UnIncludeACoin { get => pending.GetValueOrDefault(Ids.ACoin); set => pending[Ids.ACoin] = value; }
    public int UnIncludeOrnament { get => pending.GetValueOrDefault(Ids.Ornament); set => pending[Ids.Ornament] = value; }
    public int UnIncludeGoldTicket { get => pending.GetValueOrDefault(Ids.GoldTicket); set => pending[Ids.GoldTicket] = value; }
    public int UnIncludeHonorPoint { get => pending.GetValueOrDefault(Ids.HonorPoints); set => pending[Ids.HonorPoints] = value; }
    public int UnIncludeTournamentTicket { get => pending.GetValueOrDefault(Ids.TournamentTicket); set => pending[Ids.TournamentTicket] = value; }
    public int UnIncludeAvatarLeaderboardTicket { get => pending.GetValueOrDefault(Ids.AvatarLeaderboardTicket); set => pending[Ids.AvatarLeaderboardTicket] = value; }
    public int UnIncludeRenovation { get => pending.GetValueOrDefault(Ids.Renovation); set => pending[Ids.Renovation] = value; }
    public int UnIncludeWishingCOINS { get => pending.GetValueOrDefault(Ids.WishingCOINS); set => pending[Ids.WishingCOINS] = value; }
    public int UnIncludeTimeLimitedLevelTicket { get => pending.GetValueOrDefault(Ids.TimeLimitedLevelTicket); set => pending[Ids.TimeLimitedLevelTicket] = value; }
    public int UnIncludeCrystal { get => pending.GetValueOrDefault(Ids.ActivityTrade_26); set => pending[Ids.ActivityTrade_26] = value; }
    public int UnIncludeKey { get => pending.GetValueOrDefault(Ids.ChallengeKey); set => pending[Ids.ChallengeKey] = value; }
    public int UnIncludeJetton { get => pending.GetValueOrDefault(Ids.Jetton); set => pending[Ids.Jetton] = value; }
    public int UnIncludeDices { get => pending.GetValueOrDefault(Ids.Dice); set => pending[Ids.Dice] = value; }

    public int ShowStar => Stars - UnIncludeStar;
    public int ShowCoin => Coins - UnIncludeCoin;
    public int ShowFlower => Flowers - UnIncludeFlower;
    public int ShowCrowns => Crowns - UnIncludeCrown;
    public int ShowACoins => ACoins - UnIncludeACoin;
    public int ShowOrnaments => Ornaments - UnIncludeOrnament;
    public int ShowGoldTicket => GoldTickets - UnIncludeGoldTicket;
    public int ShowHonorPoint => HonorPoints - UnIncludeHonorPoint;
    public int ShowTournamentTicket => TournamentTicket - UnIncludeTournamentTicket;
    public int ShowAvatarLeaderboardTicket => AvatarLeaderboardTicket - UnIncludeAvatarLeaderboardTicket;
    public int ShowRenovation => Renovation - UnIncludeRenovation;
    public int ShowWishingCOINS => WishingCOINS - UnIncludeWishingCOINS;
    public int ShowTimeLimitedLevelTicket => TimeLimitedLevelTicket - UnIncludeTimeLimitedLevelTicket;
    public int ShowCrystal => Crystal - UnIncludeCrystal;
    public int ShowKey => ChallengeKey - UnIncludeKey;
    public int ShowJetton => Jetton - UnIncludeJetton;
    public int ShowDices => Dices - UnIncludeDices;
}
