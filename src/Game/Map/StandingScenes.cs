using Petalwheel.Story;

namespace Petalwheel.Map;

/// <summary>Scenes whose outcome stays in the villa as long as their task is the next one of the story: a ladder that somebody has left.</summary>
static class StandingScenes
{
    static readonly LoopLocal<List<Cutscene>> scenes = new(static () => []);

    /// <summary>Puts up those of the next task, if it waits in this area, in place of the last ones.</summary>
    public static void Renew(MapViewRoot root)
    {
        Clear();
        if (SceneLoadManager.Instance.isInTestScene || Table.Task.Get(TaskInfo.NextMainTaskID()) is not { } next || next.AreaID != root.Area)
            return;

        foreach (var name in Table.TaskDependency.Get($"{next.Id}")?.depCutId ?? [])
        {
            if (CutsceneManager.PutUp(name) is not { } scene)
            {
                Log.Error("加载Dependency剧情失败！ " + name);
                continue;
            }

            scene.Object.SetParent(root.Object, keepWorldPlace: false);
            scenes.Value.Add(scene);
        }
    }

    public static void Clear()
    {
        foreach (var scene in scenes.Value.Where(static scene => scene.Exists()))
            CutsceneManager.GiveBack(scene);

        scenes.Value.Clear();
    }
}
