namespace Petalwheel.Server.Contest;

/// <summary>What <c>contest.json</c> says: how the invented players dress, and what their friends think of the outfits of real ones.</summary>
/// <param name="Themes">Outfits for the theme of each season, as the numbers of their clothes.</param>
/// <param name="Always">Outfits of those who never read the theme.</param>
/// <param name="Looks">Hair, eyes and faces; everyone has one of each list.</param>
sealed record ContestBook(Dictionary<int, List<string>> Themes, List<string> Always, List<List<int>> Looks, Visitors Visitors)
{
    public const int Type = 22;

    const double OffTheme = 0.3;

    /// <summary>What chance decides, each with a number of its own.</summary>
    enum Lot { Theme = 700, Outfit, Looks = 710 }

    /// <summary>Those who dress to the theme are liked better, so the best all do.</summary>
    public string OutfitOf(EventRun run, int rival)
    {
        var isOff = rival > RivalBook.Rivals / 4 && Chance(Lot.Theme) < OffTheme;
        var outfits = isOff ? Always : Themes[run.Season];
        var looks = Looks.Select((list, number) => list[(int)(Chance(Lot.Looks + number) * list.Count)]);
        return $"{string.Join(',', looks)},{outfits[(int)(Chance(Lot.Outfit) * outfits.Count)]}";

        double Chance(Lot lot) => Rival.Chance(run.Id, rival, (int)lot);
    }

    /// <summary>How many invented visitors like an outfit that has been there for so many seconds.</summary>
    public int LikesOf(EventRun run, string outfit, long seconds)
    {
        var pieces = Themes[run.Season].SelectMany(static worn => worn.Split(',')).Intersect(outfit.Split(',')).Count();
        return (int)(Visitors.Until(seconds) * Math.Min(Visitors.MostLike, Visitors.SomeLike + pieces * Visitors.MoreForEachPiece));
    }
}

/// <param name="InFirstHour">How many are curious about a new outfit, …</param>
/// <param name="EachDay">… and how many come later.</param>
/// <param name="SomeLike">The part of them that likes any outfit, …</param>
/// <param name="MoreForEachPiece">… what each piece adds that goes with the theme, …</param>
/// <param name="MostLike">… and what no outfit exceeds.</param>
sealed record Visitors(int InFirstHour, int EachDay, double SomeLike, double MoreForEachPiece, double MostLike)
{
    const double Hour = 3600, Day = 24 * Hour;

    public double Until(long seconds) => InFirstHour * Math.Clamp(seconds / Hour, 0, 1) + EachDay * Math.Max(0, seconds / Day);
}
