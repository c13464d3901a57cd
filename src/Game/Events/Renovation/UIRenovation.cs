using System.Globalization;
using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>The furniture of a room by design, and the gifts for having enough of it.</summary>
public sealed class UIRenovation : StackBaseUI
{
    const int HelpCorner = 1;
    const double GrowSeconds = 0.8;

    /// <summary>How long the player sees a new piece in the villa.</summary>
    const float LookSeconds = 4;

    /// <summary>From the beginning of the bar to the first gift, and from one to the next.</summary>
    public float head = 150, step = 150;

    [Bind("Time/Text")] UICountDown timer = null!;
    [Bind("Help")] Button btnHelp = null!;
    [Bind("Play")] SceneObject btnEnterLevel = null!;
    [Bind("Way/Bar/Fill")] Box sliderMaskRect = null!;
    [Bind("Way/Gifts")] SceneObject giftList = null!;
    [Bind("Rows")] SceneObject Content = null!;
    [Bind("Rows/Row")] UIRenovationItem itemTemplete = null!;

    [NotCopied] readonly List<UIRenovationItem> items = [];
    [NotCopied] List<GMTableRenovation> stages = [];

    internal static RenovationActivityLogic Logic => ActivityManager.Instance.RenovationActivityLogic;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        stages = RenovationActivityLogic.GetAllStageList();
        if (Logic.TryGetActivity(out var run))
            timer.SetData(run.activity_end, () => timer.SetEndText("EventEnded"), isServerTime: true);

        btnEnterLevel.Active = Logic.IsOpen;
        itemTemplete.Object.Active = false;
        items.ForEach(static item => item.Object.Destroy());
        items.Clear();
        foreach (var row in RenovationActivityLogic.GetAllItemInfos())
        {
            var item = itemTemplete.Object.Copy(Content);
            (item.Active, item.Name) = (true, $"Row {row.Id}");
            items.Add(item.Get<UIRenovationItem>()!);
            items[^1].SetData(this, row);
        }

        sliderMaskRect.Width = Width();
        RefreshGiftState();
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        TakeDue();
    }

    internal void RefreshItemsState() => items.ForEach(static item => item.RefreshView());

    /// <summary>Shows the new piece in the villa, and comes back afterwards.</summary>
    internal void ShowBought(GMTableRenovation row)
    {
        stopPop = true;
        PopStackManager.Instance.Push(Logic.Config!.UIName);
        Hide(false);
        CommonUtil.SetMapSkin([row.SkinReward]);
        CommonUtil.DelayCall(LookSeconds, static () => PopStackManager.Instance.Pop());
    }

    void RefreshGiftState()
    {
        foreach (var (gift, stage) in giftList.Children.Zip(stages))
        {
            var state = Logic.GetStageRewardState(stage);
            gift.Child("Open")!.Active = state == NormalRewardGetState.IsGot;
            gift.Child("Closed")!.Active = state != NormalRewardGetState.IsGot;
            gift.Child<Text>("Count/Text")!.Value = RenovationActivityLogic.PiecesFor(stage).ToString(CultureInfo.InvariantCulture);
        }
    }

    /// <summary>The gifts that the player has reached come one after the other.</summary>
    void TakeDue()
    {
        if (stages.FindIndex(static stage => Logic.GetStageRewardState(stage) == NormalRewardGetState.UnLock) is not (>= 0 and var place) || !Logic.TakeStageReward(stages[place]))
            return;

        var box = giftList.Children[place];
        sliderMaskRect.Object.WidthTo(Width(), GrowSeconds).Replacing();
        RefreshGiftState();
        if (UIManager.Instance.ShowUI<UIGetReward>(UIModuleEnum.UIGetRewardWithBox, stages[place].StageReward, box.Place.Position, LanguageTool.Get("AWARD")) is not { } shown)
            return;

        shown.StopQueue();
        shown.CloseCallBack = TakeDue;
    }

    float Width() => CommonUtil.NormalProgress(RenovationActivityLogic.ObtainedCount, [.. stages.Select(RenovationActivityLogic.PiecesFor)], head, 0, step, 0);

    void OnClickGift(int place) => UIManager.Instance.ShowUI(UIModuleEnum.UIReward, stages[place].StageReward, giftList.Children[place].Place.Position, 60f);

    void OnClickHelp() => UIManager.Instance.ShowUI("UIUnlockTip", LanguageTool.Get(Logic.HelpDesc), btnHelp.Place.Position, HelpCorner);

    void OnClickPreView() => CommonUtil.ShowPreview([.. RenovationActivityLogic.GetAllItemInfos().Select(static row => row.SkinReward)]);

    void OnClickEnterLvl() => Logic.EnterActivityLvl();
}
