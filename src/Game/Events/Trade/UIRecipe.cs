namespace Petalwheel.Events;

/// <summary>An empty sheet for a recipe. Only testers open it.</summary>
public sealed class UIRecipe : BaseUI;
