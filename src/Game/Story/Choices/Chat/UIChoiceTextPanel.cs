/*
 * Tells a run of dialogue lines as a telephone chat. initTextPanel takes the group and the
 * position from the screen's record; showNext saves the position and addMsg shows the line as a
 * bubble, an inner thought or a narrator's frame. A tap in onClickNext first completes what is
 * pending and then moves on. The chat ends at a line that is no message, whose position goes to
 * overDelegate, or at a choice, which goes to the screen's toNextDialogGroup.
 */
using System.Numerics;

namespace Petalwheel.Story;

/// <summary>A part of a story that is told as a chat on the telephone. It begins at a line of the current group and hands back where the chat ends.</summary>
public sealed class UIChoiceTextPanel : Component
{
    const double Scrolls = 0.25;

    [Bind("Phone/Title")] Text textTitle = null!;
    [Bind("Phone/Messages")] ScrollArea rectScroll = null!;
    [Bind("Phone/Messages/Viewport/Content")] SceneObject rectTextContainer = null!;
    [Bind("Phone/Messages/Viewport/Content/Left")] UIChoiceTextItem textLTemplate = null!;
    [Bind("Phone/Messages/Viewport/Content/Right")] UIChoiceTextItem textRTemplate = null!;
    [Bind("Phone/Exit")] Button exitBtn = null!;
    [Bind("Phone")] Button nextBtn = null!;
    [Bind("Phone/GoOn")] SceneObject goOnSign = null!;
    [Bind("Phone/Story")] UIChoiceTextStoryFrame storyFrame = null!;
    [Bind("Phone/Inner")] UIChoiceTextInnerFrame innerFrame = null!;
    [Bind("Choices")] UISelectionConfiger selectionCfgr = null!;

    [NotCopied] readonly List<UIChoiceTextItem> messages = [];
    [NotCopied] UIChoice screen = null!;
    [NotCopied] List<DialogData> lines = [];
    [NotCopied] List<SelectionData> choices = [];
    /// <summary>
    /// What the next tap has to wait for; null means that nothing holds it up.
    /// </summary>
    [NotCopied] IDilatoryOp? pending;
    [NotCopied] string partner = "";
    [NotCopied] int position;
    [NotCopied] bool isWaitingForChoice;

    [NotCopied] public Action? exitDelegate { get; set; }

    /// <summary>The chat is over; hears the place of the next line in the group.</summary>
    [NotCopied] public Action<int>? overDelegate { get; set; }

    /// <summary>
    /// Shared with the screen: changes to DialogIndex and TextIDs here are changes to its record.
    /// </summary>
    ChoiceDialogData Record => screen.data;

    /// <param name="choice">The screen whose story it is.</param>
    /// <param name="showHistory">Puts the messages back that were read before the player left.</param>
    public void initTextPanel(UIChoice choice, bool showHistory)
    {
        screen = choice;
        lines = screen.GetChoiceGroup(Record.DialogGroupID);
        position = Record.DialogIndex;
        startShow(showHistory);
    }

    void startShow(bool showHistory)
    {
        // Without history nothing is cleared, so bubbles already on show stay and the chat goes on
        // below them.
        if (showHistory)
        {
            clear();
            // The current line may already be among TextIDs; it is left out here because showNext
            // adds it, and it would otherwise stand there twice.
            var current = lines.ElementAtOrDefault(position)?.Id;
            foreach (var line in DialogData.getDialogACListWithIDs([.. Record.TextIDs]).Where(line => line.Id != current))
            {
                line.isHistory = true;
                addMsg(line, isFirst: false);
            }
        }

        showNext(isFirst: true);
    }

    public void clear()
    {
        ClearMessages();
        (partner, pending, isWaitingForChoice) = ("", null, false);
        storyFrame.show(false);
        innerFrame.show(false);
        selectionCfgr.show(false);
    }

    /// <summary>
    /// Null when the role or its head has no row.
    /// </summary>
    internal static Sprite? HeadOf(DialogData line) =>
        Table.Role.Get(line.RoleId) is { } role && Table.Head.Get(role.HeadID) is { } head ? Res.LoadResource<Sprite>("Texture/Base/NpcIcon/" + head.HeadIcon) : null;

    protected override void OnCreated()
    {
        textLTemplate.Object.Active = textRTemplate.Object.Active = false;
        nextBtn.Clicked += onClickNext;
        exitBtn.Clicked += onClickExit;
    }

    /// <summary>A tap leads on.</summary>
    protected override void Update() => goOnSign.Active = !isWaitingForChoice && pending is not { isComplete: false };

