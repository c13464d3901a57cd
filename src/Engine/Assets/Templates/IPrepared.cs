namespace Petalwheel.Engine;

/// <summary>
/// A component that looks at its surroundings once, in the template, instead of in every copy: what it finds there is copied along. It tells
/// what is missing, so that the template is refused with a clear line.
/// </summary>
public interface IPrepared
{
    void Prepare(Action<string> report);
}
