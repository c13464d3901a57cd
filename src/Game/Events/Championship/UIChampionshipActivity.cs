namespace Petalwheel.Events;

/// <summary>The page of the Butterfly Derby. The player takes the prize with a button.</summary>
public sealed class UIChampionshipActivity : RankPage;
