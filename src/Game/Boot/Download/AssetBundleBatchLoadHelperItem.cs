/*
 * Runs one routine that walks through the list and hands each bundle to DownloadManager, with a
 * ProgressInfo shared between the downloader and whoever watches. setData comes first, then Load,
 * which narrows the list to what is missing and starts the routine. Pause stops it, and Resume is
 * another Load, so the disk itself tells how far things had come. A file that fails is tried again
 * without limit.
 */
namespace Petalwheel.Boot;

/// <summary>Fetches a list of bundles, one after the other, while the player plays.</summary>
public sealed class AssetBundleBatchLoadHelperItem : Component
{
    public enum LoadingStatus { None, Loading, Pause, Fail }

    const float SecondsBetweenTries = 3;

    string assetUrl = "";
    bool quietDownLoad;
    List<string> needLoadBundles = [];
    Routine? work;

    public ProgressInfo progressInfo { get; private set; } = new();

    public LoadingStatus loadingStatus { get; private set; }

    /// <param name="quietDownLoad">Tries a failed file again without a word in the log.</param>
    public void setData(string assetUrl, List<string> needLoadBundles, bool quietDownLoad)
    {
        (this.assetUrl, this.needLoadBundles, this.quietDownLoad) = (assetUrl, needLoadBundles, quietDownLoad);
        // A new object, so whoever kept the previous progressInfo must fetch it again.
        progressInfo = new ProgressInfo();
    }

    /// <summary>Fetches what is not here yet.</summary>
    public ProgressInfo Load()
    {
        progressInfo.Reset();
        if (assetUrl == "")
        {
            Engine.Log.Error("AssetBundleGroupLoadHelperItem asset url is null");
            (progressInfo.fail, progressInfo.sucess) = (true, false);
            return progressInfo;
        }

        if (loadingStatus == LoadingStatus.Loading)
            return progressInfo;

        // Unknown bundles and those already on disk drop out, and the totals below cover only the
        // rest: of 5 names with 2 here, totalCount is 3.
        needLoadBundles = [.. needLoadBundles.Where(name => !InfoOf(name).isEmpty && !FileUtil.IsFileExisted(name))];
        loadingStatus = LoadingStatus.Loading;
        progressInfo.initDownload(needLoadBundles.Sum(name => InfoOf(name).Size), (float)Loop.Clocks.Real);
        progressInfo.totalCount = needLoadBundles.Count;
        progressInfo.startIndex = 0;
        work = Run(LoadAssetBundleGroupIEnumerator());
        return progressInfo;
    }

    /// <summary>Stops at once; a file that is half here begins anew the next time.</summary>
    public void Pause()
    {
        loadingStatus = LoadingStatus.Pause;
        work?.Stop();
    }

    public void Resume() => Load();

    IEnumerator<Wait> LoadAssetBundleGroupIEnumerator()
    {
        EventDispatcher.TriggerEvent(EventKey.AssetBundleBatchLoadStart);
        progressInfo.start = true;
        // The index moves on only after a success, so a failed bundle keeps its place and is asked
        // for again.
        for (var i = 0; i < needLoadBundles.Count;)
        {
            var (name, bundle) = (needLoadBundles[i], InfoOf(needLoadBundles[i]));
            // Checked before every try, as space may vanish between files. The player is told
            // once, then the room is measured every 3 seconds until it suffices.
            if (!AssetBundleManager.HasRoomFor(bundle))
            {
                AssetBundleManager.TellThatRoomIsMissing();
                while (!AssetBundleManager.HasRoomFor(bundle))
                    yield return Wait.Seconds(SecondsBetweenTries);
            }

            progressInfo.curIndex = progressInfo.startIndex + i;
            progressInfo.currentFileSize = bundle.Size;
            // Stepped by hand inside a using, so that leaving early disposes the download and its
            // finally aborts the web call. The digest makes a damaged file count as failed; an
            // empty one accepts any content.
            using (var file = DownloadManager.Instance.DownLoadFile(name, $"{assetUrl}/{name}", FilePathTools.persistentDataPath_Platform, progressInfo, digest: bundle.HashString ?? ""))
            {
                while (file.MoveNext())
                    yield return file.Current;
            }

            // DownLoadFile sets this flag at its end, for success and failure alike, so no value
            // of the file before is left.
            if (progressInfo.curIndexDone)
            {
                progressInfo.doneSize += progressInfo.currentFileSize;
                i++;
                continue;
            }

            if (!quietDownLoad)
                DebugUtil.LogWarning(" AssetBundleBatchLoadHelperItem.LoadAssetBundleGroupIEnumerator,can not load:{0}", name);

            yield return Wait.Seconds(SecondsBetweenTries);
        }

        // Reached only when every listed bundle has arrived, or when none was missing.
        progressInfo.sucess = true;
        EventDispatcher.TriggerEvent(EventKey.AssetBundleBatchLoadSucess);
    }

    static AssetBundleInfo InfoOf(string name) => AssetBundleManager.Instance.GetAssetBundleInfo(name);
}
