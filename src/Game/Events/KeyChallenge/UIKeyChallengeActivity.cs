namespace Petalwheel.Events;

/// <summary>The page of the key event: its gifts on a bar that grows with the keys, and the missions below.</summary>
public sealed class UIKeyChallengeActivity : BaseActivityEntry
{
    const int HelpCorner = 1;
    const double GrowSeconds = 0.2;

    /// <summary>The bar up to its first gift, and from one to the next.</summary>
    public float head = 70, step = 108;

    [Bind("Title/Text")] Text title = null!;
    [Bind("Time/Text")] UICountDown CountDown = null!;
    [Bind("Help")] Button HelpBtn = null!;
    [Bind("Gifts/Fill")] Box FillRect = null!;
    [Bind("Gifts/Nodes")] SceneObject GiftParent = null!;
    [Bind("Gifts/Nodes/Node")] KeyChallengeAwardNode NodeAwardTemplate = null!;
    [Bind("Missions")] ScrollArea TaskScrollRect = null!;
    [Bind("Missions/Viewport/Content")] SceneObject ChallengeInfoParent = null!;
    [Bind("Missions/Viewport/Content/Mission")] ChallengeItem ChallengeItemTemplate = null!;

    [NotCopied] readonly List<KeyChallengeAwardNode> _awardNodes = [];
    [NotCopied] readonly List<ChallengeItem> _items = [];
    [NotCopied] KeyChallengeActivityLogic _logic = null!;
    [NotCopied] int[] _nodes = [];

    public override void InitData(object?[] objs)
    {
        base.InitData(objs);
        _logic = (KeyChallengeActivityLogic)objs[0]!;
        _logic.ShowAwardCallback = GetAward;
        title.Value = LanguageTool.Get(_logic.Title);
        if (_logic.TryGetActivity(out var run))
            CountDown.SetData(run.activity_end, () => CountDown.SetEndText("EventEnded"), isServerTime: true);

        var (missions, gifts) = (_logic.GetCurChallengeList(), GMTable.KeyChallenge.GetAll());
        _nodes = [.. gifts.Select(static gift => gift.UnlockCondition)];
        foreach (var gift in gifts)
        {
            _awardNodes.Add(Add(NodeAwardTemplate, GiftParent));
            _awardNodes[^1].Init(_logic, gift);
        }

        foreach (var mission in missions)
        {
            _items.Add(Add(ChallengeItemTemplate, ChallengeInfoParent));
            _items[^1].Init(_logic, this, mission);
        }

        FillRect.Width = Reached;
    }

    public override void OnShowBegin()
    {
        base.OnShowBegin();
        TaskScrollRect.Position = TaskScrollRect.Position with { Y = 1 };
        EventDispatcher.AddEventListener<int, int, int>(StorageUserInfo.StorageUserInfo_Change_GoodsCount, OnKeyChanged);
    }

    public override void OnResume()
    {
        base.OnResume();
        _items.ForEach(static item => item.Refresh());
    }

    public override void OnHideBegin()
    {
        base.OnHideBegin();
        EventDispatcher.RemoveEventListener<int, int, int>(StorageUserInfo.StorageUserInfo_Change_GoodsCount, OnKeyChanged);
    }

    public override void OnHideEnd()
    {
        base.OnHideEnd();
        _logic.ShowAwardCallback = null;
    }

    /// <summary>Opens the gifts that have been reached, one after the other.</summary>
    public void GetAward()
    {
        if (_logic.Awardlink.FirstOrDefault() is not { } gift || !_logic.GainAward(gift))
            return;

        _awardNodes.ForEach(static node => node.Refresh());
        Show(gift.Award).CloseCallBack += GetAward;
    }

    /// <summary>A done mission stands last.</summary>
    public void SetLast(ChallengeItem item)
    {
        item.Refresh();
        item.Object.MoveToFront();
    }

    /// <summary>Shows what was given. What waits behind the events goes on waiting.</summary>
    internal static UIGetReward Show(List<Triangle<int, int, int>> rewards)
    {
        var screen = UIManager.Instance.ShowUI<UIGetReward>(UIModuleEnum.UIGetReward, rewards, LanguageTool.Get("AWARD"))!;
        screen.StopQueue();
        return screen;
    }

    float Reached => CommonUtil.NormalProgress(_logic.Collect, _nodes, head, 0, step, 0);

    void OnKeyChanged(int goods, int before, int now)
    {
        if (goods == _logic.CurrencyType)
            FillRect.Object.WidthTo(Reached, GrowSeconds).Replacing().Then(() => _awardNodes.ForEach(static node => node.Refresh()));
    }

    void OnClickHelp() => UIManager.Instance.ShowUI("UIUnlockTip", LanguageTool.Get(_logic.HelpDesc), HelpBtn.Place.Position, HelpCorner);

    static T Add<T>(T model, SceneObject parent) where T : Component
    {
        model.Object.Active = false;
        var copy = model.Object.Copy(parent);
        copy.Active = true;
        return copy.Get<T>()!;
    }
}
