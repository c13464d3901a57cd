namespace Petalwheel.Map;

/// <summary>Scenes whose outcome stays in the villa as long as their task is the next one of the story: a ladder that somebody has left.</summary>
static class StandingScenes
{
    const double LeaveSeconds = 0.4;

    static readonly LoopLocal<List<Cutscene>> scenes = new(static () => []);

    /// <summary>Puts up those of the next task, if it waits in this area, in place of the last ones.</summary>
    public static void Renew(MapViewRoot root)
    {
        FadeAway();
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

    /// <summary>What has changed when a task began stays so while it is being built.</summary>
    public static void ReplayBegun(MapViewRoot root)
    {
        foreach (var task in DataManager.taskInfo.GetBuildingTasks().Select(static id => Table.Task.Get(id)!))
        {
            if (task.AreaID == root.Area && CutsceneManager.Has(task.StartBuild))
                CutsceneManager.Replay(task.StartBuild);
        }
    }

    /// <summary>What is carried off before the player's eyes does not vanish at once.</summary>
    static void FadeAway()
    {
        foreach (var scene in scenes.Value.Where(static scene => scene.Exists()))
        {
            scene.Object.GetAllBelow<Visual>().ForEach(static visual => visual.FadeTo(0, LeaveSeconds));
            scene.Loop.Routines.After(LeaveSeconds, () => CutsceneManager.GiveBack(scene), scene);
        }

        scenes.Value.Clear();
    }

    public static void Clear()
    {
        foreach (var scene in scenes.Value.Where(static scene => scene.Exists()))
            CutsceneManager.GiveBack(scene);

        scenes.Value.Clear();
    }
}
