/*
 * Lets a test steer the running server by moving or speeding up its clock and by planning or
 * clearing faults. The two POST routes go through Do, which parses the body and hands its root to
 * MoveClock or PlanFault.
 */
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Petalwheel.Server.Doors;

/// <summary>
/// The test hooks for whoever is outside the process. <c>POST /test/clock</c> takes {"set": time}, {"days": number},
/// {"speed": number}; <c>POST /test/faults</c> takes {"request": name, "fault": kind, "value": number, "times": number};
/// <c>DELETE /test/faults</c> ends all faults.
/// </summary>
static class TestDoor
{
    public static void Map(WebApplication app, GameServer game)
    {
        app.MapPost("/test/clock", context => Do(context, order => MoveClock(game.Clock, order)));
        app.MapPost("/test/faults", context => Do(context, order => PlanFault(game.Faults, order)));
        app.MapDelete("/test/faults", context =>
        {
            game.Faults.Clear();
            return Task.CompletedTask;
        });
    }

    static async Task Do(HttpContext context, Action<JsonElement> work)
    {
        try
        {
            using var order = await JsonDocument.ParseAsync(context.Request.Body);
            // The work has to be done with the element when it returns, for the document is
            // disposed right after.
            work(order.RootElement);
        }
        catch (Exception fault) when (fault is JsonException or FormatException or InvalidOperationException or KeyNotFoundException)
        {
            // The JSON getters throw KeyNotFoundException for a missing property,
            // InvalidOperationException for a wrong type and FormatException for an unfit date or
            // number; the tester gets the message as text.
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            await context.Response.WriteAsync(fault.Message);
        }
    }

    static void MoveClock(ServerClock clock, JsonElement order)
    {
        // Each property is optional and they apply in this order: "set" together with "days": 2
        // ends two days after the set time. If a later one is unreadable, the earlier ones stay in
        // effect.
        if (order.TryGetProperty("set", out var time))
            clock.Set(time.GetDateTimeOffset());
        if (order.TryGetProperty("days", out var days))
            clock.Move(TimeSpan.FromDays(days.GetDouble()));
        if (order.TryGetProperty("speed", out var speed))
            clock.Speed = speed.GetDouble();
    }

    static void PlanFault(Faults faults, JsonElement order)
    {
        // Dashes are dropped and case is ignored, so "half-file" becomes HalfFile.
        var name = order.GetProperty("fault").GetString()!.Replace("-", "");
        if (!Enum.TryParse<FaultKind>(name, ignoreCase: true, out var kind))
            throw new FormatException($"\"{name}\" is no fault; there are {string.Join(", ", Enum.GetNames<FaultKind>())}.");
        // When left out, the request is Faults.All, the value 0 and the times int.MaxValue.
        faults.Plan(
            order.TryGetProperty("request", out var request) ? request.GetString()! : Faults.All,
            new Fault(kind, order.TryGetProperty("value", out var value) ? value.GetInt32() : 0),
            order.TryGetProperty("times", out var times) ? times.GetInt32() : int.MaxValue);
    }
}