    void showNext(bool isFirst)
    {
        if (lines.ElementAtOrDefault(position) is not { } line || !IsMessage(line))
        {
            overDelegate?.Invoke(position);
            return;
        }

        (Record.DialogIndex, Record.choiceDialogID) = (position, line.Id);
        StoryManager.Instance.refresh();
        addMsg(line, isFirst);
    }

    void addMsg(DialogData line, bool isFirst)
    {
        if (!line.isHistory)
            TableBI.Story(1, StoryManager.Instance.currentStoryID, Record.GetRewardCount, line.Id, 0);

        // Each line first closes what the one before left open, including choices that a line from
        // history may have offered.
        storyFrame.show(false);
        innerFrame.show(false);
        selectionCfgr.show(false);
        (pending, isWaitingForChoice) = (null, false);
        var content = LanguageTool.Get(line.Content);
        switch (line.Position)
        {
            case DialogPosition.Inner:
                innerFrame.show(true);
                innerFrame.configInnerFrame(HeadOf(line), content);
                pending = innerFrame;
                break;
            case DialogPosition.Middle:
                storyFrame.show(true);
                storyFrame.configStoryFrame(LanguageTool.Get("ASideName"), content);
                pending = storyFrame;
                break;
            // Every remaining position becomes a bubble. A Phone line shows nothing and leaves
            // pending null, so the next tap leads on at once.
            case not DialogPosition.Phone:
                pending = AddMessage(line, content, isFirst);
                break;
        }

        // Before Offer, which puts the counters of its choices into the bar.
        screen.SetMyTopBar(TopBarType.None);
        if (line.hasSelection)
            Offer(line);
    }

    UIChoiceTextItem AddMessage(DialogData line, string content, bool isFirst)
    {
        // A line shown again after a return is recorded once.
        if (!Record.TextIDs.Contains(line.Id))
            Record.TextIDs.Add(line.Id);

        var isOwn = line.RoleId == UserInfo.Heroine;
        // Only the other side sets the partner. The first one keeps the heroine's earlier bubbles;
        // a change from one partner to another empties the chat, though TextIDs keeps the ids.
        if (!isOwn && line.RoleId != partner)
        {
            if (partner != "")
                ClearMessages();

            partner = line.RoleId;
            textTitle.Value = UIChoiceSpeaker.NameOf(line);
        }

        var message = (isOwn ? textRTemplate : textLTemplate).Object.Copy(rectTextContainer).Get<UIChoiceTextItem>()!;
        messages.Add(message);
        message.Object.Active = true;
        // Only a new line from the other side types first, and not the one the panel opens with.
        // ShowLast is passed on because the bubble grows when the typing ends.
        message.configTextItem(HeadOf(line), content, isTyping: !isOwn && !line.isHistory && !isFirst, isNew: !line.isHistory, ShowLast);
        ShowLast();
        return message;
    }

    void ClearMessages()
    {
        foreach (var message in messages)
            message.Object.Destroy();

        messages.Clear();
    }

    void ShowLast() => rectScroll.ScrollTo(Vector2.Zero, Scrolls).Replacing();

    void Offer(DialogData line)
    {
        isWaitingForChoice = true;
        choices = SelectionData.Of(line, Record);
        selectionCfgr.show(true);
        selectionCfgr.configSelection(choices, onClickSelection);
        screen.SetMyTopBar(SelectionData.CountersOf(choices));
    }

    void onClickNext()
    {
        // A typing bubble ignores forceComplete, so taps are swallowed until its half second is
        // over.
        if (pending is { isComplete: false })
        {
            pending.forceComplete();
            return;
        }

        // With choices open, a tap may complete the text but not lead past them.
        if (isWaitingForChoice)
            return;

        position++;
        showNext(isFirst: false);
    }

    void onClickSelection(int index)
    {
        // Payment is tried only while a choice is awaited, and success ends the waiting, so a
        // second tap cannot pay again. If TryPay fails, the choices stay open.
        if (!isWaitingForChoice || !choices[index].TryPay(Record))
            return;

        isWaitingForChoice = false;
        selectionCfgr.show(false);
        screen.SetMyTopBar(TopBarType.None);
        screen.toNextDialogGroup(choices[index].selectionGroupID);
    }

    void onClickExit()
    {
        // Clears only the view; the record keeps place and ids, from which initTextPanel can
        // rebuild the chat.
        clear();
        exitDelegate?.Invoke();
    }

    /// <summary>
    /// Thoughts and narration belong to the chat only if isText is set.
    /// </summary>
    static bool IsMessage(DialogData line) => line.isText || line.Position == DialogPosition.Text;
}
