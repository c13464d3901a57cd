/*
 * Reads the progress from QuietDownLoadManager and never steers the download: hiding the window
 * leaves it running. ShowProgress draws once on opening and then from Update at intervals, until
 * the player presses the button or the success signal closes the window.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Boot;

/// <summary>Shows how far the download is. It closes when all is here; the player need not wait for that.</summary>
public sealed class UIABDownload : BaseUI
{
    const int FramesBetweenLooks = 15;

    [Bind("Bg/Ok")] Button okBtnObj = null!;
    [Bind("Bg/Content")] Text contentText = null!;
    [Bind("Bg/Progress")] Slider progressImage = null!;
    [Bind("Bg/Progress/Text")] Text progressText = null!;

    [Sample(UIModuleEnum.UIABDownload)]
    static void OpenSample() => UIManager.Instance.ShowUI(UIModuleEnum.UIABDownload);

    protected override void OnAwake() => okBtnObj.Clicked += () => Hide();

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Hear(EventKey.AssetBundleBatchLoadSucess, Close);
        ShowProgress();
    }

    protected override void Update()
    {
        base.Update();
        // With 15, frames 30 and 45 draw and those between do not, so the texts are not built anew
        // each frame.
        if (Clocks.FrameNumber % FramesBetweenLooks == 0)
            ShowProgress();
    }

    void Close() => Hide();

    void ShowProgress()
    {
        var progress = QuietDownLoadManager.Instance.GetProgressInfo();
        // With nothing under way, bar and sizes keep what they showed last.
        if (progress is not null)
        {
            progressImage.Share = progress.Share;
            progressText.Value = progress.Sizes;
        }

        if (GameConfig.DebugEnable)
            contentText.Value = $"Current Tag : {QuietDownLoadManager.Instance.CurDownloadTag}\n{(progress is null ? "" : $"Size : {progress.totalSize}MB")}";
    }
}
