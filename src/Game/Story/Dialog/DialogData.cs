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

    /// <summary>The clothes in which a figure in the middle of the stage appears.</summary>
    public string RoleSkinName { get; init; } = "";

    /// <summary>So much higher a figure at the side or in the middle stands.</summary>
    public float offset { get; init; }

    /// <summary>What can be chosen after the line: the group it leads to, the goods it costs and how many; and what the buttons say.</summary>
    public IReadOnlyList<Triangle<int, int, int>> SelectBtnData { get; init; } = [];
    public IReadOnlyList<string> SelectBtnContent { get; init; } = [];

    /// <summary>The clip that begins with this line.</summary>
    public string cutSceneName { get; init; } = "";
    public ChoiceType choiceType { get; init; }

    /// <summary>A message in a chat.</summary>
    public bool isText { get; init; }

    /// <summary>It was read before and is only shown again.</summary>
    public bool isHistory { get; set; }

    public bool isPositionWithRole => Position is DialogPosition.Left or DialogPosition.Right or DialogPosition.Spot;

    public bool hasSelection => !isHistory && SelectBtnData.Count > 0 && SelectBtnData.Count == SelectBtnContent.Count;

    /// <summary>The lines of a group of a story with choices, in the order of the table.</summary>
    public static List<DialogData> getDialogACList(int tGroupID) => Table.Choice.GetChoiceListByGroupID(tGroupID).ConvertAll(Of);

    /// <summary>Lines of such a story by their ids; one that the story no longer has is left out.</summary>
    public static List<DialogData> getDialogACListWithIDs(List<int> pIDs) => [.. pIDs.Select(Table.Choice.GetChoiceByID).OfType<TableChoice>().Select(Of)];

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

    static DialogData Of(TableChoice row)
    {
        var position = (DialogPosition)row.Position;
        return new DialogData
        {
            Id = row.Id,
            GroupId = row.GroupId,
            Index = row.Index,
            RoleId = $"{row.RoleId}",
            Position = row.RoleId == 0 && position < DialogPosition.Phone ? DialogPosition.Middle : position,
            RoleSkinName = row.RoleSkinName == "" ? "normal" : row.RoleSkinName,
            RoleEmoj = row.RoleEmoj,
            offset = row.Offset,
            Content = row.Content,
            SelectBtnData = row.SelectBtnData,
            SelectBtnContent = row.SelectBtnContent,
            cutSceneName = row.CutSceneName,
            choiceType = (ChoiceType)row.Type,
            isText = row.IsText == 1,
        };
    }
}
