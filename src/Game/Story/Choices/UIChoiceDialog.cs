/*
 * Walks through one dialog group on the record it shares with UIChoice. Init picks group and line,
 * SetData shows a line, and a tap runs SkipSentence, which leads through Leave and Next to the
 * following line or to EndGroup. Lines with isText go to the chat panel, which comes back through
 * backToDialog. A line with choices holds taps off until onClickSelection has paid and asks the
 * screen for the next group. The fields canClick, isWaitingForChoice and pending decide together
 * what a tap does.
 */
namespace Petalwheel.Story;

/// <summary>
/// The lines of one group, one after the other, and the choices after the last. Whatever is shown stands in the story's record at once. Chats are left to
/// <see cref="UIChoiceTextPanel"/>.
/// </summary>
public sealed class UIChoiceDialog : Component
{
    /// <summary>
    /// Both in seconds: the wait before the top bar shows counters, and the time the speakers take
    /// to make room for the choices or to return.
    /// </summary>
    const double CountersAfter = 0.1, RoomForChoices = 0.3;

    [Bind("Tap")] Button eventMaskBtn = null!;
    [Bind("Speakers")] Box speakers = null!;
    [Bind("Speakers/Left")] UIChoiceSpeaker leftSpeaker = null!;
    [Bind("Speakers/Right")] UIChoiceSpeaker rightSpeaker = null!;
    [Bind("Speakers/Story")] UIChoiceSpeaker storySpeaker = null!;
    [Bind("Speakers/Spot")] UIChoiceSpeaker spotSpeaker = null!;
    [Bind("PhoneTip")] UIChoicePhoneTip phoneTip = null!;
    [Bind("TextTip")] UIChoiceTextTip textTip = null!;
    [Bind("Choices")] UISelectionConfiger selectionCfgr = null!;
    [Bind("Chat")] UIChoiceTextPanel textPanel = null!;

    /// <summary>Seconds and distances of the people and of the background behind them.</summary>
    public float dialogFadeDuration = 0.6f, roleSpineDuration = 0.3f, cameraOffset = 30, cameraOffsetDuration = 1;

    [NotCopied] ChoiceDialogData data = new();
    [NotCopied] List<DialogData> lines = [];
    [NotCopied] List<SelectionData> choices = [];
    [NotCopied] DialogData? lastDialogData;
    /// <summary>
    /// Null while a tip is shown or nobody stands there; Leave then goes on at once instead of
    /// waiting for a fade.
    /// </summary>
    [NotCopied] UIChoiceSpeaker? speaker;
    /// <summary>
    /// The tip that the next tap completes before any tap leads on.
    /// </summary>
    [NotCopied] IDilatoryOp? pending;
    [NotCopied] bool canClick, isWaitingForChoice;

    /// <summary>Leaves the story.</summary>
    [NotCopied] public Action? exitDelegate { get; set; }

    /// <summary>Hears which group has been read.</summary>
    [NotCopied] public Action<int>? dialogEndCallback { get; set; }

    /// <summary>The line that is shown.</summary>
    internal DialogData? Line => lines.ElementAtOrDefault(data.DialogIndex);

    UIChoice Screen => Object.Parent!.Get<UIChoice>()!;

    /// <summary>
    /// Takes the same object, not a copy. It must run again when UIChoice replaces its record, or
    /// changes would go to the old one.
    /// </summary>
    public void refreshData() => data = Screen.data;

    /// <summary>Shows a group from its first line, or from where the player left it.</summary>
    public void Init(int groupId, int stepIndex)
    {
        refreshData();
        // With isResume set, both arguments are ignored and the recorded group and line count.
        // Otherwise the group starts at 0 and is marked at once, so that leaving half way can be
        // resumed.
        if (!data.isResume)
            (data.CutsceneDuration, data.DialogGroupID, data.DialogIndex, data.isResume) = (stepIndex, groupId, 0, true);

        lines = Screen.GetChoiceGroup(data.DialogGroupID);
        // A recorded index can lie past the end, such as 5 in a group of 4 lines; the group then
        // begins again.
        if (data.DialogIndex >= lines.Count)
            data.DialogIndex = 0;

        if (!data.DialogPath.Contains(data.DialogGroupID))
            data.DialogPath.Add(data.DialogGroupID);

        StoryManager.Instance.refresh();
        (canClick, isWaitingForChoice) = (true, false);
        // This way keeps data.TextIDs for the chat, while LeaveChat below empties it.
        if (Line is { isText: true })
        {
            toText();
            return;
        }

        LeaveChat();
        Show();
    }

