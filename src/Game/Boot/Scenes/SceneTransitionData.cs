namespace Petalwheel.Boot;

/// <summary>What covers the change from one scene to another, and what uncovers the new one.</summary>
public sealed record SceneTransitionData(
    string FromScene,
    string DstScene,
    string OnBeforeEnterSceneAnimationName = "begin",
    string OnAfterEnterSceneAnimationName = "end",
    string OnBeforeEnterSceneAnimationPrefab = SceneTransitionData.Usual,
    string OnAfterEnterSceneAnimationPrefab = SceneTransitionData.Usual)
{
    public const string Usual = "EnterGameAni";

    public string TransitionDataKey => KeyOf(FromScene, DstScene);

    public static string KeyOf(string from, string to) => $"{from}-{to}";
}
