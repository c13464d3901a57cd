namespace Petalwheel.Wordplay;

/// <summary>What the save keeps of one special kind of main level.</summary>
public sealed class SpaciousLevelStorageData(string mode)
{
    const int LatelyKept = 5, MostDraws = 10;

    [SavedAs("_name")] string? name = mode;
    [SavedAs("_bindMainLevel")] int bindMainLevel;
    [SavedAs("_repeat")] int repeat;
    [SavedAs("_alreadlyTip")] bool alreadlyTip;
    [SavedAs("_lately")] List<int> lately = [];
    [SavedAs("_curLevelID")] int curLevelID;
    [SavedAs("_curForceGuideStepID")] int curForceGuideStepID;
    [SavedAs("_finishedInterruptGuideLevelID")] List<int> finishedInterruptGuideLevelID = [];
    [SavedAs("_forceGuideOverrideMainLevelID")] int forceGuideOverrideMainLevelID;
    [SavedAs("_progress")] string? progress;
    [SavedAs("_levelSheet")] string? levelSheet = "";

    public SpaciousLevelStorageData() : this("")
    {
    }

    public string Name => name ?? "";

    /// <summary>The main level for which all of this holds.</summary>
    public int BindMainLevel { get => bindMainLevel; set => Write(ref bindMainLevel, value); }

    /// <summary>How often the player has tried again.</summary>
    public int Repeat { get => repeat; set => Write(ref repeat, value); }

    /// <summary>The level in the kind's own sheet.</summary>
    public int CurLevelID { get => curLevelID; set => Write(ref curLevelID, value); }
    public int CurForceGuideStepID { get => curForceGuideStepID; set => Write(ref curForceGuideStepID, value); }

    /// <summary>The row that the guided level has taken the place of.</summary>
    public int ForceGuideOverrideMainLevelID { get => forceGuideOverrideMainLevelID; set => Write(ref forceGuideOverrideMainLevelID, value); }

    /// <summary>A half solved level, where it is not kept with the main level.</summary>
    public string? Progress { get => progress; set => Write(ref progress, value); }
    public string? LevelSheet { get => levelSheet; set => Write(ref levelSheet, value); }

    /// <summary>The player has been told how this kind is played.</summary>
    public bool AlreadlyTip
    {
        get => alreadlyTip;
        set
        {
            if (value != alreadlyTip)
                Write(ref alreadlyTip, value);
        }
    }

    /// <summary>The last random picks, oldest first.</summary>
    public IReadOnlyList<int> Lately => lately;

    public bool GetInterruptGuideLevelFinishState(int guide) => finishedInterruptGuideLevelID.Contains(guide);

    public void AddInterruptGuideLevelID(int guide)
    {
        if (GetInterruptGuideLevelFinishState(guide))
            return;

        finishedInterruptGuideLevelID.Add(guide);
        Update();
    }

    public void AddLevel(int level, int max = LatelyKept)
    {
        if (lately.Count >= max)
            lately.RemoveAt(0);

        lately.Add(level);
        CurLevelID = level;
    }

    /// <summary>Draws a level from 1 to the highest, if possible none of the last ones.</summary>
    public int GetRandomLevel(int max)
    {
        var level = 0;
        for (var draws = 0; draws == 0 || (draws < MostDraws && lately.Contains(level)); draws++)
            level = Utils.Random.Next(1, max + 1);

        AddLevel(level);
        return level;
    }

    /// <summary>-1 before the first round.</summary>
    public int GetSerialLevelCurRoundId() => curLevelID == 0 ? curLevelID = -1 : curLevelID;

    /// <summary>Another main level has come. What the player has learned stays.</summary>
    public void Reset()
    {
        (bindMainLevel, repeat, curLevelID, levelSheet) = (0, 0, 0, "");
        lately.Clear();
        Update();
    }

    static void Update() => StorageManager.OnStorageChanged(syncForce: true, isPlayed: true);

    static void Write<T>(ref T field, T value)
    {
        field = value;
        Update();
    }
}
