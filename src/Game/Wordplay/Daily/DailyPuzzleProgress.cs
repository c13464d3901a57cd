/*
 * Turns picked sunflowers into up to three stars and draws them on a bar. SetLengthCfg has to come
 * first: it sets the thresholds and puts both counters back to 0. Count then raises curProgress,
 * on which curStar rests, while AddItem raises shown, on which the fill and the marks rest, so the
 * score can be ahead of the picture.
 */
using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>The bar of picked sunflowers, with a mark for each star. Longer puzzles ask for more.</summary>
public sealed class DailyPuzzleProgress : Component
{
    const float BarLength = 286;
    const double FillSeconds = 1;

    static readonly Color reached = new(1, 0.918f, 0.635f, 1);

    [Bind("Fill")] Picture starProgress = null!;
    [Bind("Icon")] Picture itemIcon = null!;

    public List<Picture> starBgs = [];
    public List<Text> progressTxts = [];

    [NotCopied] int[] threeInts = [0, 0, 0];
    [NotCopied] float maxWordNums = 6;

    /// <summary>Sunflowers that have arrived; the picked ones are counted at once.</summary>
    [NotCopied] int shown;
    [NotCopied] public int curProgress { get; private set; }

    public int curStar => threeInts.Count(needed => curProgress >= needed);
    public Vector3 IconPlace => itemIcon.Place.Position;

    public void SetLengthCfg(int answers)
    {
        // Twelve answers give a step of (12 - 1) / 3 = 3, so the stars stand at 3, 6 and 9 on a
        // bar of 12. Below 7 or above 18 answers they stand at 3, 6 and 9 on a bar of 10.
        var step = answers is >= 7 and <= 18 ? (answers - 1) / 3 : 3;
        (threeInts, maxWordNums) = ([step, 2 * step, 3 * step], answers is >= 7 and <= 18 ? answers : 10);
        (curProgress, shown, starProgress.Amount) = (0, 0, 0);
        for (var i = 0; i < threeInts.Length; i++)
        {
            // The parent is moved, as SetStarsCount switches the star picture itself on and off.
            var mark = starBgs[i].Object.Parent!.Box;
            mark.AnchoredPosition = mark.AnchoredPosition with { X = threeInts[i] / maxWordNums * BarLength };
            progressTxts[i].Value = threeInts[i].ToString();
        }

        SetStarsCount();
    }

    public void Count() => curProgress++;

    /// <summary>One more has flown here.</summary>
    public void AddItem()
    {
        shown++;
        starProgress.FillTo(Math.Min(1, shown / maxWordNums), FillSeconds).Replacing().Then(() =>
        {
            SoundPlay.PlaySFX(Table.Sound.sfx_daily_star_unlock);
            SetStarsCount();
        });
    }

    void SetStarsCount()
    {
        for (var i = 0; i < threeInts.Length; i++)
        {
            var isReached = shown >= threeInts[i];
            starBgs[i].Object.Active = isReached;
            if (isReached)
                progressTxts[i].Color = reached;
        }
    }
}
