namespace Petalwheel.Story;

/// <summary>What a story waits for: the next line, or that the heroine is dressed.</summary>
public enum ChoiceType { ChoiceDialog, ChoiceSelcetSuit }

/// <summary>Where the player stands in one story.</summary>
public sealed class ChoiceDialogData
{
    /// <summary>The line that is shown.</summary>
    public int choiceDialogID;

    /// <summary>The clip to resume and the index of the step in it.</summary>
    public string? CutsceneName;
    public float CutsceneDuration;
    public int DialogGroupID, DialogIndex;
    public string? MainBG;

    /// <summary>Endings whose photo was given, groups that were entered, and lines of the chat that is on show.</summary>
    public List<int> GetRewardEndIDs = [], DialogPath = [], TextIDs = [];

    /// <summary>Which time the story is read, from 1.</summary>
    public int GetRewardCount;

    /// <summary>Groups whose choice was paid; it stays free in this story.</summary>
    public List<int> PayForChoiceID = [];

    /// <summary>A group is in progress and goes on at its line.</summary>
    public bool isResume;
    public ChoiceType choiceType;

    /// <summary>Back to the first line. What was read, found and paid is forgotten too unless it is handed in to be kept; clip and group are set by the story book.</summary>
    public void setData(bool isKeepOld = false, List<int>? path = null, List<int>? endIds = null, List<int>? paidIds = null, int count = 1)
    {
        (CutsceneDuration, DialogIndex, choiceDialogID) = (0, 0, 1);
        (isResume, choiceType, MainBG, TextIDs) = (false, ChoiceType.ChoiceDialog, "", []);
        (DialogPath, GetRewardEndIDs, PayForChoiceID, GetRewardCount) = isKeepOld ? (path ?? [], endIds ?? [], paidIds ?? [], count) : ([], [], [], 1);
    }
}
