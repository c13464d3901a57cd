namespace Petalwheel.Events;

/// <summary>Leads from one stage of the season to the next one.</summary>
public sealed class LevelProgressBar : Component
{
    const double FillSeconds = 1;

    [Bind("Slider")] Slider progressBar = null!;
    [Bind("Text")] Text targetTxt = null!;

    public void setProgress(int low, int high, int current)
    {
        targetTxt.Value = $"{current}/{high}";
        progressBar.Share = ShareOf(low, high, current);
    }

    /// <summary>Fills up from one number to another, and calls back when it stands there.</summary>
    public void playAni(int low, int high, int from, int to, Action then)
    {
        setProgress(low, high, from);
        targetTxt.Value = $"{to}/{high}";
        Loop.Tweens.Number(progressBar.Share, ShareOf(low, high, to), FillSeconds, share => progressBar.Share = (float)share, this).Then(then);
    }

    static float ShareOf(int low, int high, int current) => Math.Clamp((float)(current - low) / (high - low), 0, 1);
}
