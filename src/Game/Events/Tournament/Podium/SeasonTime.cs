namespace Petalwheel.Events;

/// <summary>Tells how long a season lasts, or how long it is until the next one: in figures, and as a bar.</summary>
public sealed class SeasonTime : Component
{
    [Bind("Bar")] Slider process = null!;
    [Bind("Bar/Left")] UICountDown remainTime = null!;
    [Bind("Title")] Text title = null!;

    [NotCopied] int begin, end, shown;
    [NotCopied] bool isFilling;

    /// <param name="fills">The bar fills, or else it empties.</param>
    public void Show(string titleKey, int from, int to, bool fills, string endKey)
    {
        (begin, end, isFilling) = (from, to, fills);
        title.Value = LanguageTool.Get(titleKey);
        title.Object.Active = true;
        remainTime.SetData(to, () =>
        {
            remainTime.SetEndText(endKey);
            title.Object.Active = false;
        }, isServerTime: true);
        FreshRemaindTime();
    }

    protected override void Update()
    {
        if (SystemClock.ServerTime != shown)
            FreshRemaindTime();
    }

    void FreshRemaindTime()
    {
        shown = SystemClock.ServerTime;
        var passed = Math.Clamp((float)(shown - begin) / Math.Max(1, end - begin), 0, 1);
        process.Value = isFilling ? passed : 1 - passed;
    }
}
