namespace Petalwheel.Boot;

/// <summary>Shows how far the download is. It closes when all is here; the player need not wait for that.</summary>
public sealed class UIABDownload : BaseUI
{
    const int FramesBetweenLooks = 15;

    [Bind("Bg/Ok")] Button m_OkBtnObj = null!;
    [Bind("Bg/Content")] Text m_ContentText = null!;
    [Bind("Bg/Progress")] Slider m_ProgressImage = null!;
    [Bind("Bg/Progress/Text")] Text m_ProgressText = null!;

    protected override void OnAwake() => m_OkBtnObj.Clicked += () => Hide();

    protected override void OnEnabled()
    {
        EventDispatcher.AddEventListener(EventKey.AssetBundleBatchLoadSucess, Close);
        ShowProgress();
    }

    protected override void OnDisabled() => EventDispatcher.RemoveEventListener(EventKey.AssetBundleBatchLoadSucess, Close);

    protected override void Update()
    {
        base.Update();
        if (Clocks.FrameNumber % FramesBetweenLooks == 0)
            ShowProgress();
    }

    void Close() => Hide();

    void ShowProgress()
    {
        var progress = QuietDownLoadManager.Instance.GetProgressInfo();
        if (progress is not null)
        {
            m_ProgressImage.Share = progress.Share;
            m_ProgressText.Value = progress.Sizes;
        }

        if (GameConfig.DebugEnable)
            m_ContentText.Value = $"Current Tag : {QuietDownLoadManager.Instance.CurDownloadTag}\n{(progress is null ? "" : $"Size : {progress.totalSize}MB")}";
    }
}
