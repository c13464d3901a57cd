/*
 * Holds constant texts used as keys, so that code reading and writing a value can share one
 * spelling.
 */
namespace Petalwheel.Player;

public static class PrefKeys
{
    public const string CurrentLevel = "CurrentLevel";
    public const string Star = "Star";
    public const string Coin = "Coin";
    public const string Flower = "Flower";
    /// <summary>
    /// The text ends in 1 although the constant's name does not, so a key typed from the name would
    /// miss the stored value.
    /// </summary>
    public const string Common_LevelProgress = "Common_LevelProgress1";
    public const string Daily_LevelProgress = "Daily_LevelProgress";
    public const string Common_ExtraWordProgress = "Common_ExtraWordProgress";
    public const string Daily_ExtraWordProgress = "Daily_ExtraWordProgress";
    public const string Hint_Cost = "hint_cost";
    public const string DirectedHint_Cost = "directedhint_cost";
    public const string MultiHint_Cost = "multihint_cost";
    public const string PropsDiscountData = "PropsDiscountData";
    public const string MultiHint_Unlock = "MultiHint_Unlock";
}
