/*
 * Draws the daily cards and the gifts on the sign-in bar from the counts in DailySignLogic. In
 * both components SetData stores the table row and fills the fixed texts, and has to come before
 * Refresh, which picks pictures and marks by progress. Cards go by SignDays, the claimed days of
 * the run, whereas gifts go by TotalSignDays, which starts over after the last gift.
 */
using System.Numerics;

namespace Petalwheel.Events;

/// <summary>The postcard of a day. Its picture can be seen once the day is claimed.</summary>
public sealed class DailySignItem : Component
{
    [Bind("Picture")] Picture imgBg = null!;
    [Bind("Day")] Text textDay = null!;
    [Bind("Goods")] Text goods = null!;
    [Bind("Icon")] Picture imgIcon = null!;
    [Bind("Icon/Num")] Text textNum = null!;
    [Bind("Has")] SceneObject imgHas = null!;
    [Bind("Today")] SceneObject today = null!;

    [NotCopied] int index;
    [NotCopied] TableDailySign data = null!;

    static DailySignLogic SignIn => ActivityManager.Instance.DailySignLogic;

    public void SetData(int index, TableDailySign row)
    {
        (this.index, data) = (index, row);
        textDay.Value = string.Format(LanguageTool.Get("Daily_Day"), index + 1);
        goods.Value = CommonUtil.GetItemName(row.Award.Kind);
        imgIcon.Sprite = row.Award.Picture;
        textNum.Value = CommonUtil.Times(row.Award.Count);
    }

    public void Refresh()
    {
        // With 3 days claimed, indices 0 to 2 are signed, and index 3 is today's if it can be
        // claimed. At -1, before the server has told, no card is either.
        var isSigned = SignIn.SignDays > index;
        imgBg.Sprite = Res.LoadResource<Sprite>(PathMapper.getDailySignIcon(isSigned ? data.UnlockBg : data.Bg));
        imgHas.Active = isSigned;
        today.Active = SignIn.CanSign && SignIn.SignDays == index;
    }
}

/// <summary>A gift on the bar of sign-ins. Who taps it sees what is in it.</summary>
public sealed class DailySignStageItem : Component
{
    const float BubbleDistance = 50;

    [Bind("Node")] Picture imgNode = null!;
    [Bind("Gift")] Button btnGift = null!;
    [Bind("Gift")] Picture imgGift = null!;
    [Bind("Day")] Text textDay = null!;

    public Sprite? nodeSp, getNodeSp;

    [NotCopied] TableDailySignStage data = null!;

    public Vector3 GiftPlace => btnGift.Place.Position;

    public void SetData(TableDailySignStage row)
    {
        data = row;
        textDay.Value = string.Format(LanguageTool.Get("Daily_Day"), row.Days);
    }

    public void Refresh()
    {
        // The count returns to 1 on the sign-in after the last gift, so later gifts show closed
        // again.
        var isReached = ActivityManager.Instance.DailySignLogic.TotalSignDays >= data.Days;
        imgNode.Sprite = isReached ? getNodeSp : nodeSp;
        imgGift.Sprite = Res.LoadResource<Sprite>(PathMapper.getDailySignIcon(isReached ? data.GiftOpenIcon : data.GiftIcon));
    }

    void ShowGift() => UIReward.Open(data.Award, GiftPlace, BubbleDistance);
}
