/*
 * Holds a single record of whole numbers, which start at 0, with no key type as the row tables
 * have. A getter hands its own backing field to Read by reference, so Read runs on every access
 * and can replace the field before the value goes out. The setters are private, so other classes
 * can only read.
 */
namespace Petalwheel.Tables;

public sealed class TableUnlockConfig : TableRecord<TableUnlockConfig>
{
    public int MainUI_Play { get => Read(ref field); private set; }
    public int MainUI_Mission { get => Read(ref field); private set; }
    public int MainUI_SignIn { get => Read(ref field); private set; }
    public int MainUI_ExchangeShop { get => Read(ref field); private set; }
    public int MainUI_SkinShop { get => Read(ref field); private set; }
    public int MainUI_DailyChallenge { get => Read(ref field); private set; }
    public int MainUI_Mail { get => Read(ref field); private set; }
    public int MainUI_Award { get => Read(ref field); private set; }
    public int MainUI_Activity { get => Read(ref field); private set; }
    public int Hint_Open_Level { get => Read(ref field); private set; }
    public int DirectHint_Open_Level { get => Read(ref field); private set; }
    public int MultiHint_Open_Level { get => Read(ref field); private set; }
    public int WatchVideo_Open_Level { get => Read(ref field); private set; }
    /// <summary>
    /// Has a field apart from MainUI_ExchangeShop, so a change to one leaves the other as it is;
    /// the same goes for the two SkinShop columns.
    /// </summary>
    public int MainUI_Unlock_ExchangeShop { get => Read(ref field); private set; }
    public int MainUI_Unlock_SkinShop { get => Read(ref field); private set; }
    public int MainUI_Unlock_Fire { get => Read(ref field); private set; }
    public int Ads_Unlock_Level { get => Read(ref field); private set; }
    public int FbFans_Unlock_Level { get => Read(ref field); private set; }
    public int ComboHint_Open_Level { get => Read(ref field); private set; }
    public int MainUI_Avatar { get => Read(ref field); private set; }
    public int MainUI_Furniture { get => Read(ref field); private set; }
    public int CommonLevelFirstShowExtraWordLvl { get => Read(ref field); private set; }
    public int CommonLevelFirstShowFlowerComboLvl { get => Read(ref field); private set; }
    /// <summary>
    /// By its name this takes the id of a condition, so it can't be compared with a level as the
    /// Level and Lvl columns can.
    /// </summary>
    public int CharacterStoryButtonUnLockConditionID { get => Read(ref field); private set; }
}
