using System.Globalization;

namespace Petalwheel.ContentTool;

/// <summary>Makes the cutscenes of the tasks: where to look, what has been built, and who says what.</summary>
static class CutsceneTemplates
{
    const int BegunGroups = 5000;

    public static void Write(Villa villa, string content, TableFiles files)
    {
        var groups = SourceSheet.Read(content, "story").Rows.Select(static line => line.Int("group")).ToHashSet();
        foreach (var task in villa.Tasks)
        {
            var path = $"Cutscenes/{villa.RoomOfTask(task.Id).Chapter}/{(task.IsSide ? "T_side_task" : "T_task")}{task.Id}";
            Add(path, "TaskDone", task.Id, $"\n  <Change of=\"Story/Villa/Built\" taskId=\"{task.Id}\"/>");
            if (task.Seconds > 0)
                Add(path + "_s", "TaskBegun", task.Id + BegunGroups, "");

            void Add(string name, string kind, int group, string more)
            {
                var camera = villa.Furniture.First(piece => piece.Object == task.Object).Camera;
                var view = string.Create(CultureInfo.InvariantCulture, $"place=\"{camera[0]} {camera[1]} {camera[2]}\" viewSize=\"{camera[3]}\"");
                var talk = groups.Contains(group) ? $"<Change of=\"Story/People/Talk\" DialogId=\"{group}\"/>" : "<Remove of=\"Story/People/Talk\"/>";
                files.Add(name + ".xml", $"<Cutscene base=\"Cutscenes/{kind}\">\n  <Change of=\"Story/Villa/View\" {view}/>{more}\n  {talk}\n</Cutscene>\n");
            }
        }
    }
}
