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
    public static string getCutscenePath(string tCutsceneName) => PathOf(tCutsceneName, DataManager.taskInfo.curChapterID);

    /// <summary>Testers play the scenes of every chapter, wherever they are in the story.</summary>
    public static string getCutscenePathForTest(string tCutsceneName) =>
        PathOf(tCutsceneName, TaskOf(tCutsceneName)?.Chapter ?? DataManager.taskInfo.curChapterID);

    /// <summary>The chapter of the paid story that has this scene; empty when none has.</summary>
    public static string getPayTaskChapter(string tCutsceneName) =>
        TaskOf(tCutsceneName) is { } task && TaskInfo.isPayTask(task) ? $"{task.Chapter}" : "";

    static TableTask? TaskOf(string cutscene) => Table.Task.GetAll().Find(task => task.StartBuild == cutscene || task.EndBuild == cutscene);

    static string PathOf(string name, int chapter) => $"{MapCutscenePath}{FolderOf(name, chapter)}/{name}";

    static string FolderOf(string name, int chapter) =>
        name.StartsWith("T_h", StringComparison.Ordinal) ? FirstChapterFolder
        : name.StartsWith("T_f", StringComparison.Ordinal) ? getPayTaskChapter(name)
        : name.StartsWith("C_", StringComparison.Ordinal) ? "C"
        : name.StartsWith("R_", StringComparison.Ordinal) ? "R"
        : $"{chapter}";
}
