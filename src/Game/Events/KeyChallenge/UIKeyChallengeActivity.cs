/*
 * Shows an event's gifts along a progress bar, with a list of missions. Opening builds a node for
 * each gift row and a card for each mission, then sets the bar to what Logic has collected. From
 * OnShowBegin on, a change in the event's currency grows the bar and then refreshes the nodes.
 * Gifts are opened by GetAward, which Logic holds as a callback from OnOpen until OnHideEnd.
 */
namespace Petalwheel.Events;

/// <summary>The page of the key event: its gifts on a bar that grows with the keys, and the missions below.</summary>
public sealed class UIKeyChallengeActivity : BaseActivityEntry<KeyChallengeActivityLogic>
{
    const double GrowSeconds = 0.2;

    /// <summary>The bar up to its first gift, and from one to the next.</summary>
    public float head = 70, step = 108;

    [Bind("Title/Text")] Text title = null!;
    [Bind("Time/Text")] UICountDown countDown = null!;
    [Bind("Help")] Button helpBtn = null!;
    [Bind("Gifts/Fill")] Box fillRect = null!;
    [Bind("Gifts/Nodes")] SceneObject giftParent = null!;
    [Bind("Gifts/Nodes/Node")] KeyChallengeAwardNode nodeAwardTemplate = null!;
    [Bind("Missions")] ScrollArea taskScrollRect = null!;
    [Bind("Missions/Viewport/Content/Mission")] ChallengeItem challengeItemTemplate = null!;

    [NotCopied] readonly List<KeyChallengeAwardNode> awardNodes = [];
    [NotCopied] readonly List<ChallengeItem> items = [];
    /// <summary>
    /// Unlock counts of the gifts in table order, against which Reached measures the bar. OnOpen
    /// fills them before it first sets the width.
    /// </summary>
    [NotCopied] int[] nodes = [];

    protected override void OnOpen()
    {
        base.OnOpen();
        Logic.ShowAwardCallback = GetAward;
        title.Value = LanguageTool.Get(Logic.Title);
        if (Logic.TryGetActivity(out var run))
            countDown.SetData(run.activity_end, End, isServerTime: true);

        var gifts = GMTable.KeyChallenge.GetAll();
        nodes = [.. gifts.Select(static gift => gift.UnlockCondition)];
        foreach (var gift in gifts)
        {
            awardNodes.Add(Add(nodeAwardTemplate, giftParent));
            awardNodes[^1].Init(Logic, gift);
        }

        ShowMissions();
        fillRect.Width = Reached;
    }

    /// <summary>The day's missions have ended. What was done is paid, and the new day brings others.</summary>
    public void RenewMissions()
    {
        // Once the event is closed, the old cards stay instead of being replaced.
        if (Logic.IsOpen)
            ShowMissions();
    }

    public override void OnShowBegin()
    {
        base.OnShowBegin();
        taskScrollRect.Position = taskScrollRect.Position with { Y = 1 };
        Hear(new EventId<int, int, int>(StorageUserInfo.StorageUserInfo_Change_GoodsCount), OnKeyChanged);
    }

    public override void OnResume()
    {
        base.OnResume();
        items.ForEach(static item => item.Refresh());
    }

    public override void OnHideEnd()
    {
        base.OnHideEnd();
        Logic.ShowAwardCallback = null;
    }

    /// <summary>Opens the gifts that have been reached, one after the other.</summary>
    public void GetAward()
    {
        // Closing the reward screen calls this again, so waiting gifts follow one another. The
        // chain ends when Awardlink is empty or GainAward refuses, and then no screen opens.
        if (Logic.Awardlink.FirstOrDefault() is not { } gift || !Logic.GainAward(gift))
            return;

        awardNodes.ForEach(static node => node.Refresh());
        Show(gift.Award).CloseCallBack += GetAward;
    }

    /// <summary>A done mission stands last.</summary>
    public void SetLast(ChallengeItem item)
    {
        item.Refresh();
        item.Object.MoveToFront();
    }

    /// <summary>Shows what was given. What waits behind the events goes on waiting.</summary>
    internal static UIGetReward Show(List<Goods> rewards)
    {
        var screen = UIGetReward.Open(rewards)!;
        screen.StopQueue();
        return screen;
    }

    float Reached => CommonUtil.NormalProgress(Logic.Collect, nodes, head, 0, step, 0);

    void OnKeyChanged(int goods, int before, int now)
    {
        // Other goods leave the bar alone. The nodes are refreshed only after the bar has grown,
        // so a gift does not change before the bar gets there.
        if (goods == Logic.CurrencyType)
            fillRect.Object.WidthTo(Reached, GrowSeconds).Replacing().Then(() => awardNodes.ForEach(static node => node.Refresh()));
    }

    void OnClickHelp() => UIUnlockTip.Open(LanguageTool.Get(Logic.HelpDesc), helpBtn);

    void End()
    {
        countDown.SetEndText("EventEnded");
        items.ForEach(static item => item.Refresh());
    }

    void ShowMissions()
    {
        // RenewMissions comes here again, so the earlier cards must leave the list, or End and
        // OnResume would refresh them too.
        items.Clear();
        var missions = Logic.GetCurChallengeList();
        foreach (var (card, mission) in challengeItemTemplate.Object.Repeat(missions.Count).Zip(missions))
        {
            items.Add(card.Get<ChallengeItem>()!);
            items[^1].Init(Logic, this, mission);
        }
    }

    static T Add<T>(T model, SceneObject parent) where T : Component
    {
        // The template is hidden so that it does not show as a gift itself. Its copy starts hidden
        // too and has to be switched on.
        model.Object.Active = false;
        var copy = model.Object.Copy(parent);
        copy.Active = true;
        return copy.Get<T>()!;
    }
}
