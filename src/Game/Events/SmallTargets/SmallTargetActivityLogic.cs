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

    /// <summary>What was given and not shown yet.</summary>
    readonly Queue<ISmallTarget> animQueue = [];

    /// <summary>In their order.</summary>
    public abstract IReadOnlyList<ISmallTarget> Targets { get; }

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

    /// <summary>Before the win is shown: what the level has brought, one gift after the other.</summary>
    public void HandleCollectInter(Vector3 point, Action next)
    {
        if (!animQueue.TryDequeue(out var reached) || !Present(reached, point, () => HandleCollectInter(point, next)))
            next();
    }

    /// <summary>Explains the event, the first time that its progress is seen.</summary>
    public void PopTip(Action next)
    {
        if (!Has(GameWinTip) && ShowTip() is { } tip)
        {
            ActivityData![GameWinTip] = Now;
            tip.closedEvent += next;
        }
        else
        {
            next();
        }
    }

    /// <summary>Without a page of its own it shows its targets.</summary>
    public override void Show()
    {
        if (Config is { IsInActivityEntry: true })
            base.Show();
        else
            ShowTip();
    }

    public BaseUI? ShowTip() => UIManager.Instance.ShowUI("Activity/SmallTargets/UISmallTarget", this);

    protected void Collect(int count)
    {
        if (!IsRunning)
            return;

        CurCollect += count;
        var targets = Targets;
        foreach (var target in targets.Where(target => CurCollect >= target.UnlockCondition && !Has(target.Id)))
        {
            ActivityData![target.Id] = Now;
            Give(target);
            animQueue.Enqueue(target);
        }

        if (Has(targets[^1].Id))
            ActivityData![FinishSymbol] = Now;
    }

    protected virtual void Give(ISmallTarget target) => Grant(target.Award);

    protected void Grant(List<Goods> goods) => DataManager.userInfo.Give(goods, Report, Source);

    /// <summary>Shows what was given for a target. False when nothing can be shown; then nothing follows either.</summary>
    protected virtual bool Present(ISmallTarget target, Vector3 point, Action next)
    {
        if (UIGetReward.OpenBox(target.Award, point, LanguageTool.Get(Title)) is not { } shown)
            return false;

        shown.StopQueue();
        shown.CloseCallBack = next;
        return true;
    }

    /// <summary>Nobody has to be asked to take part.</summary>
    protected override void OnSceneFinish(string scene)
    {
        if (scene == SceneName.MapScene && IsOpen)
            HandlePreCutSceneData();
    }
}
