namespace Petalwheel.Tables;

public sealed class TableDialog : TableRow<TableDialog, int>
{
    public int GroupId { get; private set; }
    public int Index { get; private set; }
    [Row(typeof(TableRole))] public string RoleId { get; private set; } = "";
    public int Position { get; private set; }
    public int Stranger { get; private set; }
    public string RoleEmoj { get; private set; } = "";
    [Text] public string Content { get; private set; } = "";
    [Row(typeof(TableTask))] public int ActiveTask { get; private set; }
    public Dictionary<string, string> ActorAnim { get; private set; } = [];

    /// <summary>Makes the file current that holds the lines of a group.</summary>
    public void SpecifyFileWithGroupID(int group) => SpecifyFile(FileOf(group));

    /// <summary>The file in which the lines of a group are looked for; none from 40000 on.</summary>
    public static string FileOf(int group) => group switch
    {
        < 0 => "Dialog_New",
        < 20000 => "Dialog_1",
        < 30000 => "Dialog_2",
        < 40000 => "Dialog_3",
        _ => "",
    };
}
