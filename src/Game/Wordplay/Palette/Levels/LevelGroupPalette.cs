namespace Petalwheel.Wordplay;

/// <summary>Levels with coloured letters.</summary>
public sealed class LevelGroupPalette : LevelsOf<PaletteLevelDetail>
{
    /// <summary>Draws one of the sheet.</summary>
    public PaletteLevelDetail? GetRandomLevelDetail() => GetLevelDetail(Utils.Random.Next(1, Max + 1));
}
