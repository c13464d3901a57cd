using System.Text.Json;

namespace Petalwheel.Boot;

/// <summary>Reports errors that nobody caught. One that comes with each frame is told every half minute at most.</summary>
public static class ExceptionHandling
{
    const float Interval = 30;

    static readonly LoopLocal<bool> isExceptionHandlingSetup = new(), isUploadUpdateError = new(static () => true);

    public static void SetupExceptionHandling()
    {
        if (isExceptionHandlingSetup.Value)
            return;

        isExceptionHandlingSetup.Value = true;
        Log.Book.Written += static line => HandleException(line.Message, line.Stack, line.Kind);
    }

    /// <summary>May be called from any thread; the report goes out with the next frame.</summary>
    public static void HandleException(string message, string stackTrace, LogKind logType)
    {
        if (logType == LogKind.Exception)
            MainThreadDispatcher.Instance.ExecuteOnMainThread(() => Report(message, stackTrace));
    }

    static void Report(string message, string stackTrace)
    {
        var isOfFrames = stackTrace.Contains("Update", StringComparison.Ordinal);
        if (isOfFrames && !isUploadUpdateError.Value)
            return;

        var text = JsonSerializer.Serialize($"{message}-{stackTrace}".Replace('\n', '-').Replace('\t', '-').Replace('\r', '-'));
        DebugUtil.Log((isOfFrames ? "catch update handler: " : "catch handler: ") + text);
        TableBI.ErrorMsg(text, "");
        if (!isOfFrames)
            return;

        isUploadUpdateError.Value = false;
        CommonUtil.DelayCall(Interval, static () => isUploadUpdateError.Value = true);
    }
}
