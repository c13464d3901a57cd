/*
 * Describes one piece of clothing: what it costs, when it unlocks, what it conflicts with, and how
 * it is drawn and animated. Other tables are referred to by key, and the Row attribute names the
 * table meant.
 */
namespace Petalwheel.Tables;

public sealed class TableDress : TableRow<TableDress, int>
{
    public string RoleId { get; private set; } = "";
    public int CurrencyType { get; private set; }
    public int Price { get; private set; }
    /// <summary>
    /// Column makes it from a text cell through string2Triangle_int_int_int; until then an empty
    /// Goods stands here instead of null.
    /// </summary>
    public Goods RepeatedReward { get; private set; } = new();
    [Text] public string Name { get; private set; } = "";
    [Picture("Avatar/AvatarIcons/{0}")] public string Icon { get; private set; } = "";
    public string[] ActorModelPath { get; private set; } = [];
    public bool IsVisible { get; private set; }
    public string Mark { get; private set; } = "";
    public int AvatarPartID { get; private set; }
    [Condition] public int UnlockCondition { get; private set; }
    /// <summary>
    /// Both conflict lists hold strings here, while TableAvatarAnimationConfig holds ints, so
    /// comparing the two needs a conversion.
    /// </summary>
    public string[] ConflictAvatarPartIDs { get; private set; } = [];
    public string[] ConflictAvatarIDs { get; private set; } = [];
    public int Rank { get; private set; }
    public string[] AvatarMaterial { get; private set; } = [];
    public float ShadowOffset { get; private set; }
    /// <summary>
    /// Refers to rows of this same table, so whoever follows it from child to child must expect
    /// further children.
    /// </summary>
    [Row(typeof(TableDress))] public int[] ChildId { get; private set; } = [];
    [Row(typeof(TableDressCamera))] public int AvatarCameraId { get; private set; }
    public string AvatarWithAnimationName { get; private set; } = "";
    public string SpinePath { get; private set; } = "";
    public string SpineSkinName { get; private set; } = "";
    public int AvatarSize { get; private set; }
    [Row(typeof(TableAvatarAnimationConfig))] public int IdleAnimID { get; private set; }
    [Row(typeof(TableAvatarAnimationConfig))] public int[] SpecAnimId { get; private set; } = [];
    public string AvatarFXPath { get; private set; } = "";
    public string AvatarFXParentName { get; private set; } = "";
    /// <summary>
    /// Any number of floats fits, and the array is empty by default, so look at the length before
    /// taking coordinates from it.
    /// </summary>
    public float[] AvatarFXLocalPosition { get; private set; } = [];
    public float[] AvatarFXLocalRotation { get; private set; } = [];
    [Text] public string BuySuitDescription { get; private set; } = "";
}
