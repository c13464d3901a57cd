namespace Petalwheel.Story;

/// <summary>Where a line is spoken.</summary>
public enum DialogPosition { Middle, Left, Right, Spot, Inner, Phone, Text }

/// <summary>One line of a dialogue.</summary>
public sealed record DialogData
{
    public int Id { get; init; }

    /// <summary>Lines of one group are shown together, in the order of their index.</summary>
    public int GroupId { get; init; }
    public int Index { get; init; }

    /// <summary>Who speaks; "1" is the heroine.</summary>
    public string RoleId { get; init; } = "";
    public DialogPosition Position { get; init; }

    /// <summary>1 shows only a shadow of the speaker.</summary>
    public int Stranger { get; init; }

    /// <summary>The mood, which is the name of an animation.</summary>
    public string RoleEmoj { get; init; } = "";

    /// <summary>A key of the language table.</summary>
    public string Content { get; init; } = "";

    /// <summary>A task that is announced with the line.</summary>
    public int ActiveTask { get; init; }

    /// <summary>What people of the villa do meanwhile.</summary>
    public IReadOnlyDictionary<string, string> ActorAnim { get; init; } = new Dictionary<string, string>();

    public bool isPositionWithRole => Position is DialogPosition.Left or DialogPosition.Right or DialogPosition.Spot;

    /// <summary>The lines of a group, as the table has them.</summary>
    public static List<DialogData> getDialogList(int groupId)
    {
        Table.Dialog.SpecifyFileWithGroupID(groupId);
        return getListFromTableDialog(groupId);
    }

    /// <summary>The same from the file that is current.</summary>
    public static List<DialogData> getListFromTableDialog(int groupId) => Table.Dialog.GetAll().FindAll(row => row.GroupId == groupId).ConvertAll(static row => new DialogData
    {
        Id = row.Id,
        GroupId = row.GroupId,
        Index = row.Index,
        RoleId = row.RoleId,
        Position = (DialogPosition)row.Position,
        Stranger = row.Stranger,
        RoleEmoj = row.RoleEmoj,
        Content = row.Content,
        ActiveTask = row.ActiveTask,
        ActorAnim = row.ActorAnim,
    });
}
