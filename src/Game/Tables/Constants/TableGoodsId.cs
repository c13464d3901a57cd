/*
 * Gives names to the ids of goods, so that other code can write Coin or Dice instead of a bare
 * number. The ids are properties of a record and not constants, so they cannot serve as case
 * labels or attribute arguments; compare them with == instead. As in TableGameConst, getters go
 * through the inherited Read and setters are private.
 */
namespace Petalwheel.Tables;

public sealed class TableGoodsId : TableRecord<TableGoodsId>
{
    /// <summary>
    /// An id and not an amount: the coins a player begins with are in TableGameConst.defaultCoin.
    /// </summary>
    public int Coin { get => Read(ref field); private set; }
    public int Star { get => Read(ref field); private set; }
    public int Flower { get => Read(ref field); private set; }
    public int Crown { get => Read(ref field); private set; }
    public int ACoin { get => Read(ref field); private set; }
    public int Card { get => Read(ref field); private set; }
    public int GoldTicket { get => Read(ref field); private set; }
    public int HonorPoints { get => Read(ref field); private set; }
    public int Ornament { get => Read(ref field); private set; }
    public int TournamentTicket { get => Read(ref field); private set; }
    public int AvatarLeaderboardTicket { get => Read(ref field); private set; }
    public int Renovation { get => Read(ref field); private set; }
    public int WishingCOINS { get => Read(ref field); private set; }
    public int TimeLimitedLevelTicket { get => Read(ref field); private set; }
    /// <summary>
    /// The hint ids are not in one block, since NoInterstitialAd stands between AppointedHint and
    /// ComboHint. Go by name, not by position.
    /// </summary>
    public int MultiHint { get => Read(ref field); private set; }
    public int RandomHint { get => Read(ref field); private set; }
    public int AppointedHint { get => Read(ref field); private set; }
    public int NoInterstitialAd { get => Read(ref field); private set; }
    public int ComboHint { get => Read(ref field); private set; }
    public int ActivityTrade { get => Read(ref field); private set; }
    public int DinnerParty { get => Read(ref field); private set; }
    /// <summary>
    /// The first of a series has no number, so ActivityTrade comes before ActivityTrade_2. They are
    /// separate properties, not an array, so choosing one by number needs a mapping in code.
    /// </summary>
    public int ActivityTrade_2 { get => Read(ref field); private set; }
    public int DinnerParty_2 { get => Read(ref field); private set; }
    public int ActivityTrade_3 { get => Read(ref field); private set; }
    public int ActivityTrade_4 { get => Read(ref field); private set; }
    public int ActivityTrade_5 { get => Read(ref field); private set; }
    public int ActivityTrade_6 { get => Read(ref field); private set; }
    public int ActivityTrade_7 { get => Read(ref field); private set; }
    public int ActivityTrade_8 { get => Read(ref field); private set; }
    /// <summary>
    /// TableGameConst has GoBack and AddStep without the prefix; those are settings, these are ids.
    /// </summary>
    public int UpStepGoBack { get => Read(ref field); private set; }
    public int UpStepAddStep { get => Read(ref field); private set; }
    public int PaletteRandomHint { get => Read(ref field); private set; }
    public int PaletteLetterColorHint { get => Read(ref field); private set; }
    public int PaletteWordColorHint { get => Read(ref field); private set; }
    /// <summary>
    /// The numbering jumps from 8 to 26, so code that counts upwards through the suffixes would
    /// miss this one.
    /// </summary>
    public int ActivityTrade_26 { get => Read(ref field); private set; }
    public int ChallengeKey { get => Read(ref field); private set; }
    public int Jetton { get => Read(ref field); private set; }
    public int Dice { get => Read(ref field); private set; }
    /// <summary>
    /// Not to be confused with TableGameConst.SkinType, which is a separate value in another
    /// record.
    /// </summary>
    public int Skin { get => Read(ref field); private set; }
    public int Gift { get => Read(ref field); private set; }
    public int Profile { get => Read(ref field); private set; }
    public int Avatar { get => Read(ref field); private set; }
    public int PaidCutScene { get => Read(ref field); private set; }
    public int BattlePass { get => Read(ref field); private set; }
    /// <summary>
    /// A new id needs a property in this form, with the getter going through Read, to behave like
    /// the others.
    /// </summary>
    public int Chapter { get => Read(ref field); private set; }
}
