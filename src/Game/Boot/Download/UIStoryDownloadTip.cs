namespace Petalwheel.Boot;

/// <summary>Offers to fetch the pictures of a character's story.</summary>
public sealed class UIStoryDownloadTip : Component
{
    const int FramesBetweenLooks = 15;
    const float ShiftBesideSign = -45;

    [Bind("Info")] Text mTxtInfo = null!;
    [Bind("Download")] Button mBtnDownload = null!;
    [Bind("Download/Percent")] Text mTxtPercent = null!;
    [Bind("Download/Sign")] SceneObject mSignDownload = null!;

    [NotCopied] string mDownloadKey = "";
    [NotCopied] bool mIsDownloading;

    public void SetDownloadKey(string key)
    {
        mDownloadKey = key;
        mIsDownloading = key == QuietDownLoadManager.Instance.CurDownloadKey;
        Refresh();
    }

    protected override void OnCreated() => mBtnDownload.Clicked += Download;

    protected override void Update()
    {
        if (!mIsDownloading || Clocks.FrameNumber % FramesBetweenLooks != 0 || QuietDownLoadManager.Instance.GetProgressInfo() is not { } progress)
            return;

        mTxtPercent.Value = $"DOWNLOAD...{(progress.totalSize > 0 ? (int)(progress.receivedSize / progress.totalSize * 100) : 0)}%";
        if (GameConfig.DebugEnable)
            mTxtInfo.Value = $"Current Tag : {QuietDownLoadManager.Instance.CurDownloadTag}\nSize :{progress.receivedSize}MB/{progress.totalSize}MB";
    }

    void Download()
    {
        if (mIsDownloading)
            return;

        QuietDownLoadManager.Instance.StartSpecifiedDownload(mDownloadKey);
        mIsDownloading = true;
        Refresh();
    }

    void Refresh()
    {
        mBtnDownload.Clickable = mSignDownload.Active = !mIsDownloading;
        mTxtInfo.Value = "";
        mTxtPercent.Value = mIsDownloading ? "DOWNLOAD...0%" : "DOWNLOAD";
        mTxtPercent.Box.AnchoredPosition = mTxtPercent.Box.AnchoredPosition with { X = mIsDownloading ? 0 : ShiftBesideSign };
    }
}
