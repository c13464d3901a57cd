using System.Numerics;

namespace Petalwheel.Map;

// What people do when there is something new in the villa.
public sealed partial class MapViewActor
{
    const string Delighted = "delight";
    const double HideSeconds = 0.2;

    /// <summary>Stands around, in a scene or by themselves.</summary>
    public bool IsIdle => state is not EState.Walk && agent.Velocity == default;

    /// <summary>Fades away for a while without leaving.</summary>
    public bool IsSeen
    {
        set
        {
            foreach (var part in Object.GetAllBelow<Visual>())
                part.FadeTo(value ? 1 : 0, HideSeconds).Replacing();
        }
    }

    /// <summary>Looks to the side on which something is.</summary>
    public void TurnTo(Vector3 place) => Place.Turn = new Vector3(0, place.X < Place.Position.X ? -90 : 90, 0);

    public void Cheer() => Play(Delighted);

    /// <summary>Walks a few steps and stays there until they are free again.</summary>
    public void StepTo(Vector3 place)
    {
        if (state != EState.Talk)
            freeze();

        agent.SetDestination(place);
    }
}
