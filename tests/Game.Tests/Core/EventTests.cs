/*
 * Checks EventDispatcher, which keeps listeners under a name and calls them with a typed value:
 * their order, removal during a call, a listener that throws, and a value of another type.
 */
namespace Petalwheel.Tests.Core;

public class EventTests
{
    [Fact]
    public void Handlers_run_in_order_and_a_failing_one_stops_nobody()
    {
        using var game = new TestGame();
        game.Expect("broken");
        var heard = "";
        Action<int> first = value => heard += $"a{value}";
        // Added twice, `first` is called twice, and one removal takes one entry: the first trigger
        // gives a1a1b1, then b removes one, so the second gives a2b2.
        EventDispatcher.AddEventListener("Test", first);
        EventDispatcher.AddEventListener("Test", first);
        EventDispatcher.AddEventListener<int>("Test", _ => throw new InvalidOperationException("broken"));
        EventDispatcher.AddEventListener<int>("Test", value =>
        {
            heard += $"b{value}";
            EventDispatcher.RemoveEventListener("Test", first);
        });

        EventDispatcher.TriggerEvent("Test", 1);
        EventDispatcher.TriggerEvent("Test", 2);

        Assert.Equal("a1a1b1a2b2", heard);
        // A name without listeners must not throw.
        EventDispatcher.TriggerEvent("Nobody", 1);
    }

    [Fact]
    public void Another_type_is_refused_also_an_enum_for_an_int()
    {
        using var game = new TestGame();
        EventDispatcher.AddEventListener<ActivityId>("Test", _ => { });

        Assert.Throws<EventException>(() => EventDispatcher.AddEventListener<int>("Test", _ => { }));
        Assert.Throws<EventException>(() => EventDispatcher.TriggerEvent("Test", 1));
    }
}
