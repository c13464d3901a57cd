/*
 * Downloads a list of bundles strictly in order, as a coroutine that writes its state into the
 * caller's ProgressInfo. UpdateAssetBundle takes the list and size that GetNecessaryBundles last
 * worked out, so that method has to run first. A bundle that fails is tried again once the player
 * closes a notice, and sucess is set only after the last one has arrived.
 */
namespace Petalwheel.Boot;

// Fetches what is missing, one bundle after the other, while the player looks at the loading screen.
public sealed partial class AssetBundleManager
{
    const int SecondsBetweenLooks = 2;

    enum LoadStep { Began = 3, File = 4, Done = 5 }

    /// <summary>Fetches the necessary bundles. Ends when all are here.</summary>
    public IEnumerator<Wait> UpdateAssetBundle(string assetUrl, ProgressInfo progress) => LoadAssetBundle(assetUrl, [.. necessaryBundles], necessaryTotalSize, progress);

    /// <param name="totalSize">In kilobytes.</param>
    public IEnumerator<Wait> LoadAssetBundle(string assetUrl, List<string> bundles, float totalSize, ProgressInfo progress)
    {
        progress.totalCount = bundles.Count;
        progress.start = true;
        progress.initDownload(totalSize, (float)Loop.Clocks.Real);
        TableBI.LoadProgress((int)LoadStep.Began, StorageManager.User.LoginCount, 0, 0, (int)totalSize, "");
        // The header has no increment: the index moves only when curIndexDone is set, so a failed
        // bundle comes round again.
        for (var i = 0; i < bundles.Count;)
        {
            var (name, bundle) = (bundles[i], GetAssetBundleInfo(bundles[i]));
            var (received, total) = (progress.receivedSize, progress.totalSize);
            // The check on total avoids dividing by zero. With 512 of 2048 kilobytes received it
            // reports 25 percent, 524288 and 2097152 bytes.
            TableBI.LoadProgress((int)LoadStep.File, i, total > 0 ? (int)(received / total * 100) : 0, (int)(received * Kilobytes), (int)(total * Kilobytes), name);
            if (!HasRoomFor(bundle))
            {
                TellThatRoomIsMissing();
                // The notice is shown once, then the disk is looked at every two seconds, so
                // freeing space is enough to go on.
                while (!HasRoomFor(bundle))
                    yield return Wait.Seconds(SecondsBetweenLooks);
            }

            progress.curIndex = i;
            progress.currentFileSize = bundle.Size;
            var address = $"{assetUrl}/{name}";
            yield return Wait.For(Run(DownloadManager.Instance.DownLoadFile(name, address, FilePathTools.persistentDataPath_Platform, progress, digest: bundle.HashString ?? "")));
            if (progress.curIndexDone)
            {
                progress.doneSize += progress.currentFileSize;
                i++;
                continue;
            }

            DebugUtil.LogError("AssetBundleManager.LoadAssetBundle fail,filePath:" + address);
            var isClosed = false;
            Tell("Net_Problem_Tips", "Start_Again", () => isClosed = true);
            yield return Wait.Until(() => isClosed);
        }

        progress.sucess = true;
        TableBI.LoadProgress((int)LoadStep.Done, StorageManager.User.LoginCount, 100, (int)totalSize, (int)totalSize, "");
    }

    /// <summary>Counts whole megabytes, so that a small bundle always fits.</summary>
    internal static bool HasRoomFor(AssetBundleInfo bundle) => bundle.Size / (int)Kilobytes <= GameLoop.Current.Device.FreeDiskMegabytes;

    /// <summary>
    /// Nothing hangs on closing this notice, hence no callback; LoadAssetBundle watches the free
    /// space instead.
    /// </summary>
    internal static void TellThatRoomIsMissing() => Tell("Download_Space", "Button_ok", null);

    static void Tell(string text, string button, Action? closed) =>
        UICommonTipWithTitle.Say(LanguageTool.Get("Start_Problem_Title"), LanguageTool.Get(text), LanguageTool.Get(button), closed);
}
