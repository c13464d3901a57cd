namespace Petalwheel.Wordplay;

/// <summary>What the save keeps of one special kind of main level.</summary>
public sealed class SpaciousLevelStorageData(string mode)
{
    const int LatelyKept = 5, MostDraws = 10;

    string? _name = mode;
    int _bindMainLevel, _repeat;
    bool _alreadlyTip;
    List<int> _lately = [];
    int _curLevelID, _curForceGuideStepID;
    List<int> _finishedInterruptGuideLevelID = [];
    int _forceGuideOverrideMainLevelID;
    string? _progress;
    string? _levelSheet = "";

    public SpaciousLevelStorageData() : this("")
    {
    }

    public string Name => _name ?? "";

    /// <summary>The main level for which all of this holds.</summary>
    public int BindMainLevel { get => _bindMainLevel; set => Write(ref _bindMainLevel, value); }

    /// <summary>How often the player has tried again.</summary>
    public int Repeat { get => _repeat; set => Write(ref _repeat, value); }

    /// <summary>The level in the kind's own sheet.</summary>
    public int CurLevelID { get => _curLevelID; set => Write(ref _curLevelID, value); }
    public int CurForceGuideStepID { get => _curForceGuideStepID; set => Write(ref _curForceGuideStepID, value); }

    /// <summary>The row that the guided level has taken the place of.</summary>
    public int ForceGuideOverrideMainLevelID { get => _forceGuideOverrideMainLevelID; set => Write(ref _forceGuideOverrideMainLevelID, value); }

    /// <summary>A half solved level, where it is not kept with the main level.</summary>
    public string? Progress { get => _progress; set => Write(ref _progress, value); }
    public string? LevelSheet { get => _levelSheet; set => Write(ref _levelSheet, value); }

    /// <summary>The player has been told how this kind is played.</summary>
    public bool AlreadlyTip
    {
        get => _alreadlyTip;
        set
        {
            if (value != _alreadlyTip)
                Write(ref _alreadlyTip, value);
        }
    }

    /// <summary>The last random picks, oldest first.</summary>
    public IReadOnlyList<int> Lately => _lately;

    public bool GetInterruptGuideLevelFinishState(int guide) => _finishedInterruptGuideLevelID.Contains(guide);

    public void AddInterruptGuideLevelID(int guide)
    {
        if (GetInterruptGuideLevelFinishState(guide))
            return;

        _finishedInterruptGuideLevelID.Add(guide);
        Update();
    }

    public void AddLevel(int level, int max = LatelyKept)
    {
        if (_lately.Count >= max)
            _lately.RemoveAt(0);

        _lately.Add(level);
        CurLevelID = level;
    }

    /// <summary>Draws a level from 1 to the highest, if possible none of the last ones.</summary>
    public int GetRandomLevel(int max)
    {
        var level = 0;
        for (var draws = 0; draws == 0 || (draws < MostDraws && _lately.Contains(level)); draws++)
            level = Utils.Random.Next(1, max + 1);

        AddLevel(level);
        return level;
    }

    /// <summary>-1 before the first round.</summary>
    public int GetSerialLevelCurRoundId() => _curLevelID == 0 ? _curLevelID = -1 : _curLevelID;

    /// <summary>Another main level has come. What the player has learned stays.</summary>
    public void Reset()
    {
        (_bindMainLevel, _repeat, _curLevelID, _levelSheet) = (0, 0, 0, "");
        _lately.Clear();
        Update();
    }

    static void Update() => StorageManager.UpdateLocalVersion();

    static void Write<T>(ref T field, T value)
    {
        field = value;
        Update();
    }
}
