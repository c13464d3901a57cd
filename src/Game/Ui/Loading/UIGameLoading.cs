/*
 * Shows one bar that is fed from two sources: a timed fill while the login is awaited, and the
 * true share of a download. mockLoginProgressStart and mockLoginProgressEnd run a tween over
 * mockLoginProgress; StartProgress stops it and leaves a ProgressInfo for Update to read frame by
 * frame. Both ways end in Show, which writes bar, percentage and message together, so they must
 * not run at the same time.
 */
namespace Petalwheel.Ui;

/// <summary>What the player sees while the account opens and new content comes in.</summary>
public sealed class UIGameLoading : BaseUI
{
    const double LoginShare = 60, LoginSeconds = 3, EndSeconds = 1;
    const float SpeedEvery = 0.5f, Kilobytes = 1024;
    const int Tips = 5;

    [Bind("Bar")] ProgressBar progressBar = null!;
    [Bind("Message")] Text progressText = null!;
    [Bind("Bar/Percent")] Text followedProgressText = null!;
    [Bind("Speed")] Text speedText = null!;
    [Bind("Size")] Text sizeText = null!;
    [Bind("Tip/Text")] Text tip = null!;

    [NotCopied] ProgressInfo? progressInfo;
    [NotCopied] Tween loginTwnner;
    [NotCopied] double mockLoginProgress;
    [NotCopied] float speedUpdateTime;

    public void SetProgressTxt(string text) => progressText.Value = text;

    /// <summary>The bar fills while nobody knows how long the server will take; it waits before the end.</summary>
    public void mockLoginProgressStart()
    {
        mockLoginProgress = 0;
        loginTwnner = FillTo(LoginShare, LoginSeconds);
    }

    /// <summary>The server has answered: fills the rest.</summary>
    public IEnumerator<Wait> mockLoginProgressEnd()
    {
        // As an iterator this does nothing until a routine steps through it. The first fill is
        // stopped so that two tweens do not write one value, and the new one goes on from where
        // the bar stands, say from 40 to 100.
        loginTwnner.Kill();
        loginTwnner = FillTo(100, EndSeconds);
        yield return Wait.Seconds(EndSeconds);
    }

    /// <summary>Follows a download to its end.</summary>
    public void StartProgress(ProgressInfo progress)
    {
        loginTwnner.Kill();
        progressInfo = progress;
        speedUpdateTime = 0;
        speedText.Value = sizeText.Value = progressText.Value = "";
    }

    protected override void OnAwake() => progressBar.init();

    protected override void OnOpen()
    {
        base.OnOpen();
        // Forgets the download of an earlier opening, or Update could go on showing it.
        progressInfo = null;
        speedText.Value = sizeText.Value = "";
        tip.Value = LanguageTool.Get($"Loading_Tip_{Loop.Random.Next(Tips) + 1}");
        Show(0, "");
    }

    protected override void OnHideBegin()
    {
        loginTwnner.Kill();
        base.OnHideBegin();
    }

    /// <summary>Escape is for <see cref="ExitGame"/>.</summary>
    protected override void OnAndroidExit()
    {
    }

    protected override void Update()
    {
        base.Update();
        if (progressInfo is not { start: true, sucess: false, fail: false } download)
            return;

        Show(download.Share, string.Format(LanguageTool.Get("Progress_Download"), (int)(download.Share * 100)));
        sizeText.Value = download.Sizes;
        speedUpdateTime += (float)Clocks.GameStep;
        if (speedUpdateTime < SpeedEvery)
            return;

        speedUpdateTime = 0;
        speedText.Value = TellSpeed(download.downloadSpeed);
    }

    /// <summary>
    /// 0.5 gives "512KB/s" and 2 gives "2MB/s"; exactly 1 still counts in kilobytes, "1024KB/s".
    /// </summary>
    internal static string TellSpeed(float megabytes) => megabytes > 1 ? $"{megabytes}MB/s" : $"{megabytes * Kilobytes:0}KB/s";

    Tween FillTo(double percent, double seconds) => Loop.Tweens.Number(mockLoginProgress, percent, seconds, now =>
    {
        mockLoginProgress = now;
        Show((float)now / 100, LanguageTool.Get("Progress_Login"));
    }, this);

    /// <summary>
    /// The share runs from 0 to 1. Its percentage is cut, not rounded: 0.999 shows as 99%.
    /// </summary>
    void Show(float share, string message)
    {
        progressBar.setProgress(share);
        followedProgressText.Value = $"{(int)(share * 100)}%";
        progressText.Value = message;
    }
}
