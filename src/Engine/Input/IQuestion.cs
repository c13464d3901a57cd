namespace Petalwheel.Engine;

/// <summary>A screen that asks for a yes or names a price. It wants to be read, so that the second click of a double click does not answer it, however slow that one is.</summary>
public interface IQuestion;
