namespace Petalwheel.Story;

/// <summary>Where the player stands in one story.</summary>
public sealed class ChoiceDialogData
{
    public int choiceDialogID;

    /// <summary>The clip to resume and the index of the step in it.</summary>
    public string? CutsceneName;
    public float CutsceneDuration;
    public int DialogGroupID, DialogIndex;
    public string? MainBG;
    public List<int> GetRewardEndIDs = [], DialogPath = [], TextIDs = [];
    public int GetRewardCount;
    public List<int> PayForChoiceID = [];
    public bool isResume;
}
