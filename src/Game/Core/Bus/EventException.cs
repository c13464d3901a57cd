namespace Petalwheel.Core;

/// <summary>A listener and an event disagree on the types of the arguments.</summary>
public sealed class EventException(string message, Exception? inner = null) : Exception(message, inner);
