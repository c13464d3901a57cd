namespace Petalwheel.Engine;

/// <summary>A screen, or a row of a list, that asks for a yes, takes a price at once or tells what has to be known. It wants to be read, so that the second click of a double click does not answer it, however slow that one is.</summary>
public interface IQuestion;
