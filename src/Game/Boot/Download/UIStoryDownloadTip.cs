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

    static QuietDownLoadManager Downloads => QuietDownLoadManager.Instance;

    /// <summary>It may end, or make room for something else, at any time.</summary>
    bool IsUnderWay => mDownloadKey == Downloads.CurDownloadKey && Downloads.GetProgressInfo() is not null;

    public void SetDownloadKey(string key)
    {
        mDownloadKey = key;
        Refresh();
    }

    protected override void OnCreated() => mBtnDownload.Clicked += Download;

    protected override void Update()
    {
        if (Clocks.FrameNumber % FramesBetweenLooks != 0)
            return;

        if (mIsDownloading != IsUnderWay)
            Refresh();

        if (!mIsDownloading || Downloads.GetProgressInfo() is not { } progress)
            return;

        mTxtPercent.Value = $"DOWNLOAD...{(int)(progress.Share * 100)}%";
        if (GameConfig.DebugEnable)
            mTxtInfo.Value = $"Current Tag : {Downloads.CurDownloadTag}\nSize :{progress.Sizes}";
    }

    void Download()
    {
        if (mIsDownloading)
            return;

        if (!Downloads.StartSpecifiedDownload(mDownloadKey))
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Download_Conten02"));

        Refresh();
    }

    void Refresh()
    {
        mIsDownloading = IsUnderWay;
        mBtnDownload.Clickable = mSignDownload.Active = !mIsDownloading;
        mTxtInfo.Value = "";
        mTxtPercent.Value = mIsDownloading ? "DOWNLOAD...0%" : "DOWNLOAD";
        mTxtPercent.Box.AnchoredPosition = mTxtPercent.Box.AnchoredPosition with { X = mIsDownloading ? 0 : ShiftBesideSign };
    }
}
