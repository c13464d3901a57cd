using System.Globalization;

namespace Petalwheel.Events;

/// <summary>One target: what it pays, and how far it is. On the win screen it stands for the whole event.</summary>
public sealed class CollectAwardItem : Component
{
    const float BubbleDistance = 56;
    const double GrowSeconds = 0.8;

    [Bind("Marker")] Picture marker = null!;
    [Bind("Marker/Text")] Text IDText = null!;
    [Bind("Award")] Picture AwardIcon = null!;
    [Bind("Award/Count")] Text countText = null!;
    [Bind("Bar")] SceneObject SliderGo = null!;
    [Bind("Bar/Fill")] Box Fill = null!;
    [Bind("Bar/Text")] Text ProgressTxt = null!;
    [Bind("Ok")] SceneObject OkGo = null!;
    [Bind("Time/Text")] UICountDown? CountDown = null;

    public Sprite? done, now, off;

    /// <summary>The width of the full bar.</summary>
    public float Max = 300;

    [NotCopied] SmallTargetActivityLogic logic = null!;
    [NotCopied] ISmallTarget target = null!;

    /// <summary>Shows one of the targets, as it stands for who is so far.</summary>
    public void Init(SmallTargetActivityLogic logic, ISmallTarget target, int count)
    {
        (this.logic, this.target) = (logic, target);
        var (next, progress) = logic.CalculateNormalProgress(count);
        var isReached = count >= target.UnlockCondition;
        marker.Sprite = isReached ? done : target.Id == next?.Id ? now : off;
        IDText.Value = isReached ? "" : target.UnlockCondition.ToString(CultureInfo.InvariantCulture);
        AwardIcon.Sprite = target.Award[0].Picture;
        countText.Value = target.Award[0].Count > 1 ? CommonUtil.GetGoodsCountStr(target.Award[0], "×") : "";
        OkGo.Active = isReached;
        SliderGo.Active = target.Id == next?.Id && !isReached;
        Fill.Width = Width(progress);
        ProgressTxt.Value = Words(progress);
    }

    /// <summary>Tells how long the event still lasts, where there is room for it.</summary>
    public void SetCountDown(int endTime) => CountDown?.SetData(endTime, () => CountDown.SetEndText("EventEnded"), isServerTime: true);

    /// <summary>Shows the way from what the player saw last to now. A target that was reached meanwhile is filled first.</summary>
    public void SliderAnim()
    {
        var (target, progress) = logic.CalculateNormalProgress(logic.CurCollect);
        logic.LastCollect = logic.CurCollect;
        if (target?.Id == this.target.Id)
        {
            ProgressTxt.Value = Words(progress);
            Fill.Object.WidthTo(Width(progress), GrowSeconds).Replacing();
            return;
        }

        Fill.Object.WidthTo(Max, GrowSeconds).Replacing().Then(() => Init(logic, target!, logic.CurCollect));
    }

    float Width(Int2 progress) => progress.field2 == 0 ? 0 : Max * progress.field1 / progress.field2;

    static string Words(Int2 progress) => string.Format(CultureInfo.InvariantCulture, "{0} / {1}", progress.field1, progress.field2);

    void Click() => logic.ShowTip();

    void ShowDetail() => UIManager.Instance.ShowUI(UIModuleEnum.UIReward, target.Award, AwardIcon.Place.Position, BubbleDistance);
}
