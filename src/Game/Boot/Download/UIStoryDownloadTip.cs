/*
 * Lets the player start the download for one key and shows its percentage on the button. The
 * manager holds the truth; isDownloading only remembers what is drawn. Update compares the two at
 * intervals and calls Refresh when they differ, so the button comes back when the download ends or
 * another key takes its place.
 */
namespace Petalwheel.Boot;

/// <summary>Offers to fetch the pictures of a character's story.</summary>
public sealed class UIStoryDownloadTip : Component
{
    const int FramesBetweenLooks = 15;
    const float ShiftBesideSign = -45;

    [Bind("Info")] Text infoText = null!;
    [Bind("Download")] Button downloadButton = null!;
    [Bind("Download/Percent")] Text percentText = null!;
    [Bind("Download/Sign")] SceneObject signDownload = null!;

    [NotCopied] string downloadKey = "";
    [NotCopied] bool isDownloading;

    static string Word => LanguageTool.Get("Download_Story");
    static QuietDownLoadManager Downloads => QuietDownLoadManager.Instance;

    /// <summary>It may end, or make room for something else, at any time.</summary>
    bool IsUnderWay => downloadKey == Downloads.CurDownloadKey && Downloads.GetProgressInfo() is not null;

    public void SetDownloadKey(string key)
    {
        downloadKey = key;
        Refresh();
    }

    protected override void OnCreated() => downloadButton.Clicked += Download;

    protected override void Update()
    {
        if (Clocks.FrameNumber % FramesBetweenLooks != 0)
            return;

        if (isDownloading != IsUnderWay)
            Refresh();

        // Asked again after the refresh, which may just have changed isDownloading.
        if (!isDownloading || Downloads.GetProgressInfo() is not { } progress)
            return;

        // The cast cuts off the fraction: a share of 0.456 reads 45%, and 100% needs a full 1.
        percentText.Value = $"{Word}...{(int)(progress.Share * 100)}%";
        if (GameConfig.DebugEnable)
            infoText.Value = $"Current Tag : {Downloads.CurDownloadTag}\nSize :{progress.Sizes}";
    }

    void Download()
    {
        if (isDownloading)
            return;

        // On success this gives up whatever else was being fetched. False means that nothing was
        // begun.
        if (!Downloads.StartSpecifiedDownload(downloadKey))
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Download_Conten02"));

        // Draws from the manager's state, so it fits a refusal as well.
        Refresh();
    }

    void Refresh()
    {
        isDownloading = IsUnderWay;
        downloadButton.Clickable = signDownload.Active = !isDownloading;
        infoText.Value = "";
        percentText.Value = isDownloading ? $"{Word}...0%" : Word;
        // The text moves to -45 beside the visible sign and to 0 without it; its Y stays.
        percentText.Box.AnchoredPosition = percentText.Box.AnchoredPosition with { X = isDownloading ? 0 : ShiftBesideSign };
    }
}
