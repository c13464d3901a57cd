namespace Petalwheel.Boot;

/// <summary>Brings files onto the device, from a server or from what came with the app.</summary>
public sealed class DownloadManager : D_MonoSingleton<DownloadManager>
{
    /// <summary>Fetches one file. It is written in one step, or not at all.</summary>
    /// <param name="digest">Refuses a file with another MD5; empty takes any.</param>
    public IEnumerator<Wait> DownLoadFile(string file, string url, string folder, ProgressInfo? progress = null, Action<string, bool>? completed = null, string digest = "")
    {
        LogLine("DownloadManager.DownLoadFile(filePath):" + url);
        var call = Loop.Web.Send(new WebCall(url));
        try
        {
            for (; !call.IsDone; progress?.curProgress = call.Progress)
                yield return Wait.Frame;
        }
        finally
        {
            call.Abort();
        }

        var isHere = false;
        if (call.Reply is { Succeeded: true } reply)
        {
            var writing = Task.Run(() => Write($"{folder}/{file}", reply.Bytes, digest));
            yield return Wait.Until(() => writing.IsCompleted);
            var problem = writing.Result;
            isHere = problem is null;
            LogLine(isHere ? $"DownLoadFile :write sucess: {file},length:{reply.Bytes.Length}" : "DownLoadFile: exception:" + problem);
        }

        progress?.curIndexDone = isHere;
        completed?.Invoke(file, isHere);
    }

    /// <summary>Copies many files at once.</summary>
    /// <param name="arrived">Gets the names of those that are here now.</param>
    public IEnumerator<Wait> DownloadBatchFiles(string sourceFolder, string folder, List<string> files, List<string> arrived, Action<float>? progress = null)
    {
        var handled = 0;
        foreach (var file in files)
            Run(DownLoadFile(file, $"{sourceFolder}/{file}", folder, completed: Note));

        yield return Wait.Until(() => handled == files.Count);

        void Note(string file, bool isHere)
        {
            if (isHere)
                arrived.Add(file);

            handled++;
            progress?.Invoke((float)handled / files.Count);
        }
    }

    /// <summary>What went wrong; null when the file is here.</summary>
    static string? Write(string path, byte[] content, string digest)
    {
        if (digest != "" && AssetUtils.FormatMD5(AssetUtils.CreateMD5(content)) != digest)
            return path + " was damaged on its way";

        try
        {
            Files.Replace(path, content);
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return error.Message;
        }
    }

    static void LogLine(string text) => DebugUtil.Log("DownLoadManager: {0}", text);
}
