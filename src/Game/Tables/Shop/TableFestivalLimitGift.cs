/*
 * Describes a limited gift per row: the TableStore row behind it, its condition and duration, and
 * the texts, pictures and camera numbers to show it with.
 */
namespace Petalwheel.Tables;

public sealed class TableFestivalLimitGift : TableRow<TableFestivalLimitGift, int>
{
    [Row(typeof(TableStore))] public int StoreId { get; private set; }
    public string LockName { get; private set; } = "";
    /// <summary>
    /// One cell names two pictures: spring stands for both spring_bg and spring_thing in the same
    /// folder.
    /// </summary>
    [Picture("UIs/ActivityUIs/FestivalLimitGift/{0}_bg", "UIs/ActivityUIs/FestivalLimitGift/{0}_thing")] public string BG { get; private set; } = "";
    [Text] public string Title { get; private set; } = "";
    [Text] public string Des { get; private set; } = "";
    [Text] public string Corner { get; private set; } = "";
    [Picture("Texture/Activity/FestivalLimitGift/{0}")] public string Icon { get; private set; } = "";
    public int ActyId { get; private set; }
    /// <summary>
    /// A number of 0 or less names no condition.
    /// </summary>
    [Condition] public int ConditionId { get; private set; }
    /// <summary>
    /// Settles how CD is to be read: as a rest between gifts when true, as a number of purchases
    /// when false.
    /// </summary>
    public bool IsLocal { get; private set; }
    public int Rank { get; private set; }
    public int Duration { get; private set; }

    /// <summary>The rest of a local gift before it comes again; for one of the server, how often it can be bought.</summary>
    public int CD { get; private set; }

    public bool IsPreview { get; private set; }
    public string[] HideList { get; private set; } = [];
    public float[] CamPosSize { get; private set; } = [];
    public string ShowUIName { get; private set; } = "";
}
