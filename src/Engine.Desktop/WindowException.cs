namespace Petalwheel.Engine.Desktop;

/// <summary>Why there can be no window, in a sentence for the player.</summary>
public sealed class WindowException(string message) : Exception(message);
