namespace Petalwheel.Story;

/// <summary>
/// What people say during a cutscene, line by line, with a portrait on each side. A tap completes the line, the next one leads on.
/// </summary>
public sealed class UIDialog : BaseUI
{
    const int Nothing = -1;
    const double Come = 0.15, Leave = 0.25;
    const float Falls = 300;

    /// <summary>The quill writes under every line, so it does so softly.</summary>
    const float Quill = 0.6f;

    /// <summary>Seconds for each letter, and before a tap may lead on.</summary>
    public float wordShowSpeed = 0.05f, minDuration = 0.5f;

    [Bind("Container")] GroupFade container = null!;
    [Bind("Container/ContentBg/ContentLabel")] Text contentText = null!;

    /// <summary>A tap is wanted: the line stands there to its end.</summary>
    [Bind("Container/ContentBg/GoOn")] SceneObject goOnSign = null!;
    [Bind("SkipDialogBtn")] Button skipDialogBtn = null!;
    [Bind("EventMaskBtn")] Button eventMaskBtn = null!;

    [NotCopied] RoleController left = null!, right = null!;
    [NotCopied] List<DialogData> dialogsGroup = [];
    [NotCopied] Playback? wordShowAudioSource;
    [NotCopied] Tween typing;
    [NotCopied] double nextTapAt;
    [NotCopied] int curIndex = Nothing;
    [NotCopied] bool isClosing, isSkipped;

    public bool IsSkipped => isSkipped;

    public int dialogGroupId { get; private set; } = Nothing;

    /// <summary>The line that is shown.</summary>
    public DialogData? curConfDialog => dialogsGroup.ElementAtOrDefault(curIndex);

    /// <param name="group">The lines that are spoken, by their number.</param>
    public static UIDialog? Open(int group, bool canSkip = false) => UIManager.Instance.ShowUI<UIDialog>(UIModuleEnum.UIDialog, dialog => dialog.Begin(group, canSkip));

    /// <summary>Types a text with the sound of typing.</summary>
    internal void SetContentText(string text)
    {
        StopTyping();
        contentText.Value = text;
        goOnSign.Active = false;
        typing = contentText.Type(wordShowSpeed * contentText.Length).Then(StopTyping);
        wordShowAudioSource = SoundPlay.PlaySFX(Table.Sound.sfx_word_show, looping: true, volume: Quill);
    }

    protected override void OnAwake()
    {
        left = new RoleController(this, "Left", 147, -450);
        right = new RoleController(this, "Right", -140, 450);
        eventMaskBtn.Clicked += GoOn;
        skipDialogBtn.Clicked += Skip;
    }

    void Begin(int group, bool canSkip)
    {
        dialogGroupId = group;
        dialogsGroup = [.. DialogData.getDialogList(dialogGroupId).OrderBy(static line => line.Index)];
        skipDialogBtn.Object.Active = canSkip;
        (curIndex, isClosing, isSkipped) = (Nothing, false, false);
        contentText.Value = "";
        goOnSign.Active = false;
        container.Alpha = 0;
        container.Box.AnchoredPosition = default;
        left.Reset();
        right.Reset();
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        if (dialogsGroup.Count == 0)
            Log.Error($"not find index: 0 dialog group id: {dialogGroupId}");

        UITaskTip.CheckTip(0);
        container.FadeTo(1, Come).Replacing();
        SetDialog(0);
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        StopTyping();
        if (isSkipped && GuideMananger.Instance.CheckIsFirstCutsceneGuiding())
            EventDispatcher.TriggerEvent(EventKey.CutsceneSkip, this);
    }

    protected override void OnHideEnd()
    {
        (dialogGroupId, curIndex, dialogsGroup) = (Nothing, Nothing, []);
        left.Reset();
        right.Reset();
        base.OnHideEnd();
    }

    /// <summary>Shows a line; behind the last one there is nothing left but to close.</summary>
    void SetDialog(int index)
    {
        curIndex = index;
        if (curConfDialog is not { } line)
        {
            Run(Close());
            return;
        }

        nextTapAt = Clocks.Game + minDuration;
        DataManager.Instance.lastDialogId = line.Id;
        contentText.Value = "";
        StopTyping();
        foreach (var (actor, animation) in line.ActorAnim)
            MapManager.PlayActorAnim(actor, animation);

        var (speaker, listener) = line.Position == DialogPosition.Left ? (left, right) : (right, left);
        listener.UnActive();
        speaker.Speak(line);
    }

    void GoOn()
    {
        if (isClosing)
            return;

        if (typing.IsAlive)
            StopTyping();
        else if (Clocks.Game >= nextTapAt)
            SetDialog(curIndex + 1);
    }

    void Skip()
    {
        if (isClosing)
            return;

        if (curConfDialog is { } line)
        {
            TableBI.Skip_Dialog(line.Id);
            DataManager.Instance.lastDialogId = dialogsGroup[^1].Id;
        }

        SoundPlay.PlaySFX(Table.Sound.sfx_common_btn);
        isSkipped = true;
        Run(Close());
    }

    /// <summary>Speakers and words leave together. A task that was spoken of is announced when all is said.</summary>
    IEnumerator<Wait> Close()
    {
        isClosing = true;
        StopTyping();
        container.AnchorYTo(-Falls, Leave).With(Ease.InQuad);
        container.FadeTo(0, Leave).Replacing();
        yield return Wait.Seconds(Leave);
        UITaskTip.CheckTip(dialogsGroup.FindLast(static line => line.ActiveTask != 0)?.ActiveTask ?? 0);
        Hide(immediately: true);
    }

    /// <summary>Shows the whole line at once.</summary>
    void StopTyping()
    {
        typing.Kill();
        contentText.Typed = int.MaxValue;
        goOnSign.Active = !isClosing && contentText.Length > 0;
        SoundPlay.StopSFX(wordShowAudioSource);
        wordShowAudioSource = null;
    }
}
