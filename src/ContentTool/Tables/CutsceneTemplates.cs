using System.Globalization;

namespace Petalwheel.ContentTool;

/// <summary>Makes the cutscenes of the tasks: where to look, what has been built, whether its look is chosen now, and who says what.</summary>
static class CutsceneTemplates
{
    const int BegunGroups = 5000;

    public static void Write(Villa villa, string content, TableFiles files)
    {
        var groups = SourceSheet.Read(content, "story").Rows.Select(static line => line.Int("group")).ToHashSet();
        foreach (var task in villa.Tasks)
        {
            var path = $"Cutscenes/{villa.RoomOfTask(task.Id).Chapter}/{(task.IsSide ? "T_side_task" : "T_task")}{task.Id}";
            var piece = villa.Furniture.First(piece => piece.Object == task.Object);
            var choice = piece.Tasks[^1] == task.Id ? $"<Change of=\"Story/Villa/Choice\" SkinId=\"{piece.Skin}\"/>" : "<Remove of=\"Story/Villa/Choice\"/>";
            Add(path, "TaskDone", task.Id, $"\n  <Change of=\"Story/Villa/Built\" taskId=\"{task.Id}\"/>\n  {choice}");
            if (task.Seconds > 0)
                Add(path + "_s", "TaskBegun", task.Id + BegunGroups, "");

            void Add(string name, string kind, int group, string more)
            {
                var camera = piece.Camera;
                var view = string.Create(CultureInfo.InvariantCulture, $"place=\"{camera[0]} {camera[1]} {camera[2]}\" viewSize=\"{camera[3]}\"");
                var talk = groups.Contains(group) ? $"<Change of=\"Story/People/Talk\" DialogId=\"{group}\"/>" : "<Remove of=\"Story/People/Talk\"/>";
                files.Add(name + ".xml", $"<Cutscene base=\"Cutscenes/{kind}\">\n  <Change of=\"Story/Villa/View\" {view}/>{more}\n  {talk}\n</Cutscene>\n");
            }
        }
    }
}
