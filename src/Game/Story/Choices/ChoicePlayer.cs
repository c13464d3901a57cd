namespace Petalwheel.Story;

/// <summary>
/// Plays a story with choices: clip by clip, and each clip step by step. Whoever starts one asks the story book for its record (<see cref="StoryManager.configStory"/>)
/// and resumes the clip that stands in it. The record follows every line, so that the player can leave at any time.
/// </summary>
public sealed class ChoicePlayer : Singleton<ChoicePlayer>
{
    readonly Dictionary<string, ChoiceClipConfig> clips = [];
    ChoiceStepBase? current;
    ChoiceClipConfig? clip;
    int index;

    /// <summary>A clip has run past its last step.</summary>
    public event Action? clipFinishEvent;

    public string currentClipName => clip?.clipName ?? "";

    public void init(string episodeName = "")
    {
        clips.Clear();
        foreach (var config in initWithTable().clips)
            clips[config.clipName] = config;
    }

    public ChoiceEpisodeConfig initWithTable() => ChoiceEpisodeConfig.FromTables();

    public void playClip(string clipName)
    {
        if (clips.TryGetValue(clipName, out var found))
            Start(found, 0);
        else
            Log.Error($"Played Clip [{clipName}] doesn't exist!!");
    }

    /// <summary>Goes on at a step. People speak before their background, so the step before is taken again.</summary>
    public void resumeClip(string clipName, int stepIndex)
    {
        if (!clips.TryGetValue(clipName, out var found))
        {
            Log.Error($"Resumed Clip [{clipName}] doesn't exist!!");
            return;
        }

        var isSpeaking = stepIndex > 0 && stepIndex < found.steps.Count && found.steps[stepIndex].stepType == ChoiceStepType.Dialog;
        Start(found, isSpeaking ? stepIndex - 1 : stepIndex);
    }

    public void finishStep()
    {
        index++;
        startStep();
    }

    public void finishClip() => clipFinishEvent?.Invoke();

    /// <summary>Stops where it is. What a step has still to do no longer leads on.</summary>
    public void clear()
    {
        current?.clear();
        (current, clip, index) = (null, null, 0);
    }

    void Start(ChoiceClipConfig config, int step)
    {
        (clip, index) = (config, step);
        startStep();
    }

    void startStep()
    {
        current?.clear();
        current = null;
        if (clip is null || index >= clip.steps.Count)
        {
            finishClip();
            return;
        }

        Log.Info($"Choice Player clip name :[{clip.clipName}] step index:[{index}]");
        var step = clip.steps[index];
        current = step.stepType switch
        {
            ChoiceStepType.Dialog => new ChoiceStepDialog(),
            ChoiceStepType.Transition => new ChoiceStepTransition(),
            _ => new ChoiceStepEnd(),
        };
        current.init(index, step.addtionParams);
        current.finishCallback = finishStep;
        current.execute();
    }
}
