namespace Petalwheel.Boot;

/// <summary>How far a download is. Sizes come in kilobytes and are told in whole megabytes.</summary>
public sealed class ProgressInfo
{
    public const float KTM_FACTOR = 0.000977f;
    const float FewMegabytes = 3;

    public float doneSize, currentFileSize;

    /// <summary>From 0 to 1, of the file in transfer.</summary>
    public float curProgress;
    public int totalCount, startIndex;
    public bool start, sucess, fail;

    float roundedSize, startTime, totalKilobytes;
    bool hasInitDownload;

    public float totalSize => roundedSize;
    public float receivedSize => MathF.Round(ReceivedKilobytes * KTM_FACTOR);

    /// <summary>From 0 to 1, of all files.</summary>
    public float Share => totalKilobytes > 0 ? Math.Clamp(ReceivedKilobytes / totalKilobytes, 0, 1) : 0;

    /// <summary>How much of how much, for the player. Of a few megabytes every kilobyte is told.</summary>
    public string Sizes => totalSize < FewMegabytes
        ? $"{ReceivedKilobytes:0}KB/{totalKilobytes:0}KB"
        : $"{receivedSize}MB/{totalSize}MB";

    float ReceivedKilobytes => doneSize + currentFileSize * curProgress;

    /// <summary>Megabytes a second; 0 before any time has passed.</summary>
    public float downloadSpeed
    {
        get
        {
            var seconds = (float)GameLoop.Current.Clocks.Real - startTime;
            return seconds > 0 ? MathF.Round(ReceivedKilobytes * KTM_FACTOR / seconds, 2) : 0;
        }
    }

    /// <summary>The file in transfer; another one is not done yet.</summary>
    public int curIndex
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            curIndexDone = false;
        }
    }

    public bool curIndexDone { get; set; }

    /// <summary>Only the first call counts.</summary>
    public void initDownload(float kilobytes, float startTime)
    {
        if (hasInitDownload)
            return;

        totalKilobytes = kilobytes;
        roundedSize = MathF.Round(kilobytes * KTM_FACTOR);
        this.startTime = startTime;
        hasInitDownload = true;
    }

    public void Reset()
    {
        start = sucess = fail = hasInitDownload = false;
        totalCount = 0;
        doneSize = currentFileSize = totalKilobytes = roundedSize = startTime = curProgress = 0;
        curIndex = 0;
    }
}
