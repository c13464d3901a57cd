using System.Numerics;

namespace Petalwheel.Events;

/// <summary>A target of a small event: so much of something, and what it pays.</summary>
public interface ISmallTarget
{
    int Id { get; }
    int UnlockCondition { get; }
    List<Goods> Award { get; }
}

/// <summary>
/// An event beside the story: levels bring the player from one target to the next, without anything to open or to choose. What a target pays is given at
/// once; after the level the player sees it.
/// </summary>
public abstract class SmallTargetActivityLogic(int typeId) : BaseActivityLogic(typeId)
{
    const int CollectSymbol = -100, LastCollectSymbol = -99, GameWinTip = -200;
    const string CompleteMainTitle = "reward_id_2", MoreTitle = "Reward_More";

    /// <summary>What was given and not shown yet.</summary>
    readonly Queue<ISmallTarget> animQueue = [];

    /// <summary>In their order.</summary>
    public abstract IReadOnlyList<ISmallTarget> Targets { get; }

    /// <summary>The boxes in which gifts come; the number of the target follows.</summary>
    protected virtual string GiftPrePath => "";

    /// <summary>What is said about a gift, and below the last one.</summary>
    protected virtual string NormalTitle => "";
    protected virtual string CompleteTitle => "";

    /// <summary>How far the player is, and how far the player has been shown to be.</summary>
    public int CurCollect { get => ActivityData?[CollectSymbol] ?? 0; private set => ActivityData![CollectSymbol] = value; }
    public int LastCollect { get => ActivityData?[LastCollectSymbol] ?? 0; set => ActivityData![LastCollectSymbol] = value; }

    /// <summary>The player takes part and has something left to reach.</summary>
    public bool IsRunning => IsOpen && IsEnter && !IsFinish;

    /// <summary>The target that comes next for who is so far, and how much of the way to it is done.</summary>
    public (ISmallTarget? Target, Int2 Progress) CalculateNormalProgress(int count)
    {
        var (before, targets) = (0, Targets);
        foreach (var target in targets)
        {
            if (count < target.UnlockCondition || target == targets[^1])
                return (target, new Int2(Math.Min(count, target.UnlockCondition) - before, target.UnlockCondition - before));

            before = target.UnlockCondition;
        }

        return (null, new Int2(0, 0));
    }

    /// <summary>Before the win is shown: what the level has brought in all of these events.</summary>
    public static void ShowReached(Vector3 point, Action then)
    {
        var events = new Queue<SmallTargetActivityLogic>(ActivityManager.Instance.SmallTargets);
        Next();

        void Next()
        {
            if (events.TryDequeue(out var activity))
                activity.HandleCollectInter(point, Next);
            else
                then();
        }
    }

    /// <summary>Before the win is shown: what the level has brought, one gift after the other.</summary>
    public void HandleCollectInter(Vector3 point, Action next, bool isMore = false)
    {
        if (!animQueue.TryDequeue(out var reached) || !HandleAwardAnim(reached, point, () => HandleCollectInter(point, next, isMore: true), isMore))
            next();
        else
            CalmVisit.NoteShown();
    }

    /// <summary>Stands for the event on the win screen, while it runs.</summary>
    public CollectAwardItem? SetCollectAwardItem(CollectAwardItem template, SceneObject parent)
    {
        if (!IsRunning || !TryGetActivity(out var run) || CalculateNormalProgress(LastCollect).Target is not { } target)
            return null;

        var item = template.Object.Copy(parent).Get<CollectAwardItem>()!;
        item.Object.Active = true;
        item.Init(this, target, LastCollect);
        item.SetCountDown(run.activity_end);
        return item;
    }

    /// <summary>Shows there how far the level has brought the player.</summary>
    public void HandleCollectAnim(CollectAwardItem item, Action next) => PopTip(() =>
    {
        if (item.Exists())
            item.SliderAnim();

        next();
    });

    /// <summary>Explains the event, the first time that its progress is seen and nothing else opens after the level.</summary>
    public void PopTip(Action next)
    {
        if (!Has(GameWinTip) && CalmVisit.HasRoomFor(1) && ShowTip() is { } tip)
        {
            CalmVisit.NoteShown();
            ActivityData![GameWinTip] = Now;
            tip.closedEvent += next;
        }
        else
        {
            next();
        }
    }

    public override bool HasPage => true;

    /// <summary>Without a page of its own it shows its targets.</summary>
    public override void Show()
    {
        if (Config is { IsInActivityEntry: true })
            base.Show();
        else
            ShowTip();
    }

    public BaseUI? ShowTip() => UISmallTarget.Open(this);

    protected void Collect(int count)
    {
        if (!IsRunning)
            return;

        CurCollect += count;
        HandleAwardData();
    }

    /// <summary>Gives what has become due.</summary>
    void HandleAwardData()
    {
        var targets = Targets;
        foreach (var target in targets.Where(target => CurCollect >= target.UnlockCondition && !Has(target.Id)))
        {
            ActivityData![target.Id] = Now;
            Give(target);
            animQueue.Enqueue(target);
        }

        if (targets is [.., var last] && Has(last.Id))
            ActivityData![FinishSymbol] = Now;
    }

    /// <summary>What an earlier run gave, or another account, is not shown any more.</summary>
    protected override void CheckActivityData() => animQueue.Clear();

    protected virtual void Give(ISmallTarget target) => DataManager.userInfo.Give(target.Award, BI(target.Id), Source);

    /// <summary>What reports say about a gift.</summary>
    protected Dictionary<string, string> BI(int id) => Const.FormatAction(BIAction, $"{ID}", $"{id}");

    /// <summary>Shows what was given for a target. False when nothing can be shown; then nothing follows either.</summary>
    /// <param name="isMore">The same level has brought a gift already: this one opens by itself.</param>
    protected virtual bool HandleAwardAnim(ISmallTarget target, Vector3 point, Action next, bool isMore)
    {
        var (title, below) = GetTitle(target, isMore);
        if (UIGetReward.OpenBox(target.Award, point, title, box: new BaseGiftAnimParams(GetGiftName(target.Id), below)) is not { } shown)
            return false;

        shown.StopQueue();
        shown.CloseCallBack = next;
        if (isMore)
            shown.SetAutoOpenBoxState();

        return true;
    }

    /// <summary>What is said over a gift, and below the last one.</summary>
    (string Title, string Below) GetTitle(ISmallTarget target, bool isMore) => target.Id == Targets[^1].Id
        ? (LanguageTool.Get(CompleteMainTitle), LanguageTool.Get(CompleteTitle))
        : (LanguageTool.Get(isMore ? MoreTitle : NormalTitle), "");

    protected virtual string GetGiftName(int target) => $"{GiftPrePath}{target}";

    /// <summary>Nobody has to be asked to take part.</summary>
    protected override void OnSceneFinish(string scene)
    {
        if (scene == SceneName.MapScene && IsOpen)
            HandlePreCutSceneData();
    }
}
