using System.Runtime.CompilerServices;

namespace Petalwheel.Ui;

/// <summary>Reads what a screen was opened with by those who know only its name.</summary>
public static class SentAlong
{
    /// <summary>What stands at this place, or the usual where nothing does. Something of another kind is told in the log.</summary>
    public static T At<T>(this object?[] sent, int place, T usual, [CallerFilePath] string screen = "")
    {
        switch (sent.ElementAtOrDefault(place))
        {
            case null:
                return usual;
            case T thing:
                return thing;
            case var other:
                Log.Error($"{Path.GetFileNameWithoutExtension(screen)} was opened with {other.GetType().Name} '{other}' where {typeof(T).Name} belongs");
                return usual;
        }
    }
}
