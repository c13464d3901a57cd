namespace Petalwheel.Engine;

/// <summary>
/// Refers to objects of the live scene. Since the map exchanges them while a cutscene is loaded, they are found again by their paths.
/// </summary>
public interface ISerializeObjectField
{
    const string NoPath = "null";

    /// <summary>What the template names, as "/MapRoot/Actors/1".</summary>
    string[] ScenePaths { get; set; }

    /// <summary>What is found there now.</summary>
    SceneObject? Target { get; set; }

    string[] Serialize() => ScenePaths.Length > 0 ? ScenePaths : [NoPath];

    /// <param name="clear">Also takes the place of what is known and alive.</param>
    void Deserialize(IReadOnlyList<string> paths, bool clear)
    {
        if ((clear || !Target.Exists()) && paths.Count > 0 && GameLoop.Current.Scenes.Find(paths[0], inactiveToo: true) is { } found)
            Target = found;
    }
}
