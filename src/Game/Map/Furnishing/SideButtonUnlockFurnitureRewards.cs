/*
 * Draws the bar of the present room and hands out its presents. IsEnable has to come first,
 * because track.Look sets the Row and the counts that the rest reads. OnShowBegin then draws the
 * room without the fresh pieces, OnShowEnd lets the bar grow by them and starts Give, and Give
 * takes one earned present, may turn to the next room and draws again. The tip reads the same
 * track and is set anew by ShowRoom.
 */
namespace Petalwheel.Map;

/// <summary>How far the present room is furnished, and the presents on the way. It stands on the main view.</summary>
public sealed class SideButtonUnlockFurnitureRewards : BaseSideButton
{
    const double FillSeconds = 0.75;
    const float Lean = 0.65f;
    const string Gift = "Texture/Ui/gift-closed", LastGift = "Texture/Base/GiftIcon/gift5";

    [Bind("Bar")] Slider slider = null!;
    [Bind("Bar/Text")] Text textProgressValue = null!;
    [Bind("Name")] Text roomName = null!;
    [Bind("Bar/Nodes/Node")] SceneObject model = null!;
    [Bind("Tip")] SceneObject tipBG = null!;
    [Bind("Tip/Title")] Text tipTittle = null!;
    [Bind("Tip/Next/Icon")] Picture awardIcon = null!;
    [Bind("Tip/Next/Icon/Count")] Text awawrNum = null!;
    [Bind("Tip/Next/Text")] Text tipMessage = null!;

    [NotCopied] readonly RoomRewardTrack track = new();
    [NotCopied] List<SceneObject> nodes = [];

    internal bool IsTipOpen => tipBG.IsActiveInTree;

    public override int UnLockLevel() => Table.UnlockConfig.MainUI_Award;

    /// <summary>
    /// More than a question: Look also reports the fresh pieces and, when no room is saved yet,
    /// saves the first one.
    /// </summary>
    public override bool IsEnable() => track.Look(DataManager.taskInfo.GetTempLastFinishedTasks());

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        // With 5 of 10 pieces built and 2 of them fresh, the bar begins at 3/10, and OnShowEnd
        // moves it to 5/10.
        ShowRoom(track.Built - track.Fresh);
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        if (track.Fresh > 0)
        {
            SoundPlay.PlaySFX(Table.Sound.sfx_progressincrease);
            Loop.Tweens.Number(slider.Value, (double)track.Built / track.Total, FillSeconds, value => slider.Value = (float)value, slider);
        }

        Run(Give(track.Fresh > 0 ? FillSeconds : 0));
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        // Ends a Give that still waits. Its present is not lost, since the track moves on only in
        // TakeNext.
        Loop.Routines.StopAll(this);
        OpenTipBG(false);
    }

    /// <summary>A tap anywhere else closes what it says.</summary>
    protected override void Update()
    {
        // A press on the button itself is left to OnPointerClick; closing here too would let that
        // click open the tip again.
        if (tipBG.Active && Loop.Pointer.WentDown && !Box.Covers(Loop.Pointer.Position))
            OpenTipBG(false);
    }

    protected override void OnPointerClick(SceneObject clicked) => OpenTipBG(!tipBG.Active);

    /// <summary>What it says is about the next present, and it leans there, as far as the buttons at the side let it.</summary>
    internal void OpenTipBG(bool isOpen)
    {
        tipBG.Active = isOpen;
        if (isOpen)
            ShowTip();

        // Stays 0 when all is given, because NextNode then matches no node. Otherwise a node at
        // 300 on a bar 400 wide gives 300 - 200 = 100, and the tip moves to 65.
        var x = 0f;
        foreach (var (index, node) in nodes.Index())
        {
            var isNext = index == track.NextNode;
            node.Child("Arrow")!.Active = isOpen && isNext;
            if (isNext)
                x = node.Box.AnchoredPosition.X - node.Parent!.Box.Width / 2;
        }

        tipBG.Box.AnchoredPosition = tipBG.Box.AnchoredPosition with { X = x * Lean };
    }

    /// <summary>At most one present each time that the player comes here, and after whatever else is new.</summary>
    IEnumerator<Wait> Give(double after)
    {
        yield return Wait.Seconds(after);
        Write(track.Built);
        yield return Wait.Until(static () => PopStackManager.IsPlayerFree);
        // Read before TakeNext, which moves NextNode to another node or past the last.
        var place = track.IsAllGiven ? default : nodes[track.NextNode].Place.Position;
        if (track.TakeNext() is { } reward)
            UIGetReward.OpenBox([reward], place, "");

        // May change Row, so the nodes, the name and the bar are drawn only afterwards.
        track.JudgeisChangeRoom();
        ShowRoom(track.Built);
    }

    void ShowRoom(int built)
    {
        nodes = [.. model.Repeat(track.Row.Num.Length)];
        foreach (var (index, node) in nodes.Index())
        {
            var isLast = index == nodes.Count - 1;
            node.Box.AnchoredPosition = node.Box.AnchoredPosition with { X = node.Parent!.Box.Width * track.Row.Num[index] / track.Total };
            node.Get<Picture>()!.Sprite = Res.LoadResource<Sprite>(isLast ? LastGift : Gift);
            node.Child("Given")!.Active = index < track.NextNode;
        }

        roomName.Key = $"Room_{Table.MapRoom.Get(track.Row.Id)!.num}";
        slider.Value = (float)built / track.Total;
        Write(built);
        // The tip stays open or closed as it was, but its arrow and words must fit the new nodes.
        OpenTipBG(tipBG.Active);
    }

    void Write(int built) => textProgressValue.Value = $"{built}/{track.Total}";

    void ShowTip()
    {
        awardIcon.Object.Active = !track.IsAllGiven;
        tipTittle.Value = LanguageTool.Get(track.Row.TipsTittle);
        tipMessage.Value = track.IsAllGiven
            ? LanguageTool.Get("RoomTrack_Done")
            : string.Format(LanguageTool.Get(track.Row.TipMessage), track.Missing);
        // NextNode is past the end of Awards here.
        if (track.IsAllGiven)
            return;

        var next = track.Row.Awards[track.NextNode];
        awardIcon.Sprite = next.Picture;
        awawrNum.Value = CommonUtil.Times(next.Count);
    }
}
