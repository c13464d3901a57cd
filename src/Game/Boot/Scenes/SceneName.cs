namespace Petalwheel.Boot;

public static class SceneName
{
    public const string Login = "Login", Restart = "Restart";

    /// <summary>The villa; made once and kept.</summary>
    public const string MapScene = "Main";
    public const string GamePlayScene = "Level";

    /// <summary>Those of the testers. No way of the game leads there.</summary>
    public const string TestScene = "CutsceneTest", SkinCameras = "SkinCameras", SuitPreview = "SuitPreview", PaletteEditor = "PaletteEditor",
        WordSheets = "WordSheets", DataModule = "DataModule", LoginModule = "LoginModule", AdsModule = "AdsModule", Projection = "Projection";
}

/// <summary>A component at the top of a scene that begins and ends what happens there.</summary>
public interface IGameScene
{
    /// <summary>The scene is there, still covered. What the caller of the change handed over comes along.</summary>
    void Enter(object?[] objs);

    /// <summary>The player goes on to another scene, or comes to the same one anew.</summary>
    void Leave(string nextScene);
}
