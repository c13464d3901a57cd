namespace Petalwheel.Wordplay;

/// <summary>The steps of the first lesson in climbing, as they are saved and reported.</summary>
public enum UpStepForceGuideLevels { ComeIn = 51800, SpellFirstWord, SpellSecondWord, SpellThirdWord, TargetHightLine, Finished }

/// <summary>The two tools, each explained when it is first of use, and each time that this is over.</summary>
public enum UpStepInterruptGuideLevels { None, GoBack = 51901, GoBackFinished, AddLevel, AddLevelFinished }
