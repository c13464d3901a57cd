namespace Petalwheel.Events;

/// <summary>Why goods of the promenade come and go, for reports.</summary>
public enum MonopolyWay { Shop = 1, Film, Level, Throw, NewRun, ChosenSteps }
