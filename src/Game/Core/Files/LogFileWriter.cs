/*
 * Appends lines to a daily text file, opened once in the constructor and held until Release; if
 * opening fails, the error is logged and WriteLog does nothing.
 */
using System.Globalization;

namespace Petalwheel.Core;

/// <summary>A log that stays on the device, a file for each day. Several writers may share it.</summary>
public sealed class LogFileWriter
{
    readonly Lock m_locker = new();
    readonly StreamWriter? m_streamWriter;

    public LogFileWriter()
    {
        try
        {
            // The closing slash stays in FullName, so the file name below can follow it directly.
            var folder = Directory.CreateDirectory(GameLoop.Current.Files.Persistent + "/logs/");
            // The day is fixed here, so a writer kept past midnight goes on in the old file.
            var day = GameLoop.Current.Clocks.Device.LocalDateTime.ToString("yyyyMMdd", CultureInfo.InvariantCulture);
            m_streamWriter = new StreamWriter(new FileStream($"{folder.FullName}log_{day}.txt", FileMode.Append, FileAccess.Write, FileShare.ReadWrite));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(error.Message);
        }
    }

    public void WriteLog(string msg)
    {
        if (m_streamWriter is null)
            return;

        lock (m_locker)
        {
            try
            {
                m_streamWriter.WriteLine(msg);
                // Flushing per line keeps messages from waiting in the buffer.
                m_streamWriter.Flush();
            }
            catch (Exception error) when (error is IOException or ObjectDisposedException)
            {
                Log.Error(error.Message);
            }
        }
    }

    public void Release()
    {
        // Waits for a line being written; a later WriteLog only logs an error.
        lock (m_locker)
            m_streamWriter?.Dispose();
    }
}
