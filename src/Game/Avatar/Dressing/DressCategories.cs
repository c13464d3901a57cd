namespace Petalwheel.Avatar;

/// <summary>The categories of the dressing room are places on the figure, but for the ornaments, which are many.</summary>
static class DressCategories
{
    public static bool IsOrnament(this DressUIShortType category) => category is >= DressUIShortType.Earrings and <= DressUIShortType.Tattoo or DressUIShortType.Glasses;

    /// <summary>Whether what is worn at that place belongs here.</summary>
    public static bool Holds(this DressUIShortType category, int part) =>
        category == DressUIShortType.Ornament ? ((DressUIShortType)part).IsOrnament() : (int)category == part;
}
