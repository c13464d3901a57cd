namespace Petalwheel.Engine;

/// <summary>The actor, a text on the canvas, says something else from now on.</summary>
public sealed class TextChangeEvent : TimelineSpan, IActorItem
{
    /// <summary>A key of the language table.</summary>
    public string textValue = "";

    string before = "", translated = "";

    protected internal override void Trigger()
    {
        if (WakeActor().GetBelow<Text>() is not { } text)
            return;

        before = text.Value;
        translated = Text.Lookup(textValue);
        text.Value = translated;
    }

    protected internal override void Resume()
    {
    }

    protected internal override void End() => Say(translated);

    protected internal override void Reverse() => Say(before);

    void Say(string words)
    {
        if (Actor.GetBelow<Text>() is { } text)
            text.Value = words;
    }
}
