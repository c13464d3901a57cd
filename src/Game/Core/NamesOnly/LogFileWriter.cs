// The game itself calls nothing in this folder: it stays for its names. Each summary tells what to use instead.

namespace Petalwheel.Core;

/// <summary>A log that stays on the device, a file for each day. Several writers may share it. Whoever listens to <see cref="Log"/> hears every line.</summary>
public sealed class LogFileWriter
{
    readonly Lock locker = new();
    readonly StreamWriter? streamWriter;

    public LogFileWriter()
    {
        try
        {
            var folder = Directory.CreateDirectory(GameLoop.Current.Files.Persistent + "/logs/");
            var day = GameLoop.Current.Clocks.Device.LocalDateTime.ToString("yyyyMMdd");
            streamWriter = new StreamWriter(new FileStream($"{folder.FullName}log_{day}.txt", FileMode.Append, FileAccess.Write, FileShare.ReadWrite));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(error.Message);
        }
    }

    public void WriteLog(string msg)
    {
        if (streamWriter is null)
            return;

        lock (locker)
        {
            try
            {
                streamWriter.BaseStream.Seek(0, SeekOrigin.End);
                streamWriter.WriteLine(msg);
                streamWriter.Flush();
            }
            catch (Exception error) when (error is IOException or ObjectDisposedException)
            {
                Log.Error(error.Message);
            }
        }
    }

    public void Release()
    {
        lock (locker)
            streamWriter?.Dispose();
    }
}
