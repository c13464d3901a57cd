// The game itself calls nothing in this folder: it stays for its names.

namespace Petalwheel.Player;

/// <summary>What the player has of a currency says <see cref="GetGoodsCount"/>; what is still in flight, the top bar knows.</summary>
public sealed partial class UserInfo
{
    /// <summary>
    /// Reading a currency that has no entry in pending gives 0, so nothing has to be registered
    /// first. Setting replaces the stored amount and does not add to it: a caller with 5 more on
    /// their way writes += 5, which turns a missing entry into 5 and 20 into 25.
    /// </summary>
    public int UnIncludeCrown { get => pending.GetValueOrDefault(Ids.Crown); set => pending[Ids.Crown] = value; }
    public int UnIncludeACoin { get => pending.GetValueOrDefault(Ids.ACoin); set => pending[Ids.ACoin] = value; }
    public int UnIncludeOrnament { get => pending.GetValueOrDefault(Ids.Ornament); set => pending[Ids.Ornament] = value; }
    public int UnIncludeGoldTicket { get => pending.GetValueOrDefault(Ids.GoldTicket); set => pending[Ids.GoldTicket] = value; }
    public int UnIncludeTournamentTicket { get => pending.GetValueOrDefault(Ids.TournamentTicket); set => pending[Ids.TournamentTicket] = value; }
    public int UnIncludeAvatarLeaderboardTicket { get => pending.GetValueOrDefault(Ids.AvatarLeaderboardTicket); set => pending[Ids.AvatarLeaderboardTicket] = value; }
    public int UnIncludeRenovation { get => pending.GetValueOrDefault(Ids.Renovation); set => pending[Ids.Renovation] = value; }
    public int UnIncludeWishingCOINS { get => pending.GetValueOrDefault(Ids.WishingCOINS); set => pending[Ids.WishingCOINS] = value; }
    public int UnIncludeTimeLimitedLevelTicket { get => pending.GetValueOrDefault(Ids.TimeLimitedLevelTicket); set => pending[Ids.TimeLimitedLevelTicket] = value; }
    /// <summary>
    /// Crystals are kept under Ids.ActivityTrade_26, so code that reaches pending by goods number
    /// must use that one.
    /// </summary>
    public int UnIncludeCrystal { get => pending.GetValueOrDefault(Ids.ActivityTrade_26); set => pending[Ids.ActivityTrade_26] = value; }
    public int UnIncludeKey { get => pending.GetValueOrDefault(Ids.ChallengeKey); set => pending[Ids.ChallengeKey] = value; }
    public int UnIncludeDices { get => pending.GetValueOrDefault(Ids.Dice); set => pending[Ids.Dice] = value; }

    /// <summary>
    /// What the player owns less what is still pending: 50 owned with 20 pending reads 30, and
    /// setting pending back to 0 brings it to 50. It is worked out at each read and nothing stops
    /// it at zero, so pending has to stay within the count.
    /// </summary>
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

    /// <summary>
    /// Having the key is enough; the value stored with the skin is not looked at.
    /// </summary>
    public bool IsSetSkin(int skin) => Save.Skins.ContainsKey(skin);
    public StorageDictionary<int, int> ExistProfile => Save.ExistProfile;
    public StorageList<int> ExistPaidCutScene => Save.ExistPaidCutScene;

    /// <summary>The paid stories by their tasks' types.</summary>
    public List<int> GetAllPaidCutscene
    {
        get
        {
            var types = new List<int>();
            // Where runs lazily, so a scene is checked against the types that this same loop has
            // added before it: 7, 7, 9 gives 7, 9 when none of them is FirstPaidScene. Making a
            // list of the query before the loop would let the second 7 through.
            foreach (var scene in Save.ExistPaidCutScene.Where(scene => !types.Contains(scene)))
                types.Add(scene == FirstPaidScene ? TaskTypeOfFirstPaidScene : scene);

            return types;
        }
    }

    /// <summary>
    /// Goods of another kind give false even when their item number equals that of an owned
    /// profile.
    /// </summary>
    public bool IsExistProfile(Goods t) => t.Kind == Ids.Profile && IsExistProfile(t.Item);
    public StorageList<string> Purchased => Save.Purchased;
    public StorageList<int> hasShowAnn => Save.hasShowAnn;
    public StorageDictionary<int, ChoiceDialogData> ChoiceDialogCutsceneData => Save.ChoiceDialogCutsceneData;
    public void RecordShowAnn(int annId) => AddOnce(Save.hasShowAnn, annId);
    public int GetOnlineDay() => StorageManager.Account.OnlineDay;
    /// <summary>
    /// A goods number of 0 or below counts as no goods: the answer is then 0 and GetGoodsCount is
    /// not called.
    /// </summary>
    public int GetMoneyByTaskCurrencyType(int currencyType) => GetGoodsIDByTaskCurrencyType(currencyType) is > 0 and var goods ? GetGoodsCount(goods) : 0;
}
