namespace Petalwheel.Map;

/// <summary>Where the parts of the map lie.</summary>
public static class MapConst
{
    public const string MapRootPath = "MapRoots/", MapDefaultRoot = "MapRoot", MapActorPath = "Actors/", MapObjectPath = "MapRooms/", MapStaticPath = "MapStatics/";
    public const string MapCutscenePath = "Cutscenes/";

    const string FirstChapterFolder = "10001";

    public static string getMapRootPath(string pRootName) => $"{MapRootPath}{pRootName}/{pRootName}";
    public static string getMapPath(string pRootName) => $"{MapObjectPath}{pRootName}/";

    public static string getActorPath(string tModelID) => $"{getActorDirectoryPath(tModelID)}/{tModelID}";
    public static string getActorDirectoryPath(string tModelID) => $"{MapActorPath}{tModelID.Split('_')[0]}s/{tModelID}";

    /// <summary>By the beginning of the name: scenes of rooms and events, paid stories, choices, remarks, and all others in the folder of the present chapter.</summary>
    public static string getCutscenePath(string tCutsceneName) => $"{MapCutscenePath}{FolderOf(tCutsceneName)}/{tCutsceneName}";

    /// <summary>The chapter of the paid story that has this scene; empty when none has.</summary>
    public static string getPayTaskChapter(string tCutsceneName) =>
        Table.Task.GetAll().Find(task => TaskInfo.isPayTask(task) && (task.StartBuild == tCutsceneName || task.EndBuild == tCutsceneName)) is { } task ? $"{task.Chapter}" : "";

    static string FolderOf(string name) =>
        name.StartsWith("T_h", StringComparison.Ordinal) ? FirstChapterFolder
        : name.StartsWith("T_f", StringComparison.Ordinal) ? getPayTaskChapter(name)
        : name.StartsWith("C_", StringComparison.Ordinal) ? "C"
        : name.StartsWith("R_", StringComparison.Ordinal) ? "R"
        : $"{DataManager.taskInfo.curChapterID}";
}
