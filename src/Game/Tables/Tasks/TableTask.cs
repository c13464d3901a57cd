/*
 * A task of the story, with what it costs, how long it builds and what closing it brings; the
 * award, discount and hurry screens read it by task number.
 */
namespace Petalwheel.Tables;

public sealed class TableTask : TableRow<TableTask, int>
{
    public int Type { get; private set; }
    public int Chapter { get; private set; }
    [Row(typeof(TableTask))] public int[] Active { get; private set; } = [];
    public int GroupPre { get; private set; }
    public int AreaID { get; private set; }
    public string Icon { get; private set; } = "";
    /// <summary>
    /// The price in stars, and the most that StarDiscount can take off.
    /// </summary>
    public int Star { get; private set; }
    public int CurrencyType { get; private set; }
    public int BuildTime { get; private set; }
    /// <summary>
    /// The coins UIFinishTask asks for skipping the wait.
    /// </summary>
    public int SpeedUp { get; private set; }
    public string StartBuild { get; private set; } = "";
    public string EndBuild { get; private set; } = "";
    [Text] public string TaskName { get; private set; } = "";
    public string TaskShortName { get; private set; } = "";
    [Row(typeof(TableMail))] public int TaskMail { get; private set; }
    public float[] CamPosSize { get; private set; } = [];
    /// <summary>
    /// Above 0, it makes ChapterAwardInfo offer this gift once the task is finished.
    /// </summary>
    [Row(typeof(TableGift))] public int chapterGift { get; private set; }
    public bool SkipDialog { get; private set; }
}
