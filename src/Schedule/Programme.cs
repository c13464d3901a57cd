using System.Text.Json.Nodes;

namespace Petalwheel.Schedule;

/// <summary>What designers write in <c>calendar.json</c>: the columns that all events share, and the events.</summary>
public sealed record Programme(JsonObject EveryRow, IReadOnlyList<EventPlan> Events);