    /// <summary>Empty, as before the first group.</summary>
    public void Reset()
    {
        Loop.Tweens.SettleBelow(Object);
        // Stops the delayed counters of setSelection, which are started with this component as
        // owner.
        Loop.Routines.StopAll(this);
        HideSpeakers();
        HideTips();
        textPanel.clear();
        textPanel.Object.Active = false;
        // Choices had shifted it. Once lines is emptied and pending is null, Line is null too, so
        // a tap does nothing whatever canClick holds.
        speakers.AnchoredPosition = default;
        (lines, lastDialogData, pending, isWaitingForChoice) = ([], null, null, false);
    }

    /// <summary>Goes on after a chat, with the line at this place of the group.</summary>
    public void backToDialog(int position)
    {
        textPanel.Object.Active = false;
        // The chat reached to the end of the group, so there is no line left to show.
        if (position >= lines.Count)
        {
            EndGroup();
            return;
        }

        (data.DialogIndex, data.TextIDs) = (position, []);
        StoryManager.Instance.refresh();
        Show();
    }

    protected override void OnCreated() => eventMaskBtn.Clicked += SkipSentence;

    /// <summary>
    /// Asked anew each frame, so the code that changes the two flags need not touch the sign.
    /// </summary>
    protected override void Update() => speaker?.WantsTap = canClick && !isWaitingForChoice;

    void toText()
    {
        HideSpeakers();
        HideTips();
        // Must be read before the panel is switched on below, or it would be false each time.
        var isNew = !textPanel.Object.Active;
        (textPanel.exitDelegate, textPanel.overDelegate) = (exitDelegate, backToDialog);
        textPanel.Object.Active = true;
        textPanel.initTextPanel(Screen, isNew);
    }

    void LeaveChat()
    {
        textPanel.clear();
        textPanel.Object.Active = false;
        data.TextIDs = [];
    }

    void Show()
    {
        // Forgetting the last line and the speaker makes SetData introduce even the same person
        // afresh.
        lastDialogData = null;
        HideSpeakers();
        if (Line is { } line)
            SetData(line);
        else
            Log.Error($"not find index: {data.DialogIndex} dialog group id: {data.DialogGroupID}   in  DialogAC.xlsx ");
    }

    void SetData(DialogData line)
    {
        data.choiceDialogID = line.Id;
        Screen.setDebugInfo(line.GroupId, data.DialogIndex);
        TableBI.Story(1, StoryManager.Instance.currentStoryID, data.GetRewardCount, line.Id, 0);
        HideTips();
        // Here DialogIndex takes line.Index, not the position in the list, because
        // UIChoice.OpenByChoiceType subtracts 1 when it resumes: Index 3 is looked up at position
        // 2.
        if (line is { choiceType: ChoiceType.ChoiceSelcetSuit, SelectBtnData.Count: > 0 })
        {
            (data.DialogIndex, data.isResume, data.choiceType) = (line.Index, true, ChoiceType.ChoiceSelcetSuit);
            HideSpeakers();
            OutfitBranch.Open(line);
            return;
        }

        canClick = true;
        // When the same person goes on, figure and box stay, and only face and words change.
        if (speaker is not null && IsSameSpeaker(lastDialogData, line))
        {
            speaker.InitRoleSpineAnimation(line.RoleEmoj);
            speaker.SetContentText(LanguageTool.Get(line.Content));
        }
        else
        {
            HideSpeakers();
            Introduce(line);
        }

        CatVoice.Say(line.RoleId, LanguageTool.Get(line.Content));
        lastDialogData = line;
        setSelection(line);
    }

    void Introduce(DialogData line)
    {
        // The tips return early and leave speaker null, so Leave and Update find nobody to
        // animate.
        switch (line.Position)
        {
            case DialogPosition.Phone:
                pending = phoneTip;
                phoneTip.show(true);
                phoneTip.configPhoneTip(line.RoleId);
                return;
            case DialogPosition.Text:
                pending = textTip;
                textTip.show(true);
                textTip.configTextTip(UIChoiceTextPanel.HeadOf(line), UIChoiceSpeaker.NameOf(line), LanguageTool.Get(line.Content));
                return;
            case DialogPosition.Inner:
                Log.Error($"dialogPosition {line.Position} belongs to a chat, line {line.Id}");
                return;
        }

        (speaker, var aside) = line.Position switch
        {
            DialogPosition.Left => (leftSpeaker, -cameraOffset),
            DialogPosition.Right => (rightSpeaker, cameraOffset),
            DialogPosition.Spot => (spotSpeaker, 0),
            _ => (storySpeaker, 0f),
        };
        // The order matters: AnimIn needs the durations from configSpeaker, and starts from the
        // hidden place and clear box that SetSpeaker prepares.
        speaker.show(true);
        speaker.configSpeaker(roleSpineDuration, dialogFadeDuration);
        speaker.SetSpeaker(line);
        speaker.SetContentText(LanguageTool.Get(line.Content));
        speaker.AnimIn();
        // The background shifts with the speaker: with an offset of 30 to -30 for the left, 30 for
        // the right and 0 for the others.
        Screen.BackgroundBox.AnchorXTo(aside, cameraOffsetDuration).Replacing();
    }

