/*
 * Works the testers' scene for cutscenes as a tester would: jumps to a task, plays its scene,
 * stops it and plays one from another chapter. Storage, screens and area are set up before the
 * scene is loaded.
 */
using Petalwheel.Boot;
using Petalwheel.Map;
using Petalwheel.Story;

namespace Petalwheel.Tests.DevTools;

public sealed class CutsceneTestTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Testers_jump_to_a_task_and_play_its_scene()
    {
        StorageManager.Instance.Init();
        game.Screens.Object.Get<UICommonLogic>()!.Init();
        AreaManager.Instance.init();
        SceneLoadManager.Instance.LoadScene(SceneName.TestScene);
        Arrive();
        Write("Task", "10008");
        game.Press("Controls/Jump");
        Arrive();
        Assert.Equal("10008", game.Find("Controls/Task").Get<Input>()!.Value);

        Write("Cutscene", "10008");
        game.Press("Controls/Play");
        Assert.Equal(("T_task10008", false), (CutsceneManager.MainCutsene, game.Find("Controls").Active));

        CutsceneManager.Stop();
        // Stopping brings back the controls and not the game's main view.
        Assert.True(game.Find("Controls").Active);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIMainGameView));

        const string ofAnotherChapter = "10050";
        Write("Cutscene", ofAnotherChapter);
        game.Press("Controls/Play");
        Assert.Equal("T_task" + ofAnotherChapter, CutsceneManager.MainCutsene);
    }

    void Arrive()
    {
        game.Arrive();
        game.Run(1);
        // Jump arrives in the scene anew, so Root, below which Find and Press look, must be taken
        // again after each arrival.
        game.Root = game.Loop.Scenes.Find(SceneName.TestScene)!.Roots[0];
    }

    void Write(string input, string text) => game.Find("Controls/" + input).Get<Input>()!.Value = text;
}
