namespace Petalwheel.Wordplay;

/// <summary>What the save keeps of one special kind of main level.</summary>
public sealed class SpaciousLevelStorageData(string mode)
{
    public string? _name = mode;
    public int _bindMainLevel, _repeat;
    public bool _alreadlyTip;

    /// <summary>The last random picks, oldest first.</summary>
    public List<int> _lately = [];
    public int _curLevelID, _curForceGuideStepID;
    public List<int> _finishedInterruptGuideLevelID = [];
    public int _forceGuideOverrideMainLevelID;
    public string? _progress;
    public string? _levelSheet = "";

    public SpaciousLevelStorageData() : this("")
    {
    }
}
