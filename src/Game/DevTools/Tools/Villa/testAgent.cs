/*
 * Draws a panel that picks one active actor of the loaded map, then sends it to the position held
 * by hit or plays a clip on it. The actors are gathered afresh on each draw, while the chosen
 * index and the typed clip name last from one draw to the next. Both buttons act on the actor at
 * that index.
 */
using System.Numerics;

namespace Petalwheel.DevTools;

/// <summary>Sends people of the villa to a place, and lets them play their clips. The right mouse button says where, and what lies there.</summary>
public sealed class testAgent : ToolPanel
{
    const string Nothing = "Empty", Standing = "idleloop";

    [Bind] Test_hit hit = null!;

    string animationName = "delight";
    int chosen;

    protected override string Title => "People and things";

    static List<MapViewActor> People => MapManager.viewRoot?.Object.GetAllBelow<MapViewActor>().FindAll(static actor => actor.Object.Active) ?? [];

    protected override int GroundHeight(PanelGui gui) => HeightOf(lines: 3);

    protected override void DrawTool(PanelGui gui)
    {
        gui.Label($"Right mouse button: {hit.Position.X:F1} {hit.Position.Z:F1}  {hit.Thing}");
        if (People is not { Count: > 0 } people)
            return;

        // The list can shrink between draws, so the index is first cut to the last entry: with 3
        // people left, 5 becomes 2.
        chosen = gui.Choice(Math.Min(chosen, people.Count - 1), people.ConvertAll(static actor => $"{actor.actorId} {actor.modelName}"), 5);
        using var row = gui.Row();
        if (gui.Button("Go there", 110))
            Move2Target(people[chosen], hit.Position);

        animationName = gui.Field(animationName, 180);
        if (gui.Button("Play", 80))
            PlayTargetAnimation(people[chosen], animationName);
    }

    static void Move2Target(MapViewActor actor, Vector3 position) => actor.StepTo(position);

    /// <summary>"Empty" lets them stand.</summary>
    static void PlayTargetAnimation(MapViewActor actor, string name)
    {
        actor.freeze();
        actor.Play(name == Nothing ? Standing : name);
    }
}
