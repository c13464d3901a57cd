namespace Petalwheel.Events;

/// <summary>One target: what it pays, and how far it is. On the win screen it stands for the whole event.</summary>
public sealed class CollectAwardItem : Component
{
    const float BubbleDistance = 56;
    const double GrowSeconds = 0.8;

    [Bind("Marker")] Picture marker = null!;
    [Bind("Marker/Text")] Text idText = null!;
    [Bind("Award")] Picture awardIcon = null!;
    [Bind("Award/Count")] Text countText = null!;
    [Bind("Bar/Fill")] Box fill = null!;
    [Bind("Bar/Text")] Text progressTxt = null!;
    [Bind("Ok")] SceneObject okGo = null!;
    [Bind("Time/Text")] UICountDown? countDown = null;

    /// <summary>Only where all targets stand together: what each asks for, and the second thing that it pays.</summary>
    [Bind("Name")] Text? nameText = null;
    [Bind("More")] Picture? more = null;
    [Bind("More/Count")] Text? moreText = null;
    [Bind("Done")] SceneObject? doneGo = null;
    [Bind("Now")] SceneObject? nowGo = null;

    public Sprite? done, now, off;

    /// <summary>The width of the full bar.</summary>
    public float Max = 300;

    [NotCopied] SmallTargetActivityLogic logic = null!;
    [NotCopied] ISmallTarget target = null!;

    /// <summary>Shows one of the targets, as it stands for who is so far.</summary>
    public void Init(SmallTargetActivityLogic logic, ISmallTarget target, int count)
    {
        (this.logic, this.target) = (logic, target);
        var (next, progress) = (logic.CalculateNormalProgress(count).Target, ProgressAt(count));
        var isReached = count >= target.UnlockCondition;
        marker.Sprite = isReached ? done : target.Id == next?.Id ? now : off;
        idText.Value = isReached ? "" : target.Id.ToString();
        ShowAward(0, awardIcon, countText);
        ShowAward(1, more, moreText);
        okGo.Active = isReached;
        nameText?.Value = string.Format(LanguageTool.Get(logic.Title + "_Step"), progress.field2);
        doneGo?.Active = isReached;
        nowGo?.Active = target.Id == next?.Id && !isReached;
        fill.Width = Width(progress);
        progressTxt.Value = Words(progress);
    }

    /// <summary>Tells how long the event still lasts, where there is room for it.</summary>
    public void SetCountDown(int endTime) => countDown?.SetData(endTime, () => countDown.SetEndText("EventEnded"), isServerTime: true);

    /// <summary>Shows the way from what the player saw last to now. A target that was reached meanwhile is filled first.</summary>
    public void SliderAnim()
    {
        var next = logic.CalculateNormalProgress(logic.CurCollect).Target;
        logic.LastCollect = logic.CurCollect;
        if (next?.Id == target.Id)
        {
            var progress = ProgressAt(logic.CurCollect);
            progressTxt.Value = Words(progress);
            fill.Object.WidthTo(Width(progress), GrowSeconds).Replacing();
            return;
        }

        progressTxt.Value = Words(ProgressAt(logic.CurCollect));
        fill.Object.WidthTo(Max, GrowSeconds).Replacing().Then(() => Init(logic, next!, logic.CurCollect));
    }

    /// <summary>How much of the way from the target before it is done.</summary>
    Int2 ProgressAt(int count)
    {
        var way = logic.CalculateNormalProgress(target.UnlockCondition - 1).Progress.field2;
        return new Int2(Math.Clamp(count - target.UnlockCondition + way, 0, way), way);
    }

    void ShowAward(int number, Picture? icon, Text? count)
    {
        icon?.Object.Active = number < target.Award.Count;
        if (target.Award.ElementAtOrDefault(number) is not { } award)
            return;

        icon?.Sprite = award.Picture;
        count?.Value = award.Count > 1 ? CommonUtil.GetGoodsCountStr(award, "×") : "";
    }

    float Width(Int2 progress) => progress.field2 == 0 ? 0 : Max * progress.field1 / progress.field2;

    static string Words(Int2 progress) => string.Format("{0} / {1}", progress.field1, progress.field2);

    void Click() => logic.ShowTip();

    void ShowDetail() => UIReward.Open(target.Award, awardIcon.Place.Position, BubbleDistance);
}