    void setSelection(DialogData line)
    {
        Screen.SetMyTopBar(TopBarType.None);
        if (!line.hasSelection)
            return;

        isWaitingForChoice = true;
        choices = SelectionData.Of(line, data);
        selectionCfgr.show(true);
        selectionCfgr.configSelection(choices, onClickSelection, static () => GuideMananger.Tell("Select"));
        speakers.AnchorYTo(selectionCfgr.Room, RoomForChoices).Replacing();
        if (SelectionData.CountersOf(choices) is not TopBarType.None and var counters)
            Loop.Routines.After(CountersAfter, () => Screen.SetMyTopBar(counters), this);
    }

    void onClickSelection(int index)
    {
        // The flag is tested first, so a second press cannot pay again. If TryPay fails, the
        // buttons stay and another choice can be made.
        if (!isWaitingForChoice || !choices[index].TryPay(data))
            return;

        isWaitingForChoice = false;
        selectionCfgr.show(false);
        speakers.AnchorYTo(0, RoomForChoices).Replacing();
        Screen.SetMyTopBar(TopBarType.None);
        // The next group is asked for only when the speaker has faded out, since it may bring
        // other people.
        Leave(isStaying: false, () =>
        {
            HideSpeakers();
            Screen.toNextDialogGroup(choices[index].selectionGroupID);
        });
    }

    /// <summary>A tap anywhere.</summary>
    void SkipSentence()
    {
        // The first tap only finishes the tip; a later one, with the tip complete, goes on.
        if (pending is { isComplete: false })
        {
            pending.forceComplete();
            return;
        }

        pending = null;
        if (!canClick || isWaitingForChoice || Line is not { } line)
            return;

        if (line.Position == DialogPosition.Text)
            toText();
        else if (line.Position == DialogPosition.Phone)
            Next();
        else
            Leave(IsSameSpeaker(line, lines.ElementAtOrDefault(data.DialogIndex + 1)), Next);
    }

    void Leave(bool isStaying, Action whenGone)
    {
        // Taps during the fade would advance twice; SetData allows them again with the next line.
        canClick = false;
        StoryManager.Instance.refresh();
        if (speaker is null)
            whenGone();
        else
            speaker.AnimOut(isStaying, whenGone);
    }

    void Next()
    {
        if (data.DialogIndex + 1 >= lines.Count)
        {
            EndGroup();
            return;
        }

        data.DialogIndex++;
        // Recorded before the line is shown, so that leaving now resumes here.
        StoryManager.Instance.refresh();
        if (lines[data.DialogIndex].isText)
            toText();
        else
            SetData(lines[data.DialogIndex]);
    }

    void EndGroup()
    {
        // Cleared so that the next Init takes the group it is given instead of repeating this one.
        // The callback comes last, when the record is already up to date.
        data.isResume = false;
        HideSpeakers();
        HideTips();
        StoryManager.Instance.refresh();
        dialogEndCallback?.Invoke(data.DialogGroupID);
    }

    void HideSpeakers()
    {
        speaker = null;
        foreach (var one in (ReadOnlySpan<UIChoiceSpeaker>)[leftSpeaker, rightSpeaker, storySpeaker, spotSpeaker])
            one.show(false);
    }

    void HideTips()
    {
        phoneTip.show(false);
        textTip.show(false);
        selectionCfgr.show(false);
    }

    /// <summary>
    /// Role and position must both match: the same role moving from Left to Right leaves and comes
    /// in again. A chat line never counts as the same, since the panel takes over.
    /// </summary>
    static bool IsSameSpeaker(DialogData? line, DialogData? next) => line is not null && next is { isText: false } && (line.RoleId, line.Position) == (next.RoleId, next.Position);
}
