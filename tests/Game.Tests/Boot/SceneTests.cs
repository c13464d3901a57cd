/*
 * Drives scene changes through SceneLoadManager in a TestGame that knows two tiny scenes, each
 * with one root object that carries a Stop. The constructor registers them, Go asks for a change
 * and runs frames until it is over, and Stop writes what it is told into steps, which a test can
 * compare. Tests that must look into the middle of a change call ChangeScene themselves.
 */
using Petalwheel.Boot;

namespace Petalwheel.Tests.Boot;

public sealed class SceneTests : IDisposable
{
    /// <summary>
    /// Static, because the Stops are made from the scene's XML and hold no reference to the test.
    /// </summary>
    static readonly LoopLocal<List<string>> steps = new(static () => []);

    readonly TestGame game = new();

    public SceneTests()
    {
        StorageManager.Instance.Init();
        // The class has to be known before a scene is loaded, or the Stop element in the XML could
        // not be turned into a component.
        game.Loop.Assets.Classes.Add(typeof(Stop));
        foreach (var scene in (string[])[SceneName.MapScene, SceneName.GamePlayScene])
            game.Loop.Assets.Add($"Scenes/{scene}.xml", $"""<Scene><Object name="{scene}"><Stop/></Object></Scene>""");

        _ = game.Screens;
    }

    static SceneLoadManager Scenes => SceneLoadManager.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_villa_is_made_once_and_a_level_each_time()
    {
        Go(SceneName.MapScene);
        Go(SceneName.GamePlayScene, PlayType.COMMON);
        Go(SceneName.MapScene);
        Go(SceneName.GamePlayScene, PlayType.COMMON);

        // The villa is entered twice, yet the scene list below still holds it beside the current
        // level. The last level has no leave because nothing follows it.
        Assert.Equal([
            "Main enter", "Main leave", "Level enter COMMON", "Level leave", "Main enter", "Main leave", "Level enter COMMON",
        ], steps.Value);
        Assert.Equal(2, Scenes.m_EnterMapSceneCount);
        Assert.Equal([SceneName.MapScene, SceneName.GamePlayScene], game.Loop.Scenes.All.Select(scene => scene.Name).Where(name => name != ""));
    }

    [Fact]
    public void A_scene_that_is_made_anew_takes_the_place_of_the_old_one()
    {
        Go(SceneName.GamePlayScene);
        var former = game.Loop.Scenes.Find(SceneName.GamePlayScene)!.Roots.Single();
        Go(SceneName.GamePlayScene);

        var scene = Assert.Single(game.Loop.Scenes.All, scene => scene.Name == SceneName.GamePlayScene);
        Assert.NotSame(former, scene.Roots.Single());
        Assert.Same(scene, game.Loop.Scenes.Current);
    }

    [Fact]
    public void A_change_covers_the_screen_blocks_the_player_and_lets_go_whatever_happens()
    {
        Go(SceneName.MapScene);
        var screen = game.Show(UIModuleEnum.UIConfirmTips);

        Scenes.ChangeScene(SceneName.GamePlayScene, "break");
        // After 0.3 seconds the mask is up and the old screen still exists; the error comes in the
        // longer run below, and the mask must be gone after it all the same.
        game.Run(0.3);
        Assert.Equal(1, game.Screens.MaskCount);
        Assert.True(screen.Exists());

        game.Expect("This level is broken");
        game.Run(2);
        Assert.Equal(0, game.Screens.MaskCount);
        Assert.False(Scenes.IsChanging);
        Assert.False(game.Screens.IsUIVisible(screen));
    }

    /// <summary>What opens by itself waits until the player sees all of the new scene, and nothing can be touched before.</summary>
    [Fact]
    public void Nothing_opens_behind_the_curtain()
    {
        Go(SceneName.GamePlayScene);
        Scenes.ChangeScene(SceneName.MapScene);
        // The new scene is already current while the curtain still covers it; a pop-up asked for
        // in this gap has to stay hidden.
        game.RunUntil(() => Scenes.CurrentSceneName == SceneName.MapScene, "the villa");
        PopStackManager.Instance.EnQueue(UIModuleEnum.UIConfirmTips);
        PopStackManager.Instance.Pop();
        Assert.Equal((true, 1, false), (TransitionManager.Instance.IsCovering, game.Screens.MaskCount, game.Screens.IsUIVisible(UIModuleEnum.UIConfirmTips)));

        game.RunUntil(() => !TransitionManager.Instance.IsCovering, "the open villa", 1);
        game.Run(0.1);
        Assert.Equal((0, true), (game.Screens.MaskCount, game.Screens.IsUIVisible(UIModuleEnum.UIConfirmTips)));
    }

    [Fact]
    public void A_scene_that_there_is_not_leaves_the_player_where_he_is()
    {
        Go(SceneName.MapScene);
        game.Expect("There is no scene Cellar");

        Scenes.ChangeScene("Cellar");
        game.Run(3);

        Assert.Equal((SceneName.MapScene, 0), (Scenes.CurrentSceneName, game.Screens.MaskCount));
    }

    void Go(string scene, params object?[] objs)
    {
        Scenes.ChangeScene(scene, objs);
        game.RunUntil(() => !Scenes.IsChanging, scene);
    }

    public sealed class Stop : Component, IGameScene
    {
        public void Enter(object?[] objs)
        {
            if (objs is ["break"])
                throw new InvalidOperationException("This level is broken");

            steps.Value.Add(string.Join(' ', [Object.Name, "enter", .. objs]));
            // Only the villa reports the end of its loading by event; a change to the level ends
            // without it.
            if (Object.Name == SceneName.MapScene)
                GameEvents.LoadingEvents.EndLoadingSceneEvent.SafeInvoke();
        }

        public void Leave(string nextScene) => steps.Value.Add(Object.Name + " leave");
    }
}
