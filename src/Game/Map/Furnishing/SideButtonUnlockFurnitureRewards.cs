namespace Petalwheel.Map;

/// <summary>How far the present room is furnished, and the presents on the way. It stands on the main view.</summary>
public sealed class SideButtonUnlockFurnitureRewards : BaseSideButton
{
    const double FillSeconds = 0.75;

    [Bind("Bar")] Slider slider = null!;
    [Bind("Bar/Text")] Text textProgressValue = null!;
    [Bind("Name")] Text roomName = null!;
    [Bind("Bar/Nodes")] SceneObject modelParent = null!;
    [Bind("Bar/Nodes/Node")] SceneObject model = null!;
    [Bind("Tip")] SceneObject tipBG = null!;
    [Bind("Tip/Title")] Text tipTittle = null!;
    [Bind("Tip/Next/Icon")] Picture awardIcon = null!;
    [Bind("Tip/Next/Icon/Count")] Text awawrNum = null!;
    [Bind("Tip/Next/Text")] Text tipMessage = null!;

    [NotCopied] readonly RoomRewardTrack track = new();
    [NotCopied] readonly List<SceneObject> destroyList = [];

    public override int UnLockLevel() => Table.UnlockConfig.MainUI_Award;

    public override bool IsEnable() => track.Look(DataManager.taskInfo.GetTempLastFinishedTasks());

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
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

        Loop.Routines.After(track.Fresh > 0 ? FillSeconds : 0, Give, this);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        Loop.Routines.StopAll(this);
        tipBG.Active = false;
    }

    protected override void OnPointerClick(SceneObject clicked) => tipBG.Active = !tipBG.Active;

    /// <summary>At most one present each time that the player comes here.</summary>
    void Give()
    {
        Write(track.Built);
        var place = track.IsAllGiven ? default : destroyList[track.NextNode].Place.Position;
        if (track.TakeNext() is { } reward)
            UIGetReward.OpenBox([reward], place, "");

        track.JudgeisChangeRoom();
        ShowRoom(track.Built);
    }

    void ShowRoom(int built)
    {
        destroyList.ForEach(static node => node.Destroy());
        destroyList.Clear();
        model.Active = false;
        for (var i = 0; i < track.Row.Num.Length; i++)
        {
            var node = model.Copy(modelParent);
            node.Box.AnchoredPosition = node.Box.AnchoredPosition with { X = modelParent.Box.Width * track.Row.Num[i] / track.Total };
            node.Child("Given")!.Active = i < track.NextNode;
            node.Active = true;
            destroyList.Add(node);
        }

        roomName.Value = LanguageTool.Get($"Room_{Table.MapRoom.Get(track.Row.Id)!.num}");
        slider.Value = (float)built / track.Total;
        Write(built);
        ShowTip();
    }

    void Write(int built) => textProgressValue.Value = $"{built}/{track.Total}";

    void ShowTip()
    {
        awardIcon.Object.Active = !track.IsAllGiven;
        tipTittle.Value = LanguageTool.Get(track.Row.TipsTittle);
        tipMessage.Value = track.IsAllGiven
            ? LanguageTool.Get("RoomTrack_Done")
            : string.Format(LanguageTool.Get(track.Row.TipMessage), track.Missing);
        if (track.IsAllGiven)
            return;

        var next = track.Row.Awards[track.NextNode];
        awardIcon.Sprite = next.Picture;
        awawrNum.Value = CommonUtil.Times(next.Count);
    }
}
